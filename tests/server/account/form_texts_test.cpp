/*
 * Walks through the log-in, sign-up, guide, guest and account screens in ten languages and checks
 * after each step that the texts fit, on a 4:3 screen.
 */
#include "tests/server/account/forms_fixture.h"

namespace {

class FormTextsTest : public FormsFixture, public testing::WithParamInterface<const char*> {
protected:
    // Waits until a button is shown and takes touches, as the step before may still be moving. The
    // trace names the button whose screen fails.
    void PushAndLook(std::initializer_list<const char*> buttons) {
        for (const char* button : buttons) {
            SCOPED_TRACE(button);
            WaitUntil([&] { return IsShown(button) && CanTap(Shown(button)); }, button);
            Tap(button);
            Wait(1);
            ExpectFits();
        }
    }
};

}  // namespace

TEST_P(FormTextsTest, EveryScreenHoldsItsTextsAtFourToThree) {
    SetSystemLanguage(GetParam());
    SetSize(1440, 1080);
    OpenLogIn();
    PushAndLook({"ForgotButton", "BackButton", "SignUpButton", "NoButton"});
    Fill("ParentEmailField", "mum@example.org");
    PushAndLook({"NextButton", "ParentBox", "NextButton", "AccountBox", "DataBox", "NextButton"});
    Choose("Year", "1985");
    ExpectShown("BirthDateNote");
    // Choose does not check the fit itself, so the note it brings up is checked here.
    ExpectFits();
    PushAndLook({"GuideButton", "NameField"});
    Type("Ben");
    PushAndLook({"ConfirmNameButton", "NextPageButton", "CitySelector/Field", "CountrySelector/Field",
                 "CloseListButton", "NextPageButton", "FinishGuideButton", "LeaveGuideButton", "BackButton",
                 "GuestButton"});
    UntilScene("main");
    OpenAccountPage();
    ExpectFits();
    PushAndLook({"NoticesButton", "CloseNoticesButton", "LogoutButton", "YesButton"});
    LogIn();
    OpenAccountPage();
    ExpectFits();
}

// The language code becomes the end of the test's name, where only letters, digits and underscores
// are allowed.
INSTANTIATE_TEST_SUITE_P(Languages, FormTextsTest,
                         testing::Values("en", "zh_CN", "ja", "ko", "zh_TW", "th", "de", "hu", "es", "tr"),
                         [](const auto& run) { return std::string(run.param); });
