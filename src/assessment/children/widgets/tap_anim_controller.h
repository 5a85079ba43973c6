#pragma once

#include "engine/core/component.h"

class Picture;

namespace ChildrenAssessment {

/// The hand that shows where to tap. Its object stands at the fingertip.
class TapAnimController : public Component {
public:
    Ref<Object> hand;
    Ref<Picture> ring;

    /// Presses once, a little below the target's middle, and stays until its object is hidden.
    void ShowTapAnim(Ref<Object> target);
};

}  // namespace ChildrenAssessment
