#pragma once

#include "engine/core/component.h"
#include "tests/support/touch_fixture.h"

/// A hidden "stage" on a canvas, on which widgets are set up before they are created.
class WidgetFixture : public TouchFixture {
protected:
    template <class Widget>
    Ref<Widget> Make(const Placement& placement = {}) {
        return stage->AddChild("Widget", placement)->Add<Widget>();
    }

    Ref<Object> Part(const Placement& placement = {}) { return stage->AddChild("Part", placement); }

    void Begin() {
        stage->Show();
        RunFrames();
    }

    Ref<Object> stage = canvas->AddChild("Stage", {.anchors = Anchors::Fill, .active = false});
};
