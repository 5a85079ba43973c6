/*
 * Shows a sum with three results to choose from. SumQuestion deals it; InitTask turns it into
 * text, adds its weight to the level's load and keeps what the end event reports. Taps are judged
 * by the base class against `Answer`.
 */
#include "games/traffic/twinvo/tasks/game_twinvo_maths.h"

#include <fmt/core.h>

#include "gameframework/feedback/instruction.h"
#include "games/traffic/twinvo/game_twinvo.h"
#include "games/traffic/twinvo/rules/three_choices.h"
#include "games/traffic/twinvo/tasks/task_props.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

struct OperatorFacts {
    const char* sign;
    /// What it adds to the level's load, and the level that the events give it.
    int load;
    int recordedLevel;
};

// Indexed by SumQuestion::Operator, so the rows must keep the order of that enum.
constexpr OperatorFacts OPERATORS[] = {{"+", 1, 1}, {"-", 1, 1}, {"x", 2, 2}, {"÷", 3, 1}};

std::string OperandText(SumQuestion::Operand operand) {
    constexpr std::array WORDS = {"ZERO",  "ONE",   "TWO",  "THREE", "FOUR",   "FIVE",  "SIX",
                                  "SEVEN", "EIGHT", "NINE", "TEN",   "ELEVEN", "TWELVE"};
    // WORDS covers 0 to 12, and `at` throws beyond that. Dividends can be larger, but they are
    // dealt with `asWord` off.
    return operand.asWord ? Localized(WORDS.at(operand.value)) : std::to_string(operand.value);
}

}  // namespace

void Game_Twinvo_Maths::Furnish() {
    QuestionText = AddValue(AddSheet(object)->object, "Sum", "", TypeStyle::Heading.Sized(120).OneLine(),
                            Filling(Margins::All(Measure::GAP)));
    QuestionText->minSize = 36;
    // Makes as many keys as a deal has choices; InitTask indexes `deal.choices` by key.
    AddThreeKeys(80);
}

void Game_Twinvo_Maths::InitTask(int Difficulty) {
    const SumQuestion deal = SumQuestion::Deal(Difficulty);
    const OperatorFacts& facts = OPERATORS[deal.operation];
    Answer = deal.Answer;
    difficultyLvl = facts.recordedLevel;
    // Summed over the level's sums; TaskLoad divides by their count and by 3, the largest load
    // here.
    gameScript->load.mathQtn += facts.load;

    Prompt->Ask("Twinvo_Sum");
    QuestionText->text = fmt::format("{} {} {} = ?", OperandText(deal.left), facts.sign, OperandText(deal.right));
    for (size_t i = 0; i < keys.size(); ++i) keys[i]->word->text = std::to_string(deal.choices[i]);
}

void Game_Twinvo_Maths::AddEndTaskEvent() { gameScript->AddEvent(TrackEventType::MATH_DIFFICULTY, difficultyLvl); }
