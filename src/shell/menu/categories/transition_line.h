#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"

/// The thread that the category buttons hang on: the line on its object, which bends from their arc to their row.
class TransitionLine : public Component {
public:
    bool b_IsTargetcircleToStraight = false;

    /// A morph ends when its progress, which grows by a half each second, has reached the limit.
    void Init(float fracJourneyLimit) { f_fracJourneyLimit = fracJourneyLimit; }
    /// Ends any morph, with the line on its target.
    void ResetLine();
    /// Starts a morph; one that is running only changes its target.
    void UpdateLineAnimation(bool toStraight);

    void EveryFrame() override;

private:
    std::vector<Vec2> Targets() const;

    float f_fracJourneyLimit = 1;
    /// None while no morph runs.
    std::optional<float> f_startTime;
};
