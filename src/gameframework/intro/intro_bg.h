#pragma once

#include "engine/core/component.h"

/// Sits on a further page of the intro, and lets the back key lead from there to the first.
class IntroBG : public Component {
public:
    /// The page to return to, and what is closed besides this object.
    Ref<Object> ScorePanel;
    Ref<Object> LevelSelectPanel;

    void DisableSelf();

    void WhenShown() override;
    void WhenHidden() override;
};
