#include "tests/players/player.h"

#include <map>

#include "engine/canvas/screen.h"
#include "engine/core/scenes.h"
#include "gameframework/game/game.h"
#include "gameframework/score/score_panel.h"
#include "tests/driver/driver.h"

namespace {

/// How long a person looks at a new screen before touching it.
constexpr float GLANCE = 1;

auto& Makers() {
    static std::map<std::string, std::unique_ptr<Player> (*)()> makers;
    return makers;
}

Ref<Game> GameOnShow() {
    Ref<Game> game = Scenes::Find<Game>();
    if (!game) throw DriveFailure("the scene " + Scenes::CurrentName() + " is no game");
    return game;
}

const DriveStep play("play", "SKILL",
                     [](Driver& driver, const StepWords& words) { Player::PlayLevel(driver, words.Number(0)); });

}  // namespace

void Player::Register(const std::string& scene, Maker make) { Makers()[scene] = make; }

void Player::BeginPlay(Driver& driver) {
    Ref<Game> game = GameOnShow();
    if (game->gameOngoing) return;
    driver.Wait(GLANCE);
    for (const char* button : {"CloseHelpButton", "PlayButton"}) {
        if (!driver.IsShown(button)) continue;
        driver.Tap(button);
        driver.Wait(GLANCE);
    }
    driver.TapAt(Screen::Size() / 2.0f);
    driver.WaitUntil([&] { return game->gameOngoing; }, "timed play");
}

void Player::PlayLevel(Driver& driver, float skill) {
    Ref<Game> game = GameOnShow();
    const auto maker = Makers().find(Scenes::CurrentName());
    if (maker == Makers().end()) throw DriveFailure("the game " + Scenes::CurrentName() + " has no player");
    const std::unique_ptr<Player> player = maker->second();
    player->errorRate = 1 - skill;

    BeginPlay(driver);
    while (game && game->gameOngoing) {
        if (game->PauseMenu->IsShown()) throw DriveFailure("the game has paused while the player had no move");
        player->Move(driver);
        driver.RunFrames();
    }
    if (!game) throw DriveFailure("the session ended before the level did");
    driver.WaitUntil([&] { return game->myscorePanel->object->IsShown(); }, "the score panel");
    driver.Wait(GLANCE);
}

bool Player::Errs() {
    errorsOwed += errorRate;
    if (errorsOwed < 1) return false;
    --errorsOwed;
    return true;
}
