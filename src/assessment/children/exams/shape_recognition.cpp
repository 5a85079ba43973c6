/*
 * Sets the two pictures of a shape and lets the shared pick routine offer the pieces and wait. The
 * example and the scored questions differ only in the entry, the number of choices and the terms
 * that they hand to Pose.
 */
#include "assessment/children/exams/shape_recognition.h"

#include "assessment/children/children_assessment_manager.h"
#include "engine/canvas/picture.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

void ShapeRecognition::Check(TableRow& row) {
    row.Clamp(CHOICES, 2, MOST_CHOICES);
    // The lower limit also keeps the divisor of the timer bar above zero.
    row.Clamp(ANSWER_TIME, 1, 600);
}

Routine ShapeRecognition::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    Run example = StartRoutine(Pose(shapeList.at(0), manager->IsK12() ? 4 : 2, {}));
    co_await example;
    co_await Seconds(0.5f);
    co_await DemonstratePick(5);
}

Routine ShapeRecognition::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    // Entry 0 is the example's, so question 0 takes entry 1 but row 0 of the table.
    return Pose(shapeList.at(index + 1), row.Whole(CHOICES), {row.Whole(POINTS), row[ANSWER_TIME]});
}

Routine ShapeRecognition::Pose(const Shapes& shape, int choiceCount, Terms newTerms) {
    brokenPieceImage->image = shape.firstBrokenPiece;
    wholePieceImage->image = shape.wholeShape;
    return AskForPick(Localized("Shape_Recognition_Ins"), shape.choices, choiceCount, newTerms);
}

}  // namespace ChildrenAssessment
