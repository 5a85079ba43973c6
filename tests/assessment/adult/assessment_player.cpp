/*
 * Answers the adult assessment on the screen so that it ends with the points asked for. Take opens
 * the intro, plays the eight panels in order and compares the controller's scores with the
 * request, so a run that goes astray ends in a DriveFailure. The panel methods work out the right
 * answer first and then spoil as many as the slots call for. The words read in the first panel are
 * kept in remembered and needed again for the delayed words, so one player has to play both.
 */
#include "tests/assessment/adult/assessment_player.h"

#include <algorithm>

#include "assessment/adult/patterns/iq_test_panel.h"
#include "assessment/adult/questions/q6_coding.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/math/maths.h"
#include "engine/text/strings.h"
#include "training/training_assessment_manager.h"

namespace {

/// Longer than any panel waits after an answer, with the pause between two panels and that before the next takes
/// touches.
constexpr float AFTER_ROUND = 1;

std::vector<Color> TileColors(Ref<Object> board) {
    std::vector<Color> colors;
    for (const auto& tile : board->FindBelow("Tiles")->Children()) colors.push_back(tile->Get<Picture>()->color);
    return colors;
}

/// Takes as many as it can from what is left.
int TakeUpTo(int most, int& left) {
    // With 6 points for two rows of tiles, the first row takes 5 and the second the one that is
    // left.
    const int taken = std::min(most, left);
    left -= taken;
    return taken;
}

const DriveStep assessStep("assess", "WORDS ROTATION MIRRORED DIGITS CODING DELAYED PATTERNS",
                           [](Driver& driver, const StepWords& words) {
                               AssessmentPlayer::Slots slots;
                               for (int i = 0; i < std::ssize(slots); ++i) slots[i] = Truncate(words.Number(i));
                               AssessmentPlayer(driver).Take(slots);
                           });

/// The same with full marks. Every view must fit, and its picture is taken.
const DriveStep reviewStep("review assessment", "PICTURE_PREFIX", [](Driver& driver, const StepWords& words) {
    AssessmentPlayer player(driver);
    player.look = [&](const std::string& view) {
        driver.Wait(0.3f);
        driver.ExpectFits();
        // Views without a number in their name, such as digits and coding, come up in several
        // rounds and share one file name.
        driver.Shot(words.Word(0) + view + ".png");
    };
    player.Take(AssessmentPlayer::FULL_MARKS);
});

}  // namespace

void AssessmentPlayer::Take(const Slots& slots) {
    Begin();
    const auto controller = driver.Shown("GameController")->Get<GameController>();
    for (int panel = 0; panel < 8; ++panel) PlayPanel(panel, slots);
    driver.UntilShown("AssessmentPanel/Result");
    driver.WaitUntil([] { return !TrainingAssessmentManager::instance->isUpdatingRecords; }, "the saved assessment");
    driver.Wait(0.5f);
    look("result");
    if (controller->quizScore != slots) throw DriveFailure("the assessment has ended with other scores");
}

void AssessmentPlayer::Begin(int ageGroup) {
    Await("IntroNextButton");
    look("intro");
    driver.Tap("IntroNextButton");
    Await("AgeGroup0");
    look("age");
    driver.Tap("AgeGroup" + std::to_string(ageGroup));
    Await("NextWordButton");
}

void AssessmentPlayer::Await(const std::string& name) {
    driver.UntilShown(name);
    const auto button = driver.Shown(name)->Get<Button>();
    driver.WaitUntil([&] { return button->IsInteractable(); }, name + " to take touches");
}

void AssessmentPlayer::PlayPanel(int index, const Slots& slots) {
    // The date has no slot, so from there on the panel is one ahead of its slot: panel 2 is slot
    // 1. An index that is not named here leads to the patterns.
    switch (index) {
        case 0:
            ReadWords();
            return PickWords(slots[GameController::WORDS]);
        case 1:
            return DeclineDate();
        case 2:
            return PickBoards(slots[GameController::ROTATION]);
        case 3:
            return PickMirrored(slots[GameController::MIRRORED_DIGITS]);
        case 4:
            return TypeDigits(slots[GameController::DIGIT_SPAN]);
        case 5:
            return AddSymbols(slots[GameController::CODING]);
        case 6:
            return PickWords(slots[GameController::DELAYED_WORDS]);
        default:
            return CompletePatterns(slots[GameController::PATTERNS]);
    }
}

void AssessmentPlayer::EndRound(const std::string& button) {
    driver.Tap(button);
    driver.Wait(AFTER_ROUND);
}

void AssessmentPlayer::Select(const std::string& stem, int count, int wanted, int right,
                              const std::function<bool(Ref<Object>)>& isRight) {
    int wrong = wanted - right;
    for (int i = 0; i < count; ++i) {
        const Ref<Object> choice = driver.Shown(stem + std::to_string(i));
        // The conditional yields the counter itself and not a copy, so TakeUpTo lowers the one
        // that matches. For 10 wanted and 7 right, the first 7 right words and the first 3 wrong
        // ones are tapped, in the order of their numbers.
        if (TakeUpTo(1, isRight(choice) ? right : wrong) > 0) driver.Tap(choice);
    }
}

void AssessmentPlayer::ReadWords() {
    look("word");
    // The same player may start a new run after a cancel, and old words would pass as right.
    remembered.clear();
    while (driver.IsShown("NextWordButton")) {
        remembered.push_back(driver.Shown("ShownWord")->Get<Label>()->text);
        driver.Tap("NextWordButton");
    }
    Await("Word0");
}

void AssessmentPlayer::PickWords(int right) {
    Select("Word", 20, 10, right,
           [&](Ref<Object> pill) { return std::ranges::count(remembered, pill->GetBelow<Label>()->text) > 0; });
    look(driver.IsShown("DelayedWords") ? "delayed-words" : "words");
    EndRound("SubmitButton");
}

void AssessmentPlayer::DeclineDate() {
    look("date-intro");
    driver.Tap("DateStartButton");
    Await("NoButton");
    look("date-offer");
    EndRound("NoButton");
}

void AssessmentPlayer::PickBoards(int right) {
    for (int round = 0; round < 5; ++round) {
        const bool leftIsCopy = TileColors(driver.Shown("BoardLeft")) == TileColors(driver.Shown("Model"));
        look("rotation-" + std::to_string(round + 1));
        // Left is also tapped when both sides are false: the copy is then on the right and this
        // round should be wrong. With 3 points the first three rounds are right and the last two
        // wrong.
        EndRound(leftIsCopy == (round < right) ? "BoardLeft" : "BoardRight");
    }
}

void AssessmentPlayer::PickMirrored(int right) {
    for (int round = 0; round < 2; ++round) {
        Select("Tile", 10, 5, TakeUpTo(5, right),
               [](Ref<Object> tile) { return tile->FindBelow("Digit")->scale.x < 0; });
        look("mirrored");
        EndRound("SubmitButton");
    }
}

std::string AssessmentPlayer::DigitsIn(const std::string& label) {
    return Strings::ReplaceAll(driver.Shown(label)->Get<Label>()->text, " ", "");
}

void AssessmentPlayer::TypeDigits(int right) {
    for (int round = 0; round < 4; ++round) {
        const bool backwards = round >= 2;
        std::string digits = DigitsIn("ShownDigits");
        if (backwards) std::ranges::reverse(digits);
        look("digits");
        driver.Tap("HideDigitsButton");
        Await("Key0");
        for (size_t i = 0; i < digits.size(); ++i) {
            // With a point left the digit itself is typed, with none the next one: 4 becomes 5,
            // and the remainder turns 9 into 0. The right digits thus come first.
            driver.Tap("Key" + std::to_string((digits[i] - '0' + 1 - TakeUpTo(1, right)) % 10));
            // Whoever taps twice has typed one too many.
            if (DigitsIn("Typed").size() > i + 1) driver.Tap("KeyDelete");
        }
        look(backwards ? "typing-backwards" : "typing");
        EndRound("SubmitButton");
    }
}

std::vector<std::string> AssessmentPlayer::CodedSum() {
    const auto panel = driver.Shown("Coding")->Get<Q6_Coding>();
    const auto placeIn = [](const std::vector<Ref<Picture>>& row, Ref<Picture> symbol) {
        // Compares images, because the same symbol is a separate picture in each row.
        return std::ranges::find_if(row, [&](Ref<Picture> one) { return one->image == symbol->image; }) - row.begin();
    };
    std::vector<std::string> keys;
    // A symbol's place in symbols is its value. Places 7 and 5 add up to 12, so the keys are those
    // of symbols 1 and 2, looked up in the palette, which may have another order.
    for (char digit :
         std::to_string(placeIn(panel->symbols, panel->operands[0]) + placeIn(panel->symbols, panel->operands[1])))
        keys.push_back("Symbol" + std::to_string(placeIn(panel->inputSymbols, panel->symbols.at(digit - '0'))));
    return keys;
}

void AssessmentPlayer::AddSymbols(int points) {
    for (int round = 0; round < 5; ++round) {
        std::vector<std::string> keys = CodedSum();
        // A right sum takes two points, so a round with a single point left is answered wrongly as
        // well. Changing the last symbol is enough for that.
        if (TakeUpTo(2, points) < 2) keys.back() = keys.back() == "Symbol0" ? "Symbol1" : "Symbol0";
        look("coding");
        for (const std::string& key : keys) driver.Tap(key);
        look("coding-answered");
        EndRound("SubmitButton");
    }
}

void AssessmentPlayer::CompletePatterns(int right) {
    for (int round = 0; round < 10; ++round) {
        const PatternQuestion question = driver.Shown("Patterns")->Get<IQtestPanel>()->question;
        int answer = question.correctAnsIdx;
        // Another answer may look like the right one, so the search goes on until one differs from
        // the last cell. At least one has to differ, or the loop would not end.
        while (round >= right && question.answers[answer] == question.cells.back())
            answer = (answer + 1) % PatternQuestion::ANSWERS;
        look("pattern-" + std::to_string(round + 1));
        EndRound("Answer" + std::to_string(answer));
    }
}
