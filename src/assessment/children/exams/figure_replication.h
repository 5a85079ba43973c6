#pragma once

#include "assessment/children/exams/pick_exam.h"

namespace ChildrenAssessment {

/// A figure is shown, and its copy has to be picked.
class FigureRepication : public PickExam {
public:
    enum Column { POINTS = 1, ANSWER_TIME };

    struct Figure {
        std::string figure;
        /// In each set the copy comes first.
        std::vector<std::vector<std::string>> choiceSets;
    };

    Figure sampleFigure;
    /// By question.
    std::vector<Figure> figureList;
    Ref<Picture> shapeImage;

    static void Check(TableRow& row) { row.Clamp(ANSWER_TIME, 1, 600); }

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    Routine Pose(const Figure& figure, Terms newTerms);
};

}  // namespace ChildrenAssessment
