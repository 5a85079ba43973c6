/*
 * Runs the log-in screen between its forms and `Profile`. Logging in, opening the sign-up form and
 * opening the reset form each start a routine that pings the server and goes on only if it
 * answered. `ShowForm` then leaves one of the three forms active. A sign-up has to pass the form's
 * own checks and the child rule before its details go to `Profile`; after that, `SignedUp` copies
 * the address and password into the log-in fields.
 */
#include "server/account/login/login_handler.h"

#include <utility>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/input_field.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "server/account/fields/account_form.h"
#include "server/account/selector/selector.h"
#include "server/account/sign_up/policy_pop_up_script.h"
#include "server/account/sign_up/sign_up_guide.h"
#include "server/profile.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/localized.h"
#include "shell/popups/basic_pop_up_handler.h"
#include "shell/splash/splash_screen.h"
#include "shell/usage/analytics_event.h"

namespace {

/// Tells the user if the last ping did not reach it. Once a log-in has been accepted, nothing else may follow a ping.
bool ServerAnswered() {
    // This refusal shows no message, unlike a ping that failed.
    if (!Profile::instance->loginPanel->interactable) return false;
    if (!Profile::ServerWasReached()) Profile::ShowMessage("PopUp_CheckInternet");
    return Profile::ServerWasReached();
}

}  // namespace

void LoginHandler::WhenStarted() {
    AnalyticsEvent::instance()->ScreenEvent(ScreenPage::Login);
    // Reading the flag also clears it, so a greeting by the splash screen silences the logo sound
    // for one start only.
    if (!std::exchange(SplashScreen::hasGreeted, false)) Play(LogoAnim);
    form->yearSelector->OnDeselect += {this, &LoginHandler::CheckDobValidity};
    form->monthSelector->OnDeselect += {this, &LoginHandler::CheckDobValidity};
    StartRoutine(SFX_SuccessfulLogin());
}

void LoginHandler::Login() {
    // A second tap replaces the run that still waits for its ping, so two taps don't lead to two
    // log-ins.
    loginAccount.Stop();
    loginAccount = StartRoutine(LoginAccount());
}

Routine LoginHandler::LoginAccount() {
    Run ping = Profile::instance->Ping();
    co_await ping;
    // What the first of two taps was told stays to be read.
    if (BasicPopUpHandler::instance->pop_ok.obj->IsShown()) co_return;
    if (ServerAnswered()) Profile::instance->LogIn();
}

// The routine ends as soon as it has called `LogIn`, so the second half covers the time that
// `Profile` takes from there.
bool LoginHandler::IsLoggingIn() const { return loginAccount.IsRunning() || Profile::instance->IsLoggingIn(); }

void LoginHandler::GuestLogin() { Profile::instance->Guest(); }

void LoginHandler::Screen_CreateAccount() {
    createAccount.Stop();
    createAccount = StartRoutine(CreateAccount());
}

Routine LoginHandler::CreateAccount() {
    Run ping = Profile::instance->Ping();
    co_await ping;
    if (!ServerAnswered()) co_return;
    // At a first start without a connection they could not be fetched.
    Profile::instance->LoadLists();
    guide->Leave();
    ShowForm(signUpObj);
    policyPopUpScript->object->SetActive(Profile::instance->b_WithChildPolicy);
    AnalyticsEvent::instance()->ScreenEvent(ScreenPage::Register);
}

void LoginHandler::Screen_ForgetPassword() {
    forgetPassword.Stop();
    forgetPassword = StartRoutine(ForgetPassword());
}

Routine LoginHandler::ForgetPassword() {
    Run ping = Profile::instance->Ping();
    co_await ping;
    if (!ServerAnswered()) co_return;
    // Takes over the address already typed for the log-in. The field is null where no mail is
    // sent.
    if (reset_email) reset_email->SetText(Profile::instance->L_Email->text);
    ShowForm(forgetPasswordObj);
    AnalyticsEvent::instance()->ScreenEvent(ScreenPage::Forgetpassword);
}

void LoginHandler::Screen_Login() { ShowForm(loginObj); }

void LoginHandler::ResetPassword() {
    if (!Strings::Contains(reset_email->text, "@")) return Profile::ShowMessage("PopUp_Invalid");
    Profile::instance->StartRoutine(Profile::instance->ResetPassword());
}

void LoginHandler::SignUp() {
    if (!form->CanMakeAccount("PopUp_Character")) return;
    // A true from `DemandConsent` ends this attempt, so `Consent` is read only after the child
    // rule has let the birth date through.
    if (Profile::instance->IsSigningUp() || policyPopUpScript->DemandConsent(form->BirthDate())) return;
    AccountDetails details = form->Details();
    details.parentEmail = policyPopUpScript->Consent();
    Profile::instance->SignUp(details);
}

void LoginHandler::CheckDobValidity() {
    const std::string dob = form->BirthDate();
    if (dob.empty() || policyPopUpScript->DemandConsent(dob)) return;
    // Only a finished consent together with a date that is no child's raises the question, as when
    // a parent was named and the year was then changed to an earlier one.
    if (!policyPopUpScript->isDone || PolicyPopUpScript::IsChild(dob)) return;
    confirmDobDialog->text = Localized("ChildPolicy_ConfirmDob", form->yearSelector->Value());
    confirmDobPopup->Show();
}

void LoginHandler::ConsentRefused() {
    // A child's birth date may be a slip. It stays on the form, and demands the consent again.
    if (!PolicyPopUpScript::IsChild(ShownForm()->BirthDate())) Screen_Login();
}

Ref<AccountForm> LoginHandler::ShownForm() const { return guide->object->IsActive() ? guide->form : form; }

void LoginHandler::SignedUp() {
    // With the sign-up form already left, the log-in fields keep what they hold and no log-in
    // starts.
    if (!signUpObj->IsActive()) return;
    // The guide may have been left before the server's answer came.
    const Ref<AccountForm> sent = form->emailAddress->text.empty() ? guide->form : ShownForm();
    Profile::instance->L_Email->SetText(sent->emailAddress->text);
    Profile::instance->L_Pwd->SetText(sent->password->text);
    Screen_Login();
    // Nothing has to be confirmed first.
    if (!Settings::GetBool("server_sends_mail")) Login();
}

Routine LoginHandler::SFX_SuccessfulLogin() {
    // `Profile` may not exist yet when the scene starts, so it is tested before its flag is read.
    co_await Until([] { return Profile::instance && Profile::instance->loading; });
    Play(SuccessfulLogin);
}

void LoginHandler::ShowForm(Ref<Object> shown) {
    // The log-in card, the animation and the logo go together: showing the sign-up form turns off
    // all three.
    for (Ref<Object> part : {loginObj, loginAnimation, logoObj}) part->SetActive(shown == loginObj);
    for (Ref<Object> other : {signUpObj, forgetPasswordObj}) other->SetActive(shown == other);
}

void LoginHandler::Play(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(Get<SoundSource>(), clip, false);
}
