/*
 * Shows a figure and offers one of its choice sets, drawn at random, as possible copies. The
 * example and the scored questions both go through Pose, which leaves the mixing of the tiles and
 * the waiting to the shared pick routine.
 */
#include "assessment/children/exams/figure_replication.h"

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "shell/localization/localized.h"

namespace ChildrenAssessment {

Routine FigureRepication::Tutorial() {
    co_await AnnounceExample();
    SetExampleTitle();
    Run example = StartRoutine(Pose(sampleFigure, {}));
    co_await example;
    co_await Seconds(0.4f);
    co_await DemonstratePick(4);
}

Routine FigureRepication::ShowQuestion(int index) {
    const TableRow row = levelSystem->GetLevelData(index);
    return Pose(figureList.at(index), {row.Whole(POINTS), row[ANSWER_TIME]});
}

// Not a coroutine itself, so the reference is no longer needed once it returns; AskForPick gets
// its own copies.
Routine FigureRepication::Pose(const Figure& figure, Terms newTerms) {
    shapeImage->image = figure.figure;
    return AskForPick(Localized("Figure_Replication_Ins"), Chance::OneOf(figure.choiceSets), std::ssize(choices),
                      newTerms);
}

}  // namespace ChildrenAssessment
