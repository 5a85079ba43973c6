#include "tests/players/built_games.h"

#include "engine/storage/resources.h"
#include "gameframework/progress/main_game.h"
#include "shell/tables/csv.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Plays each built game at that level for a while, and leaves a picture named after its scene.
const DriveStep tour("tour", "LEVEL SKILL SECONDS", [](Driver& driver, const StepWords& words) {
    for (const BuiltGame& game : BuiltGame::All()) {
        game.Open(driver, static_cast<int>(words.Number(0)));
        Player::PlayLevel(driver, words.Number(1), words.Number(2));
        driver.Shot(game.scene + ".png");
        driver.OpenScene("main");
        driver.Wait(1);
    }
});

}  // namespace

std::vector<BuiltGame> BuiltGame::All() {
    std::vector<BuiltGame> games;
    for (const std::string& line : Csv::EndedLines(Resources::ReadText("shell/menu/games.csv").value())) {
        const Csv::Row cells = Csv::Cells(line);
        if (Resources::Exists(cells.at(2) + "/scene.cpp")) games.push_back({std::stoi(cells[0]), cells[1]});
    }
    return games;
}

void BuiltGame::Open(Driver& driver, int level) const {
    if (Player::TraitsOf(scene).needsHeadband) driver.Play("headband connect");
    MainGame::instance->StatsOf(id).level = level;
    driver.OpenScene(scene);
}
