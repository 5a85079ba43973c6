/*
 * Plays games with a simulated headband and checks what its stream does to them: the graphs in the
 * HUD, the fade, the brain score, the recording, and the pauses when contact or link is lost.
 * Scripts set the headband's values and state, then let simulated time pass, so that messages
 * arrive while a game runs. EEGHandler gathers them and the HUD and game are read afterwards. The
 * headband is connected before a test begins, so tests about a missing link take it away
 * themselves.
 */
#include <gmock/gmock.h>
#include <malloc.h>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/core/frame.h"
#include "engine/storage/files.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/hud/game_ui_group.h"
#include "headband/displays/draw_eeg_attention.h"
#include "headband/eeg_handler.h"
#include "headband/mental_state_data_handler.h"
#include "server/profile.h"
#include "standins/headband/simulated_headband.h"
#include "tests/games/tilvane/tilvane_fixture.h"
#include "tests/support/logged.h"

namespace {

class HeadbandPlayTest : public TilvaneFixture {
protected:
    HeadbandPlayTest() { Play("headband connect"); }
};

TEST_F(HeadbandPlayTest, AttentionShowsInTheHudSlowsTheFadeAndEarnsABrainScore) {
    Play("headband attention 90");
    BeginLevel(1);
    // The count must start at zero with the level, or attention from before the play would enter
    // its score.
    EXPECT_EQ(EEGHandler::instance->SVM_Attention_counter, 0);
    Play("tap HeadbandButton \n wait 4 \n expect shown AttentionGraph \n expect shown ContactGood");
    auto graph = Scenes::Find<GameUIGroup>()->EEG_attentionList;
    // The bar is drawn in two parts that add up to the value. The full height stands for 120, so
    // 90 fills three quarters of it.
    EXPECT_NEAR(graph->attentionbars[2]->size.y + graph->attentionbars_2[2]->size.y, graph->height * 90 / 120, 0.01f);
    EXPECT_EQ(TheGame()->attentionEffect->alpha, 1);
    ExpectText("High attention");
    EXPECT_GT(Files::Size(Files::InDataFolder(TrackingDataClass::savedFileGameName + ".kvt")), 4 * 4000);

    // A reference to the list that is still growing, so its size can be compared before and after
    // the pause.
    const auto& points = EEGHandler::instance->grabFullAttentionGraph().front();
    Play("key Escape \n until shown ResumeButton 1");
    const size_t before = points.size();
    Play("wait 10 \n tap ResumeButton \n wait 2");
    ASSERT_GT(points.size(), before);
    EXPECT_LT(points.size(), before + 5);
    // The two points on either side of the pause must lie less than 2 seconds apart, though 10
    // seconds went by: paused time is left out.
    EXPECT_LT(points[before].time - points[before - 1].time, 2);

    Play("headband attention 30 \n wait 6");
    EXPECT_EQ(TheGame()->attentionEffect->alpha, 0);
    Play("headband attention 90 \n play 1 \n wait 5 \n server results 1");
    // The stretch at 30 lowers the score and the one at 90 raises it, so it must end between the
    // two limits. Once the server has the results, the recording is gone.
    EXPECT_GT(TheGame()->eegScore, 50);
    EXPECT_LT(TheGame()->eegScore, 100);
    EXPECT_FALSE(Files::Exists(Files::InDataFolder(TrackingDataClass::savedFileGameName + ".kvt")));
}

TEST_F(HeadbandPlayTest, APauseCountsNeitherForTheBrainScoreNorForTheSamplesSent) {
    // Tile Pairs has its values collected, and Focus Ride takes them to steer.
    for (const char* game : {"tilvane", "wheelix"}) {
        SCOPED_TRACE(game);
        Play("headband attention 90");
        OpenScene(game);
        Player::BeginPlay(*this);
        Play("wait 5 \n key Escape \n headband attention 0 \n wait 60");
        // The stream goes on during the pause and the latest value follows it to 0. Only the score
        // and the samples have to ignore those 60 seconds.
        EXPECT_EQ(EEGHandler::instance->EEG_MentalStateBuffer[EEGHandler::ATTENTION], 0) << "displays go on";
        Play("headband attention 90 \n tap ResumeButton \n wait 5");
        EXPECT_EQ(EEGHandler::instance->GetBrainScore(), 100);
        const std::vector<float>& samples = MentalStateDataHandler::instance->eegAttentionList;
        // 5 seconds before the pause and 5 after it give about 10 samples at one a second. If the
        // pause counted there would be some 70, many of them 0.
        EXPECT_NEAR(samples.size(), 10, 1);
        EXPECT_THAT(samples, testing::Each(90));
    }
}

TEST_F(HeadbandPlayTest, TheSecondGraphShowsWhatItsLegendSaysAndKeepsItsDistance) {
    Play("headband relaxation 0.25 \n headband workload 0.9");
    BeginLevel(1);
    Play("tap HeadbandButton \n wait 5 \n tap EEGGraphs \n until text Relaxation");
    auto hud = Scenes::Find<GameUIGroup>();
    EXPECT_NEAR(hud->EEG_MWList->attentionbars[1]->size.y, hud->EEG_MWList->height / 4, 0.5f);

    const Rect graphs = hud->EEGGraphs->WorldBounds();
    const float before = graphs.min.x - Shown("RoundCounter")->WorldBounds().max.x;
    EXPECT_GT(before, 1);
    // The gap to the score on the right must equal the gap to the round counter on the left, which
    // keeps the graphs centred between them.
    EXPECT_NEAR(Shown("ScoreText")->WorldBounds().min.x - graphs.max.x, before, 0.01f);
}

TEST_F(HeadbandPlayTest, OnlyAPlayWithoutItHasADashForABrainScore) {
    // Both plays end with an eegScore of 0, so the number cannot tell them apart. The label has
    // to: "0" for low attention, a dash for no headband.
    for (const auto& [headband, shown] : {std::pair("headband attention 30", "0"), std::pair("headband off", "-")}) {
        Play(headband);
        BeginLevel(1);
        Play("play 1 \n wait 5");
        EXPECT_EQ(Shown("BrainGauge")->FindBelow("Value")->Get<Label>()->text, shown);
        EXPECT_EQ(TheGame()->eegScore, 0);
        Play("tap MainMenuButton \n until scene main \n wait 1");
    }
}

TEST_F(HeadbandPlayTest, TheGraphsOpenWhenAskedForWithAWornHeadbandAndGoWithTheLink) {
    Play("headband wear off");
    BeginLevel(1);
    EXPECT_FALSE(Shown("HeadbandButton")->Get<Button>()->interactable);
    // Putting the headband on must not open the graphs by itself; they wait for the tap and then
    // take the level counter's place.
    Play("headband wear on \n wait 3 \n expect shown LevelCounter \n expect hidden AttentionGraph");
    Play("tap HeadbandButton \n expect shown AttentionGraph \n expect hidden LevelCounter");
    Play("headband off \n expect hidden AttentionGraph \n expect hidden HeadbandButton \n expect shown LevelCounter");
}

TEST_F(HeadbandPlayTest, AGameWithoutAStreamSaysNothingOfTheHeadbandsContact) {
    // Both pages are visited and left before the game. On the second the headband is off, and it
    // is put on again only after leaving, so the last contact seen was none. That old state must
    // not show in a game before its own stream has begun.
    Play("tap TabProgress \n tap BrainWavesButton \n wait 2 \n key Escape");
    Play("tap TabSettings \n tap DeviceButton \n headband wear off \n wait 2 \n tap TabGames \n headband wear on");
    for (const auto& [scene, expected] :
         {std::pair("calendro", "expect shown ContactGood"), {"zonivar", "expect hidden HeadbandButton"}}) {
        OpenScene(scene);
        Player::GetReady(*this);
        ExpectHidden("ContactNone");
        Player::BeginPlay(*this);
        Play("wait 2");
        Play(expected);
    }
}

TEST_F(HeadbandPlayTest, TheRecordingBearsThePlaysLabelAndWithoutOneInTheRegionalBuildThereIsNone) {
    Profile::instance->b_ForChina = true;
    BeginLevel(1);
    Play("wait 3");
    // With the flag set and no label for the play, no recording of either kind may appear. With
    // the flag cleared, the file exists as soon as the level begins.
    for (const std::string& file : Files::List(Files::DataFolder())) {
        EXPECT_FALSE(file.ends_with(".kvt") || file.ends_with(".abdt")) << file;
    }
    Profile::instance->b_ForChina = false;
    BeginLevel(1);
    EXPECT_TRUE(Files::Exists(Files::InDataFolder(TrackingDataClass::savedFileGameName + ".kvt")));
}

TEST_F(HeadbandPlayTest, TenSecondsWithoutContactPauseTheGameButNotWithTheHeadbandOff) {
    BeginLevel(1);
    // The pause must not come 9.8 seconds after the warning appears, but within the second that
    // follows.
    Play("headband contacts 0 \n until shown ContactNone 2 \n wait 9.8 \n expect hidden ResumeButton");
    Play("until shown ResumeButton 1 \n wait 0.5 \n expect text signal \n tap ResumeButton");
    // Neither a headband that is not worn nor one switched off may pause the game, even after 15
    // seconds.
    Play("headband wear off \n wait 15 \n expect hidden ResumeButton");
    Play("headband wear on \n wait 5 \n headband off \n wait 15 \n expect hidden ResumeButton");
}

TEST_F(HeadbandPlayTest, AGameThatNeedsTheHeadbandPausesAndWarnsOnceEachTimeTheLinkIsLost) {
    Play("headband drop");
    OpenScene("rotorwyn");
    Play("headband connect");
    Player::BeginPlay(*this);
    for (int loss = 1; loss <= 2; ++loss) {
        SCOPED_TRACE(loss);
        // After the warning is closed and the game resumed the link is still down, and 2 seconds
        // later there must be no second warning. Connecting again makes the next loss count anew.
        Play("headband drop \n wait 0.5 \n expect shown ConnectionLostPopUp \n tap OkButton \n tap ResumeButton");
        Play("wait 2 \n expect hidden ConnectionLostPopUp \n expect hidden ResumeButton \n headband connect");
    }

    // The back key resumes the game, which must not then run behind the warning.
    Play("headband drop \n until shown ConnectionLostPopUp 1 \n key Escape \n expect hidden ConnectionLostPopUp");
}

TEST_F(HeadbandPlayTest, AnHourOfStreamLosesNothingAndTakesNoMemory) {
    // A minute of stream runs before the measurement, so memory taken at its start is not counted
    // as growth.
    Play("tap TabSettings \n wait 1 \n tap DeviceButton \n wait 60");
    Ref<EEGHandler> eeg = EEGHandler::instance;
    eeg->ResetBrainScore();
    const int sentBefore = SimulatedHeadband::Installed()->SecondsStreamed();
    const size_t memoryBefore = mallinfo2().uordblks;

    // Frames of a second each: as many messages as in an hour, without its other frames.
    constexpr int HOUR = 3600;
    for (int second = 0; second < HOUR; ++second) Frame::Run(1);

    EXPECT_EQ(SimulatedHeadband::Installed()->SecondsStreamed() - sentBefore, HOUR);
    EXPECT_EQ(eeg->SVM_Attention_counter, HOUR);
    EXPECT_EQ(eeg->SVM_MWorkload_counter, HOUR);
    EXPECT_EQ(Logged("headband's message"), 0);
    // Heap in use may grow by less than 20,000 bytes over 3600 messages, under 6 bytes each, so
    // keeping even a few values per message would fail.
    EXPECT_LT(mallinfo2().uordblks, memoryBefore + 20'000);
}

}  // namespace
