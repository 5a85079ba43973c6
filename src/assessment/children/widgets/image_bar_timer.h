#pragma once

#include "engine/core/component.h"

class Slider;

namespace ChildrenAssessment {

/// The bar that shows how much time is left.
class ImageBarTimer : public Component {
public:
    Ref<Slider> bar;

    /// 1 is full.
    void SetTimerBar(float val);
    /// From full to empty.
    Routine Drain(float seconds);
};

}  // namespace ChildrenAssessment
