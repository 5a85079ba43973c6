/*
 * Plays the safe game by dragging the lock's dial round with a simulated finger. Each call of Move
 * leaves the learning screen if it is up, then dials the one entry that follows those already in
 * the lock's input, so repeated calls work through the code in order. DialEntry does the dragging
 * for right and wrong entries alike.
 */
#include "tests/players/dialvex_player.h"

#include <cmath>
#include <glm/geometric.hpp>

#include "engine/canvas/opacity_group.h"
#include "engine/core/scenes.h"
#include "engine/math/maths.h"
#include "games/attention/dialvex/game_dialvex.h"
#include "games/attention/dialvex/lock/lock.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

void DialEntry(Driver& driver, LockNumber entry) {
    constexpr float DEGREES_A_FRAME = 12;
    const Ref<Lock> lock = Scenes::Find<Lock>();
    const Vec2 middle = driver.PlaceOf(lock->object);
    const float radius = glm::distance(middle, driver.PlaceOf(driver.Shown("Face/Number")));
    const auto rim = [&](float angle) {
        return middle + radius * Vec2(std::cos(Radians(angle)), -std::sin(Radians(angle)));
    };
    const float way = entry.Dir == E_No_Direction::DIR_AC ? 1 : -1;
    // The turn in the entry's own direction, wrapped into one round. With the dial at 0, the
    // number 25 lies at 90 degrees, which takes a turn of 90 for DIR_AC and of 270 the other way.
    float turn = Repeat(way * (3.6f * static_cast<float>(entry.uS_Number) - lock->dial->rotation), 360);
    if (turn < DEGREES_A_FRAME) turn += 360;

    driver.Press(rim(0));
    for (float turned = 0; turned < turn;) {
        // MoveTowards lands exactly on the goal, so a turn of 90 takes seven moves of 12 degrees
        // and one of 6.
        turned = MoveTowards(turned, turn, DEGREES_A_FRAME);
        driver.Move(rim(way * turned));
    }
    driver.Release();
}

namespace {

/// Takes a second to learn each entry, and dials them. A mistake is a wrong entry, which is cleared, and then a hint.
class DialvexPlayer : public Player {
    void Move(Driver& driver) override {
        Ref<Game_Dialvex> game = Scenes::Find<Game_Dialvex>();
        const std::vector<LockNumber> code = game->SafeLock->List_UnlockCombination;
        if (game->doneButton->IsShown()) {
            driver.Wait(static_cast<float>(code.size()));
            Tap(driver, game->doneButton);
            driver.UntilShown("LockView");
        }
        if (!game->ToggleParent->object->IsShown() || game->SafeLock->b_isUnlocked) return;

        driver.Wait(person.reachSeconds);
        if (game->SafeLock->List_Input.empty() && Errs({.told = std::ssize(code)})) {
            // Half a round off and so never the right number: 80 becomes 30. The direction is
            // kept.
            DialEntry(driver, {(code[0].uS_Number + 50) % 100, code[0].Dir});
            Tap(driver, driver.Shown("ClearButton"));
            Tap(driver, driver.Shown("HintButton"));
            driver.Wait(2);
            driver.TapAt(driver.PlaceOf(game->SafeLock->object));
            driver.Wait(1);
        }
        DialEntry(driver, code[game->SafeLock->List_Input.size()]);
    }
};

const Player::Entry<DialvexPlayer> DIALVEX("dialvex", {.canBeFailed = false, .isResumed = true});

}  // namespace
