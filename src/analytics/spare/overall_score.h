#pragma once

#include "analytics/spare/scoring_handler.h"
#include "engine/canvas/label.h"
#include "engine/text/numbers.h"

/// Writes the scoring store's overall score whenever it is shown.
class OverallScore : public Component {
public:
    Ref<Label> text;

    void WhenShown() override {
        const auto store = ScoringHandler::instance();
        text->text = store ? Numbers::ToText(store->overall_Score->m_Data) : "";
    }
};
