/*
 * Checks the settings tab as a whole: which panel is open, where the buttons stand, and what the
 * volume sliders store. ExpectOpen describes the complete state at rest, and the tests bring it
 * about by a tap, by code, by leaving halfway and by a new screen size. A move takes time, so they
 * wait before they ask for that state.
 */
#include "engine/canvas/picture.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/preferences.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/button_look.h"
#include "shell/settings/control_setting_button_clicks.h"
#include "shell/settings/selected_button_to_target_setting.h"
#include "tests/shell/settings/settings_fixture.h"

class SettingsTabTest : public SettingsFixture {
protected:
    // Checks both buttons: the named one is doubled in size, coloured as open and in the middle,
    // and the other is plain and at its home place. It holds only once a move has ended.
    void ExpectOpen(const std::string& setting) {
        for (const std::string other : {"Sound", "Language"}) {
            const bool open = other == setting;
            EXPECT_EQ(IsShown(other + "Settings"), open) << other;
            EXPECT_EQ(Shown(other + "Button")->scale.x, open ? 2 : 1) << other;
            EXPECT_EQ(Shown(other + "Button")->Get<ButtonLook>()->icon->color,
                      (open ? ButtonColors::Open : ButtonColors::White).ink)
                << other;
            // Home places are given for a width of 1920 and shrink with the screen: at 1440 the
            // language button stands 740 * 1440 / 1920 = 555 from the middle.
            const float home = Screen::Size().x * (other == "Sound" ? 420.0f : 740.0f) / 1920;
            EXPECT_NEAR(OffCentre(other + "Button"), open ? 0 : home, 0.1f) << other;
        }
    }
};

TEST_F(SettingsTabTest, ATappedButtonGlidesToTheMiddleAndOtherTapsWaitForIt) {
    OpenSettings();
    ExpectOpen("Sound");
    // Noted before the move, since the later tap goes by place and not by name.
    const Vec2 account = PlaceOf(Shown("AccountButton"));

    Tap("LanguageButton");
    Wait(0.2f);
    // After 0.2 seconds the button has covered roughly 300 of its 740 pixels.
    EXPECT_NEAR(OffCentre("LanguageButton"), 740 - 300, 60);
    EXPECT_FALSE(IsShown("LanguageBadge")) << "before the arrival";
    TapAt(account);
    // Neither a tap nor a call from code may interrupt the move, so the language panel is still
    // the one that opens.
    Shown("SettingsPanel")->Get<ControlSettingButtonClicks>()->OnClickCheck(ControlSettingButtonClicks::DEVICE);
    Wait(1);
    ExpectOpen("Language");
    EXPECT_TRUE(IsShown("LanguageBadge"));

    Tap("LanguageButton");
    ExpectOpen("Language");
    TapAndWait("SoundButton");
    ExpectOpen("Sound");
    EXPECT_FALSE(IsShown("LanguageBadge"));
}

TEST_F(SettingsTabTest, TheyOpenWhereTheyWereLeft) {
    OpenSettings();
    TapAndWait("LanguageButton");
    // The first round leaves by another tab. The second taps the settings tab while it is already
    // open, which must change nothing.
    for (const char* other : {"TabGames", "TabSettings"}) {
        Tap(other);
        TapAndWait("TabSettings");
        ExpectOpen("Language");
    }
    TapAndWait("SoundButton");
    ExpectOpen("Sound");
}

TEST_F(SettingsTabTest, LeavingInTheMiddleOfAMoveLeavesNothingBehind) {
    OpenSettings();
    Tap("LanguageButton");
    Wait(0.2f);
    Tap("TabGames");
    TapAndWait("TabSettings");
    // The unfinished move counts as not made, and the next one must run as usual.
    ExpectOpen("Sound");
    TapAndWait("LanguageButton");
    ExpectOpen("Language");
}

TEST_F(SettingsTabTest, TheButtonsFollowAPanelOpenedByCodeAndANewScreenSize) {
    OpenSettings();
    Shown("SettingsPanel")->Get<ControlSettingButtonClicks>()->OnClickCheck(ControlSettingButtonClicks::LANGUAGE);
    Wait(0.5f);
    ExpectOpen("Language");
    SetSize(1440, 1080);
    RunFrames();
    ExpectOpen("Language");

    // Sends the button home and closes its panel.
    Shown("LanguageButton")->Get<SelectedButtonToTarget_Setting>()->OnClickedResetButton();
    Wait(1);
    EXPECT_NEAR(OffCentre("LanguageButton"), 555, 0.1f);
    EXPECT_FALSE(IsShown("LanguageSettings"));
}

TEST_F(SettingsTabTest, EachSliderStoresItsOwnVolumeAndPlaysASample) {
    OpenSettings();
    TapAt(PlaceOf(Shown("MusicSlider")));
    EXPECT_TRUE(ShowsText("50%") && ShowsText("100%"));
    EXPECT_NEAR(Preferences::GetFloat("Music"), 0.5f, 0.01f);
    EXPECT_EQ(AudioManager::instance()->SFXVol, 1);
    EXPECT_TRUE(SoundSource::Recent().back().clip.ends_with("menu_music.wav"));
    // A step of 124 pixels takes off a quarter, from 0.5 to 0.25.
    TapAt(PlaceOf(Shown("MusicSlider")) - Vec2(124, 0));
    EXPECT_NEAR(SoundSource::Recent().back().volume, 0.25f, 0.01f) << "while the first sample still plays";

    const Vec2 effects = PlaceOf(Shown("EffectsSlider/Handle"));
    // The swipe goes far beyond the end of the slider, where the value has to stop at 0.
    Swipe(effects, effects - Vec2(800, 0));
    // The default of 1 tells a stored 0 from a volume that was never stored.
    EXPECT_EQ(Preferences::GetFloat("SFX", 1), 0);
    EXPECT_NEAR(AudioManager::instance()->musicVol, 0.25f, 0.01f);
}
