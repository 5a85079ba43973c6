#include "engine/core/clock.h"
#include "engine/storage/files.h"
#include "tests/server/account/forms_fixture.h"

using LoginScreenTest = FormsFixture;

TEST_F(LoginScreenTest, ANewUserIsInTheMenuAsAGuestWithinTenSeconds) {
    UntilShown("GuestButton");
    Tap("GuestButton");
    UntilScene("main");
    EXPECT_LT(Clock::RealNow(), 10);
}

TEST_F(LoginScreenTest, WithoutTheServerNoOtherFormOpens) {
    OpenLogIn();
    server.GoAway();
    for (const char* button : {"SignUpButton", "ForgotButton", "LoginButton"}) {
        Tap(button);
        ExpectMessage("PopUp_CheckInternet");
        ExpectShown("LoginForm");
    }
}

TEST_F(LoginScreenTest, ANewPasswordIsAskedForOnlyWithAnAddress) {
    OpenLogIn();
    Push("ForgotButton");
    Fill("ResetEmailField", "ann");
    Tap("ResetButton");
    ExpectMessage("PopUp_Invalid");
    EXPECT_EQ(server.Count(Profile::API_RESET), 0);

    Fill("ResetEmailField", "nobody@example.org");
    Tap("ResetButton");
    ExpectMessage("PopUp_DontExist");
    Fill("ResetEmailField", ANN);
    Tap("ResetButton");
    ExpectMessage("PopUp_PasswordRecovery");
    ExpectShown("LoginForm");
}

TEST_F(LoginScreenTest, OddInputIsRefusedAndDeletesNothing) {
    OpenLogIn();
    Files::Write(Path("keep.txt"), "mine");
    for (const std::string& odd : {std::string("@/../.."), std::string("\"😀\"@\\x"), std::string(5000, 'a') + "@b.c"}) {
        Fill("EmailField", odd);
        Fill("PasswordField", odd);
        Tap("LoginButton");
        UntilShown("OkButton");
        Push("OkButton");
    }
    LogIn();
    EXPECT_EQ(Files::Read(Path("keep.txt")), "mine");
}

TEST_F(LoginScreenTest, TheBackKeyClosesOnlyWhatLiesOnTop) {
    OpenSignUp();
    Push("CountrySelector/Field");
    PressKey(Key::Escape);
    ExpectHidden("SelectorBlocker");
    ExpectShown("SignUpForm");
    PressKey(Key::Escape);
    UntilShown("LoginForm", 1);
    EXPECT_FALSE(IsMinimised());
}
