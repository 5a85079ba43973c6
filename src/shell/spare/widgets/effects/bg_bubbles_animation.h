#pragma once

#include <vector>

#include "engine/core/component.h"

/// Bubbles that drift from one chance place to the next, in a square as long as the canvas's longer side.
class BGBubblesAnimation : public Component {
public:
    /// Templates.
    std::vector<Ref<Object>> Arr_DifferentTypesBubbleImage;
    int NumOfBubblesOnScreen = 0;
    Ref<Object> ParentObject;
    /// Units a second.
    float f_speedOfAnimation = 50;

    void WhenStarted() override;
    void EveryFrame() override;

private:
    struct Bubble {
        Ref<Object> object;
        /// Without one it is given a new target.
        bool hasTarget = false;
        Vec2 target;
    };

    static Vec2 AnyPlace();

    std::vector<Bubble> Arr_Bubbles;
};
