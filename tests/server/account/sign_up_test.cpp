/*
 * Fills in both ways to an account, the short form and the guide with its pages, and checks the
 * complaints, the body that is posted and what the new account shows after the log-in. Helpers
 * take the guide to a known page, since its finish button is used from the last page only. A
 * complaint of the guide is a text to wait for, while a pop-up has to be closed before the test
 * goes on. Ages are reckoned from June 2026, which decides when a parent's consent is due. Tests
 * that set secondTapAfter have each tap followed by another, as from an impatient finger.
 */
#include "engine/controls/input_field.h"
#include "engine/core/scenes.h"
#include "engine/storage/settings.h"
#include "server/account/selector/selector.h"
#include "server/account/sign_up/sign_up_guide.h"
#include "server/form_lists.h"
#include "shell/kit/field_look.h"
#include "shell/localization/localized.h"
#include "tests/server/account/forms_fixture.h"

namespace {

constexpr const char* BEN = "ben@example.org";

class SignUpTest : public FormsFixture {
protected:
    // Each call returns a fresh copy, so call it again after a tap to see what has been sent
    // since.
    std::vector<Json> SignUps() const { return Posted(Profile::API_REGISTRATION); }

    // The first confirmation is made without a name and must bring the request to enter one. The
    // greeting is passed separately because the guide may write the name differently: "jOHN smith"
    // is greeted as "John Smith!".
    void OpenGuidePages(const std::string& name, const std::string& greeting) {
        OpenSignUp();
        Tap("GuideButton");
        UntilShown("ConfirmNameButton");
        Tap("ConfirmNameButton");
        UntilText(Localized("Login_EnterName"));
        Fill("NameField", name);
        Tap("ConfirmNameButton");
        UntilText(greeting, 5);
        UntilShown("NextPageButton");
        Wait(1);
    }

    // The sign gives the direction, so -2 goes back two pages and 0 only waits. The second at the
    // end lets the last page come to rest before anything on it is tapped.
    void TurnPages(int pages) {
        for (int i = 0; i < std::abs(pages); ++i) Push(pages > 0 ? "NextPageButton" : "PreviousPageButton");
        Wait(1);
    }

    void ExpectComplaint(const std::string& key) {
        Tap("FinishGuideButton");
        UntilText(Localized(key), 5);
    }

    /// Ends on the last page.
    void AnswerGuide(const std::string& year) {
        // Expects the first page. The year decides what follows: with "1990" the guide can be
        // finished at once, with "2020" it asks for consent.
        Choose("Gender", "Male");
        Choose("Month", "Jan");
        Choose("Year", year);
        TurnPages(1);
        Choose("Education", "Diploma");
        Choose("Occupation", "Student");
        Choose("Country", "Hungary");
        // The cities are listed only after the country is chosen, and need a moment to arrive.
        Wait(1);
        Choose("City", "Pécs");
        TurnPages(1);
    }

    void TypePasswords(const char* password, const char* repeat) {
        Fill("PasswordField", password);
        Fill("RepeatField", repeat);
    }

    // Stops short of the finish button, so that a test can still script the reply to the
    // registration.
    void AnswerGuideAsBen() {
        OpenGuidePages("Ben", "Ben!");
        AnswerGuide("1990");
        Fill("EmailField", BEN);
        TypePasswords(PASSWORD, PASSWORD);
    }

    /// Ends at the log-in.
    void SignUpBenWithGuide() {
        AnswerGuideAsBen();
        Tap("FinishGuideButton");
        UntilShown("ToLoginButton");
        Wait(1);
        Push("ToLoginButton");
    }
};

}  // namespace

TEST_F(SignUpTest, ARefusedFormNamesItsFirstFaultMarksItsFieldAndKeepsWhatWasTyped) {
    OpenSignUp();
    const std::string placeholder = Settings::Get("unchanged_password");
    // Each row holds name, address, password, repetition, the expected message and the field to be
    // marked. The rows fix the order of the checks: address, length of the password, repetition,
    // name. The first row has all four faults and is told of the address; the fourth lacks a name
    // too but is told of the repetition. Seven characters are too few and eight are enough. The
    // untouched "Your Name" counts as no name.
    const std::string cases[][6] = {
        {"", "ben", "short", "other", "PopUp_InValid", "EmailField"},
        {"Ben", BEN, "1234567", "1234567", "PopUp_Character", "PasswordField"},
        {"Ben", BEN, placeholder, placeholder, "PopUp_Character", "PasswordField"},
        {"", BEN, "12345678", "12345679", "PopUp_NotMatch", "RepeatField"},
        {"  ", BEN, "12345678", "12345678", "PopUp_Fill", "NameField"},
        {"Your Name", BEN, "12345678", "12345678", "PopUp_Fill", "NameField"},
    };
    for (const auto& [name, email, password, repeat, key, wrong] : cases) {
        FillAccount(name, email, password, repeat);
        // A second tap doesn't take the message away unread.
        secondTapAfter = 0.1f;
        Push("CreateAccountButton");
        secondTapAfter = 0;
        ExpectMessage(key);
        for (const char* field : {"NameField", "EmailField", "PasswordField", "RepeatField"}) {
            // All four fields are looked at each time, so a mark left over from the row before
            // would show up here.
            EXPECT_EQ(Shown(field)->Get<FieldLook>()->wrong, field == wrong) << key << ' ' << field;
        }
        EXPECT_EQ(Shown("PasswordField")->Get<InputField>()->text, password);
        EXPECT_EQ(Shown("RepeatField")->Get<InputField>()->text, repeat);
    }
    EXPECT_THAT(SignUps(), testing::IsEmpty());
}

TEST_F(SignUpTest, WhatWasEnteredArrivesUnchangedAndTheAccountWorks) {
    OpenSignUp();
    const std::string name = "B\"e\\n/../<b>😀" + std::string(3000, 'x');
    // These are six characters but eight UTF-16 units and twelve bytes. It passes the minimum of
    // eight only because the length isn't counted in whole characters.
    const std::string password = "😀😀\"/\\.";
    FillAccount(name, "Ben@Example.org", password, password);
    Choose("Gender", "Male");
    Choose("Month", "May");
    Choose("Year", "1927");
    Choose("Country", "Zimbabwe");
    Tap("EmailMeBox");
    Tap("CreateAccountButton");
    ExpectMessage("PopUp_Verification");

    ASSERT_EQ(SignUps().size(), 1u);
    // Comparing the whole text also catches a field too many: education, occupation and city
    // weren't chosen and must be absent. The address arrives in lower case, May 1927 becomes
    // "051927", and isMale is a text while emailMe is a real boolean.
    EXPECT_EQ(SignUps()[0].ToText(), Json::Object({{"emailAddress", BEN},
                                                   {"name", name},
                                                   {"password", password},
                                                   {"emailMe", true},
                                                   {"acceptedEULA", true},
                                                   {"dob", "051927"},
                                                   {"isMale", "True"},
                                                   {"country", "ZW"}})
                                         .ToText());
    // Nothing is typed here: the log-in form already holds the new account's address and password.
    Tap("LoginButton");
    UntilScene("main");
    EXPECT_EQ(Profile::instance->d_username->m_Data, name);
}

TEST_F(SignUpTest, ASecondTapOnAnAnswerOrAnEntryOpensNothing) {
    OpenLogIn();
    secondTapAfter = 0.1f;
    Push("SignUpButton");
    // The second tap falls on what the closing question uncovers, and must not open a selector
    // there. The same holds below for the entry of a list.
    Push("YesButton");
    ExpectHidden("SelectorBlocker");
    Push("GenderSelector/Field");
    Push("Item1");
    ExpectHidden("SelectorBlocker");
    EXPECT_EQ(SelectorOf("Gender")->Value(), "Female");
}

TEST_F(SignUpTest, ASecondTapSendsNoSecondRequest) {
    OpenSignUp();
    FillAccount("Ben", BEN, PASSWORD, PASSWORD);
    // The held reply keeps the first request under way while the button is pushed again.
    server.Script(Profile::API_REGISTRATION, {.held = true});
    server.Script(Profile::API_PING, {});
    Push("CreateAccountButton");
    Push("CreateAccountButton");
    EXPECT_EQ(SignUps().size(), 1u);
    server.Mend();
}

TEST_F(SignUpTest, HalfABirthDateIsPointedOutUntilItIsWhole) {
    OpenSignUp();
    // Both orders are tried, as the note must appear after either half. Clearing both selectors
    // makes the next round start without it.
    for (const auto& [first, second] : {std::pair("Year", "Month"), std::pair("Month", "Year")}) {
        ExpectHidden("BirthDateNote");
        Choose(first, first == std::string("Year") ? "1985" : "May");
        ExpectShown("BirthDateNote");
        Choose(second, second == std::string("Year") ? "1985" : "May");
        ExpectHidden("BirthDateNote");
        for (const char* selector : {"Month", "Year"}) SelectorOf(selector)->ClearSelection();
        Wait(0.1f);
    }
}

TEST_F(SignUpTest, AChildIsSignedUpOnlyWithAParentsConsent) {
    OpenSignUp();
    FillAccount("Ben", BEN, PASSWORD, PASSWORD);
    // Somebody born in June 2013 is 13 in June 2026 and is asked nothing. Born in July, they are
    // still 12, and the question comes as soon as the month is changed.
    Choose("Month", "Jun");
    Choose("Year", "2013");
    ExpectHidden("PolicyPopUp");
    Choose("Month", "Jul");
    Push("CancelButton");
    // Having cancelled, one is asked again instead of being signed up. GiveConsent answers this
    // second question.
    Push("CreateAccountButton");
    EXPECT_THAT(SignUps(), testing::IsEmpty());

    GiveConsent();
    ExpectText("mum@example.org");
    Push("CreateAccountButton");
    ASSERT_EQ(SignUps().size(), 1u);
    EXPECT_EQ(SignUps()[0]["parentEmail"].AsString(), "mum@example.org");
    EXPECT_EQ(SignUps()[0]["isParentConsentSignedUp"].AsString(), "True");
}

TEST_F(SignUpTest, ABirthYearWithoutAMonthMakesNobodyAChild) {
    OpenSignUp();
    FillAccount("Ben", BEN, PASSWORD, PASSWORD);
    // Born in 2014 one is 12 at most, but half a date is no date: no consent is asked for and no
    // "dob" is sent.
    Choose("Year", "2014");
    Push("CreateAccountButton");
    ASSERT_EQ(SignUps().size(), 1u);
    EXPECT_FALSE(SignUps()[0].Has("dob"));
}

TEST_F(SignUpTest, WhoeverIsUnderThirteenAndRefusesToAskAParentIsBackAtTheLogIn) {
    OpenLogIn();
    for (const bool withKey : {false, true}) {
        Push("SignUpButton");
        Push("NoButton");
        // Cancelling by button and by key must lead to the same place, with the form gone as well
        // as the question.
        withKey ? PressKey(Key::Escape) : Push("CancelButton");
        Wait(0.4f);
        ExpectHidden("SignUpForm");
        ExpectShown("LoginForm");
    }
}

TEST_F(SignUpTest, ConsentEndsWithAnAdultsBirthDateAndWithTheForm) {
    OpenLogIn();
    Push("SignUpButton");
    Push("NoButton");
    GiveConsent();
    Push("YearSelector/Field");
    // For somebody under 13 the list opens among the recent years, not forty years back.
    ExpectText("2017");
    Push("CloseListButton");
    Choose("Month", "Jan");
    Choose("Year", "1990");
    // An adult's date contradicts the consent given before, so it has to be confirmed. After the
    // yes the parent's address must be gone.
    ExpectText(Localized("ChildPolicy_ConfirmDob", "1990"));
    Push("YesButton");
    EXPECT_FALSE(ShowsText("mum@example.org"));

    // January is still chosen, so this makes a whole date again, and a child's.
    Choose("Year", "2020");
    GiveConsent();
    FillAccount("Ben", BEN, PASSWORD, PASSWORD);
    Push("BackButton");
    // With the policy switched off the form opens without its question. It must come up empty, and
    // the consent given before must not slip into the new request although the date is a child's
    // again.
    Profile::instance->b_WithChildPolicy = false;
    Push("SignUpButton");
    ExpectHidden("PolicyPopUp");
    EXPECT_EQ(Shown("PasswordField")->Get<InputField>()->text, "");
    EXPECT_EQ(SelectorOf("Year")->Value(), "");

    FillAccount("Ben", BEN, PASSWORD, PASSWORD);
    Choose("Month", "Jan");
    Choose("Year", "2020");
    Push("CreateAccountButton");
    ASSERT_EQ(SignUps().size(), 1u);
    EXPECT_FALSE(SignUps()[0].Has("parentEmail"));
}

TEST_F(SignUpTest, TheNameIsKeptOnTheWayBetweenTheGuideAndTheShortForm) {
    OpenSignUp();
    Fill("NameField", "Ben");
    Tap("GuideButton");
    UntilShown("ConfirmNameButton");
    // Both forms have a field called "NameField", so the short one must be out of the way before
    // the name is read.
    Wait(1);
    EXPECT_EQ(Shown("NameField")->Get<InputField>()->text, "Ben");
    Fill("NameField", "Bea");
    Push("ShortFormButton");
    ExpectShown("SignUpForm");
    EXPECT_EQ(Shown("NameField")->Get<InputField>()->text, "Bea");
}

TEST_F(SignUpTest, TheGuideSaysWhatIsMissingAndReportsOnlyARealSuccess) {
    // The complaints come one at a time in a fixed order: address missing, address invalid,
    // password missing, too short, not repeated correctly. Each step mends just the fault named
    // last.
    OpenGuidePages("jOHN smith", "John Smith!");
    AnswerGuide("1990");
    ExpectComplaint("Login_MissingEmail");
    Fill("EmailField", "ann@example");
    ExpectComplaint("Login_InvalidEmail");
    Fill("EmailField", ANN);
    ExpectComplaint("Login_MissingPwd");
    TypePasswords("1234567", "1234567");
    ExpectComplaint("PopUp_Character");
    TypePasswords("corect horse", PASSWORD);
    ExpectComplaint("PopUp_NotMatch");
    EXPECT_EQ(Shown("PasswordField")->Get<InputField>()->text, "corect horse");
    EXPECT_THAT(SignUps(), testing::IsEmpty());

    TypePasswords(PASSWORD, PASSWORD);
    Tap("FinishGuideButton");
    // Ann's address is taken, which only the server can tell. The card that announces success must
    // not show for a refusal.
    ExpectMessage("PopUp_AlrExist");
    ExpectHidden("VerificationCard");
    Fill("EmailField", BEN);
    Tap("FinishGuideButton");
    UntilText(Localized("Login_VerifyEmail"));
    // The refused attempt with Ann's address was posted as well, so the last body is the one that
    // counts.
    EXPECT_EQ(SignUps().back()["dob"].AsString(), "011990");
    EXPECT_EQ(SignUps().back()["country"].AsString(), "HU");
    Push("ToLoginButton");
    Wait(2);
    // The address is carried over to the log-in, but the guide must not log in by itself.
    ExpectText(BEN);
    EXPECT_EQ(server.Count(Profile::API_LOGIN), 0) << "The address has yet to be confirmed";
}

TEST_F(SignUpTest, WhatTheGuideHasAskedStandsOnTheAccountPageAlsoOfOneWhoTapsEverythingTwice) {
    secondTapAfter = 0.1f;
    SignUpBenWithGuide();
    // Education, occupation and city are missing from this body. They are kept back and sent with
    // the update of the user's data after the log-in.
    EXPECT_EQ(SignUps().at(0).ToText(), Json::Object({{"emailAddress", BEN},
                                                      {"name", "Ben"},
                                                      {"password", PASSWORD},
                                                      {"emailMe", false},
                                                      {"acceptedEULA", true},
                                                      {"dob", "011990"},
                                                      {"isMale", "True"},
                                                      {"country", "HU"}})
                                            .ToText());
    // The menu must not wait for the update, so it is reached while that reply is still held.
    server.Script(Profile::API_UPDATEUSERINFO, {.held = true});
    Tap("LoginButton");
    UntilScene("main");
    server.Mend();
    // No message lies over the menu
    OpenAccountPage();
    for (const char* text : {"Ben", BEN, "Male", "Jan", "1990", "Hungary", "Diploma"}) ExpectText(text);
    // The profile keeps the occupation as a code, not as the label that was chosen.
    EXPECT_EQ(Profile::instance->d_job->m_Data, "2");
    ASSERT_EQ(Posted(Profile::API_UPDATEUSERINFO).size(), 1u);
    EXPECT_EQ(Posted(Profile::API_UPDATEUSERINFO)[0]["city"].AsString(), "Pécs");
}

TEST_F(SignUpTest, WhatTheGuideHasAskedReachesNoOtherAccount) {
    SignUpBenWithGuide();
    // Ben's remaining answers are still waiting for his first log-in. Somebody else logs in before
    // him and must neither see them nor have them sent.
    LogIn(ANN, PASSWORD);
    OpenAccountPage();
    ExpectText("Ann");
    EXPECT_THAT(Posted(Profile::API_UPDATEUSERINFO), testing::IsEmpty());
}

TEST_F(SignUpTest, WhoeverLeavesTheGuideBeforeTheServerAnswersHasNothingToTypeAgain) {
    AnswerGuideAsBen();
    server.Script(Profile::API_REGISTRATION, {.held = true});
    Push("FinishGuideButton");
    // The reply arrives only when the guide has been left, and must still be reported. The log-in
    // that follows works without typing, so the form was filled in all the same.
    Push("LeaveGuideButton");
    server.Mend();
    ExpectMessage("PopUp_Verification");
    Tap("LoginButton");
    UntilScene("main");
}

TEST_F(SignUpTest, TheGuidesPagesTurnFreelyAndAtTheEndItNamesTheFirstAnswerThatIsMissing) {
    OpenGuidePages("Ben", "Ben!");
    // Nothing is answered on the way, which shows that pages can be turned without answers.
    TurnPages(2);
    struct Question {
        const char* complaint;
        std::string selector;
        const char* answer;
        int pagesBack;
    };
    // The rows follow the order in which the guide complains, and the country has to precede the
    // city that depends on it. The number is the way back from the last page: 2 to the first, 1 to
    // the second.
    const Question questions[] = {
        {"Login_MissingGender", "Gender", "Male", 2},     {"Login_MissingMonth", "Month", "Jan", 2},
        {"Login_MissingYear", "Year", "1990", 2},         {"Login_MissingEdu", "Education", "Diploma", 1},
        {"Login_MissingJob", "Occupation", "Student", 1}, {"Login_MissingCountry", "Country", "Hungary", 1},
        {"Login_MissingCity", "City", "Pécs", 1},
    };
    for (const auto& [complaint, selector, answer, pagesBack] : questions) {
        SCOPED_TRACE(complaint);
        ExpectComplaint(complaint);
        TurnPages(-pagesBack);
        // The look is fetched once and read before and after the answer: the complaint marks the
        // field, and choosing an entry must take the mark away.
        const auto look = Shown(selector + "Selector/Field")->Get<FieldLook>();
        EXPECT_TRUE(look->wrong);
        Choose(selector, answer);
        EXPECT_FALSE(look->wrong);
        TurnPages(pagesBack);
    }
    ExpectComplaint("Login_MissingEmail");
}

TEST_F(SignUpTest, ASecondTapInTheGuideNeitherOpensAnotherListNorSkipsAPage) {
    SetSize(1440, 1080);
    OpenGuidePages("Ben", "Ben!");
    secondTapAfter = 0.15f;
    Push("MonthSelector/Field");
    Push("Item1");
    ExpectHidden("SelectorBlocker");

    Push("NextPageButton");
    // Education is asked for on the second page. It can be tapped only if the double tap has
    // turned one page and not two.
    EXPECT_TRUE(CanTap(Shown("EducationSelector/Field")));
}

TEST_F(SignUpTest, TheGuideAsksForTheCountryBeforeItListsCities) {
    OpenGuidePages("Ben", "Ben!");
    TurnPages(1);
    Push("CitySelector/Field");
    ExpectHidden("SelectorBlocker");
    UntilText(Localized("Login_MissingCountry"), 5);
}

TEST_F(SignUpTest, TheGuideDemandsConsentToo) {
    // Braces and a tag in the name must not upset the greeting. Only its exclamation mark is
    // waited for, so how the name is written is left open.
    OpenGuidePages("{<b>ben}", "!");
    AnswerGuide("2020");
    Fill("EmailField", BEN);
    TypePasswords(PASSWORD, PASSWORD);
    // The guide accepts a child's date without a word and asks for consent only here. After the
    // refusal the next tap asks again, and once consent is given it takes one more tap to send the
    // form.
    Push("FinishGuideButton");
    Push("CancelButton");
    Push("FinishGuideButton");
    EXPECT_THAT(SignUps(), testing::IsEmpty());
    GiveConsent();
    Push("FinishGuideButton");
    ASSERT_EQ(SignUps().size(), 1u);
    EXPECT_EQ(SignUps()[0]["parentEmail"].AsString(), "mum@example.org");
}

TEST_F(SignUpTest, ASwipeTurnsTheGuidesPageAndAShakyTapDoesNot) {
    OpenGuidePages("Ben", "Ben!");
    const Vec2 gender = PlaceOf(Shown("GenderSelector"));
    // A finger that slips by 4 still makes a tap: the list opens, an entry can be chosen and the
    // page stays where it was. A way of 200 turns the page and must not open the list it started
    // on.
    Swipe(gender, gender - Vec2(4, 0));
    Wait(0.5f);
    Push("Item0");
    EXPECT_EQ(PlaceOf(Shown("GenderSelector")), gender);

    Swipe(gender, gender - Vec2(200, 0));
    Wait(0.5f);
    ExpectHidden("SelectorBlocker");
    EXPECT_TRUE(CanTap(Shown("EducationSelector/Field")));
}

TEST(GuideEmailTest, TheLooseAndTheStrictTest) {
    const std::tuple<const char*, bool, bool> cases[] = {
        {"a@b.c", true, true},    {"A.b+c@Mail-1.Example.org", true, true},
        {"a.@b.c", true, false},  {"a@-b.c", true, false},
        {"a b@c.d", true, false}, {"abc.@d.e", false, false},
        {"@b.c", false, false},   {"a.b@", false, false},
        {"a@.c", false, false},   {"a.b@c", false, false},
        {"abc", false, false},
    };
    for (const auto& [text, loose, strict] : cases) {
        EXPECT_EQ(SignUpGuide::LooksLikeEmail(text), loose) << text;
        EXPECT_EQ(SignUpGuide::IsValid(text), strict) << text;
    }
}

TEST_F(SignUpTest, TheGuideNoLongerAsksForACityIfTheConnectionBreaksBeforeTheyAreListed) {
    OpenGuidePages("Ben", "Ben!");
    AnswerGuide("1990");
    TurnPages(-1);
    server.Script(FormLists::CITY_API, {.held = true});
    // Another country drops the city chosen before, and its own cities are held back, so at first
    // the guide still insists on one.
    Choose("Country", "Japan");
    TurnPages(1);
    ExpectComplaint("Login_MissingCity");
    server.GoAway();
    // The broken connection ends the held request. With no cities to choose from, the guide moves
    // on by itself, and the next complaint is about the address.
    UntilText(Localized("Login_EnterEmail"));
    ExpectComplaint("Login_MissingEmail");
}
