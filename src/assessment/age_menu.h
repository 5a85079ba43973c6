#pragma once

#include <array>

#include "engine/core/object.h"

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
