#pragma once

#include "engine/core/component.h"

class Slider;

/// Keeps the label on its object showing where a slider stands, in percent.
class SliderPercentage : public Component {
public:
    Ref<Slider> slider;

    void AfterFrame() override;
};
