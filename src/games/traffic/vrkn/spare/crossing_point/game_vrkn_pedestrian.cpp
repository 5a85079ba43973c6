/*
 * Walks a person to the junction point and then to the goal, and ends the walk if a car touches
 * it. The overlap events only note the zone or the hit, and the frame step asks the noted zone
 * whether to stand still.
 */
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_pedestrian.h"

#include <glm/geometric.hpp>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/world/overlap_shape.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_scoring.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_stopper.h"

void Game_VRKN_Pedestrian::WhenStarted() {
    static constexpr Color TINTS[] = {Color::Hex(0xFF0000), Color::Hex(0x00FF00), Color::Hex(0x0000FF),
                                      Color::Hex(0xFFEB04)};
    object->at = {};
    // The tints stand in the order of COLOR, so a new colour needs its entry at the same index.
    Get<Picture>()->color = TINTS[static_cast<int>(e_color)];
    Get<OverlapShape>()->entered += {this, &Game_VRKN_Pedestrian::Enter};
    Get<OverlapShape>()->left += {this, &Game_VRKN_Pedestrian::Leave};
}

void Game_VRKN_Pedestrian::EveryFrame() {
    if (temp && temp->Holds()) return;
    if (moveup) moveup = Approach(junction, 0.6f);
    if (!moveup) Approach(goal->object, 0.5f);
}

bool Game_VRKN_Pedestrian::Approach(Ref<Object> target, float nearEnough) {
    // `at` is relative to the parent, while the target may hang elsewhere, so its place goes
    // through world units.
    const Vec2 place(object->Parent()->FromWorld(target->WorldPosition()));
    if (glm::distance(object->at, place) <= nearEnough) return false;
    object->at = MoveTowards(object->at, place, speed * Clock::FrameTime());
    return true;
}

void Game_VRKN_Pedestrian::Enter(Ref<OverlapShape> other) {
    // The zone is kept whatever its light shows, so a change of the light counts at once.
    if (auto stopper = other->Get<Game_VRKN_Stopper>()) temp = stopper;
    if (other->object->tag != "Car") return;
    // `played` makes the goal take the points off in its own frame step.
    goal->game->HasCollided = goal->played = true;
    PoolManager::Spawn(Dead, object->WorldPosition());
    object->Destroy();
}

void Game_VRKN_Pedestrian::Leave(Ref<OverlapShape> other) {
    if (other->Get<Game_VRKN_Stopper>()) temp = nullptr;
}
