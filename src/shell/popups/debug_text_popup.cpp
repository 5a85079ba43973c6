/*
 * Shows a text on a panel and hides it by a routine; the first instance created stays the shared
 * one.
 */
#include "shell/popups/debug_text_popup.h"

#include "engine/canvas/label.h"

void DebugTextPopup::WhenCreated() {
    if (!m_instance) m_instance = this;
}

void DebugTextPopup::SetCheckerText(const std::string& text) { debugText->text = text; }

void DebugTextPopup::ShowDebugText(const std::string& text) {
    panel->Show();
    SetCheckerText(text);
    // Ends the wait of an earlier text, which would hide this one too soon.
    showCoroutine.Stop();
    showCoroutine = StartRoutine(HideLater());
}

Routine DebugTextPopup::HideLater() {
    co_await Seconds(2);
    panel->Hide();
}
