#pragma once

#include <string>

#include "engine/canvas/label.h"

/// Two lines on the screen for a developer to write to.
class OnScreenDebug : public Component {
public:
    static inline Ref<OnScreenDebug> instance;

    Ref<Label> textComponent;
    Ref<Label> textComponent2;

    void LogOnScreen1(const std::string& text) { textComponent->text = text; }
    void LogOnScreen2(const std::string& text) { textComponent2->text = text; }

    void WhenCreated() override { instance = this; }
};
