/*
 * Flashes the first pictures of a list and then offers a longer stretch of the same list in a
 * grid. Both steps count from the front, so the tiles numbered below toRemember are the right
 * ones, and only their places in the grid are mixed.
 */
#include "assessment/children/exams/visual_memory.h"

#include <span>

#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/widgets/choice_button.h"
#include "engine/core/chance.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

void VisualMemory::Check(TableRow& row) {
    row.Clamp(CHOICES, 2, MOST_CHOICES);
    // Comes after the clamp of the choices, which are its upper limit: with 4 tiles, no more than
    // 4 pictures can be asked for.
    row.Clamp(TO_REMEMBER, 1, row[CHOICES]);
    row.Clamp(ANSWER_TIME, 1, 600);
}

Routine VisualMemory::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    std::vector<std::string> pictures = visualsList;
    // The span writes through to the copied list but leaves out its first picture. That one is
    // therefore the picture to remember in each run of the example, and it lies on tile 0, which
    // PointAt presses.
    std::span others = std::span(pictures).subspan(1);
    Chance::Shuffle(others);
    Run example = StartRoutine(Pose(pictures, 1, manager->IsK12() ? 8 : 6, {}));
    co_await example;

    co_await Seconds(0.6f);
    MarkMistakes();
    PointAt(0);
    co_await Seconds(5);
}

Routine VisualMemory::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    std::vector<std::string> pictures = visualsList;
    Chance::Shuffle(pictures);
    return Pose(pictures, row.Whole(TO_REMEMBER), row.Whole(CHOICES),
                {row.Whole(POINTS), static_cast<float>(row.Whole(ANSWER_TIME))});
}

// The list must hold at least choiceCount pictures. With 2 to remember and 6 choices, pictures 0
// and 1 are flashed and right, and 2 to 5 are wrong.
Routine VisualMemory::Pose(std::vector<std::string> pictures, int toRemember, int choiceCount, Terms newTerms) {
    const std::vector<std::string> shown(pictures.begin(), pictures.begin() + toRemember);
    Run step =
        StartRoutine(ShowItems(Localized(toRemember > 1 ? "Visual_Memory_Ins_1b" : "Visual_Memory_Ins_1a"), shown));
    co_await step;

    correctChoices.clear();
    for (int i = 0; i < choiceCount; ++i) {
        choices.at(i)->Offer(pictures.at(i), "");
        if (i < toRemember) correctChoices.insert(i);
    }
    // The tiles were filled in list order, so without this the right ones would stand first.
    LayOut(Chance::Order(choiceCount));
    step = StartRoutine(Ask(Localized("Visual_Memory_Ins_2"), newTerms));
    co_await step;
}

}  // namespace ChildrenAssessment
