#pragma once

#include <vector>

#include "assessment/assessment_config.h"
#include "engine/core/component.h"

/// Marks which of the three assessments is being taken, from the easiest to the adults'.
class AssessmentTypeIndicator : public Component {
public:
    /// Box i of each lies at the same place.
    std::vector<Ref<Object>> emptyBoxes;
    std::vector<Ref<Object>> coloredBoxes;

    void SetAssessmentType(ASSESSMENTTYPE type) {
        SetEnabledBox(static_cast<int>(ASSESSMENTTYPE::TARVEL_03) - static_cast<int>(type));
        object->Show();
    }

    void SetEnabledBox(int index) {
        for (int i = 0; i < std::ssize(emptyBoxes); ++i) {
            emptyBoxes[i]->SetActive(i != index);
            coloredBoxes[i]->SetActive(i == index);
        }
    }

    void DisableIndicator() { object->Hide(); }
};
