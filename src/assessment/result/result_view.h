#pragma once

#include "engine/core/object.h"

class AssessmentResult;

struct ResultView {
    Ref<AssessmentResult> result;
    /// A row on the deck that ends at its right.
    Ref<Object> buttons;
};

/// The panel with an assessment's result, 1312 wide and at least 760 high. It is hidden until it has scores to show.
ResultView AddResultView(Ref<Object> parent, std::string name, Placement placement);
