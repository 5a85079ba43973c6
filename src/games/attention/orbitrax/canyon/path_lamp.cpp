/*
 * Switches its picture by its height against the rocket's, lit from 400 units ahead and ever
 * after.
 */
#include "games/attention/orbitrax/canyon/path_lamp.h"

#include "engine/canvas/picture.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"

void PathLamp::EveryFrame() {
    constexpr float AHEAD = 400;
    // The parent's place is added to compare both in the container.
    const float height = object->Parent()->at.y + object->at.y;
    const bool shines = height < Game->Player->object->at.y + AHEAD;
    Get<Picture>()->image = shines ? "./art/path_lamp_lit.svg" : "./art/path_lamp.svg";
}
