#pragma once

#include <array>

#include "assessment/children/exams/pick_exam.h"

namespace ChildrenAssessment {

/// Three pictures are shown, and the fourth has to be picked.
class PatternRecognition : public PickExam {
public:
    enum Column { CHOICES = 2, POINTS };
    static constexpr int MOST_CHOICES = 5;

    /// What comes next in a row; and "this becomes that, so this becomes?"
    enum PatternMode { SequencePrediction, SequenceApplication };

    struct PatternSprite {
        PatternMode patternMode;
        std::array<std::string, 3> sprites;
        /// The right one first, then the plainly wrong ones.
        std::vector<std::string> choicesSprites;
    };

    struct PatternRow {
        Ref<Object> object;
        std::array<Ref<Picture>, 3> images;
    };

    /// The example's, then one for each question.
    std::vector<PatternSprite> patterns;
    /// By mode.
    std::array<PatternRow, 2> patternRows;

    static void Check(TableRow& row) { row.Clamp(CHOICES, 2, MOST_CHOICES); }

private:
    Routine Tutorial() override;
    Routine ShowQuestion(int index) override;
    Routine Pose(const PatternSprite& pattern, int choiceCount, int points);
};

}  // namespace ChildrenAssessment
