#pragma once

#include <optional>
#include <vector>

#include "engine/core/component.h"

class DynamicButtonAlignment;

/// Like `TransitionLine`, but each point of the line takes the straight way, at a pace set by how far it has to go.
class DrawLine : public Component {
public:
    float f_speedOfAnimation = 49;

    /// Lays the line on the arc. A morph ends when every point's progress has reached the limit.
    void Init(float _fracJourneyLimit);
    /// Starts a morph to the straight line or to the arc. One that goes the other way is given up.
    void UpdateLineAnimation(bool tmpTarget);
    /// Ends the morph where it is.
    void ResetLerp() { f_startTime.reset(); }

    void WhenStarted() override { Init(f_fracJourneyLimit); }
    void EveryFrame() override;

private:
    Ref<DynamicButtonAlignment> menu;
    float f_fracJourneyLimit = 1;
    bool b_IsTargetcircleToStraight = false;
    std::vector<Vec2> targets;
    std::vector<float> Arr_JourneyLength;
    /// None while no morph runs.
    std::optional<float> f_startTime;
};
