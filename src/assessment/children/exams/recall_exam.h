#pragma once

#include "assessment/children/exams/choice_exam.h"

namespace ChildrenAssessment {

/// An exam in which all that was shown has to be selected in a grid, and nothing else.
class RecallExam : public ChoiceExam {
public:
    static constexpr int COLUMNS = 4;
    static constexpr int MOST_CHOICES = 2 * COLUMNS;

    /// Indents a last row that is not full.
    Ref<Object> blankChoice;

    void ClickAnswer(int index) override;

protected:
    /// Shows the tiles of those indexes, in that order.
    void LayOut(const std::vector<int>& indexes);
    /// Gives the cross to what was selected wrongly in the example, and clears the selection.
    void MarkMistakes();
    /// The hand presses one of the right tiles.
    void PointAt(int index);
};

}  // namespace ChildrenAssessment
