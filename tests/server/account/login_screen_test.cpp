/*
 * Works the log-in screen by taps, typing and keys, and checks what it shows, what reaches the
 * server and what the profile holds afterwards. The tests on FormsFixture script the replies of
 * `server`, tap, and wait for the pop-up or scene that must follow; a script has to be in place
 * before the tap that needs it. The tests on DriverFixture hand their steps to Play as text and
 * then look at the log or at the sounds played. Many end with a plain log-in or one more look at
 * the form, which shows that it can still be used.
 */
#include <algorithm>

#include "engine/controls/input_field.h"
#include "engine/core/clock.h"
#include "engine/platform/platform.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "tests/server/account/forms_fixture.h"
#include "tests/support/logged.h"

using LoginScreenTest = FormsFixture;

TEST_F(LoginScreenTest, ANewUserIsInTheMenuAsAGuestWithinTenSeconds) {
    UntilShown("GuestButton");
    Tap("GuestButton");
    UntilScene("main");
    // The clock's own reading is compared, not a difference, so whatever it counted before the tap
    // is part of the ten seconds.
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

TEST_F(LoginScreenTest, ATappedButtonShowsThatItWaitsUntilTheWaitEnds) {
    OpenLogIn();
    for (const std::string button : {"LoginButton", "SignUpButton", "GuestButton"}) {
        SCOPED_TRACE(button);
        // The held ping keeps the tap waiting. The dot must still be hidden after 0.2 seconds and
        // visible after 0.5, so quick replies cause no flicker. GoAway then ends the wait, and
        // ComeBack gives the next button a server again.
        server.Script(Profile::API_PING, {.held = true});
        Tap(button);
        Wait(0.2f);
        ExpectHidden("WaitingDot");
        Wait(0.3f);
        ExpectShown(button + "/Face/WaitingDot");
        server.GoAway();
        ExpectMessage("PopUp_CheckInternet");
        ExpectHidden("WaitingDot");
        server.ComeBack();
    }
}

TEST_F(LoginScreenTest, ANewPasswordIsAskedForOnlyWithAnAddress) {
    OpenLogIn();
    Push("ForgotButton");
    Fill("ResetEmailField", "ann");
    // "ann" is no address and must be refused before anything is sent, hence the count of 0. The
    // two later addresses are well-formed, so there the reply decides which pop-up comes.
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
    // The first text would climb out of a folder if it became part of a file name, the second
    // holds quotes, an emoji and a backslash, the third is over 5000 characters long. Which
    // message comes is left open; the file and the log-in afterwards must survive.
    for (const std::string& odd :
         {std::string("@/../.."), std::string("\"😀\"@\\x"), std::string(5000, 'a') + "@b.c"}) {
        Fill("EmailField", odd);
        Fill("PasswordField", odd);
        Tap("LoginButton");
        UntilShown("OkButton");
        Push("OkButton");
    }
    LogIn();
    EXPECT_EQ(Files::Read(Path("keep.txt")), "mine");
}

TEST_F(LoginScreenTest, ARefusedPasswordStaysUntilTheRightOneIsTypedInItsPlace) {
    OpenLogIn();
    Fill("EmailField", ANN);
    Fill("PasswordField", "corect horse");
    Tap("LoginButton");
    ExpectMessage("PopUp_Login");
    EXPECT_EQ(Shown("PasswordField")->Get<InputField>()->text, "corect horse");
    // Fill would replace the text by itself. Here the tap alone has to see to it that typing
    // replaces the refused password, or the field would hold both and the log-in would fail.
    Tap("PasswordField");
    Type(PASSWORD);
    Tap("LoginButton");
    UntilScene("main");
}

TEST_F(LoginScreenTest, AServerLostInTheMiddleOfALogInCostsOnePopUpAndLeadsBackToTheForm) {
    OpenLogIn();
    // The general failure is scripted first and the three exceptions after it, so that the attempt
    // gets under way before a request fails.
    server.Script("/api", {.status = 504});
    for (const std::string& api : {Profile::API_LOGIN, Profile::API_USERINFO, Profile::API_QUERYGAMELIST}) {
        server.Script(api, {});
    }
    Tap("GuestButton");
    ExpectMessage("PopUp_ConnectionLost");
    // Several requests may fail in one attempt; five seconds give a second pop-up time to appear.
    Wait(5);
    ExpectHidden("OkButton");

    server.Mend();
    LogIn();
    EXPECT_EQ(Profile::instance->d_username->m_Data, "Ann");
}

TEST_F(LoginScreenTest, AVersionThatIsNoLongerServedGetsNoFurtherThanTheStore) {
    server.Script(Profile::API_CHECKVERSION, {.status = 404});
    OpenLogIn();
    Tap("GuestButton");
    ExpectMessage("PopUp_Download");
    EXPECT_THAT(Platform::OpenedUrls(), testing::ElementsAre(Settings::Get("store_page")));
    // Closing the message leaves this pop-up in place, so the guest gets no further.
    UntilShown("DownloadPopUp");
    EXPECT_EQ(server.Count(Profile::API_QUERYGAMELIST), 0);
}

TEST_F(LoginScreenTest, OnTooOldASystemTheAppCanOnlyBeClosed) {
    Settings::Set("api_level", "20");
    Start("login");
    Wait(3);
    ExpectShown("VersionTooLowPopUp");
    ExpectHidden("LoginForm");
    // Without a path every request counts: the system is judged before the server is asked for
    // anything.
    EXPECT_EQ(server.Count(), 0);
    Tap("OkButton");
    EXPECT_TRUE(Platform::QuitRequested());
}

TEST_F(LoginScreenTest, TheBackKeyClosesOnlyWhatLiesOnTop) {
    OpenSignUp();
    Push("CountrySelector/Field");
    PressKey(Key::Escape);
    ExpectHidden("SelectorBlocker");
    ExpectShown("SignUpForm");
    PressKey(Key::Escape);
    UntilShown("LoginForm", 1);

    // The age question lies over the new form here, and one Escape must lead back past both.
    Push("SignUpButton");
    PressKey(Key::Escape);
    UntilShown("LoginForm", 1);
    Push("SignUpButton");
    Push("LeaveSignUpButton");
    ExpectHidden("PolicyPopUp");
    ExpectShown("LoginForm");

    Push("ForgotButton");
    // The reset form is still empty, so this tap brings up a refusal. The first Escape may close
    // only that, the second the form beneath it.
    Push("ResetButton");
    Play("expect shown OkPopUp \n key Escape \n expect hidden OkPopUp \n expect shown ResetForm \n key Escape");
    Play("wait 1 \n tap LoginButton \n until shown OkButton \n key Escape \n expect hidden OkButton");
    EXPECT_FALSE(IsMinimised());
}

using OwnServerTest = DriverFixture;

TEST_F(OwnServerTest, TheWarningsOfAStartStayOffTheTerminal) {
    testing::internal::CaptureStderr();
    Play("guest \n wait 2");
    EXPECT_EQ(testing::internal::GetCapturedStderr().find("Load Completed"), std::string::npos);
    // The message must be in the log, or its absence from the terminal would prove nothing.
    EXPECT_GT(Logged("Load Completed"), 0);
}

TEST_F(OwnServerTest, TapsWhileAGuestIsLetInLeadNowhere) {
    // At a latency of 1 the guest is still being let in when the two later taps come. The wait of
    // 3 gives a wrongly opened pop-up time to show.
    Play(R"(until shown SignUpButton
            wait 1
            server latency 1
            tap GuestButton
            wait 1.5
            tap LoginButton
            tap SignUpButton
            until hidden LoginPanel
            wait 3
            expect hidden PolicyPopUp
            expect hidden OkPopUp
            until scene main 60)");
}

TEST_F(OwnServerTest, ASecondTapOnLogInBeginsNoOtherAttemptBehindTheFirstsRefusal) {
    Play(R"(until shown SignUpButton
            wait 1
            tap EmailField
            type ann@example.org
            tap PasswordField
            type correct horse
            server latency 0.2
            tap LoginButton
            wait 0.5
            tap LoginButton
            until shown OkPopUp
            wait 3)");
    // Waiting 3 seconds after the first refusal lets a second attempt fail and be logged as well,
    // which would make this 2.
    EXPECT_EQ(Logged("Login attempt failed"), 1);
}

TEST_F(OwnServerTest, WhatAnAccountCannotDoIsSaidAndANewOneLeadsToTheMenu) {
    Play(R"(until shown SignUpButton
            wait 1
            tap EmailField
            type ann@example.org
            tap PasswordField
            type correct horse
            tap LoginButton
            until text An account works only on the device where it was created
            tap OkButton
            wait 1
            tap ForgotButton
            until text can't be reset here
            expect hidden ResetButton
            key Escape
            wait 1
            tap SignUpButton
            until shown YesButton
            tap YesButton
            wait 1
            expect text works only on this device, and its password can't be reset
            tap NameField
            type Ann
            tap EmailField
            type ann@example.org
            tap PasswordField
            type correct horse
            tap RepeatField
            type correct horse
            tap CreateAccountButton
            until text Your account is ready
            expect text its password can't be reset
            tap OkButton
            until scene main
            wait 3
            tap UserButton
            wait 1
            tap LogoutButton
            until text E-mail address: ann@example.org)");
}

TEST_F(OwnServerTest, TheJingleOfTheSplashScreenIsNotRepeatedAtTheLogInThatFollows) {
    const auto jingles = [] {
        return std::ranges::count(SoundSource::Recent(), "shell/audio/sounds/logo.wav", &SoundSource::Played::clip);
    };
    Play("until shown GuestButton");
    EXPECT_EQ(jingles(), 1);
    OpenScene("login");
    // The count runs on from the start. That it rises to 2 shows that the log-in does play the
    // jingle when opened by itself, so the 1 above is a repetition left out.
    EXPECT_EQ(jingles(), 2);
}
