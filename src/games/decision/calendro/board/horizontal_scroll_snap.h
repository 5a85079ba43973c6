#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "shell/widgets/effects/scale_effect.h"

class ScrollView;

/// A strip of labels that slides under the finger and settles with one of them in the middle.
class HorizontalScrollSnap : public Component {
public:
    Ref<ScrollView> view;
    scaleEffect scaleFunc;
    float pitch = 0;
    /// Another label has come into the middle.
    Event<> pageChanged;

    /// Back to the first, at once and without telling.
    void Rewind();
    /// Slides to a page, or to the nearest that there is.
    void GoTo(int page);
    void Step(int pages) { GoTo(scaleFunc.c_Index + pages); }

    void FollowFinger();
    void Release();

    void EveryFrame() override;

private:
    int PageAt(float x) const;
};
