#pragma once

#include "analytics/spare/scoring_handler.h"

/// A gauge: at every showing, fills the picture on its object within a second to the mean of a component's two scores.
class AnimatedScoring : public Component {
public:
    /// `Overall` is only coloured.
    ScoringType scoringType = ScoringType::Attention;
    /// It takes the colour of its scores only while the charts show its component.
    bool b_detailScoring = false;

    void WhenShown() override;

private:
    Routine Fill(float target);
};
