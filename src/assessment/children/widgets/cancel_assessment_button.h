#pragma once

#include "engine/core/clock.h"
#include "engine/core/component.h"

namespace ChildrenAssessment {

/// Asks whether to stop the assessment, and halts the exams' clocks meanwhile.
class CancelAssessmentButton : public Component {
public:
    Ref<Object> question;

    void PauseAssessment() {
        question->Show();
        Clock::SetTimeScale(0);
    }
    void UnpauseAssessment() {
        question->Hide();
        Clock::SetTimeScale(1);
    }

    void WhenHidden() override { UnpauseAssessment(); }
};

}  // namespace ChildrenAssessment
