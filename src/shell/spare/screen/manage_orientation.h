#pragma once

#include <optional>

#include "engine/core/component.h"
#include "shell/spare/screen/orientation.h"

/// Can give its object the place and the scale of one of two others as the screen turns. It does not begin by itself.
class ManageOrientation : public Component {
public:
    Ref<Object> Landscape;
    Ref<Object> Portrait;
    E_Orientation CurrentOrientation = E_Orientation::ORIENT_LANDSCAPE;
    /// None until a place has been taken.
    std::optional<E_Orientation> LastOrientation;

    Routine FollowOrientation();
};
