#include "tests/players/built_games.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/storage/resources.h"
#include "gameframework/catalogue/game_catalogue.h"
#include "gameframework/progress/main_game.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Leaves a picture of the moment at which the game asks most of its player: just before the touch that ends the
/// longest wait, which is a round's first. Where the player never waits, it is of the end.
void PlayForAPicture(Driver& driver, float skill, float seconds, const std::string& file) {
    constexpr float SHORTEST_WAIT = 1;
    Player::BeginPlay(driver);
    float lastPress = Clock::RealNow();
    float longestWait = SHORTEST_WAIT;
    driver.beforePress = [&] {
        const float wait = Clock::RealNow() - std::exchange(lastPress, Clock::RealNow());
        if (wait <= longestWait) return;
        longestWait = wait;
        driver.Shot(file);
    };
    Player::PlayLevel(driver, skill, seconds);
    driver.beforePress = nullptr;
    if (longestWait == SHORTEST_WAIT) driver.Shot(file);
}

/// Plays each built game at that level for a while, and leaves a picture named after its scene.
const DriveStep tour("tour", "LEVEL SKILL SECONDS", [](Driver& driver, const StepWords& words) {
    for (const BuiltGame& game : BuiltGame::All()) {
        game.Open(driver, static_cast<int>(words.Number(0)));
        PlayForAPicture(driver, words.Number(1), words.Number(2), game.scene + ".png");
        driver.OpenScene("main");
        driver.Wait(1);
    }
});

}  // namespace

std::vector<BuiltGame> BuiltGame::All() {
    std::vector<BuiltGame> games;
    for (const GameCatalogue::Game& game : GameCatalogue::Games()) {
        if (Resources::Exists(game.folder + "/scene.cpp")) games.push_back({game.id, game.scene});
    }
    return games;
}

void BuiltGame::Open(Driver& driver, int level) const {
    if (Player::TraitsOf(scene).needsHeadband) driver.Play("headband connect");
    MainGame::instance->StatsOf(id).level = level;
    driver.OpenScene(scene);
}
