/*
 * Hangs a hand's picture on a light as its child, for the caller to show.
 */
#include "gameframework/traffic/tap_hand.h"

#include "engine/canvas/picture.h"
#include "shell/kit/kit.h"

Ref<Object> AddTapHand(Ref<Object> light) {
    // The fingertip is the picture's middle.
    auto hand = AddPicture(light, "TapHand", "gameframework/traffic/art/tap_hand.svg",
                           {.at = {-44, 0}, .size = {240, 240}, .rotation = -90, .active = false});
    // Otherwise the hand could catch touches meant for the light.
    hand->takesTouches = false;
    return hand->object;
}
