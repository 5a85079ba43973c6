#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class Driver;

/// Why a drive can't go on.
class DriveFailure : public std::runtime_error {
public:
    using runtime_error::runtime_error;
};

/// What follows a step's name on its line. Asking for what is missing or is no number fails the drive.
class StepWords {
public:
    explicit StepWords(std::string_view rest);

    int Count() const { return static_cast<int>(words.size()); }
    /// Double quotes make one word of several.
    const std::string& Word(int index) const;
    float Number(int index) const;
    float Number(int index, float fallback) const { return index < Count() ? Number(index) : fallback; }
    /// All the words with a space between them.
    std::string Text() const;

private:
    std::vector<std::string> words;
};

/// One kind of line in a drive. Defining one at the top level of any source below tests/ adds it to the table:
///
///     const DriveStep wait("wait", "SECONDS", [](Driver& driver, const StepWords& words) { ... });
class DriveStep {
public:
    using Action = void (*)(Driver& driver, const StepWords& words);

    /// The name may have several words; of those that a line begins with, the longest holds.
    DriveStep(std::string name, std::string arguments, Action action);

    static void Perform(Driver& driver, std::string_view line);
    /// Every step with its arguments, one a line.
    static std::string Usage();
};
