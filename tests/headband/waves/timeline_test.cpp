/*
 * Drives a Tilvane game with a simulated headband and checks the timeline that BrainGraphButton
 * opens. One test looks at a level as it was played. Others finish a level only to reach the score
 * panel, then restart the recording and write samples and events into it at moments of their own.
 * These helpers share the wall clock: each moves it on before it records, so the seconds in a test
 * add up from call to call. Opening the graph comes last, because a layout draws what has been
 * recorded by then.
 */
#include <gmock/gmock.h>

#include <ranges>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "gameframework/game/game_headband.h"
#include "headband/displays/timeline/interesting_button.h"
#include "headband/displays/timeline/round_stage_time_divider.h"
#include "tests/games/tilvane/tilvane_fixture.h"

namespace {

using testing::ElementsAre;

class TimelineTest : public TilvaneFixture {
protected:
    /// Ends on the score panel.
    void PlayLevel() {
        Play("headband connect \n headband attention 80 \n headband workload 0.5");
        BeginLevel(1);
        Play("play 1");
    }

    /// Puts a made-up play in the place of the real one, with values that are there from its first second.
    static void BeginMadeUpPlay() { EEGHandler::instance->initGraphTracking(); }
    // Sets the clock forward instead of playing frames, so a made-up minute costs no waiting. The
    // clock takes whole milliseconds, hence the rounding: 42.4 s become 42400.
    static void Pass(float seconds) { Clock::SetWallTime(Clock::WallTime() + std::lround(seconds * 1000)); }
    // Writes one point to both curves at the same moment. The two scales differ: attention runs to
    // 100 and workload to 1, so 50 and 0.5 are equally high in the graph. The backlog is replaced
    // rather than added to, which leaves no earlier reading in it.
    static void SampleAfter(float seconds, float attention, float workload) {
        Pass(seconds);
        const auto eeg = EEGHandler::instance;
        eeg->eegAttentionBackLog = {attention};
        eeg->EEG_MentalStateBuffer[EEGHandler::WORKLOAD] = workload;
        for (bool isAttention : {true, false}) eeg->writeToGraphAfter(isAttention);
    }
    static void MarkAfter(float seconds, const std::string& name = "Event") {
        Pass(seconds);
        GameHeadband::MarkGraph(name, GameHeadband::RIGHT_MARK);
    }
    // Recording is paused before the driver taps and waits, so that the running game has no chance
    // to add to the made-up values.
    void OpenMadeUpPlay() {
        EEGHandler::instance->pauseGraphTracking();
        Play("tap BrainGraphButton \n wait 0.1");
    }

    static Ref<RoundStageTimeDivider> Timeline() { return Scenes::Find<RoundStageTimeDivider>(); }

    /// Of a height in the graph area.
    static float Percent(float y) {
        // The two benchmarks stand for 0 and 100 percent. If they were at -100 and 300, a height
        // of 100 would give 100 * 200 / 400 = 50.
        const float low = Timeline()->lowBenchMark->LocalPosition().y;
        return 100 * (y - low) / (Timeline()->topBenchMark->LocalPosition().y - low);
    }

    static std::vector<std::string> SecondsShown() {
        std::vector<std::string> texts;
        // The pool keeps labels that a layout no longer needs and hides them, so only the shown
        // ones count.
        for (const Ref<Object>& label : Timeline()->xAxisTextList.copies) {
            if (label->IsShown()) texts.push_back(label->Get<Label>()->text);
        }
        return texts;
    }
};

TEST_F(TimelineTest, ALevelShowsItsCurvesToTheirEndAndAMarkerForEachEvent) {
    Play("headband connect \n headband attention 80 \n headband workload 0.5");
    BeginLevel(1);
    Play("play 0.7 \n tap BrainGraphButton \n wait 0.1 \n expect hidden ContinueButton \n expect hidden NotEnoughData");
    // The simulated readings never change, so both curves must run level: attention 80 at 80
    // percent and workload 0.5 at 50. The first five segments are exempt.
    for (const auto& [pool, percent] : {std::pair(Timeline()->lineList, 80.0f), {Timeline()->lineListMW, 50.0f}}) {
        ASSERT_GT(pool.copies.size(), 20u);
        for (const Ref<Object>& segment : pool.copies | std::views::drop(5)) {
            EXPECT_NEAR(Percent(segment->at.y), percent, 0.1f);
            EXPECT_NEAR(segment->rotation, 0, 0.1f);
        }
    }
    EXPECT_NEAR(Percent(Shown("Threshold")->at.y), 63, 0.01f);

    int rounds = 0, wrongPairs = 0;
    for (const Ref<Object>& object : Timeline()->interestingList.copies) {
        const auto marker = object->Get<interestingButton>();
        const bool isWrongPair = marker->interestingText->text == "Wrong pair";
        wrongPairs += isWrongPair;
        rounds += marker->interestingText->text.starts_with("Start of round");
        EXPECT_EQ(marker->verdict->object->IsShown(), isWrongPair);
    }
    // The first round begins with the timeline itself.
    EXPECT_EQ(rounds, TheGame()->MAX_ROUND() - 1);
    EXPECT_GT(wrongPairs, 0);

    // The second tap has to start the name's time anew: it is still shown 2.4 s after the first
    // tap, but must be gone shortly after.
    Play("tap Marker(Clone) \n wait 1 \n tap Marker(Clone) \n wait 1.4 \n expect shown MarkerName");
    Play("until hidden MarkerName 0.2 \n server results 1");
    // Pausing and resuming while the graph is open must leave its back button working.
    Play("key Escape \n until shown ResumeButton 1 \n wait 0.5 \n tap ResumeButton \n wait 0.5");
    Play("tap BrainGaugeBackButton \n expect shown ContinueButton \n expect hidden BrainGaugePanel");
}

TEST_F(TimelineTest, ZoomingRelabelsTheSecondsScrollsToTheLastAndReusesItsObjects) {
    PlayLevel();
    BeginMadeUpPlay();
    // The play lasts 10 + 5 + 42.4 = 57.4 s. Unzoomed, the axis names only its start and its end,
    // rounded up to 58; zoomed in, it has a label every ten seconds up to 60.
    SampleAfter(10, 50, 0.5f);
    MarkAfter(5);
    SampleAfter(42.4f, 50, 0.5f);
    OpenMadeUpPlay();
    EXPECT_THAT(SecondsShown(), ElementsAre("0s", "58"));
    Tap("ZoomButton");
    EXPECT_THAT(SecondsShown(), ElementsAre("0s", "10", "20", "30", "40", "50", "60"));
    Timeline()->zoomIn();
    EXPECT_EQ(SecondsShown().size(), 7u) << "unlike the button, it is no toggle";
    ExpectText("Whole game");
    const auto& labels = Timeline()->xAxisTextList.copies;
    // Ten seconds take 320 units when zoomed in, which is 32 for each second.
    EXPECT_NEAR(labels[1]->at.x - labels[0]->at.x, 320, 0.01f);

    // Counted while zoomed in and compared after three more taps, when it is zoomed out at another
    // window size. A layout that made new objects instead of taking up its old ones would raise
    // the number.
    const size_t graphics = Timeline()->object->All<Graphic>().size();
    Play("tap ZoomButton \n tap ZoomButton \n size 1024x768 \n wait 0.2 \n tap ZoomButton");
    EXPECT_EQ(Timeline()->object->All<Graphic>().size(), graphics);
    // Above 0 if the last label ends inside the window, below 0 if it reaches beyond the right
    // edge. The index relies on the shown labels being the first ones in the pool.
    const auto gapAtTheRight = [&] {
        return Shown("Window")->WorldBounds().max.x - labels[SecondsShown().size() - 1]->WorldBounds().max.x;
    };
    Play("size 1920x1080 \n wait 0.2");
    EXPECT_NEAR(gapAtTheRight(), 0, 0.01f);

    ExpectHidden("DragHint");
    Play("tap ZoomButton \n expect shown DragHint");
    EXPECT_LT(gapAtTheRight(), -1);
    // The swipe is to carry the content as far as it goes; afterwards the last label must end
    // exactly at the window's edge.
    Swipe({1700, 500}, {200, 500});
    Wait(1);
    EXPECT_NEAR(gapAtTheRight(), 0, 0.01f);
}

TEST_F(TimelineTest, EveryMarkerHangsAtItsOwnTimeFromTheHigherCurve) {
    PlayLevel();
    BeginMadeUpPlay();
    // The events fall at 1, 2, 7 and 19 s, the samples at 4, 8 and twice at 9 s.
    MarkAfter(1, "A long name that would reach beyond the left side");
    MarkAfter(1);
    SampleAfter(2, 80, 0.2f);
    MarkAfter(3);
    SampleAfter(1, 0, 0.6f);
    SampleAfter(1, 1, 0.7f);
    // This sample repeats the last one at the same moment, so a segment between the two has no
    // length from which an angle could be taken.
    SampleAfter(0, 1, 0.7f);
    MarkAfter(10);
    OpenMadeUpPlay();
    // Zoomed in, so short a play would only shrink.
    ExpectHidden("ZoomButton");

    const float start = Timeline()->spaceHorizontal->LocalPosition().x;
    const float width = Timeline()->endOfScreen->LocalPosition().x - start;
    // Each height is that of the higher curve at that second. Attention climbs from 0 to 80 within
    // 4 s, which gives 20 at 1 s and 40 at 2 s. At 7 s it has fallen to 20 while workload has
    // risen from 20 to 50. After the last sample workload stays at 70. The axis is 20 s long.
    const std::pair<float, float> secondsAndHeights[] = {{1, 20}, {2, 40}, {7, 50}, {19, 70}};
    for (size_t i = 0; const auto& [seconds, height] : secondsAndHeights) {
        // Threads and markers share their index, so the thread is fetched before the line below
        // moves it on. A thread ends 4 units short of the curve.
        const Ref<Object> thread = Timeline()->verticalLineList.copies.at(i);
        EXPECT_NEAR(Timeline()->interestingList.copies.at(i++)->at.x, start + width * seconds / 20, 0.1f);
        EXPECT_NEAR(Percent(thread->at.y + thread->size.y + 4), height, 0.1f);
    }

    const auto& segments = Timeline()->lineList.copies;
    EXPECT_NE(segments.at(1)->Get<Picture>()->color, RoundStageTimeDivider::NO_ATTENTION_COLOR);
    EXPECT_EQ(segments.at(2)->Get<Picture>()->color, RoundStageTimeDivider::NO_ATTENTION_COLOR);
    EXPECT_EQ(segments.at(3)->rotation, 0);

    Tap(Timeline()->interestingList.copies[0]);
    EXPECT_GE(Shown("MarkerName")->WorldBounds().min.x, Shown("BrainGaugePanel")->WorldBounds().min.x - 0.01f);
    EXPECT_FALSE(Shown("MarkerName")->IsWithin(Shown("Window")));
}

TEST_F(TimelineTest, ATapOnABeadNamesThatEventAlthoughTheNextStandsCloseBy) {
    PlayLevel();
    BeginMadeUpPlay();
    SampleAfter(1, 50, 0.5f);
    // The two events are at 5 and 6 s, only a second apart in a play of more than a minute.
    MarkAfter(4, "Earlier");
    MarkAfter(1, "Later");
    SampleAfter(60, 50, 0.5f);
    OpenMadeUpPlay();
    Tap("ZoomButton");
    TapAt(PlaceOf(Timeline()->interestingList.copies[0]));
    EXPECT_EQ(Shown("MarkerName")->GetBelow<Label>()->text, "Earlier");
}

TEST_F(TimelineTest, APlayWithoutAMarkerHasTooLittleData) {
    PlayLevel();
    BeginMadeUpPlay();
    SampleAfter(1, 50, 0.5f);
    SampleAfter(1, 50, 0.5f);
    OpenMadeUpPlay();
    Play("expect shown NotEnoughData \n expect hidden BrainGraph \n expect hidden ZoomButton \n expect fits");

    // These values replace what is drawn but not what was recorded, so the message returns with
    // the next layout.
    Timeline()->pumpDebugValues();
    ExpectHidden("NotEnoughData");
    // Every layout reads the play anew.
    Timeline()->zoomIn();
    ExpectShown("NotEnoughData");
}

// Without a headband the button is not interactable, yet a tap on it still has to bring up an
// explanation. Connecting during the play is enough to make it work, though nearly nothing has
// been recorded by then.
TEST_F(TimelineTest, ItNeedsTheHeadbandAndAGameThatHasOne) {
    BeginLevel(1);
    Play("play 1 \n wait 0.1");
    EXPECT_FALSE(Shown("BrainGraphButton")->Get<Button>()->interactable);
    Play("tap BrainGraphButton \n expect text to see your brain activity \n expect hidden BrainGaugePanel");
    Play("tap OkButton \n headband connect \n wait 0.1");
    EXPECT_TRUE(Shown("BrainGraphButton")->Get<Button>()->interactable);
    Play("tap BrainGraphButton \n wait 0.1 \n expect shown NotEnoughData");
    Play("scene echolet \n play 0 \n expect shown RestartButton \n expect hidden BrainGraphButton");
}

}  // namespace
