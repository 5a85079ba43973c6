/*
 * Drives a CountdownBanner through its prompt, its count from 3 to 1, later rounds, pauses, custom
 * texts and the game-over text. The fixture puts a button and then the banner on one screen, and a
 * click on the button starts the countdown. The tests then advance time and read the banner's
 * text, opacity and done flag. Sound is checked through the list of recently played clips.
 */
#include "gameframework/intro/countdown_banner.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/sound/sound_source.h"
#include "gameframework/intro/banner_scene.h"
#include "shell/localization/localized.h"
#include "tests/shell/shell_fixture.h"

class CountdownBannerTest : public ShellFixture {
protected:
    void SetUp() override {
        Open([&](const AppScreen& built) {
            auto button = AddButton(built.content, "Under", "Common_OK", {.at = {0, -400}});
            under = button->object;
            banner = AddBanner(built.content, Filling());
            // The bound false asks for the full countdown with its prompt; true, used in a later
            // test, shows the text alone.
            button->clicked += {banner, &CountdownBanner::StartCountdown, false};
        });
        banner->countdownText->text = "Round 2";
    }

    float Alpha() const { return banner->Get<OpacityGroup>()->alpha; }
    const std::string& Text() const { return banner->countdownText->text; }
    static long Ticks() {
        return std::ranges::count_if(SoundSource::Recent(),
                                     [](const auto& sound) { return sound.clip.ends_with("countdown.wav"); });
    }

    Ref<CountdownBanner> banner;
    Ref<Object> under;
};

TEST_F(CountdownBannerTest, WaitsForATapCountsDownAndGivesTheScreenBack) {
    secondTapAfter = 0.1f;
    Tap(under);
    // Ten seconds without a tap change nothing, so the prompt has no time limit of its own.
    Wait(10);
    EXPECT_EQ(Text(), "Round 2");
    EXPECT_FALSE(CanTap(under));

    TapAt({100, 100});
    // The half second puts each check in the middle of a count: 0.5, 1.5 and 2.5 seconds after the
    // tap, with the end checked at 3.5.
    Wait(0.5f);
    for (const char* count : {"3", "2", "1"}) {
        EXPECT_EQ(Text(), count);
        EXPECT_FALSE(banner->done);
        Wait(1);
    }
    EXPECT_TRUE(banner->done);
    EXPECT_EQ(Text(), "");
    EXPECT_EQ(Ticks(), 3);
    EXPECT_TRUE(CanTap(under));
}

TEST_F(CountdownBannerTest, WhoeverTapsOnAndOnGetsPastThePromptOnceItHasStoodForASecond) {
    const Vec2 place = PlaceOf(under);
    // The first click starts the countdown and then hides the button, so later taps at the same
    // place cannot start it again.
    under->Get<Button>()->clicked += {under, &Object::Hide};
    const auto tap = [&](int times) {
        for (int i = 0; i < times; ++i) {
            Press(place);
            Wait(0.1f);
            Release();
            Wait(0.17f);
        }
    };
    // One tap takes 0.27 seconds, so three end at 0.81, before the prompt has stood for a second.
    // The next three reach 1.62, late enough for one to count but too early for the count to leave
    // 3.
    tap(3);
    EXPECT_EQ(Text(), "Round 2");
    tap(3);
    EXPECT_EQ(Text(), "3");
}

TEST_F(CountdownBannerTest, ThePromptPulsesInABandThatKeepsItsSize) {
    banner->StartCountdown(false);
    RunFrames(2);
    const Vec2 size = banner->band->size;
    // Both extremes start at the opposite end, so the first frame replaces them and the checks
    // prove that the text really reaches about 0 and 1.
    float faintest = 1;
    float clearest = 0;
    for (int frame = 0; frame < 34; ++frame) {
        RunFrames();
        faintest = std::min(faintest, banner->tapText->alpha);
        clearest = std::max(clearest, banner->tapText->alpha);
        EXPECT_EQ(banner->band->size, size) << frame;
    }
    EXPECT_NEAR(faintest, 0, 0.01f);
    EXPECT_NEAR(clearest, 1, 0.01f);

    TapAt({100, 100});
    RunFrames(2);
    // Once the tap is taken the prompt goes and the band becomes lower.
    EXPECT_LT(banner->band->size.y, size.y);
}

TEST_F(CountdownBannerTest, ALaterRoundOnlyShowsItsTextForThreeSeconds) {
    banner->StartCountdown(true);
    // Checked on both sides of three seconds: the text stands at 2.9 and the banner is done by
    // 3.5.
    Wait(2.9f);
    EXPECT_EQ(Text(), "Round 2");
    EXPECT_EQ(banner->tapText->alpha, 0);
    Wait(0.6f);
    EXPECT_TRUE(banner->done);
    EXPECT_EQ(Ticks(), 0);
}

TEST_F(CountdownBannerTest, APauseHidesItAndNeitherTimeNorTapsCountMeanwhile) {
    // The tap falls while the time scale is 0, and the wait of five seconds would outlast the
    // whole count if paused time counted.
    auto pauseAndTap = [&] {
        Clock::SetTimeScale(0);
        TapAt({100, 100});
        Wait(5);
        EXPECT_EQ(Alpha(), 0);
        Clock::SetTimeScale(1);
        Wait(0.2f);
        EXPECT_EQ(Alpha(), 1);
    };
    banner->StartCountdown(false);
    // After a second the prompt would accept a tap, so the pause is what makes the next one go
    // unheard.
    Wait(1);
    pauseAndTap();
    EXPECT_EQ(Text(), "Round 2");
    TapAt({100, 100});
    pauseAndTap();
    EXPECT_EQ(Text(), "3");
}

TEST_F(CountdownBannerTest, ACustomTextIsGoneAfterItsTimeOrStaysWithoutOne) {
    banner->object->Hide();
    // The routine runs on a new component of the scene, because the banner's own object has just
    // been hidden.
    Scenes::Current()->Add<Component>()->StartRoutine(banner->CustomBanner("Splendid", 1.5f, 100));
    Wait(0.95f);
    EXPECT_EQ(Alpha(), 1);
    Wait(0.55f);
    EXPECT_TRUE(banner->done);

    // A time of 0 means no end: the text stays and done returns to false.
    banner->StartRoutine(banner->CustomBanner("Game over", 0, 100));
    Wait(10);
    ExpectText("Game over");
    EXPECT_FALSE(banner->done);
}

TEST_F(CountdownBannerTest, GameOverIsHeardFadesInAndStays) {
    banner->clipGameOver = "shell/audio/sounds/tap.wav";
    banner->GameOver();
    EXPECT_EQ(SoundSource::Recent().back().clip, banner->clipGameOver);
    // The sound is recorded at once while the fade has yet to begin; Show then sets full opacity
    // without waiting.
    EXPECT_EQ(Alpha(), 0);
    banner->Show();
    EXPECT_EQ(Alpha(), 1);
    Wait(10);
    EXPECT_EQ(Alpha(), 1);
    EXPECT_EQ(Text(), Localized("Game_Over"));
}
