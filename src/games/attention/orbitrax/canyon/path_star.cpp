/*
 * Lights up once, with a bounce and a sound, when the rocket of a running flight comes within 160
 * units.
 */
#include "games/attention/orbitrax/canyon/path_star.h"

#include <glm/geometric.hpp>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "games/attention/orbitrax/game_orbitrax.h"
#include "games/attention/orbitrax/ship/game_orbitrax_player.h"

void PathStar::EveryFrame() {
    constexpr float REACH = 160;
    const Vec2 inContainer = object->Parent()->at + object->at;
    // `isLit` comes first, so a lit star does no more work and never sounds twice.
    if (isLit || Game->Shield <= 0 || glm::distance(inContainer, Game->Player->object->at) > REACH) return;
    isLit = true;
    Get<Picture>()->image = "./art/path_star_lit.svg";
    Tween::Scale(object, 1.4f, 0.4f, {.ease = Ease::Overshoot});
    Game->PlayCanyonSound("./sounds/star.wav");
}
