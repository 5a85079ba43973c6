#pragma once

#include "assessment/children/exams/digit_exam.h"
#include "assessment/children/widgets/triangle_board.h"

namespace ChildrenAssessment {

/// Triangles are shown for a while, and those of one kind have to be counted.
class VisualSearch : public DigitExam {
public:
    enum Mode { FindUpsideDownRedTriangles, FindRedTriangles };
    /// Each kind has two columns: its least count, and the bound that is never drawn.
    enum Column {
        UPSIDE_DOWN_RED = 1,
        UPSIDE_DOWN_BLUE = 3,
        UPRIGHT_BLUE = 5,
        UPRIGHT_RED = 7,
        POINTS = 9,
        MODE,
        TIME_LIMIT,
        ANSWER_TIME
    };

    struct Question {
        std::vector<Triangle> cells;
        Mode mode;
        /// Seconds for which the triangles are shown.
        float timeLimit;

        Triangle Sought() const { return mode == FindRedTriangles ? Triangle::UprightRed : Triangle::UpsideDownRed; }
        int Answer() const;
    };

    Ref<TriangleBoard> board;
    /// Below the board, when it shows the example's answer.
    Ref<Label> exampleAnswerText;

    static void Check(TableRow& row);
    static Question GenerateRandomQuestion(const TableRow& row);

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    std::string WholeTask() const override;
    Routine Pose(Question question, Terms newTerms);
    Seconds TellWithTriangle(const std::string& text, float seconds, Triangle kind);
    void ShowBoard(const Question& question, bool withAnswer);
};

}  // namespace ChildrenAssessment
