// Has simulated people play the games, and prints how many of them pass a level at the first try and how long it takes.

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <optional>

#include "engine/core/clock.h"
#include "gameframework/progress/main_game.h"
#include "tests/driver/driver.h"
#include "tests/players/built_games.h"
#include "tests/players/player.h"
#include "tests/support/signed_in.h"
#include "tests/support/temporary_data_folder.h"

namespace {

constexpr const char* HELP = R"(Usage: difficulty [TRIES [LEVEL]...] [GAME]...
Level 1 is played by a child of seven and a person of eighty, any other by a practised adult.
Unless they are named, it is 24 tries of levels 1 and 10 of every game. A game is named by its scene, like "echolet".
)";

constexpr const char* FOOTNOTES = R"(
1 Its first level can't be failed.
2 With full attention to the headband.
)";

struct Somebody {
    const char* name;
    Person person;
};

// By what is generally known of people. They keep about four things that they have seen and seven that they can tell
// themselves, and one step of thought in twenty goes wrong when time is short; a child of seven and a person of eighty
// keep half as much and err twice as often. To the time that a hand takes to reach comes a tenth of a second of
// hesitation.
const std::vector<Somebody> BEGINNERS = {
    {"seven", {.seen = 2, .told = 3.5f, .lapses = 0.1f, .reachSeconds = 0.6f, .slips = 0.03f}},
    {"eighty", {.seen = 2, .told = 3.5f, .lapses = 0.1f, .reachSeconds = 0.7f, .slips = 0.03f}}};
const std::vector<Somebody> PRACTISED = {
    {"adult", {.seen = 4, .told = 7, .lapses = 0.05f, .reachSeconds = 0.5f, .slips = 0.02f}}};

void PrintRow(Driver& driver, const BuiltGame& game, int level, const Somebody& somebody, int tries) {
    Player::person = somebody.person;
    int passed = 0;
    float seconds = 0;
    for (int i = 0; i < tries; ++i) {
        int& completed = MainGame::instance->StatsOf(game.id).levelCompleted;
        completed = 0;
        game.Open(driver, level);
        Player::BeginPlay(driver);
        const float start = Clock::RealNow();
        // Some games go on after the level has been passed.
        std::optional<float> end;
        driver.beforePress = [&] {
            if (completed >= level && !end) end = Clock::RealNow();
        };
        Player::PlayLevel(driver, 1);
        driver.beforePress = nullptr;
        passed += completed >= level;
        seconds += end.value_or(Clock::RealNow()) - start;
        driver.OpenScene("main");
        driver.Wait(1);
    }
    const GameTraits traits = Player::TraitsOf(game.scene);
    const std::string notes = fmt::format("{}{}", traits.canBeFailed ? "" : " 1", traits.needsHeadband ? " 2" : "");
    fmt::print("|{}{}|{}|{}|{}|{:.0f}|\n", game.scene, notes, level, somebody.name, 100 * passed / tries,
               seconds / static_cast<float>(tries));
    std::fflush(stdout);
}

}  // namespace

int main(int count, char** words) try {
    std::vector<int> numbers;
    std::vector<std::string> scenes;
    for (const std::string& word : std::vector<std::string>(words + 1, words + count)) {
        if (word.starts_with("-")) {
            fmt::print(HELP);
            return EXIT_SUCCESS;
        }
        std::isdigit(word[0]) ? numbers.push_back(std::stoi(word)) : scenes.push_back(word);
    }
    const int tries = numbers.empty() ? 24 : numbers[0];
    const std::vector<int> levels =
        numbers.size() > 1 ? std::vector<int>(numbers.begin() + 1, numbers.end()) : std::vector<int>{1, 10};

    TemporaryDataFolder data;
    Driver driver;
    SignInAsGuest(driver);
    // It would give back the levels that were passed in earlier tries.
    driver.Play("server off");
    driver.Wait(1);
    fmt::print("|game|level|who|passed, %|seconds|\n|-|-|-|-|-|\n");
    for (const BuiltGame& game : BuiltGame::All()) {
        if (!scenes.empty() && std::ranges::count(scenes, game.scene) == 0) continue;
        for (int level : levels) {
            for (const Somebody& somebody : level == 1 ? BEGINNERS : PRACTISED)
                PrintRow(driver, game, level, somebody, tries);
        }
    }
    fmt::print(FOOTNOTES);
} catch (const std::exception& error) {
    fmt::print(stderr, "difficulty: {}\n", error.what());
    return EXIT_FAILURE;
}
