/*
 * Checks the texts and fades of the in-game display in a scene that holds nothing else. The
 * constructor registers and starts that scene, then finds the GameUIGroup through which the tests
 * set the timer, counters, score and legend.
 */
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/hud_scene.h"
#include "gameframework/hud/score_text.h"
#include "shell/kit/app_screen.h"
#include "tests/driver/driver_fixture.h"

class HudTest : public DriverFixture {
protected:
    HudTest() {
        SetSystemLanguage("en");
        Scenes::Add("hud", [](Ref<Object> scene) { AddHud(AddScreen(scene).content).group->object->Show(); });
        Start("hud");
        hud = Scenes::Find<GameUIGroup>();
    }

    Ref<GameUIGroup> hud;
};

TEST_F(HudTest, TheTimerShowsHundredthsInItsLastSeconds) {
    // Hundredths begin at exactly 5 seconds: 5.01 still reads 05, and 5 reads 05:00. Zero and
    // below give the closing text.
    const std::pair<float, const char*> cases[] = {{102.4f, "TIME: 102"}, {5.01f, "TIME: 05"}, {5, "TIME: 05:00"},
                                                   {4.7f, "TIME: 04:70"}, {0, "Time's up!"},   {-1, "Time's up!"}};
    for (auto [time, text] : cases) {
        hud->UpdateTimer(time);
        EXPECT_TRUE(ShowsText(text)) << time;
        // TIME: 05 is also the beginning of TIME: 05:00, so the longer form has to be ruled out
        // separately.
        EXPECT_FALSE(ShowsText(std::string(text) + ":")) << time;
    }
}

TEST_F(HudTest, CountersLeaveOutWhatIsZero) {
    hud->UpdateRound(3, 10);
    hud->UpdateLevel(4, 2);
    ExpectText("ROUND: 3 / 10");
    ExpectText("LEVEL: 4-2");

    // A second number of 0 removes its separator as well.
    hud->UpdateRound(3, 0);
    hud->UpdateLevel(4, 0);
    EXPECT_FALSE(ShowsText("3 /"));
    EXPECT_FALSE(ShowsText("4-"));
}

TEST_F(HudTest, TheScoreCountsOnFromWhereItStandsEvenDuringAPause) {
    Clock::SetTimeScale(0);
    hud->UpdateScore(100);
    // A change takes one second whatever its size. Half of the way from 0 to 100 is 50; the new
    // goal then starts from there, so half of the way to 250 is 150.
    Wait(0.5f);
    ExpectText("SCORE: 50");
    hud->UpdateScore(250);
    Wait(0.5f);
    ExpectText("SCORE: 150");
    Wait(0.6f);
    ExpectText("SCORE: 250");
    hud->scoreText->ShowNeeded(400);
    ExpectText("SCORE: 250 / 400");
}

TEST_F(HudTest, TheLegendCannotBeCutShortWhileItFadesIn) {
    hud->Legend();
    Wait(0.2f);
    // This call comes 0.2 seconds into the fade and is ignored, as the full opacity at 0.7 seconds
    // shows.
    hud->Legend();
    Wait(0.5f);
    EXPECT_EQ(hud->legendCanvasGroup->alpha, 1);

    Wait(3);
    // Once the legend stands, the same call removes it and brings back the graph within two
    // frames.
    hud->Legend();
    RunFrames(2);
    EXPECT_EQ(hud->legendCanvasGroup->alpha, 0);
    EXPECT_EQ(hud->graphCanvasGroup->alpha, 1);
}
