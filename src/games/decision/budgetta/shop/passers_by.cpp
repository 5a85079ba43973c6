/*
 * Sends one figure back and forth past the windows without end. WhenShown starts the routine, and
 * each turn of its loop is one crossing, with new looks put on beyond the edge so that it seems to
 * be somebody else.
 */
#include "games/decision/budgetta/shop/passers_by.h"

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/core/chance.h"
#include "gameframework/people/distinct_looks.h"

namespace {

/// Beyond the edges of every screen.
constexpr float FAR_X = 1080;
constexpr float CROSSING_SECONDS = 24;

}  // namespace

void PassersBy::WhenShown() { StartRoutine(Stroll()); }

Routine PassersBy::Stroll() {
    // The first stroll starts at the left, and each later one starts where the last ended.
    for (float side = -1;; side = -side) {
        DressUnlike(person, Chance::Hits(0.5f), {});
        object->at.x = side * FAR_X;
        Tween way = Tween::Move(object, {-side * FAR_X, object->at.y}, CROSSING_SECONDS, {.ease = Ease::Linear});
        co_await way;
    }
}

Ref<PassersBy> AddPassersBy(Ref<Object> parent, float ground) {
    auto passers = parent->AddChild("PassersBy", {.at = {0, ground}})->Add<PassersBy>();
    passers->person = AddPerson(passers->object, "Person", {.pivot = Vec2(0.5f, 0), .scale = 0.45f});
    // The sway turns the person inside the moving object, so the two motions don't disturb each
    // other.
    passers->person->object->Add<Animator>()->AddState(
        "Walk", {.loop = true, .tracks = {Track::Rotation({{0, -1.5f}, {0.6f, 1.5f}, {1.2f, -1.5f}})}});
    return passers;
}
