#pragma once

#include <array>

#include "engine/core/object.h"

class AssessmentTypeIndicator;
class Button;

/// Asks which assessment to take: by age, or for the elderly by difficulty.
struct AgeMenu {
    Ref<Object> object;
    /// By age group: the K12 list, the N2 list, the adult assessment.
    std::array<Ref<Button>, 3> choices;
    Ref<Button> close;
};

/// It fills its parent, and is hidden.
AgeMenu AddAgeMenu(Ref<Object> parent);

/// Three small beads, one for each of the menu's choices, over the name of the chosen one; hidden.
Ref<AssessmentTypeIndicator> AddAssessmentTypeIndicator(Ref<Object> parent, Placement placement);
