/*
 * The command-line program that plays a script of steps. Drive takes the options out of the
 * arguments one after another, until only the script's name should be left, then sets up the data
 * folder and the driver and plays the script. Errors travel as exceptions up to main, which prints
 * them and turns them into the exit code.
 */
#include <fmt/core.h>

#include <algorithm>
#include <charconv>
#include <iostream>
#include <iterator>
#include <optional>

#include "engine/storage/files.h"
#include "tests/driver/driver.h"
#include "tests/support/temporary_data_folder.h"

namespace {

using Arguments = std::vector<std::string>;

constexpr int EXIT_USAGE = 2;

// The first pair of braces is filled with the app's options and the second with the table of
// steps. Any other brace in this text would have to be doubled for fmt.
constexpr const char* HELP = R"(Usage: drive [OPTION]... FILE
Plays the app by the steps in FILE ("-" for standard input), without a display.
Unless --data is given, it does so on an empty data folder of its own.

{}  --seed N      what chance starts from (default: 1)
  --out DIR     where pictures go (default: the current folder)

Steps, one a line; places are pixels from the top left corner:
{}  kill
)";

// Removes the option with its value: from "--seed 7 a.txt" it returns "7" and leaves "a.txt". Only
// the first occurrence is taken, so a repeated option is later reported as unknown.
std::string TakeOption(Arguments& arguments, const std::string& name, std::string fallback) {
    auto found = std::ranges::find(arguments, name);
    if (found == arguments.end()) return fallback;
    if (found + 1 == arguments.end()) throw UsageError(name + " needs a value");
    std::string value = found[1];
    arguments.erase(found, found + 2);
    return value;
}

uint32_t SeedFrom(const std::string& word) {
    uint32_t seed = 0;
    // Stops at the first character that doesn't fit, hence the check of the end below. "7x", "-1",
    // an empty word and 4294967296, which is one too many for 32 bits, are all refused.
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), seed);
    if (error != std::errc() || end != word.data() + word.size()) throw UsageError("--seed needs a whole number");
    return seed;
}

std::string ReadScript(const Arguments& arguments) {
    // Runs before the count is checked, so that a mistyped option is named in the message. A
    // single "-" passes.
    for (const std::string& argument : arguments) {
        if (argument.starts_with("--")) throw UsageError("unknown option " + argument);
    }
    if (arguments.size() != 1) throw UsageError("name one file of steps; --help tells more");
    if (arguments[0] == "-") return {std::istreambuf_iterator<char>(std::cin), {}};
    std::optional<std::string> script = Files::Read(arguments[0]);
    if (!script) throw UsageError(arguments[0] + " can't be read");
    return *script;
}

void Drive(Arguments arguments) {
    AppOptions options = AppOptions::TakeFrom(arguments);
    if (options.help) return fmt::print(HELP, AppOptions::Help(), DriveStep::Usage());

    // Declared before the driver and so destroyed after it: the app still has its folder while it
    // shuts down.
    std::optional<TemporaryDataFolder> temporary;
    if (options.dataFolder.empty()) {
        temporary.emplace();
    } else {
        Files::SetDataFolder(options.dataFolder);
    }
    // Made only now because its constructor already writes settings, which belong in the folder
    // chosen above.
    Driver driver;
    driver.Options() = options;
    driver.seed = SeedFrom(TakeOption(arguments, "--seed", "1"));
    driver.pictureFolder = TakeOption(arguments, "--out", ".");
    driver.Play(ReadScript(arguments));
    // Called here and not left to the destructor, so that a fault while the app ends still fails
    // the drive. It also starts the app if no step has.
    driver.Quit();
}

}  // namespace

int main(int count, char** words) {
    try {
        Drive({words + 1, words + count});
        return EXIT_SUCCESS;
    } catch (const std::exception& error) {
        fmt::print(stderr, "drive: {}\n", error.what());
        // A wrong command line gives 2, any other failure EXIT_FAILURE, so a calling script can
        // tell them apart.
        return dynamic_cast<const UsageError*>(&error) ? EXIT_USAGE : EXIT_FAILURE;
    }
}
