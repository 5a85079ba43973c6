/*
 * Fills one of two rows of pictures, chosen by the pattern's mode, and asks for the picture that
 * completes it. The tiles and the waiting are left to the shared pick routine.
 */
#include "assessment/children/exams/pattern_recognition.h"

#include "assessment/children/children_assessment_manager.h"
#include "engine/canvas/picture.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

Routine PatternRecognition::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    Run example = StartRoutine(Pose(patterns.at(0), manager->IsK12() ? 5 : 3, 0));
    co_await example;
    co_await DemonstratePick(4);
}

Routine PatternRecognition::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    // Entry 0 belongs to the example, so question 0 uses entry 1, while the level table is read at
    // 0.
    return Pose(patterns.at(index + 1), row.Whole(CHOICES), row.Whole(POINTS));
}

Routine PatternRecognition::Pose(const PatternSprite& pattern, int choiceCount, int points) {
    // The mode is the index, so the rows have to stand in the order of the enum.
    const PatternRow& shown = patternRows[pattern.patternMode];
    for (const PatternRow& row : patternRows) row.object->SetActive(row.object == shown.object);
    for (size_t i = 0; i < shown.images.size(); ++i) shown.images[i]->image = pattern.sprites[i];
    const char* question =
        pattern.patternMode == SequencePrediction ? "Pattern_Recognition_Ins_1" : "Pattern_Recognition_Ins_2";
    // Only the points are set, so the answer time stays at its default of 15 seconds.
    return AskForPick(Localized(question), pattern.choicesSprites, choiceCount, {.scoreIncrement = points});
}

}  // namespace ChildrenAssessment
