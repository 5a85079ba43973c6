#pragma once

#include <string>

#include "engine/core/component.h"

class AccountForm;
class InputField;
class Label;
class PolicyPopUpScript;
class SignUpGuide;

/// The controller of the log-in screen: it switches between the forms, checks them and hands them to `Profile`.
class LoginHandler : public Component {
public:
    Ref<Object> loginObj;
    Ref<Object> signUpObj;
    Ref<Object> forgetPasswordObj;
    Ref<Object> loginAnimation;
    Ref<Object> logoObj;
    /// None where the server sends no mail.
    Ref<InputField> reset_email;

    Ref<AccountForm> form;
    Ref<SignUpGuide> guide;
    Ref<PolicyPopUpScript> policyPopUpScript;
    /// Asks whether somebody who has named a parent is really 13 or older.
    Ref<Object> confirmDobPopup;
    Ref<Label> confirmDobDialog;

    std::string LogoAnim;
    std::string SuccessfulLogin;

    void Login();
    void GuestLogin();
    void Screen_CreateAccount();
    void Screen_ForgetPassword();
    /// Back from any other form.
    void Screen_Login();
    void ResetPassword();

    bool IsLoggingIn() const;
    bool IsOpeningSignUp() const { return createAccount.IsRunning(); }
    bool IsOpeningReset() const { return forgetPassword.IsRunning(); }

    void SignUp();
    /// The child rule, for the birth date of the sign-up form.
    void CheckDobValidity();
    /// Nobody who is under 13 signs up without a parent: back to the log-in form.
    void ConsentRefused();
    /// Back to the log-in form, filled in for the new account, and on into it unless an e-mail has to confirm it.
    void SignedUp();

    void WhenStarted() override;

private:
    // Each goes on only if the server answers a ping.
    Routine LoginAccount();
    Routine CreateAccount();
    Routine ForgetPassword();

    Routine SFX_SuccessfulLogin();
    Ref<AccountForm> ShownForm() const;
    void ShowForm(Ref<Object> shown);
    void Play(const std::string& clip);

    Run loginAccount;
    Run createAccount;
    Run forgetPassword;
};
