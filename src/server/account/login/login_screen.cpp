/*
 * Builds the log-in screen and connects its parts. `AddLoginScreen` creates the handler first,
 * because the functions that add the cards store their objects in it and tie buttons to its
 * methods. The cards lie in one panel, whose opacity group becomes the `loginPanel` that
 * `LoginHandler` consults after a ping. Taps go to the handler, which passes the work on to
 * `Profile`, while the waiting dots ask one or the other whether that work still runs.
 */
#include "server/account/login/login_screen.h"

#include "engine/canvas/opacity_group.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/settings.h"
#include "server/account/fields/form_fields.h"
#include "server/account/login/login_animation.h"
#include "server/account/login/login_handler.h"
#include "server/account/sign_up/sign_up_screen.h"
#include "server/profile.h"
#include "shell/kit/kit.h"
#include "shell/kit/waiting_dots.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "shell/popups/mail_texts.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/regional/edition.h"

namespace {

using enum InputField::Content;

// Centred in the card's 760, this leaves 64 on either side.
constexpr float LINE_WIDTH = 632;

/// A line of the log-in card, by its distance from the top of the page.
Placement Line(float top, float height) {
    // Heights count upwards, hence the minus. `Line(8, 104)` ends 112 below the top, and the next
    // field at 136 follows after a gap of 24.
    return {.at = {0, -top}, .size = {LINE_WIDTH, height}, .anchors = Anchors::Top};
}

void AddLoginForm(Ref<Object> parent, Ref<LoginHandler> handler, Ref<Profile> profile) {
    const Panel card = AddPanel(parent, "LoginForm", FormCardPlace(896), {.ground = Palette::Deep});
    handler->loginObj = card.object;
    auto email = AddField(card.page, "EmailField", "Main_Youremail", Line(8, 104), {.icon = "mail", .content = Email});
    auto password =
        AddField(card.page, "PasswordField", "Main_PW", Line(136, 104), {.icon = "lock", .content = Masked});
    auto forgot = AddLink(card.page, "ForgotButton", "Login_Forgot", {.at = {-28, -254}, .anchors = Anchors::TopRight},
                          Palette::TextLight);
    auto logIn = AddButton(card.page, "LoginButton", "Login_LogIn", Line(364, 104), {.fontSize = 44});
    AddDivider(card.page, "Divider", {.at = {0, -526}, .size = {580, 4}, .anchors = Anchors::Top}, Palette::BaseDark);
    auto signUp = AddButton(card.page, "SignUpButton", "Login_SignUp", Line(576, 88), {.colors = ButtonColors::Deck});
    auto guest = AddButton(card.page, "GuestButton", "Login_Guest", Line(696, 88), {.colors = ButtonColors::Deck});

    // `LoginHandler` reaches both fields through `Profile`: it fills them after a sign-up and
    // copies the address into the reset form.
    profile->L_Email = email;
    profile->L_Pwd = password;
    // Submitting the address moves on to the password, and submitting the password does the same
    // as the log-in button.
    email->submitted += {password, &InputField::Select};
    password->submitted += {handler, &LoginHandler::Login};
    forgot->clicked += {handler, &LoginHandler::Screen_ForgetPassword};
    logIn->clicked += {handler, &LoginHandler::Login};
    signUp->clicked += {handler, &LoginHandler::Screen_CreateAccount};
    guest->clicked += {handler, &LoginHandler::GuestLogin};
    AddWaitingDots(forgot, [handler] { return handler->IsOpeningReset(); });
    AddWaitingDots(logIn, [handler] { return handler->IsLoggingIn(); });
    AddWaitingDots(signUp, [handler] { return handler->IsOpeningSignUp(); });
    // A guest's log-in has no ping routine in the handler, so these dots ask `Profile` directly.
    AddWaitingDots(guest, [] { return Profile::instance->IsLoggingInAsGuest(); });
}

/// Without mail it says that there will be none, and only leads back.
void AddResetForm(Ref<Object> parent, Ref<LoginHandler> handler, Ref<Profile> profile) {
    const Panel card = AddPanel(parent, "ResetForm", {.size = {1040, 0}, .active = false}, {.ground = Palette::Deep});
    handler->forgetPasswordObj = card.object;
    AddParagraph(card.page, "Heading", "Login_Forgot", TypeStyle::SmallTitle.Left().In(Palette::White));
    AddParagraph(card.page, "Text", MailText("Login_ResetText"), TypeStyle::Body.Left().In(Palette::TextLight));
    const bool sendsMail = Settings::GetBool("server_sends_mail");
    // Stays null without mail, in which case the card gets neither the field nor the reset button.
    Ref<InputField> email;
    if (sendsMail) {
        email = AddField(card.page, "ResetEmailField", "Main_Youremail", {}, {.icon = "mail", .content = Email});
    }
    auto buttons = AddRow(card.page, "Buttons", {.size = {0, 128}}, {.alignment = Anchors::BottomRight});
    auto back = AddButton(buttons, "BackButton", "Common_Back", {.size = {0, 104}},
                          {.colors = ButtonColors::Deck, .icon = "back"});
    back->clicked += {handler, &LoginHandler::Screen_Login};
    back->object->Add<UncoveredEscButton>();
    // The space takes up the spare width, which keeps the back button at the left, with or without
    // a reset button at the right.
    Grow(buttons->AddChild("Space"));
    // Leaving here also leaves `reset_email` unset, which `ForgetPassword` checks before it writes
    // the address.
    if (!sendsMail) return;

    auto send = AddButton(buttons, "ResetButton", "Login_Reset", {.size = {0, 104}});

    // `Profile` and the handler share one field, so the address that the handler fills in and
    // checks is the one `Profile` holds.
    profile->recovery_Email = handler->reset_email = email;
    email->submitted += {handler, &LoginHandler::ResetPassword};
    send->clicked += {handler, &LoginHandler::ResetPassword};
}

}  // namespace

void AddLoginScreen(Ref<Object> scene, const AppScreen& screen, Ref<Profile> profile) {
    auto handler = scene->AddChild("LoginHandler")->Add<LoginHandler>();
    // `LoginHandler::Play` looks for the sound source on the handler's own object.
    handler->object->Add<SoundSource>();
    handler->LogoAnim = "shell/audio/sounds/logo.wav";
    handler->SuccessfulLogin = "shell/audio/sounds/success.wav";

    // What is on the screen, from back to front
    handler->loginAnimation = screen.content->AddChild("LoginAnimation", Filling());
    // The logo is a child of the animation's object, yet the handler keeps both, since `ShowForm`
    // switches each of them.
    handler->logoObj = AddLogo(handler->loginAnimation, "Logo", {.at = {0, 24}});
    AddMakerLogo(handler->loginAnimation, {.at = {Measure::MARGIN, -48}, .anchors = Anchors::TopLeft},
                 Palette::BaseDark);
    auto loading = AddText(screen.content, "LoadingText", "Common_Loading", TypeStyle::Caption, {.at = {0, -392}});
    // Only the panel starts hidden, not the log-in card in it, so activating the panel is enough
    // to bring up that card. The reset card is inactive by itself and waits for `ShowForm`.
    auto panel = screen.content->AddChild("LoginPanel", {.anchors = Anchors::Fill, .active = false});
    AddLoginForm(panel, handler, profile);
    AddResetForm(panel, handler, profile);
    AddSignUp(panel, screen, handler);

    // Who knows whom
    profile->loadingText = loading->object->Add<OpacityGroup>();
    profile->loginPanel = panel->Add<OpacityGroup>();
    auto animation = handler->loginAnimation->Add<LoginAnimation>();
    animation->logo = handler->logoObj;
    // The sun belongs to the screen's background, not to this content, so the animation moves it
    // along with the logo by reference.
    animation->sun = screen.sun->object;
    animation->form = handler->loginObj;
    auto popUps = screen.popUps.As<MainPopUpHandler>();
    // Closing the message about the password recovery also leaves the reset form.
    popUps->pop_passwordRecovery->GetBelow<Button>()->clicked += {handler, &LoginHandler::Screen_Login};
    // There is no log-out in this scene; the start-up would go on, and fail at each further step.
    for (Ref<Object> forcedLogout : {popUps->pop_errorLogout, popUps->pop_errorLogoutDuringLogin}) {
        forcedLogout->GetBelow<Button>()->clicked += {popUps, &MainPopUpHandler::StartOver};
    }
}
