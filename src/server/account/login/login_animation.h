#pragma once

#include "engine/core/component.h"

/// Slides the logo and its sun out of the middle of the screen while the log-in form is shown beside them.
class LoginAnimation : public Component {
public:
    Ref<Object> logo;
    Ref<Object> sun;
    Ref<Object> form;

    void EveryFrame() override;
    void WhenHidden() override;

private:
    void Pose(float newProgress);

    float progress = 0;
};
