/*
 * Reads a question from a row of text cells, flashes some of its words in random order, and then
 * offers all of its words in a grid. The rows and their number come from the word table, not from
 * the numeric table that the base class uses. Tile i holds word i, so the indexes of the words to
 * remember serve unchanged as the right choices.
 */
#include "assessment/children/exams/free_recall.h"

#include <algorithm>

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/widgets/choice_button.h"
#include "assessment/children/widgets/tap_anim_controller.h"
#include "engine/core/chance.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

namespace {

constexpr int WORDS_IN_EXAMPLE = 3;

// Removes the cell that it reads, so successive calls walk back from the end of the row, which
// must still have a cell. Text that is not a number counts as 0.
float TakeLastNumber(GameTable::TextRow& row) {
    const float number = Numbers::ParseFloat(row.at(row.size() - 1)).value_or(0);
    row.pop_back();
    return number;
}

}  // namespace

FreeRecall::Question FreeRecall::GenerateRandomQuestion(GameTable::TextRow row) {
    Question question;
    // The three reads have to stay in this order: a row ending in 3, 2, 20 means three words to
    // remember, 2 points and 20 seconds. Afterwards only words are left in the row.
    question.terms.answerTime = std::max(TakeLastNumber(row), 1.0f);
    question.terms.scoreIncrement = static_cast<int>(TakeLastNumber(row));
    const int toRemember = static_cast<int>(TakeLastNumber(row));
    for (const std::string& cell : row) {
        const std::string word(Strings::Trim(cell));
        // Blank cells are skipped, and words after the eighth are dropped.
        if (!word.empty() && std::ssize(question.wordList) < MOST_CHOICES) question.wordList.push_back(word);
    }
    question.correctWords = Chance::Order(std::ssize(question.wordList));
    // At least one word is asked for, but no more than there are: with five words, 0 becomes 1 and
    // 9 becomes 5. A row without words gives none.
    question.correctWords.resize(std::min<size_t>(std::max(toRemember, 1), question.wordList.size()));
    return question;
}

void FreeRecall::SetQuestionData(const std::string& resource) {
    wordTable->levelObj = resource;
    wordTable->ReloadTextData();
}

std::string FreeRecall::Description() const {
    return Localized(manager->IsK12() ? "Free_Recall_Desc" : "Free_Recall_Desc_N2");
}

Routine FreeRecall::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    // Takes only the words of the first row, which needs three or more of them. Points and time
    // stay at their defaults, and the first three words are the ones to remember.
    Question example{.wordList = GenerateRandomQuestion(wordTable->GetLevelData(0)).wordList};
    for (int i = 0; i < WORDS_IN_EXAMPLE; ++i) example.correctWords.push_back(i);
    Run posing = StartRoutine(Pose(example));
    co_await posing;

    co_await Seconds(1);
    MarkMistakes();
    for (int index : example.correctWords) {
        PointAt(index);
        co_await Seconds(1.3f);
    }
    fingerTapAnimator->object->Hide();
    co_await Seconds(5);
}

Routine FreeRecall::ShowQuestion(int index) { return Pose(GenerateRandomQuestion(wordTable->GetLevelData(index))); }

Routine FreeRecall::Pose(Question question) {
    std::vector<std::string> shown;
    for (int index : question.correctWords) shown.push_back(Localized(question.wordList.at(index)));
    Run step = StartRoutine(ShowItems(Description(), shown));
    co_await step;

    std::vector<int> inOrder;
    for (int i = 0; i < std::ssize(question.wordList); ++i) {
        choices.at(i)->Offer("", Localized(question.wordList[i]));
        inOrder.push_back(i);
    }
    LayOut(inOrder);
    correctChoices = {question.correctWords.begin(), question.correctWords.end()};
    step = StartRoutine(
        Ask(Localized(manager->IsK12() ? "Free_Recall_K12_AnswerIns" : "Free_Recall_N2_AnswerIns"), question.terms));
    co_await step;
}

}  // namespace ChildrenAssessment
