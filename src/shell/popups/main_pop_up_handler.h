#pragma once

#include <string>

#include "engine/core/event.h"
#include "shell/popups/basic_pop_up_handler.h"

/// Adds a ready-made pop-up for each situation of the account, the connection and the headband. Not every scene has
/// one, so code that may run in any scene asks through `Request`.
class MainPopUpHandler : public BasicPopUpHandler {
public:
    using Operation = void (MainPopUpHandler::*)();
    using TextOperation = void (MainPopUpHandler::*)(const std::string&);

    /// Set once the user has answered a forced log-out; routines wait for it.
    static inline bool forceLogoutReply = false;

    /// The scene's handler if it is a main one, else none.
    static Ref<MainPopUpHandler> Current();
    /// `Request(&MainPopUpHandler::DisplayErrorDevice)`. In a scene without a main handler, a pop-up whose answer is
    /// waited for is shown by the next one; any other is logged and dropped. The former also waits for `undisturbed`.
    static void Request(Operation operation);
    static void Request(TextOperation operation, const std::string& text);

    /// While it is shown, nobody is logged out, as that would cost them what they are in the middle of.
    Ref<Object> undisturbed;

    Ref<Object> pop_errorLogout;
    Ref<Object> pop_errorLogoutDuringLogin;
    Ref<Object> pop_noInternetAfterLogin;
    Ref<Object> pop_forceLogout;
    Ref<Object> pop_trytoLogout;
    Ref<Object> pop_device;
    Ref<Object> pop_bluetooth;
    Ref<Object> pop_pulvexband;
    Ref<Object> pop_Misc;
    Ref<Object> pop_DownloadApplication;
    Ref<Object> pop_SelfControl;
    Ref<Object> pop_passwordRecovery;
    Ref<Object> pop_verification;
    Ref<Object> pop_VersionTooLow;
    Ref<Object> pop_accountConfirm;
    Ref<Object> pop_accountRegisterConfirm;
    Ref<Object> pop_noCameraPermission;

    /// The user has agreed to `DisplayAccountConfirm` or `DisplayAccountRegisterConfirm`; the account page binds these.
    Event<> accountConfirmed;
    Event<> registrationConfirmed;

    // These four clear `forceLogoutReply`.
    void DisplayErrorForceLogout();
    void DisplayErrorForceLogoutDuringLogin();
    void DisplayNoInternetAfterLogin();
    void DisplayForceLogout();

    void DisplayErrorLogout() { pop_trytoLogout->Show(); }
    void DisplayErrorDevice() { pop_device->Show(); }
    void DisplayErrorBluetooth() { pop_bluetooth->Show(); }
    void DisplayPulvexBandRequired() { pop_pulvexband->Show(); }
    void DisplayPopup_Download() { pop_DownloadApplication->Show(); }
    void DisplayPasswordRecovery() { pop_passwordRecovery->Show(); }
    void DisplayVerification() { pop_verification->Show(); }
    void DisplayVersionTooLow() { pop_VersionTooLow->Show(); }
    void DisplayAccountConfirm() { pop_accountConfirm->Show(); }
    void DisplayAccountRegisterConfirm() { pop_accountRegisterConfirm->Show(); }
    void DisplayNoCameraPermission() { pop_noCameraPermission->Show(); }
    void DisplayMiscPopup(const std::string& text);
    /// For work that the user must wait for: it has no button.
    void DisplaySelfControlPopup(const std::string& text);
    void HideSelfControlPopup() { pop_SelfControl->Hide(); }

    // What the pop-ups' buttons do

    void setForceLogoutReply(bool set) { forceLogoutReply = set; }
    void UISound(int index);
    void ForceLogoutFunction();
    /// Goes on to the main menu without the server.
    void resetMainFunction();
    /// Forgets a log-in that the server has refused.
    void StartOver();
    void ConfirmAccount() { accountConfirmed(); }
    void ConfirmRegistration() { registrationConfirmed(); }

    void EveryFrame() override;

private:
    bool IsUndisturbed() const { return undisturbed && undisturbed->IsShown(); }
    void AwaitAnswer(Ref<Object> popUp, Operation display);

    /// Shows the pop-up whose answer is still waited for, if there is one.
    static inline Operation unanswered = nullptr;
    /// This handler has still to show that one.
    bool owesPopUp = true;
};
