/*
 * Keeps the table of steps and finds the one for a line. Each DriveStep enters its name, arguments
 * and action when it is constructed; Perform then looks up the name and hands the rest of the line
 * to the action as StepWords.
 */
#include "tests/driver/drive_step.h"

#include <charconv>
#include <iomanip>
#include <map>
#include <sstream>

#include "engine/text/strings.h"

namespace {

struct Entry {
    std::string arguments;
    DriveStep::Action action;
};

// Static inside a function, so that it exists as soon as the first step needs it, whatever order
// the sources' globals are built in.
std::map<std::string, Entry>& KnownSteps() {
    static std::map<std::string, Entry> table;
    return table;
}

}  // namespace

StepWords::StepWords(std::string_view rest) {
    std::istringstream stream{std::string(rest)};
    for (std::string word; stream >> std::quoted(word);) words.push_back(word);
}

const std::string& StepWords::Word(int index) const {
    if (index >= Count()) throw DriveFailure("a word is missing");
    return words[index];
}

float StepWords::Number(int index) const {
    const std::string& word = Word(index);
    float number = 0;
    auto [end, error] = std::from_chars(word.data(), word.data() + word.size(), number);
    if (error != std::errc() || end != word.data() + word.size()) throw DriveFailure('"' + word + "\" is no number");
    return number;
}

std::string StepWords::Text() const {
    // Called only for its failure when there are no words at all.
    Word(0);
    return Strings::Join(words, " ");
}

DriveStep::DriveStep(std::string name, std::string arguments, Action action) {
    // For a step at the top level this is thrown before main begins and ends the program, so a
    // clash of names can't go unnoticed.
    if (!KnownSteps().try_emplace(name, Entry{std::move(arguments), action}).second)
        throw std::logic_error("There are two steps called " + name);
}

void DriveStep::Perform(Driver& driver, std::string_view line) {
    // Cuts one word after another off the end: "until shown Menu 5" is tried whole, then as "until
    // shown Menu", then as "until shown", which is found and gets " Menu 5". Stopping at 0 keeps
    // end - 1 from wrapping round.
    for (size_t end = line.size(); end != line.npos && end > 0; end = line.rfind(' ', end - 1)) {
        auto step = KnownSteps().find(std::string(line.substr(0, end)));
        if (step != KnownSteps().end()) return step->second.action(driver, StepWords(line.substr(end)));
    }
    throw DriveFailure("there is no such step");
}

std::string DriveStep::Usage() {
    std::string usage;
    for (const auto& [name, entry] : KnownSteps()) usage += "  " + Strings::Trim(name + " " + entry.arguments) + "\n";
    return usage;
}
