#pragma once

#include <array>

#include "tests/driver/driver.h"

/// Takes the adult assessment by touch, and reaches the points that it is asked for. Apart from the patterns it works
/// its answers out from what the screen shows. Each step waits for its panel.
class AssessmentPlayer {
public:
    using Slots = std::array<int, 7>;
    static constexpr Slots FULL_MARKS{10, 5, 10, 24, 10, 10, 10};

    explicit AssessmentPlayer(Driver& ownDriver) : driver(ownDriver) {}

    /// From the intro to the saved result. It declines the date question.
    void Take(const Slots& slots);
    /// From the intro to the first word.
    void Begin(int ageGroup = 1);
    /// The panel at that place in the run, from 0 to 7.
    void PlayPanel(int index, const Slots& slots);
    /// Steps through the words to remember.
    void ReadWords();
    /// Those shown to be remembered are in "ShownDigits", those typed in "Typed".
    std::string DigitsIn(const std::string& label);
    /// The keys of the palette that answer the sum.
    std::vector<std::string> CodedSum();

    /// Is called with a name for each view that is about to be answered, and for the result.
    std::function<void(const std::string&)> look = [](const std::string&) {};

private:
    void PickWords(int right);
    void DeclineDate();
    void PickBoards(int right);
    void PickMirrored(int right);
    void TypeDigits(int right);
    void AddSymbols(int points);
    void CompletePatterns(int right);

    /// Taps `right` of those for which `isRight` holds, and others up to `wanted`.
    void Select(const std::string& stem, int count, int wanted, int right,
                const std::function<bool(Ref<Object>)>& isRight);
    /// Until it is shown and takes touches.
    void Await(const std::string& name);
    /// Taps what ends a round, and waits for the next.
    void EndRound(const std::string& button);

    Driver& driver;
    std::vector<std::string> remembered;
};
