/*
 * Fills a parent with copies of random templates and keeps them drifting. Each bubble alternates
 * between moving to its target and, once there, spending one frame on drawing a new one.
 */
#include "shell/spare/widgets/effects/bg_bubbles_animation.h"

#include <algorithm>

#include "engine/canvas/canvas.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

Vec2 BGBubblesAnimation::AnyPlace() {
    // One side serves both axes: on a canvas of 1920 by 1080 both coordinates run from 0 to 1920.
    const float side = std::max(Canvas::Size().x, Canvas::Size().y);
    return {Chance::Between(0.0f, side), Chance::Between(0.0f, side)};
}

void BGBubblesAnimation::WhenStarted() {
    const int kinds = static_cast<int>(Arr_DifferentTypesBubbleImage.size());
    for (int i = 0; i < NumOfBubblesOnScreen; ++i) {
        // Needs at least one template as soon as any bubble is wanted, since `at` throws on an
        // empty list.
        auto bubble = Copy(Arr_DifferentTypesBubbleImage.at(Chance::Below(kinds)), ParentObject);
        bubble->SetScale(1);
        bubble->at = AnyPlace();
        bubble->size = Vec2(static_cast<float>(Chance::Between(50, 200)));
        Arr_Bubbles.push_back({.object = bubble});
    }
}

void BGBubblesAnimation::EveryFrame() {
    for (Bubble& bubble : Arr_Bubbles) {
        if (bubble.hasTarget) {
            bubble.object->at = MoveTowards(bubble.object->at, bubble.target, f_speedOfAnimation * Clock::FrameTime());
        } else {
            bubble.target = AnyPlace();
        }
        // Covers both branches: a bubble just given a target starts moving in the next frame, and
        // one that has arrived asks for another.
        bubble.hasTarget = bubble.object->at != bubble.target;
    }
}
