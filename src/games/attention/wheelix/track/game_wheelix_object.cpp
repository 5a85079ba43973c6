/*
 * Moves a butterfly or bee in hops of one second, each to a random place farther left, until it is
 * far behind the view. Reset must come before the first frame, since it sets the place and the
 * first hop.
 */
#include "games/attention/wheelix/track/game_wheelix_object.h"

#include <algorithm>
#include <cmath>

#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/world/world_view.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/track/ride_landscape.h"
#include "shell/kit/kit.h"

void Game_Wheelix_Object::Reset() {
    object->at = DrawPlaceAt(view->PointOfView().x + REACH);
    GenerateTarget();
}

void Game_Wheelix_Object::Clear() { PoolManager::Destroy(object); }

void Game_Wheelix_Object::EveryFrame() {
    // Returns at once, so that a flyer handed back to the pool is not moved any more.
    if (object->at.x < view->PointOfView().x - REACH) return Clear();
    c_timer += Clock::FrameTime();
    object->at = Lerp(startPos, startTarget, c_timer);
    // Swings between 0.6 and 1. A hop holds 3 or 7 whole beats, so the wings are spread at both
    // its ends and don't jerk when the timer restarts.
    const float spread = 0.8f + 0.2f * std::cos(2 * PI * c_timer * (isButterfly ? 3 : 7));
    wings->scale = isButterfly ? Vec3(spread, 1, 1) : Vec3(1, spread, 1);
    if (c_timer >= 1) GenerateTarget();
}

void Game_Wheelix_Object::GenerateTarget() {
    // The next hop starts where this one really ended, which keeps the path unbroken.
    startPos = object->at;
    startTarget = DrawPlaceAt(startPos.x - Chance::Between(2.0f, 6.0f));
    c_timer = 0;
}

Vec2 Game_Wheelix_Object::DrawPlaceAt(float x) const {
    const float ground = RideLandscape::TRACK_ORIGIN + mainScript->track.HeightAt(x);
    // With a track height of 5 the ground is at -11 + 5 = -6, so a draw below -2 is lifted to -2.
    return {x, std::max(Chance::Between(rangeBottomY, rangeTopY), ground + CLEARANCE)};
}

Ref<Object> AddFlyerFigure(Ref<Object> parent, std::string name, bool isButterfly, float side) {
    const std::string art = isButterfly ? "./art/butterfly" : "./art/bee";
    auto figure = parent->AddChild(std::move(name), {.size = Vec2(side)});
    AddPicture(figure, "Wings", art + "_wings.svg", Filling());
    AddPicture(figure, "Body", art + ".svg", Filling());
    return figure;
}
