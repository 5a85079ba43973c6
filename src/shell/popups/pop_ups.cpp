/*
 * Builds a scene's pop-ups and binds their buttons to its handler. The handler is added first,
 * because the buttons need it as their target, and each finished pop-up is stored in the handler's
 * field for it. Plain messages come from a table, while questions and pop-ups with special buttons
 * are put together one by one.
 */
#include "shell/popups/pop_ups.h"

#include "shell/kit/kit.h"
#include "shell/navigation/exit.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "shell/popups/mail_texts.h"
#include "shell/popups/main_pop_up_handler.h"
#include "shell/widgets/buttons/download_application.h"

namespace {

using Handler = MainPopUpHandler;

/// A pop-up with one button. Its heading and text have the keys "PopUp_<name>_Title" and "PopUp_<name>".
struct Message {
    // The handler's field that receives the finished pop-up.
    Ref<Object> Handler::* panel;
    // "Device" gives the object "DevicePopUp" and the keys "PopUp_Device_Title" and
    // "PopUp_Device".
    const char* name;
    Sign sign;
    /// What the button does besides closing it.
    Handler::Operation answer = nullptr;
    /// A routine waits for the button.
    bool awaited = false;
};

// The order matters, as a later row lies over an earlier one. The rows marked as awaited must
// match `IsAwaited` in the main handler, since only their buttons set the reply that routines wait
// for.
constexpr Message MESSAGES[] = {
    {&Handler::pop_device, "Device", Sign::Warning},
    {&Handler::pop_bluetooth, "Bluetooth", Sign::Warning},
    {&Handler::pop_pulvexband, "Headband", Sign::Info},
    {&Handler::pop_noCameraPermission, "Camera", Sign::Warning},
    {&Handler::pop_passwordRecovery, "PasswordRecovery", Sign::Info},
    {&Handler::pop_trytoLogout, "LogoutFailed", Sign::Warning},
    {&Handler::pop_noInternetAfterLogin, "Offline", Sign::Warning, &Handler::resetMainFunction, true},
    {&Handler::pop_forceLogout, "ForceLogout", Sign::Warning, &Handler::ForceLogoutFunction, true},
    {&Handler::pop_errorLogout, "ConnectionLost", Sign::Warning, &Handler::ForceLogoutFunction, true},
    {&Handler::pop_errorLogoutDuringLogin, "LoginBroken", Sign::Warning, &Handler::ForceLogoutFunction, true},
};

PopUp AddNamedPopUp(Ref<Object> layer, const std::string& name, Sign sign) {
    return AddPopUp(layer, name + "PopUp",
                    {.sign = sign, .heading = "PopUp_" + name + "_Title", .text = "PopUp_" + name});
}

void AddMessage(Ref<Handler> handler, Ref<Object> layer, const Message& message) {
    PopUp popUp = AddNamedPopUp(layer, message.name, message.sign);
    auto ok = popUp.AddOk();
    // Bound before the answer, so the reply is already set when the log-out or the move offline
    // runs.
    if (message.awaited) ok->clicked += {handler, &Handler::setForceLogoutReply, true};
    if (message.answer) ok->clicked += {handler, message.answer};
    handler.operator->()->*message.panel = popUp.object;
}

// Not a row of the table, since its keys depend on the server: without mail they become
// "PopUp_Verification_Title_NoMail" and "PopUp_Verification_NoMail".
Ref<Object> AddVerification(Ref<Object> layer) {
    PopUp popUp = AddPopUp(
        layer, "VerificationPopUp",
        {.sign = Sign::Right, .heading = MailText("PopUp_Verification_Title"), .text = MailText("PopUp_Verification")});
    popUp.AddOk();
    return popUp.object;
}

Ref<Object> AddQuestion(Ref<Handler> handler, Ref<Object> layer, const std::string& name, Handler::Operation agree) {
    PopUp popUp = AddNamedPopUp(layer, name, Sign::Question);
    // The back key means no, so it can never agree to something on the user's behalf.
    popUp.AddAnswer("NoButton", "Common_No", ButtonColors::Light)->object->Add<UncoveredEscButton>();
    popUp.AddAnswer("YesButton", "Common_Yes")->clicked += {handler, agree};
    return popUp.object;
}

/// Its text, good news or bad, stands beside the sign in place of a heading.
PopUpOk AddOkPopUp(Ref<Object> layer) {
    PopUp popUp = AddPopUp(layer, "OkPopUp", {});
    // The heading's label serves as the message text, so it is set like body text and its parent
    // takes the free width, while the real body stays hidden.
    popUp.heading->SetStyle(TypeStyle::Body.Sized(40).Left());
    Grow(popUp.heading->object->Parent());
    popUp.body->Hide();
    popUp.AddOk();
    // The card goes in as `bgPanel`: `DisplayOKPopUp` sets the least height on its layout.
    return {popUp.object, popUp.heading, popUp.card};
}

}  // namespace

Ref<BasicPopUpHandler> AddBasicPopUps(Ref<Object> owner, Ref<Object> layer) {
    auto handler = owner->Add<BasicPopUpHandler>();
    handler->pop_ok = AddOkPopUp(layer);
    return handler;
}

// From back to front: what needs an answer lies over what is only waited for.
Ref<BasicPopUpHandler> AddMainPopUps(Ref<Object> owner, Ref<Object> layer) {
    auto handler = owner->Add<Handler>();
    // It gets no button, so the code that shows it must also call `HideSelfControlPopup`.
    handler->pop_SelfControl = AddPopUp(layer, "SelfControlPopUp", {.heading = "PopUp_Wait_Title"}).object;
    handler->pop_accountConfirm = AddQuestion(handler, layer, "AccountConfirm", &Handler::ConfirmAccount);
    handler->pop_accountRegisterConfirm = AddQuestion(handler, layer, "RegisterConfirm", &Handler::ConfirmRegistration);
    // Without mail, the note that the verification pop-up would give stands in the question too,
    // where it is read before the user agrees.
    if (!Settings::GetBool("server_sends_mail"))
        AddParagraph(handler->pop_accountRegisterConfirm->FindBelow("Body"), "PasswordNote",
                     "PopUp_Verification_NoMail");
    handler->pop_ok = AddOkPopUp(layer);
    handler->pop_verification = AddVerification(layer);
    for (const Message& message : MESSAGES) AddMessage(handler, layer, message);

    // Shares its heading with the forced log-out and gets its text at each request. Its button
    // goes back to the log-in, so it does not suit messages after which the user should stay.
    PopUp misc = AddPopUp(layer, "MiscPopUp", {.sign = Sign::Warning, .heading = "PopUp_ForceLogout_Title"});
    misc.AddOk()->clicked += {handler, &Handler::StartOver};
    handler->pop_Misc = misc.object;

    PopUp download = AddNamedPopUp(layer, "Download", Sign::Info);
    download.AddAnswer("OkButton", "PopUp_Download_Button")->clicked +=
        {owner->Add<DownloadApplication>(), &DownloadApplication::downloadApp};
    handler->pop_DownloadApplication = download.object;

    // The button added here quits the app instead of leading on.
    PopUp tooOld = AddNamedPopUp(layer, "VersionTooLow", Sign::Wrong);
    tooOld.AddAnswer("OkButton", "Common_Close")->clicked += {owner->Add<Exit>(), &Exit::exitApplication};
    handler->pop_VersionTooLow = tooOld.object;
    return handler;
}
