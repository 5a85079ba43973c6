/*
 * Opens a screen in the running shell, puts widgets on it and plays short scripts of taps and
 * typing against it. The function given to Open builds the widgets, and the checks then look at
 * visible texts, the log, opened pages or the widgets themselves. Several widgets are reached
 * through a static instance or static flags, so the order of setting a flag, opening the screen
 * and running a frame matters.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/platform/platform.h"
#include "engine/storage/settings.h"
#include "shell/spare/widgets/drop_down/drop_down_list.h"
#include "shell/spare/widgets/elderly/for_elderly_training_ui_repositioning.h"
#include "shell/spare/widgets/labels/on_screen_debug.h"
#include "shell/spare/widgets/labels/text_input_field_custom.h"
#include "shell/spare/widgets/labels/tip_controller.h"
#include "shell/widgets/elderly/for_elderly_training_assessment_options.h"
#include "shell/widgets/loading/analytics_loading_bar.h"
#include "shell/widgets/loading/loading_bar_instances.h"
#include "shell/widgets/loading/synchroize_animation.h"
#include "tests/shell/shell_fixture.h"
#include "tests/support/logged.h"
#include "tests/support/signed_in.h"

using WidgetsOnScreenTest = ShellFixture;

TEST_F(WidgetsOnScreenTest, AFieldsHintGivesWayToWhatIsTypedAndThatIsNotLogged) {
    Ref<InputField> password;
    Ref<InputField> email;
    Open([&](const AppScreen& on) {
        password = AddField(on.content, "Password", "");
        email = AddField(on.content, "Email", "", {.at = {0, 200}}, {.content = InputField::Content::Email});
        for (const auto& field : {password, email}) {
            auto hint = field->object->Add<TextInputFieldCustom>();
            hint->b_tick = true;
            field->selected += {hint, &TextInputFieldCustom::ClearInputText};
            field->deselected += {hint, &TextInputFieldCustom::ShowDefaultTextBack};
        }
        // The email field's hint gets no masked field, so the component has to work both with and
        // without one.
        password->Get<TextInputFieldCustom>()->maskedField = password;
    });
    // Both fields are visited and left empty, so the hint must come back without being stored as
    // the field's text.
    Play("tap Password \n tap Email \n tap at 10 10");
    EXPECT_TRUE(ShowsText("Password"));
    EXPECT_EQ(email->text, "");

    // The last tap selects the filled field again, which calls ClearInputText; what was typed must
    // survive that.
    Play("tap Password \n type hunter22 \n tap Email \n tap Password");
    EXPECT_EQ(password->text, "hunter22");
    EXPECT_FALSE(ShowsText("hunter22"));
    EXPECT_EQ(Logged("hunter22"), 0);
}

TEST_F(WidgetsOnScreenTest, TheSpinnerOfAnEarlySynchronisationTurnsOnceASecondUntilItEnds) {
    // Set before Open, so the request is already there when the spinner is created.
    SynchroizeAnimation::b_start = true;
    Ref<loadingBarInstances> bars;
    Open([&](const AppScreen& on) { bars = AddLoadingBars(on.content); });
    auto spinner = SynchroizeAnimation::instance;
    spinner->StartRoutine(spinner->LoadingAnimation());
    spinner->loadingSprite->fillAmount = 0;
    Wait(0.4f);
    // One turn a second gives 0.4 after 0.4 seconds. Two animations running side by side would
    // give 0.8.
    EXPECT_NEAR(spinner->loadingSprite->fillAmount, 0.4f, 0.04f);

    bars->checkSyncLoadingBar->object->Show();
    // Nothing done out of nothing: the fill must be 0, while a plain 0 / 0 would give a value that
    // equals no number.
    bars->checkSyncLoadingBar->setLoadingAmount(0, 0, false);
    EXPECT_EQ(bars->checkSyncLoadingBar->loadingBar->fillAmount, 0);
    EXPECT_TRUE(IsShown("Spinner") && ShowsText("Syncing"));
    SynchroizeAnimation::b_stop = true;
    bars->checkSyncLoadingBar->disable();
    // The stop flag is set from outside, so a frame has to pass before the spinner can react to
    // it.
    RunFrames();
    EXPECT_FALSE(IsShown("Spinner") || ShowsText("Syncing"));

    bars->checkSyncLoadingBar->enable();
    RunFrames();
    bars->checkSyncLoadingBar->changeText("3 of 7");
    EXPECT_TRUE(ShowsText("3 of 7"));
}

TEST_F(WidgetsOnScreenTest, ATipIsOneOfItsTextsBehindTheWordForIt) {
    Open([](const AppScreen& on) {
        // With a single key in the list, the text shown does not depend on which one is picked.
        AddValue(on.content, "Tip", "")->object->Add<TipController>()->textList = {"Tip_Daily"};
    });
    EXPECT_TRUE(ShowsText("Tip: " + Localized("Tip_Daily")));
    // The raw key must not appear in place of its translation.
    EXPECT_FALSE(ShowsText("Tip_"));
}

TEST_F(WidgetsOnScreenTest, ADropDownTakesAChoiceAndClosesOnATapElsewhere) {
    Ref<DropDownList> picker;
    Open([&](const AppScreen& on) {
        picker = on.content->Add<DropDownList>();
        picker->countries = {"Chile", "Peru"};
    });
    // Rows are 88 high and the first choice lies two rows below the button: 540 + 176 = 716 for
    // Chile, 540 + 264 = 804 for Peru. Choices count from 1, so Peru is 2.
    Play("tap at 960 540 \n expect text Chile \n tap at 960 804");
    EXPECT_EQ(picker->chosen, 2);
    EXPECT_TRUE(ShowsText("Peru") && !ShowsText("Chile"));
    // The tap at 100 100 closes the list, so the next one, where Chile was, must hit nothing and
    // leave Peru chosen.
    Play("tap at 960 540 \n tap at 100 100 \n tap at 960 716");
    EXPECT_EQ(picker->chosen, 2);
}

TEST_F(WidgetsOnScreenTest, ADropDownThatIsToldToCloseKeepsItsChoice) {
    // The drop-down is no component and appears only while Display is called, so this holder calls
    // it each frame.
    struct Holder : Component {
        DropDown list{{.size = {632, 88}}, {"Choose"}, {{"Chile"}, {"Peru"}}, {}};
        void EveryFrame() override { list.Display(); }
    };
    Open();
    DropDown& list = screen.content->Add<Holder>()->list;
    // The short wait lets the list be drawn once before it is tapped. It is left open, with Chile
    // chosen, for the flag to close.
    Play("wait 0.1 \n tap at 960 540 \n tap at 960 716 \n tap at 960 540 \n expect text Chile");
    list.notDisplay = true;
    RunFrames();
    EXPECT_FALSE(ShowsText("Chile"));
    EXPECT_EQ(list.ChosenButton(), 1);
}

TEST_F(WidgetsOnScreenTest, TextAndPlaceFollowTheUsersAgeBothWays) {
    // Comes first because the loop below needs a profile to change.
    SignInAsGuest(*this);
    Ref<Label> label;
    Open([&](const AppScreen& on) {
        label = AddValue(on.content, "Option", "", TypeStyle::Body, {.at = {10, 0}});
        label->object->Add<ForElderlyTrainingUIRepositioning>()->posForElderly = {90, 0};
        auto texts = label->object->Add<ForElderlyTrainingAssessmentOptions>();
        texts->targetTextComponent = label;
        texts->defaultKey = "Common_No";
        texts->forElderlyKey = "Common_Yes";
    });
    // 60 is the first age with the elderly version. Going back to 59 shows that the old text and
    // the old place, x = 10, are restored and not lost.
    for (int age : {60, 59}) {
        Profile::instance->UpdateTrainingAssessmentVersion(age);
        // Both components take up the new age when they are shown again, hence the hiding and
        // showing.
        label->object->Hide();
        label->object->Show();
        EXPECT_EQ(label->text, age == 60 ? "Yes" : "No");
        EXPECT_EQ(label->object->at.x, age == 60 ? 90 : 10);
    }
}

TEST_F(WidgetsOnScreenTest, TheUpdatePopUpLeadsToTheStoreAndTheLogIn) {
    Open();
    Play("popup DownloadPopUp \n wait 0.3 \n tap OkButton \n until scene login 1");
    // Comparing the whole list also proves that the page was opened once and nothing else with it.
    EXPECT_EQ(Platform::OpenedUrls(), std::vector{Settings::Get("store_page")});
}

TEST_F(WidgetsOnScreenTest, EachDebugLineShowsWhatWasLastWrittenToIt) {
    Open([](const AppScreen& on) {
        auto debug = on.content->Add<OnScreenDebug>();
        debug->textComponent = AddValue(on.content, "First", "");
        debug->textComponent2 = AddValue(on.content, "Second", "", TypeStyle::Body, {.at = {0, -100}});
    });
    OnScreenDebug::instance->LogOnScreen1("scanning");
    OnScreenDebug::instance->LogOnScreen2("battery low");
    // Written after the second line, to show that a new text replaces its own line and leaves the
    // other alone.
    OnScreenDebug::instance->LogOnScreen1("linked");
    EXPECT_TRUE(ShowsText("linked") && ShowsText("battery low") && !ShowsText("scanning"));
}
