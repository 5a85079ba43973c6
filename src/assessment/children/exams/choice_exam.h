#pragma once

#include <set>

#include "assessment/children/exams/exam.h"

namespace ChildrenAssessment {

class ChoiceButton;

/// An exam whose answers are tiles: one to pick, or several to select.
class ChoiceExam : public Exam {
public:
    /// By index.
    std::vector<Ref<ChoiceButton>> choices;
    std::set<int> correctChoices;

    virtual void ClickAnswer(int index) = 0;

protected:
    /// Shows the first `count` tiles, with none selected.
    void ShowChoices(int count);
    void Select(const std::set<int>& indexes);

    std::set<int> enabledChoices;

private:
    bool HasAnswer() const override { return !enabledChoices.empty(); }
    bool AnswerIsRight() const override { return enabledChoices == correctChoices; }
};

}  // namespace ChildrenAssessment
