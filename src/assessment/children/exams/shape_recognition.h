#pragma once

#include "assessment/children/exams/pick_exam.h"

namespace ChildrenAssessment {

/// A shape is shown whole and broken, and the piece that it lacks has to be picked.
class ShapeRecognition : public PickExam {
public:
    enum Column { CHOICES = 1, POINTS, ANSWER_TIME };
    static constexpr int MOST_CHOICES = 4;

    struct Shapes {
        std::string firstBrokenPiece;
        std::string wholeShape;
        /// The missing piece first, then the plainly wrong one.
        std::vector<std::string> choices;
    };

    /// The example's, then one for each question.
    std::vector<Shapes> shapeList;
    Ref<Picture> brokenPieceImage;
    Ref<Picture> wholePieceImage;

    static void Check(TableRow& row);

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    Routine Pose(const Shapes& shape, int choiceCount, Terms newTerms);
};

}  // namespace ChildrenAssessment
