#pragma once

#include <string>

#include "engine/core/component.h"

class InputField;

/// The controller of the log-in screen: it switches between the forms, checks them and hands them to `Profile`.
class LoginHandler : public Component {
public:
    Ref<Object> loginObj;
    Ref<Object> forgetPasswordObj;
    Ref<Object> loginAnimation;
    Ref<Object> logoObj;
    Ref<InputField> reset_email;
    std::string LogoAnim;
    std::string SuccessfulLogin;

    void Login();
    void GuestLogin();
    void Screen_ForgetPassword();
    /// Back from any other form.
    void Screen_Login();
    void ResetPassword();

    void WhenStarted() override;

private:
    // Each goes on only if the server answers a ping.
    Routine LoginAccount();
    Routine ForgetPassword();

    Routine SFX_SuccessfulLogin();
    void ShowForm(Ref<Object> form);
    void Play(const std::string& clip);
};
