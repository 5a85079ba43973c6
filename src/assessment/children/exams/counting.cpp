/*
 * Draws counting questions from the rows of a table and poses them. A question either seeks one
 * item among others or counts all items of one kind; both ways build the items around an answer
 * fixed beforehand, and then the list is shuffled. `Check` narrows a row so that the draws have
 * something left to pick, and has to run before the row is used. Examples and drawn questions go
 * through the same `Pose`.
 */
#include "assessment/children/exams/counting.h"

#include "assessment/children/widgets/exam_stage.h"
#include "engine/canvas/label.h"
#include "engine/core/chance.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

namespace {

using CountedItems = std::vector<std::string>;

constexpr float MOST_OF_A_KIND = 20;

/// By mode: what is said before the items, and what is asked after them.
constexpr std::pair<const char*, const char*> COUNTING_TEXTS[] = {
    {"Counting_Ins_1b", "Counting_Ins_1b"}, {"Counting_Ins_2b", "Counting_Ins_2b"},
    {"Counting_Ins_3b", "Counting_Ins_3b"}, {"Counting_Ins_4b", "Counting_Ins_4b"},
    {"Counting_Ins_5a", "Counting_Ins_5b"}, {"Counting_Ins_6a", "Counting_Ins_6a"}};

const Counting::Question COUNTING_EXAMPLES[] = {{Counting::Count_Numbers, {"9", "1", "4"}, 3},
                                                {Counting::Count_Letters, {"8", "B", "4", "C"}, 2}};

CountedItems NumbersOf(const TableRow& row) {
    CountedItems numbers;
    for (int number = row.Whole(Counting::NUMBER_FROM); number < row.Whole(Counting::NUMBER_BELOW); ++number)
        numbers.push_back(std::to_string(number));
    return numbers;
}

CountedItems LettersBeforeZ() {
    CountedItems letters;
    for (char letter = 'A'; letter < 'Z'; ++letter) letters.emplace_back(1, letter);
    return letters;
}

// `pool` is a copy, so the caller's list stays whole. It needs an entry besides the two left out.
std::string OneBut(CountedItems pool, const std::string& first, const std::string& second) {
    std::erase(pool, first);
    std::erase(pool, second);
    return Chance::OneOf(pool);
}

bool SeeksNumber(int mode) { return mode == Counting::Remember_Number || mode == Counting::Remember_Mixed_Number; }

// A mode that seeks within one kind ignores the other kind's column; the others add both, so 6
// numbers and 4 letters make 10 items.
int ItemCount(const TableRow& row) {
    const int mode = row.Whole(Counting::MODE);
    return (mode == Counting::Remember_Letter ? 0 : row.Whole(Counting::NUMBERS)) +
           (mode == Counting::Remember_Number ? 0 : row.Whole(Counting::LETTERS));
}

Counting::Question SeekOneItem(const TableRow& row, Counting::CountMode mode) {
    const bool seeksNumber = SeeksNumber(mode);
    const int times = Chance::Between(row.Whole(Counting::SHOWN_FROM), row.Whole(Counting::SHOWN_BELOW));
    const std::string sought = Chance::OneOf(seeksNumber ? NumbersOf(row) : LettersBeforeZ());

    // The others are of the sought item's kind, unless the row has none of that.
    const bool hasOwnKind = row.Whole(seeksNumber ? Counting::NUMBERS : Counting::LETTERS) > 0;
    // Equal flags mean numbers: a number sought where the row has numbers, or a letter sought
    // where it has no letters. The other two cases give letters.
    const CountedItems others = seeksNumber == hasOwnKind ? NumbersOf(row) : LettersBeforeZ();
    // The sought item goes in exactly `times` times and is kept out of the rest, so `times` is the
    // answer. With 10 items and 3 sought ones the loop adds 7.
    CountedItems items(times, sought);
    while (std::ssize(items) < ItemCount(row))
        items.push_back(OneBut(others, sought, items.empty() ? "" : items.back()));
    return {mode, items, times, sought};
}

Counting::Question CountOneKind(const TableRow& row, Counting::CountMode mode) {
    const int letters = Chance::Between(row.Whole(Counting::LETTERS_FROM), row.Whole(Counting::LETTERS_BELOW));
    const int numbers = Chance::Between(row.Whole(Counting::NUMBERS_FROM), row.Whole(Counting::NUMBERS_BELOW));
    // Settled before the items are drawn, since the numbers have to avoid it.
    const int count = mode == Counting::Count_Numbers ? numbers : letters;
    CountedItems items;
    // No number gives the answer away.
    for (int i = 0; i < numbers; ++i) items.push_back(OneBut(NumbersOf(row), "0", std::to_string(count)));
    // A lone O could be a zero.
    for (int i = 0; i < letters; ++i) items.push_back(OneBut(LettersBeforeZ(), "O", ""));
    return {mode, items, count};
}

}  // namespace

// Lower bounds come before upper ones, which are clamped against them. As upper bounds are left
// out of a draw, 21 allows up to 20 of a kind.
void Counting::Check(TableRow& row) {
    row.Clamp(MODE, Remember_Number, Count_Letters);
    for (Column count : {NUMBERS, LETTERS, NUMBERS_FROM, LETTERS_FROM}) row.Clamp(count, 0, MOST_OF_A_KIND);
    row.Clamp(NUMBERS_BELOW, row[NUMBERS_FROM], MOST_OF_A_KIND + 1);
    row.Clamp(LETTERS_BELOW, row[LETTERS_FROM], MOST_OF_A_KIND + 1);
    // A draw leaves out up to two numbers.
    row.Clamp(NUMBER_FROM, 0, 97);
    // That makes three numbers at least: from 97 and below 100 gives 97, 98 and 99, so one is left
    // after two are taken out.
    row.Clamp(NUMBER_BELOW, row[NUMBER_FROM] + 3, 100);
    // Counted after the mode and the columns it adds up are in range, so that the sought item
    // can't be due more often than there are items.
    const auto items = static_cast<float>(ItemCount(row));
    row.Clamp(SHOWN_FROM, 0, items);
    row.Clamp(SHOWN_BELOW, row[SHOWN_FROM], items + 1);
    row.Clamp(ANSWER_TIME, 1, 600);
}

Counting::Question Counting::GenerateRandomQuestion(const TableRow& row) {
    const auto mode = static_cast<CountMode>(row.Whole(MODE));
    // Relies on the order of `CountMode`, where the four modes that seek an item stand before the
    // two that count a kind.
    Question question = mode < Count_Numbers ? SeekOneItem(row, mode) : CountOneKind(row, mode);
    Chance::Shuffle(question.thingsToShow);
    return question;
}

Routine Counting::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    for (const Question& example : COUNTING_EXAMPLES) {
        Run step = StartRoutine(Pose(example, {}));
        co_await step;
        step = StartRoutine(DemonstrateAnswer(1));
        co_await step;
        co_await Seconds(1.5f);
    }
    co_await Seconds(2);
}

Routine Counting::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    return Pose(GenerateRandomQuestion(row), {row.Whole(POINTS), row[ANSWER_TIME]});
}

// The question comes by value because the coroutine runs on after `ShowQuestion` has returned,
// when a reference to its locals would dangle.
Routine Counting::Pose(Question question, Terms newTerms) {
    // The texts are looked up by the mode's value, so they have to keep the order of `CountMode`.
    const auto& texts = COUNTING_TEXTS[question.countMode];
    stage->reminder->text = Localized(texts.first, question.sought);
    Run step = StartRoutine(ShowItems(stage->reminder->text, question.thingsToShow));
    co_await step;
    step = StartRoutine(
        AskForDigits(Localized(texts.second, question.sought), std::to_string(question.correctAns), newTerms));
    co_await step;
}

}  // namespace ChildrenAssessment
