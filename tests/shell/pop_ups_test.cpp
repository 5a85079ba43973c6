/*
 * Opens the shell's pop-ups in a scene of the test's own and checks their texts, their size, what
 * they cover and what their buttons set off. Most are asked for through MainPopUpHandler::Request,
 * which takes a pointer to the method that shows one of them and needs a handler in the scene to
 * carry it out. The flag forceLogoutReply is static and outlives a scene, so its test sets it
 * first.
 */
#include "engine/sound/sound_source.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/text_handler.h"
#include "shell/popups/debug_text_popup.h"
#include "shell/popups/main_pop_up_handler.h"
#include "tests/shell/shell_fixture.h"
#include "tests/support/event_journal.h"
#include "tests/support/logged.h"

using PopUpsTest = ShellFixture;

TEST_F(PopUpsTest, TheOkPopUpShowsTheLatestTextGrowsWithItAndCoversTheScreen) {
    Ref<Button> behind;
    // The button stands in the corner, away from the card, so it can only be blocked if the pop-up
    // covers the whole screen.
    Open([&](const AppScreen& made) { behind = AddButton(made.content, "Behind", "", {.anchors = Anchors::TopLeft}); });
    auto card = screen.popUps->pop_ok.bgPanel;
    screen.popUps->DisplayOKPopUp("First", 440);
    Wait(0.3f);
    EXPECT_EQ(card->MeasuredSize().y, 440);
    EXPECT_FALSE(CanTap(behind->object));

    // The second call comes while the pop-up is still open. It must replace the text and treat 440
    // as the least height, not as a fixed one.
    screen.popUps->DisplayOKPopUp("A\nmuch\nlonger\nsecond\ntext", 440);
    RunFrames();
    EXPECT_FALSE(ShowsText("First"));
    // Y grows upwards: the lower edge of the heading stays above the button, and the lower edge of
    // the card stays below it.
    EXPECT_GT(Shown("OkPopUp/Card/Heading")->WorldBounds().min.y, Shown("OkButton")->WorldBounds().max.y);
    EXPECT_LT(card->WorldBounds().min.y, Shown("OkButton")->WorldBounds().min.y);
    Tap("OkButton");
    EXPECT_TRUE(CanTap(behind->object));
}

TEST_F(PopUpsTest, AForcedLogOutWaitsForTheNextMainHandlerAndOtherPopUpsAreDropped) {
    MainPopUpHandler::forceLogoutReply = true;
    // A basic screen has no main handler. The forced log-out is kept for later, whereas the device
    // error is dropped with a line in the log.
    Open([](const AppScreen&) {}, {.popUps = ScreenOptions::PopUps::Basic});
    MainPopUpHandler::Request(&MainPopUpHandler::DisplayErrorForceLogout);
    MainPopUpHandler::Request(&MainPopUpHandler::DisplayErrorDevice);
    EXPECT_EQ(Logged("A pop-up was dropped"), 1);

    Open();
    Play("until shown ConnectionLostPopUp/Card 1 \n expect hidden DevicePopUp");
    // The reply is false while the pop-up waits for its answer, and OK makes it true again.
    EXPECT_FALSE(MainPopUpHandler::forceLogoutReply);
    Tap("OkButton");
    EXPECT_TRUE(MainPopUpHandler::forceLogoutReply);

    // A third screen shows that the kept request was used up by the one before.
    Open();
    ExpectHidden("ConnectionLostPopUp");
}

TEST_F(PopUpsTest, EachRequestShowsItsOwnPopUpUntilTheHandlerStepsDown) {
    const std::pair<MainPopUpHandler::Operation, const char*> CASES[] = {
        {&MainPopUpHandler::DisplayErrorLogout, "LogoutFailedPopUp"},
        {&MainPopUpHandler::DisplayNoCameraPermission, "CameraPopUp"},
        {&MainPopUpHandler::DisplayForceLogout, "ForceLogoutPopUp"}};
    Open();
    for (auto [display, name] : CASES) {
        // The pop-up must still be hidden here, so that none of the earlier requests can have
        // opened it.
        ExpectHidden(name);
        MainPopUpHandler::Request(display);
        ExpectShown(name);
    }
    MainPopUpHandler::Current()->UISound(AudioManager::TAP_SOUND);
    EXPECT_TRUE(SoundSource::Recent().at(0).clip.ends_with("tap.wav"));

    // Without a handler the request must pass quietly and leave nothing on the screen.
    screen.popUps->Destroy();
    MainPopUpHandler::Request(&MainPopUpHandler::DisplayErrorDevice);
    ExpectHidden("DevicePopUp");
}

TEST_F(PopUpsTest, OnlyYesConfirms) {
    Open();
    auto journal = screen.content->Add<EventJournal>();
    MainPopUpHandler::Current()->accountConfirmed += {journal, &EventJournal::Note, "account"};
    MainPopUpHandler::Current()->registrationConfirmed += {journal, &EventJournal::Note, "registration"};
    for (auto display : {&MainPopUpHandler::DisplayAccountConfirm, &MainPopUpHandler::DisplayAccountRegisterConfirm}) {
        for (const char* answer : {"NoButton", "YesButton"}) {
            MainPopUpHandler::Request(display);
            Wait(0.3f);
            Tap(answer);
        }
    }
    // Four answers were given but only two were Yes, so each event is noted once.
    EXPECT_EQ(journal->Take(), "account, registration");
}

TEST_F(PopUpsTest, EveryPopUpHasItsTextsAndFitsInEveryLanguage) {
    // At 4:3 there is less width for the same height than at 16:9, so long translations run out of
    // room sooner.
    SetSize(1440, 1080);
    Open();
    for (Ref<Object> popUp : screen.canvas->Find("PopUps")->Children()) popUp->Show();
    Wait(0.3f);
    for (int language = 0; language < LANGUAGE_COUNT; ++language) {
        TextHandler::instance->SetLanguage(language);
        RunFrames();
        // A key without a text is shown as the key itself, which would begin with one of these.
        EXPECT_FALSE(ShowsText("PopUp_") || ShowsText("Common_"));
        ExpectFits();
    }
}

TEST_F(PopUpsTest, ADebugTextStaysForTwoSecondsAfterTheLatestCall) {
    Open();
    auto debug = screen.overlay->Add<DebugTextPopup>();
    debug->debugText = AddValue(screen.overlay, "Debug", "");
    // The panel is the label's own object, so hiding the panel hides "Debug" as well.
    debug->panel = debug->debugText->object;
    debug->ShowDebugText("Correct");
    Wait(1.5f);
    debug->ShowDebugText("Incorrect");
    // The second call comes at 1.5 seconds. At 3.4 the text still stands, though the first call's
    // two seconds ended at 2.0, and at 3.6 it is gone.
    Play("wait 1.9 \n expect text Incorrect \n wait 0.2 \n expect hidden Debug");
}
