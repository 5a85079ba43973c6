/*
 * Works the account page by taps and typing, as Ann or as a guest, and checks what it shows, what
 * it sends and what is stored. The shared fixture leads from the log-in screen to the page, and
 * the scripted server plays the other side: it can refuse a request, hold its answer back or go
 * away. Such a script has to be set before the tap whose request should meet it. Tests often log
 * out and in again, or start afresh, to prove that a change reached the server.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/controls/toggle.h"
#include "engine/core/scenes.h"
#include "engine/storage/files.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "server/account/page/account_handler.h"
#include "shell/localization/localized.h"
#include "tests/server/account/forms_fixture.h"

namespace {

class AccountPageTest : public FormsFixture {
protected:
    void OpenAnnsPage() {
        OpenLogIn();
        LogIn();
        OpenAccountPage();
    }

    void OpenGuestsPage() {
        OpenLogIn();
        Tap("GuestButton");
        UntilScene("main");
        OpenAccountPage();
    }

    // These are the readable forms of what the fixture registers: "061998" shows as Jun and 1998,
    // "HU" as Hungary and "7" as the degree.
    void ExpectAnnsProfile() {
        for (const char* text : {"Ann", ANN, "Female", "Jun", "1998", "Hungary", "Bachelor's degree"}) ExpectText(text);
    }

    bool CanSave() { return Shown("UpdateButton")->Get<Button>()->interactable; }

    // Returns once the question is answered, without waiting for the outcome, so that a test can
    // look at the page while the server still holds its answer.
    void Save() {
        Push("UpdateButton");
        Tap("YesButton");
    }

    // Unlike Fill, this does not empty the fields. It relies on the page to make way for new text
    // when a field is tapped.
    void TypePasswords(const char* password, const char* repeat) {
        Tap("PasswordField");
        Type(password);
        Tap("RepeatField");
        Type(repeat);
    }

    // The question appears only after a check with the server, which can take longer than the
    // fixed pause in Push, hence the wait for the button.
    void LogOut() {
        Tap("LogoutButton");
        UntilShown("YesButton");
        Tap("YesButton");
        UntilShown("LoginButton");
    }

    std::string NameInMenu() { return Shown("UserName")->Get<Label>()->text; }

    float HeightOf(const std::string& name) { return PlaceOf(Shown(name)).y; }
};

// The content differs from the title, so a test can tell an opened notice from its entry in the
// list. The date is plain text, so that it can also be unreadable.
Json Notice(const std::string& title, const std::string& type, const std::string& date) {
    return Json::Object({{"title", title}, {"content", "About " + title}, {"type", type}, {"startDate", date}});
}

}  // namespace

TEST_F(AccountPageTest, ANewNameIsSentWithTheRestAsItWasAndNoPassword) {
    OpenAnnsPage();
    ExpectAnnsProfile();
    // Choosing the country that is already set is no change, nor is a mere tap on the password, so
    // there is nothing to save yet.
    Choose("Country", "Hungary");
    Tap("PasswordField");
    EXPECT_FALSE(CanSave());

    // A name made only of spaces is refused before anything is sent, which is why just one request
    // is counted below.
    Fill("NameField", "   ");
    Tap("UpdateButton");
    ExpectMessage("PopUp_InvalidName");
    ExpectShown("FaultNote");
    Fill("NameField", "Anna");
    ExpectHidden("FaultNote");
    Save();
    ExpectMessage("PopUp_AccountUpdated");
    ASSERT_EQ(Posted(Profile::API_UPDATEUSERINFO).size(), 1u);
    EXPECT_EQ(Posted(Profile::API_UPDATEUSERINFO)[0].ToText(),
              R"({"name":"Anna","dob":"061998","isMale":false,"country":"HU","education":"7"})");
    EXPECT_FALSE(CanSave());
}

TEST_F(AccountPageTest, AFailedUpdateCanBeSentAgainWithTheNewPassword) {
    OpenAnnsPage();
    Choose("Year", "1999");
    TypePasswords("battery staple", "battery staple");
    // The first attempt meets an error, the second finds no server and the third succeeds. Nothing
    // is typed again in between, so the form has to keep the new password after a failure.
    server.Script(Profile::API_UPDATEUSERINFO, {.status = 500, .times = 1});
    Save();
    ExpectMessage("PopUp_AccFail");
    server.GoAway();
    Save();
    ExpectMessage("PopUp_AccFail");
    server.ComeBack();
    Save();
    ExpectMessage("PopUp_AccountUpdated");
    EXPECT_EQ(Profile::instance->d_dob->m_Data, "061999");
    LogOut();
    LogIn(ANN, "battery staple");
}

TEST_F(AccountPageTest, WhatAnotherDeviceHasChangedMeanwhileStaysAndIsShown) {
    OpenAnnsPage();
    // This request goes straight to the server with the header of Ann's session, as if another
    // device had sent it. The page knows nothing of it and still shows the old values.
    ServerRequest update{.method = "POST",
                         .path = Profile::API_UPDATEUSERINFO,
                         .body = R"({"name": "Anna", "dob": "071999", "isMale": true, "country": "JP"})"};
    for (const auto& [name, value] : Profile::instance->GetAPIHeader()) update.headers[Strings::Lower(name)] = value;
    server.Answer(update);
    Choose("Country", "Zimbabwe");
    Save();
    ExpectMessage("PopUp_AccountUpdated");
    // Only the country was changed here, so it alone comes from this page. The other device's
    // name, birth date and sex are kept, and so is the education, which neither changed.
    EXPECT_EQ(Posted(Profile::API_UPDATEUSERINFO).back().ToText(),
              R"({"name":"Anna","dob":"071999","isMale":true,"country":"ZW","education":"7"})");
    for (const char* text : {"Anna", "Male", "Jul", "1999", "Zimbabwe"}) ExpectText(text);
    EXPECT_FALSE(CanSave());
}

TEST_F(AccountPageTest, ItShowsWhatIsStoredEachTimeItIsOpened) {
    // Three ways to leave the form: the Escape key, another tab, and folding the form away to
    // reach the sound button.
    const std::function<void()> waysOut[] = {
        [&] { PressKey(Key::Escape); },
        [&] { Tap("TabGames"); },
        [&] {
            Push("FoldButton");
            Wait(1);
            Tap("SoundButton");
        },
    };
    OpenAnnsPage();
    for (const auto& leave : waysOut) {
        SCOPED_TRACE(&leave - waysOut);
        TypePasswords("battery staple", "battery");
        Choose("Year", "1980");
        EXPECT_TRUE(CanSave());
        leave();
        Wait(0.5f);
        ExpectHidden("ProfileForm");
        // Going to the games first means that the page is opened anew whichever way the form was
        // left.
        Push("TabGames");
        OpenAccountPage();
        ExpectAnnsProfile();
        // The repeat field is back to the text that stands for an unchanged password, not the
        // "battery" typed before.
        EXPECT_EQ(Shown("RepeatField")->Get<InputField>()->text, Settings::Get("unchanged_password"));
        EXPECT_FALSE(CanSave());
    }
    Choose("Year", "1980");
    LogOut();
    EXPECT_THAT(Posted(Profile::API_UPDATEUSERINFO), testing::IsEmpty());
}

TEST_F(AccountPageTest, TheOutcomeOfASlowUpdateIsNotToldInTheMiddleOfAGame) {
    OpenAnnsPage();
    Choose("Year", "1999");
    server.Script(Profile::API_UPDATEUSERINFO, {.held = true});
    Save();
    OpenScene("tilvane");
    server.Mend();
    // The stored birth date shows that the answer has arrived during the game. The message has to
    // wait until the main scene is open.
    WaitUntil([] { return Profile::instance->d_dob->m_Data == "061999"; }, "the update");
    Wait(1);
    ExpectHidden("OkPopUp");
    OpenScene("main");
    ExpectMessage("PopUp_AccountUpdated");
}

TEST_F(AccountPageTest, WhileAnUpdateIsOnItsWayTheButtonShowsIt) {
    OpenAnnsPage();
    Choose("Year", "1999");
    server.Script(Profile::API_UPDATEUSERINFO, {.held = true});
    Save();
    Wait(0.5f);
    // The full path matters, because the log-out button has a dot of the same name.
    ExpectShown("UpdateButton/Face/WaitingDot");
    server.Mend();
    ExpectMessage("PopUp_AccountUpdated");
    ExpectHidden("WaitingDot");
}

TEST_F(AccountPageTest, ANewPasswordHoldsAfterTheLogOut) {
    OpenAnnsPage();
    TypePasswords("battery staple", "battery");
    Tap("UpdateButton");
    ExpectMessage("PopUp_NotMatch");
    // Only the repeat is typed again. It has to replace "battery", and the password above must
    // have survived the refusal, or the two would differ once more.
    Tap("RepeatField");
    Type("battery staple");
    Save();
    ExpectMessage("PopUp_AccountUpdated");
    LogOut();
    LogIn(ANN, "battery staple");
}

TEST_F(AccountPageTest, TheRepeatLooksFilledInOnlyWhileThePasswordStaysAsItWas) {
    OpenAnnsPage();
    const auto repeat = [&] { return Shown("RepeatField")->Get<InputField>()->text; };
    // A tap on the password empties the repeat. Leaving without typing brings the filler text
    // back, but after a new password the repeat stays empty until the user fills it in.
    Tap("PasswordField");
    EXPECT_EQ(repeat(), "");
    Tap("NameField");
    EXPECT_EQ(repeat(), Settings::Get("unchanged_password"));
    Tap("PasswordField");
    Type("battery staple");
    Tap("NameField");
    EXPECT_EQ(repeat(), "");
}

TEST_F(AccountPageTest, DifferingPasswordsAreBlamedUntilOneIsTypedOrThePageIsLeft) {
    OpenAnnsPage();
    Tap("PasswordField");
    Type("battery staple");
    Tap("UpdateButton");
    ExpectMessage("PopUp_NotMatch");
    ExpectShown("FaultNote");
    Tap("PasswordField");
    // The new text does not match the empty repeat either, but typing it takes the blame away
    // until the next attempt.
    Type("battery stapler");
    ExpectHidden("FaultNote");
    Tap("UpdateButton");
    ExpectMessage("PopUp_NotMatch");
    Push("TabGames");
    OpenAccountPage();
    ExpectHidden("FaultNote");
}

TEST_F(AccountPageTest, WhileALogOutIsCheckedTheButtonShowsItAndThePageTakesNoTouch) {
    OpenAnnsPage();
    // The log-out first asks the server, so holding that answer keeps the page in its waiting
    // state.
    server.Script(Profile::API_PING, {.held = true});
    Tap("LogoutButton");
    Wait(0.5f);
    ExpectShown("LogoutButton/Face/WaitingDot");
    for (const char* control : {"EducationSelector/Field", "FoldButton", "TabGames"})
        EXPECT_FALSE(CanTap(Shown(control))) << control;
    // Losing the server ends the wait and brings up the question. Answering no has to give the
    // page its controls back.
    server.GoAway();
    UntilShown("LogoutPopup");
    Wait(0.5f);
    Push("NoButton");
    ExpectHidden("WaitingDot");
    EXPECT_TRUE(CanTap(Shown("EducationSelector/Field")));
}

TEST_F(AccountPageTest, AGuestWhoRegistersSeesTheirProfileAndCanLogIn) {
    OpenGuestsPage();
    const int guestId = Profile::userId;
    ExpectHidden("ProfileForm");
    // Taps now come double, a tenth of a second apart. The second tap on OK must not reach the box
    // that lies beneath it.
    secondTapAfter = 0.1f;
    Push("RegisterButton");
    ExpectMessage("PopUp_InValid");
    EXPECT_FALSE(Shown("EmailMeBox")->Get<Toggle>()->isOn) << "It lies beneath the OK";
    FillAccount("Gus", "tarvelguest@example.org", PASSWORD, PASSWORD);
    Choose("Country", "Japan");
    // A look at another tab takes nothing away.
    Push("TabGames");
    OpenAccountPage();
    Push("RegisterButton");
    Tap("YesButton");
    ExpectMessage("PopUp_Verification");
    ExpectShown("ProfileForm");
    ExpectText("Japan");

    LogOut();
    LogIn("tarvelguest@example.org");
    // Registering turns the guest into a full account under the same id, rather than making a
    // second user.
    EXPECT_EQ(Profile::userId, guestId);
}

TEST_F(AccountPageTest, TheMenuNamesWhoseAccountIsOpen) {
    OpenGuestsPage();
    Push("TabGames");
    EXPECT_EQ(NameInMenu(), "");
    OpenAccountPage();
    // The tags have to appear as typed, so the menu must not read a name as markup.
    FillAccount("<b>Gus</b>", "gus@example.org", PASSWORD, PASSWORD);
    Push("RegisterButton");
    Tap("YesButton");
    ExpectMessage("PopUp_Verification");
    Push("TabGames");
    EXPECT_EQ(NameInMenu(), "<b>Gus</b>");

    Tap("UserName");
    Wait(1);
    Fill("NameField", "Gustav Maximilian Alexander");
    Save();
    ExpectMessage("PopUp_AccountUpdated");
    Push("TabGames");
    // A name too long for the menu is cut and ends in an ellipsis.
    EXPECT_THAT(NameInMenu(), testing::AllOf(testing::StartsWith("Gustav Maxi"), testing::EndsWith("…")));

    OpenAccountPage();
    LogOut();
    LogIn();
    EXPECT_EQ(NameInMenu(), "Ann");
}

TEST_F(AccountPageTest, WhileAGuestIsBeingRegisteredASecondTapAsksNothing) {
    OpenGuestsPage();
    FillAccount("Gus", "gus@example.org", PASSWORD, PASSWORD);
    Push("RegisterButton");
    // The question is already open, so it is the registration sent by YesButton that meets the
    // hold. A second tap meanwhile must not open the question again.
    server.Script(Profile::API_REGISTRATION, {.held = true});
    Push("YesButton");
    Push("RegisterButton");
    ExpectHidden("YesButton");
    server.Mend();
    ExpectMessage("PopUp_Verification");
}

TEST_F(AccountPageTest, AGuestUnderThirteenRegistersOnlyWithAParentsConsent) {
    OpenGuestsPage();
    secondTapAfter = 0.1f;
    FillAccount("Gus", "gus@example.org", PASSWORD, PASSWORD);
    Choose("Month", "Jan");
    // The fixture sets the clock to 15 June 2026, so somebody born in January 2014 is twelve.
    Choose("Year", "2014");
    Push("RegisterButton");
    Push("CancelButton");
    ExpectHidden("YesButton");
    ExpectShown("GuestForm");

    Push("RegisterButton");
    GiveConsent();
    Tap("YesButton");
    ExpectMessage("PopUp_Verification");
    // Although the taps come double, the registration is sent once.
    EXPECT_EQ(Posted(Profile::API_REGISTRATION).size(), 1u);
    ExpectText("mum@example.org");
    LogOut();
    LogIn("gus@example.org");
    OpenAccountPage();
    // After the new log-in the parent's address has come back with the account.
    ExpectText("mum@example.org");
}

TEST_F(AccountPageTest, AnAccountMadeOnOneDeviceIsFoundFromAnEmptyDataFolder) {
    LiveUntilKilled([&] {
        // The two lives use separate folders, so the second can know the account only from the
        // server. The address is written in three ways, and the case of its letters must not
        // matter.
        Options().dataFolder = Path("first device");
        OpenSignUp();
        FillAccount("Ben", "Ben@example.org", PASSWORD, PASSWORD);
        Choose("Country", "Japan");
        Tap("CreateAccountButton");
        ExpectMessage("PopUp_Verification");
        LogIn("ben@example.org");
        OpenAccountPage();
        Fill("NameField", "Benjamin");
        Save();
        ExpectMessage("PopUp_AccountUpdated");
    });
    Options().dataFolder = Path("second device");
    OpenLogIn();
    LogIn("BEN@example.org");
    OpenAccountPage();
    for (const char* text : {"Benjamin", "ben@example.org", "Japan"}) ExpectText(text);
}

TEST_F(AccountPageTest, TheProfileIsThereAtAnOfflineStart) {
    LiveUntilKilled([&] {
        OpenAnnsPage();
        // The token has to be on the disk before the app is killed, or the next start could not
        // open the account without a log-in.
        WaitUntil([&] { return Files::Exists(Path("Token.dat")); }, "the stored token");
    });
    server.GoAway();
    UntilScene("main", 10);
    ExpectMessage("PopUpNoInternet");
    EXPECT_EQ(NameInMenu(), "Ann");
    OpenAccountPage();
    ExpectAnnsProfile();
}

TEST_F(AccountPageTest, LeftInTheMiddleOfAFadeItWorksTheNextTime) {
    OpenAnnsPage();
    Fill("NameField", "Never saved");
    Tap("FoldButton");
    // Five frames leave the fade unfinished when the page is left. Opened again, the page must not
    // be stuck half faded or keep the unsaved name.
    RunFrames(5);
    Tap("TabGames");
    Push("TabSettings");
    Tap("FoldButton");
    Wait(2);
    ExpectHidden("SoundButton");
    EXPECT_FALSE(ShowsText("Never saved"));
    EXPECT_FALSE(CanSave());

    Tap("FoldButton");
    Wait(1);
    EXPECT_TRUE(CanTap(Shown("SoundButton")));
    Tap("ExpandArea");
    Wait(1);
    EXPECT_TRUE(CanTap(Shown("CountrySelector/Field")));
}

TEST_F(AccountPageTest, TheSlowFadesTakeASecondAndRestForHalfOfOne) {
    OpenAnnsPage();
    const auto page = Scenes::Find<AccountHandler>();
    for (bool expand : {false, true}) {
        // The leading colons are needed, because inside a test the bare name would find the
        // private Run of testing::Test.
        const ::Run fade = page->StartRoutine(expand ? page->ScrollUp() : page->ScrollDown());
        Wait(0.5f);
        EXPECT_NEAR(page->settingGrp->alpha, 0.5f, 0.05f);
        // After 1.3 seconds the fade has reached its end but the routine still rests. At 1.6
        // seconds it is over, as one second and a half make 1.5.
        Wait(0.8f);
        EXPECT_EQ(page->settingGrp->alpha, expand ? 0 : 1);
        EXPECT_TRUE(fade.IsRunning());
        Wait(0.3f);
        EXPECT_FALSE(fade.IsRunning());
    }
    page->ResetSettingButtons();
    EXPECT_TRUE(page->settingGrp->alpha == 1 && page->settingGrp->interactable);
}

TEST_F(AccountPageTest, NoticesAreListedInOrderAndAskedForOnce) {
    // The unreadable date and the bare 7 are left out, so five notices remain, numbered from 0:
    // Notice1 is "Two" and Notice2 is "Three". A type that is not known is shown as it is.
    const Json notices =
        Json::Array({Notice("One", "EVENT", "2020-12-25T12:00:00Z"), Notice("Broken", "EVENT", "soon"), 7,
                     Notice("Two", "ODD", "2019-03-07T12:00:00Z"), Notice("Three", "RELEASE", "2019-01-01"),
                     Notice("Four", "GENERAL", "2018-01-01"), Notice("Five", "GENERAL", "2017-01-01")});
    server.Script(Profile::API_GETACTIVENOTICES, {.body = Json::Object({{"data", notices}}).ToText()});
    OpenAnnsPage();
    server.GoAway();
    Push("NoticesButton");
    UntilText(Localized("PopUp_Offline_Title"));
    ExpectHidden("Notice0");
    server.ComeBack();
    Tap("CloseNoticesButton");
    Wait(0.5f);
    Push("NoticesButton");
    for (const char* text : {"25/12/2020", "7/3/2019", "ODD"}) ExpectText(text);
    EXPECT_FALSE(ShowsText("About"));
    EXPECT_LT(HeightOf("Notice3"), HeightOf("Notice4"));
    Tap("Notice1");
    ExpectText("About Two");

    OpenScene("main");
    OpenAccountPage();
    Push("NoticesButton");
    Tap("Notice2");
    ExpectText("About Three");
    // The attempt without a server does not count, and the list is kept even when the main scene
    // is loaded anew.
    EXPECT_EQ(server.Count(Profile::API_GETACTIVENOTICES), 1);
}
