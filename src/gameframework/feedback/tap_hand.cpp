/*
 * Builds the hand with its pivot at the fingertip, so that the quarter turn swings the picture
 * about that point.
 */
#include "gameframework/feedback/tap_hand.h"

#include "engine/canvas/picture.h"
#include "shell/kit/kit.h"

Ref<Object> AddTapHand(Ref<Object> target) {
    constexpr Vec2 FINGERTIP{0.44f, 0.9f};
    auto hand = AddPicture(target, "TapHand", "shell/art/pointing_hand.svg",
                           {.at = {-44, 0}, .size = {136, 136}, .pivot = FINGERTIP, .rotation = -90, .active = false});
    hand->takesTouches = false;
    return hand->object;
}
