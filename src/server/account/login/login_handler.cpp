#include "server/account/login/login_handler.h"

#include "engine/controls/input_field.h"
#include "engine/sound/sound_source.h"
#include "engine/text/strings.h"
#include "server/account/show_message.h"
#include "server/check_internet_connection.h"
#include "server/profile.h"
#include "shell/audio/audio_manager.h"
#include "shell/usage/analytics_event.h"

namespace {

/// Tells the user if the last ping did not reach it.
bool ServerAnswered() {
    if (!Profile::ServerWasReached()) ShowFormMessage("PopUp_CheckInternet");
    return Profile::ServerWasReached();
}

}  // namespace

void LoginHandler::WhenStarted() {
    AnalyticsEvent::instance()->ScreenEvent(ScreenPage::Login);
    Play(LogoAnim);
    StartRoutine(SFX_SuccessfulLogin());
}

void LoginHandler::Login() {
    StopRoutines<&LoginHandler::LoginAccount>();
    StartRoutine(LoginAccount());
}

Routine LoginHandler::LoginAccount() {
    Run ping = Profile::instance->Ping();
    co_await ping;
    if (ServerAnswered()) Profile::instance->LogIn();
}

void LoginHandler::GuestLogin() { Profile::instance->Guest(); }

void LoginHandler::Screen_ForgetPassword() {
    StopRoutines<&LoginHandler::ForgetPassword>();
    StartRoutine(ForgetPassword());
}

Routine LoginHandler::ForgetPassword() {
    Run ping = Profile::instance->Ping();
    co_await ping;
    if (!ServerAnswered()) co_return;
    reset_email->SetText(Profile::instance->L_Email->text);
    ShowForm(forgetPasswordObj);
    AnalyticsEvent::instance()->ScreenEvent(ScreenPage::Forgetpassword);
}

void LoginHandler::Screen_Login() { ShowForm(loginObj); }

void LoginHandler::ResetPassword() {
    if (!Strings::Contains(reset_email->text, "@")) return ShowFormMessage("PopUp_Invalid");
    Profile::instance->StartRoutine(Profile::instance->ResetPassword());
}

Routine LoginHandler::SFX_SuccessfulLogin() {
    co_await Until([] { return Profile::instance && Profile::instance->loading; });
    Play(SuccessfulLogin);
}

void LoginHandler::ShowForm(Ref<Object> form) {
    for (Ref<Object> part : {loginObj, loginAnimation, logoObj}) part->SetActive(form == loginObj);
    forgetPasswordObj->SetActive(form == forgetPasswordObj);
}

void LoginHandler::Play(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), clip, false);
}
