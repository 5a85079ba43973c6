/*
 * Brings requests for pop-ups from any scene to the handler of the current one. A pop-up whose
 * answer is awaited is remembered in the static `unanswered`, which outlives the scene; each new
 * handler starts out owing it and settles that in `EveryFrame`. Other pop-ups are shown at once or
 * dropped with a warning.
 */
#include "shell/popups/main_pop_up_handler.h"

#include "engine/canvas/label.h"
#include "engine/core/log.h"
#include "engine/core/scenes.h"
#include "server/profile.h"
#include "shell/audio/audio_manager.h"
#include "shell/widgets/loading/analytics_loading_bar.h"

namespace {

// Must name the same operations that go through `AwaitAnswer`: one left out would be dropped in a
// scene without a main handler, and its routine would wait on.
bool IsAwaited(MainPopUpHandler::Operation operation) {
    return operation == &MainPopUpHandler::DisplayErrorForceLogout ||
           operation == &MainPopUpHandler::DisplayErrorForceLogoutDuringLogin ||
           operation == &MainPopUpHandler::DisplayNoInternetAfterLogin ||
           operation == &MainPopUpHandler::DisplayForceLogout;
}

void LogDropped() { Log::Warning("A pop-up was dropped: the scene \"{}\" does not have it.", Scenes::CurrentName()); }

void ShowWithText(Ref<Object> popUp, const std::string& text) {
    popUp->Find("Card/Body/Text")->Get<Label>()->text = text;
    popUp->Show();
}

}  // namespace

Ref<MainPopUpHandler> MainPopUpHandler::Current() { return instance.As<MainPopUpHandler>(); }

void MainPopUpHandler::Request(Operation operation) {
    const auto handler = Current();
    const bool comesLater = IsAwaited(operation) && (!handler || handler->IsUndisturbed());
    if (!comesLater) return handler ? (handler.operator->()->*operation)() : LogDropped();
    // Cleared at the request, not when the pop-up appears, so that a routine which starts to wait
    // now does not take an old reply for its own.
    forceLogoutReply = false;
    unanswered = operation;
    if (handler) handler->owesPopUp = true;
}

void MainPopUpHandler::Request(TextOperation operation, const std::string& text) {
    if (auto handler = Current()) return (handler.operator->()->*operation)(text);
    LogDropped();
}

void MainPopUpHandler::EveryFrame() {
    if (!owesPopUp || IsUndisturbed()) return;
    // The debt is settled once, whether or not a pop-up follows: there may have been no request,
    // or the reply may have come already.
    owesPopUp = false;
    if (unanswered && !forceLogoutReply) (this->*unanswered)();
}

void MainPopUpHandler::AwaitAnswer(Ref<Object> popUp, Operation display) {
    forceLogoutReply = false;
    // Remembered even though it is shown now: if the scene changes before the answer, the next
    // handler shows it again.
    unanswered = display;
    popUp->Show();
}

void MainPopUpHandler::DisplayErrorForceLogout() {
    AwaitAnswer(pop_errorLogout, &MainPopUpHandler::DisplayErrorForceLogout);
}

void MainPopUpHandler::DisplayErrorForceLogoutDuringLogin() {
    AwaitAnswer(pop_errorLogoutDuringLogin, &MainPopUpHandler::DisplayErrorForceLogoutDuringLogin);
}

void MainPopUpHandler::DisplayNoInternetAfterLogin() {
    AwaitAnswer(pop_noInternetAfterLogin, &MainPopUpHandler::DisplayNoInternetAfterLogin);
}

void MainPopUpHandler::DisplayForceLogout() {
    if (pop_forceLogout) AwaitAnswer(pop_forceLogout, &MainPopUpHandler::DisplayForceLogout);
}

void MainPopUpHandler::DisplayMiscPopup(const std::string& text) { ShowWithText(pop_Misc, text); }

void MainPopUpHandler::DisplaySelfControlPopup(const std::string& text) { ShowWithText(pop_SelfControl, text); }

void MainPopUpHandler::UISound(int index) {
    if (auto audio = AudioManager::instance()) audio->PlayUISound(index);
}

void MainPopUpHandler::ForceLogoutFunction() {
    if (Profile::instance) Profile::instance->LogOut();
}

void MainPopUpHandler::resetMainFunction() {
    AnalyticsLoadingBar::noInternet = true;
    if (Profile::instance) Profile::instance->ContinueOffline();
}

void MainPopUpHandler::StartOver() {
    if (Profile::instance) Profile::instance->ReturnToLogIn();
}
