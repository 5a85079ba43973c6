/*
 * Rides with Space held and looks at the nearest stretch of track ahead on each Move. Close to an
 * obstacle it jumps, with a long free stretch it turns to the flyers, and in between it does
 * nothing. Each flyer is judged once, which lastSeen keeps track of.
 */
#include <algorithm>

#include "engine/core/scenes.h"
#include "engine/input/input.h"
#include "engine/physics/body.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/track/game_wheelix_object.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Concentrates all the way, jumps each obstacle and catches what flies by in between. A mistake is a jump left out or
/// the wrong flyer caught.
class WheelixPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Wheelix> game = Scenes::Find<Game_Wheelix>();
        if (!Input::KeyHeld(Key::Space)) driver.HoldKey(Key::Space);
        if (!game->IsRiding()) return;

        const Ref<Game_Wheelix_Bicycle> bicycle = game->bicycle;
        const float x = bicycle->object->at.x;
        // This takes the first obstacle in the list beyond the bicycle, so it relies on the list
        // running in riding order.
        const auto next = std::ranges::find_if(game->track.obstacles, [&](const auto& one) { return one.place.x > x; });
        const float ahead = next == game->track.obstacles.end() ? FAR : next->place.x - x;
        // This is the way ridden while a jump rises, so that its top comes over the obstacle:
        // speed 8, jump 5 and gravity 10 give 4.
        const float halfAJump = bicycle->myRigidBody->velocity.x * bicycle->f_jumpForce / bicycle->myRigidBody->gravity;
        if (ahead <= halfAJump) {
            if (!Errs()) driver.Tap("JumpButton");
            // The wait follows a jump left out too, or the same obstacle would be judged again at
            // once.
            driver.Wait(1);
        } else if (ahead > FAR / 2) {
            CatchAFlyer(driver);
        }
    }

    void CatchAFlyer(Driver& driver) {
        for (const auto& flyer : Scenes::Find<Game_Wheelix>()->ride->All<Game_Wheelix_Object>()) {
            if (!flyer->object->IsShown() || flyer == lastSeen || !driver.CanTap(flyer->object)) continue;
            lastSeen = flyer;
            driver.Wait(person.reachSeconds);
            // Without a mistake only butterflies are tapped, and with one only the others. The
            // flyer may have got out of reach during the wait, hence the second check.
            if (flyer->isButterfly != Errs({.steps = 1}) && driver.CanTap(flyer->object)) driver.Tap(flyer->object);
            return;
        }
        // Once hidden, the flyer is forgotten, so the same object can be judged anew if it is
        // shown again.
        if (lastSeen && !lastSeen->object->IsShown()) lastSeen = nullptr;
    }

    static constexpr float FAR = 40;
    Ref<Game_Wheelix_Object> lastSeen;
};

// The first level has nothing to fall over.
const Player::Entry<WheelixPlayer> WHEELIX("wheelix", {.needsHeadband = true, .canBeFailed = false});

}  // namespace
