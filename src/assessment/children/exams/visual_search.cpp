/*
 * Runs the exam in which triangles are shown for a limited time and those of one kind have to be
 * counted. A table row becomes a question in GenerateRandomQuestion, and Pose takes it through the
 * instruction, the timed board and the typed answer. The tutorial sends a fixed example down the
 * same path, then shows its board again with the answer. Rows have to pass through Check first,
 * because the generator does not test whether its triangles fit the board.
 */
#include "assessment/children/exams/visual_search.h"

#include <algorithm>

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/widgets/image_bar_timer.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/text/numbers.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

namespace {

constexpr int FEWEST_GAPS = 4;
constexpr int MOST_GAPS = 6;

constexpr std::pair<VisualSearch::Column, Triangle> TRIANGLE_COLUMNS[] = {
    {VisualSearch::UPSIDE_DOWN_RED, Triangle::UpsideDownRed},
    {VisualSearch::UPSIDE_DOWN_BLUE, Triangle::UpsideDownBlue},
    {VisualSearch::UPRIGHT_BLUE, Triangle::UprightBlue},
    {VisualSearch::UPRIGHT_RED, Triangle::UprightRed}};

// The right answers are 2 upside-down red triangles for K12 and 3 upright red ones otherwise.
VisualSearch::Question SearchExample(bool forK12) {
    using enum Triangle;
    if (forK12) {
        return {{UprightBlue, UpsideDownRed, None, UprightRed, UpsideDownBlue, None, UprightBlue, None, UpsideDownBlue,
                 UprightRed, None, UprightBlue, UpsideDownRed, UprightRed},
                VisualSearch::FindUpsideDownRedTriangles,
                10};
    }
    return {{UprightBlue, None, UprightRed, None, UprightBlue, None, UprightRed, None, UprightBlue, None, UprightRed,
             None, UprightBlue},
            VisualSearch::FindRedTriangles,
            10};
}

}  // namespace

int VisualSearch::Question::Answer() const { return static_cast<int>(std::ranges::count(cells, Sought())); }

// Keeps even the largest draw within the board. Six cells are set aside for gaps, and each kind
// takes its highest count from the room left for the kinds after it. Columns 3 and 6 draw 3 to 5,
// so 5 is taken; with 4 and 4 the bound less one is 3, so the maximum takes 4.
void VisualSearch::Check(TableRow& row) {
    int room = TriangleBoard::CELLS - MOST_GAPS;
    for (const auto& [from, kind] : TRIANGLE_COLUMNS) {
        row.Clamp(from, 0, static_cast<float>(room));
        row.Clamp(from + 1, row[from], static_cast<float>(room + 1));
        room -= std::max(row.Whole(from), row.Whole(from + 1) - 1);
    }
    row.Clamp(MODE, FindUpsideDownRedTriangles, FindRedTriangles);
    for (Column seconds : {TIME_LIMIT, ANSWER_TIME}) row.Clamp(seconds, 1, 600);
}

VisualSearch::Question VisualSearch::GenerateRandomQuestion(const TableRow& row) {
    std::vector<Triangle> cells;
    for (const auto& [from, kind] : TRIANGLE_COLUMNS)
        cells.insert(cells.end(), Chance::Between(row.Whole(from), row.Whole(from + 1)), kind);
    Chance::Shuffle(cells);

    // Counted before the gaps lengthen the list. Positions then run from 1 to triangles - 1, so
    // with two or more triangles no gap comes first or last, though two may be neighbours. Without
    // triangles there is no such position, and the loop is skipped.
    const int triangles = std::ssize(cells);
    for (int gaps = Chance::Between(FEWEST_GAPS, MOST_GAPS + 1); gaps > 0 && triangles > 0; --gaps)
        cells.insert(cells.begin() + Chance::Between(1, triangles), Triangle::None);
    return {cells, static_cast<Mode>(row.Whole(MODE)), row[TIME_LIMIT]};
}

std::string VisualSearch::WholeTask() const {
    return Localized(manager->IsK12() ? "Visual_Search_Task_K12" : "Visual_Search_Task_N2",
                     Numbers::ToText(levelSystem->GetLevelData(0)[TIME_LIMIT]));
}

Routine VisualSearch::Tutorial() {
    const Question example = SearchExample(manager->IsK12());
    const std::string introduction =
        Localized(manager->IsK12() ? "Visual_Search_Example_K12" : "Visual_Search_Example_N2");
    co_await TellWithTriangle(introduction, 4, example.Sought());
    co_await AnnounceExample();
    SetExampleTitle();
    Run posing = StartRoutine(Pose(example, {.answerTime = 10}));
    co_await posing;
    ShowBoard(example, true);
    co_await Seconds(4);
}

Routine VisualSearch::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    return Pose(GenerateRandomQuestion(row), {row.Whole(POINTS), row[ANSWER_TIME]});
}

// The question is taken by value so that the coroutine owns a copy, since ShowQuestion returns
// before this has finished.
Routine VisualSearch::Pose(Question question, Terms newTerms) {
    const bool upright = question.mode == FindRedTriangles;
    const std::string instruction =
        Localized(upright ? "Visual_Search_Ins_2" : "Visual_Search_Ins_1", Numbers::ToText(question.timeLimit));
    co_await TellWithTriangle(instruction, 3, question.Sought());

    // The pause after this equals PAGE_FADE_SECONDS in exam_pages.cpp, the fade of the board's
    // page, so the two have to change together.
    ShowBoard(question, false);
    // The time begins once the board has faded in.
    co_await Seconds(0.3f);
    Run step = StartRoutine(board->barTimer->Drain(question.timeLimit));
    co_await step;
    step = StartRoutine(AskForDigits(Localized(upright ? "Visual_Search_Ins_4" : "Visual_Search_Ins_3"),
                                     std::to_string(question.Answer()), newTerms));
    co_await step;
}

// The wait is handed back and not spent here: a caller that does not co_await it goes straight on
// to the next step.
Seconds VisualSearch::TellWithTriangle(const std::string& text, float seconds, Triangle kind) {
    const Seconds wait = Tell(text, seconds);
    TriangleBoard::Paint(noticePicture, kind);
    return wait;
}

// With the answer, the sought kind is passed on for marking, the time bar is hidden and the count
// is written. For a question the text is emptied, or the example's count would stay on the board.
void VisualSearch::ShowBoard(const Question& question, bool withAnswer) {
    board->Lay(question.cells, withAnswer ? question.Sought() : Triangle::None);
    board->barTimer->SetTimerBar(1);
    board->barTimer->object->SetActive(!withAnswer);
    exampleAnswerText->text = withAnswer ? Localized("Visual_Search_Example_2", std::to_string(question.Answer())) : "";
    Present(board->object);
}

}  // namespace ChildrenAssessment
