#pragma once

#include <string>

#include "engine/core/component.h"

class Label;

/// Flashes a text for two seconds, for those who check an exam's scoring.
class DebugTextPopup : public Component {
public:
    Ref<Label> debugText;
    Ref<Object> panel;

    static Ref<DebugTextPopup> Instance() { return m_instance; }

    void SetCheckerText(const std::string& text);
    void ShowDebugText(const std::string& text);

    void WhenCreated() override;

private:
    Routine HideLater();

    static inline Ref<DebugTextPopup> m_instance;
    Run showCoroutine;
};
