#pragma once

#include "engine/canvas/screen.h"
#include "engine/core/component.h"

/// Moves a view to the place of one of two objects, by whether the screen is upright.
class AnalyticsUpdateLayout : public Component {
public:
    Ref<Object> landscapeRect, portraitRect;
    Ref<Object> viewObj;

    void UpdateLayout() { viewObj->at = (Screen::Size().x < Screen::Size().y ? portraitRect : landscapeRect)->at; }

    void WhenShown() override { UpdateLayout(); }
};
