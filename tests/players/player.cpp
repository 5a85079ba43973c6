/*
 * Runs the player registered for the scene on show, and decides when it makes a mistake. PlayLevel
 * makes a fresh player, gets timed play going, then alternates its Move with running frames until
 * the level ends or the time is up. The moves ask Errs, which weighs the limits of the shared
 * person and then the error rate that PlayLevel derived from the skill.
 */
#include "tests/players/player.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "engine/canvas/screen.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "gameframework/game/game.h"
#include "gameframework/score/score_panel.h"
#include "tests/driver/driver.h"

namespace {

/// How long a person looks at a new screen before touching it.
constexpr float GLANCE = 1;

struct KnownPlayer {
    std::unique_ptr<Player> (*make)();
    GameTraits traits;
};

// Being static inside a function, the map exists as soon as the first Entry registers, in whatever
// order the globals of the source files are initialised.
auto& KnownPlayers() {
    static std::map<std::string, KnownPlayer> players;
    return players;
}

const KnownPlayer& PlayerOf(const std::string& scene) {
    const auto found = KnownPlayers().find(scene);
    if (found == KnownPlayers().end()) throw DriveFailure("the game " + scene + " has no player");
    return found->second;
}

Ref<Game> GameOnShow() {
    Ref<Game> game = Scenes::Find<Game>();
    if (!game) throw DriveFailure("the scene " + Scenes::CurrentName() + " is no game");
    return game;
}

const DriveStep play("play", "SKILL [SECONDS]", [](Driver& driver, const StepWords& words) {
    Player::PlayLevel(driver, words.Number(0), words.Number(1, std::numeric_limits<float>::infinity()));
});

/// Of all that is to be remembered.
float Share(float kept, std::ptrdiff_t all) {
    const auto most = static_cast<float>(all);
    // Keeping 4 of 8 gives 0.5. With nothing to remember, or a memory without limit, it is 1.
    return most > kept ? kept / most : 1;
}

}  // namespace

void Player::Register(const std::string& scene, Maker make, GameTraits traits) {
    KnownPlayers()[scene] = {make, traits};
}

GameTraits Player::TraitsOf(const std::string& scene) { return PlayerOf(scene).traits; }

void Player::GetReady(Driver& driver) {
    driver.Wait(GLANCE);
    for (const char* button : {"CloseHelpButton", "PlayButton"}) {
        if (!driver.IsShown(button)) continue;
        driver.Tap(button);
        driver.Wait(GLANCE);
    }
}

void Player::BeginPlay(Driver& driver) {
    Ref<Game> game = GameOnShow();
    if (game->gameOngoing) return;
    GetReady(driver);
    driver.TapAt(Screen::Size() / 2.0f);
    driver.WaitUntil([&] { return game->gameOngoing; }, "timed play");
}

void Player::PlayLevel(Driver& driver, float skill, float seconds) {
    Ref<Game> game = GameOnShow();
    const std::unique_ptr<Player> player = PlayerOf(Scenes::CurrentName()).make();
    player->errorRate = 1 - skill;

    BeginPlay(driver);
    const float end = Clock::RealNow() + seconds;
    while (game && game->gameOngoing) {
        // Looked at only between moves, so a move under way is finished first. This way out does
        // not wait for the score panel.
        if (Clock::RealNow() >= end) return;
        if (game->PauseMenu->IsShown()) throw DriveFailure("the game has paused while the player had no move");
        player->Move(driver);
        // Time has to pass even when Move found nothing to do, or the loop would look at the same
        // state for ever.
        driver.RunFrames();
    }
    if (!game) throw DriveFailure("the session ended before the level did");
    driver.WaitUntil([&] { return game->myscorePanel->object->IsShown(); }, "the score panel");
    driver.Wait(GLANCE);
}

bool Player::Errs(Thought thought) {
    const float kept = std::min(Share(person.seen, thought.seen), Share(person.told, thought.told));
    const float luck = thought.answers > 0 ? 1 / static_cast<float>(thought.answers) : 0;
    const float thinksRight = std::pow(1 - person.lapses, static_cast<float>(thought.steps));
    // With half kept, four answers, one step, lapses of 0.05 and slips of 0.02, the chance to be
    // right is (0.5 + 0.5 * 0.25) * 0.95 * 0.98, about 0.58, which leaves 0.42 for mistakes.
    const float mistakes = 1 - (kept + (1 - kept) * luck) * thinksRight * (1 - person.slips);
    if (mistakes > 0 && Chance::Hits(mistakes)) return true;

    // For a person without limits, a skill of 0.75 adds 0.25 at each call, so every fourth call
    // errs. A skill of 0 makes every call err, and 1 none.
    errorsOwed += errorRate;
    if (errorsOwed < 1) return false;
    --errorsOwed;
    return true;
}

void Player::Tap(Driver& driver, Ref<Object> object) {
    driver.Wait(person.reachSeconds);
    driver.Tap(object);
}

void Player::Drag(Driver& driver, Ref<Object> from, Ref<Object> to) {
    driver.Wait(person.reachSeconds);
    driver.Drag(from, to);
}
