#pragma once

#include <utility>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/world/world_view.h"

/// Tells when its object comes into the view that it lies in, and when it leaves it. It needs no drawing.
class Visibility : public Component {
public:
    Event<> becameVisible;
    Event<> becameInvisible;

    void AfterFrame() override {
        const bool seen = object->GetAbove<WorldView>()->Sees(object);
        if (std::exchange(visible, seen) != seen) (seen ? becameVisible : becameInvisible)();
    }
    void WhenHidden() override { visible = false; }

private:
    bool visible = false;
};
