/*
 * Turns a released Escape key into one outcome: a reachable `UncoveredEscButton` comes first, then
 * the whole chain, and an empty chain sends the app to the background.
 */
#include "shell/navigation/esc_button_handler.h"

#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "engine/input/input.h"
#include "engine/platform/platform.h"
#include "shell/navigation/uncovered_esc_button.h"

Ref<EscButtonHandler> EscButtonHandler::Instance() {
    if (!m_Instance) Log::Error("An instance of EscButtonHandler is needed but there is none.");
    return m_Instance;
}

void EscButtonHandler::WhenCreated() {
    EscFunction.Clear();
    if (m_Instance) return object->Destroy();
    if (Scenes::CurrentIndex() == 0) EscFunction += {this, &EscButtonHandler::ExitApplication};
    m_Instance = this;
    object->KeepAcrossScenes();
}

void EscButtonHandler::EveryFrame() {
    if (Input::KeyReleased(Key::Escape)) Escape();
}

void EscButtonHandler::Escape() {
    if (UncoveredEscButton::PressTopMost()) return;
    EscFunction.Count() > 0 ? EscFunction() : ExitApplication();
}

void EscButtonHandler::ExitApplication() {
    // Its own entry is no reason to stay: alone in the chain it gives 1 > 1, so the app goes; with
    // one more, 2 > 1 returns.
    const int own = EscFunction.Contains({this, &EscButtonHandler::ExitApplication}) ? 1 : 0;
    if (EscFunction.Count() > own) return;
    Log::Info("Application Exit.");
    Platform::MoveToBackground();
}
