#pragma once

#include <string>

#include "engine/core/component.h"

/// Counts the label on its object up to a number, on unscaled time. It never counts down.
class NumberDisplay : public Component {
public:
    /// See `Numbers::Format`.
    std::string format = "#.";
    /// Seconds for each 100 of the number.
    float speed = 2;

    void UpdateNumber(float val);
    void ClearNumber();

    void EveryFrame() override;

private:
    float value = 0;
    float displayValue = 0;
    float startValue = 0;
    float startTime = 0;
    float duration = 1;
};
