/*
 * Drives the brain waves panel through scripted taps and headband commands and measures what it
 * draws. WavesLanguageTest repeats the tour in other languages and sizes and looks at the layout
 * alone. The graph tests read heights from the meshes: in the Mind lanes a value of 100 percent
 * stands at 110, and in the signal lanes a zero sample stands at 0.5. Values arrive about once a
 * second, so the waits decide how many of them a curve or an average has seen.
 */
#include "engine/controls/button.h"
#include "headband/eeg_handler.h"
#include "shell/kit/palette.h"
#include "tests/headband/waves/waves_fixture.h"

namespace {

using testing::Each;
using testing::FloatNear;
using testing::IsEmpty;

class LiveGraphsTest : public WavesFixture {
protected:
    static Ref<Object> Channel(int number) { return Row("Signal", "Channel" + std::to_string(number)); }

    static std::vector<std::string> Frequencies() {
        std::vector<std::string> texts;
        for (int i = 1; i <= 4; ++i) texts.push_back(Channel(i)->FindBelow("Frequency")->Get<Label>()->text);
        return texts;
    }

    // Counts vertices, not samples. An empty mesh would give 0 / 0, a NaN, which satisfies neither
    // the upper nor the lower bound in the test that uses this.
    static float ShareClipped(int channel) {
        const std::vector<Color>& colors = Channel(channel)->GetBelow<FlatMesh>()->colors;
        return static_cast<float>(std::ranges::count(colors, Palette::Wrong)) / static_cast<float>(colors.size());
    }
};

TEST_F(LiveGraphsTest, ThePanelNeedsTheHeadbandAndEveryWayOutBringsTheOverviewBack) {
    // Without a link the button only brings up a notice about the headband. Escape closes that
    // notice, so the overview is in front again before the link is made.
    Play("tap BrainWavesButton \n expect hidden EEGPanel \n expect text headband \n key Escape");
    Play("expect shown ProgressOverview \n headband connect");
    // The link stays up through all four rounds, so each round also shows that the panel can be
    // opened again after the previous way out.
    for (const char* way : {"tap EEGBackButton", "tap TabProgress", "tap TabGames \n tap TabProgress", "key Escape"}) {
        SCOPED_TRACE(way);
        Play("tap BrainWavesButton \n expect hidden Contact1/Cross");
        EXPECT_THAT(Trace(Row("Mind", "Attention")), IsEmpty()) << "the curves begin anew";
        Play("wait 3 \n expect shown EEGPanel \n expect hidden ProgressOverview");
        // Reception is tied to the open panel: the flag must be set while it shows and cleared by
        // whichever way it is left.
        EXPECT_TRUE(EEGHandler::instance->b_startReceiving);
        Play(way);
        Play("wait 0.5 \n expect hidden EEGPanel \n expect shown ProgressOverview");
        EXPECT_FALSE(EEGHandler::instance->b_startReceiving);
    }
    Play("key Escape \n expect shown GamesPanel");
}

TEST_F(LiveGraphsTest, EachStateHasItsLaneAndItsMarkersCoverTheLastTwelveValues) {
    Play("headband attention 80 \n headband relaxation 0.3 \n headband workload 0.5");
    const auto markers = [](const char* state) {
        const auto row = Row("Mind", state);
        return std::array{row->FindBelow("Lowest")->at.y, row->FindBelow("Mean")->at.y,
                          row->FindBelow("Highest")->at.y};
    };
    OpenWaves();
    // A workload of 0.5 stands at 0.5 * 110 = 55. With a single value so far, lowest, mean and
    // highest coincide.
    EXPECT_THAT(markers("Workload"), Each(FloatNear(55, 0.01f))) << "from the first value on";
    Play("expect shown Lowest \n expect shown Mean \n expect shown Highest");
    EXPECT_NEAR(Trace(Row("Mind", "Workload")).front(), 55, 0.01f) << "before the first value the lane is plain";
    // Twelve seconds on another page replace the whole window of twelve values, which shows that
    // the Mind curves go on gathering while they are hidden.
    Play("tap BandsTab \n wait 12 \n tap MindTab");
    EXPECT_NEAR(NewestAttention(), 88, 0.01f);
    EXPECT_THAT(markers("Attention"), Each(FloatNear(88, 0.01f)));
    EXPECT_THAT(markers("Relaxation"), Each(FloatNear(33, 0.01f)));
    EXPECT_THAT(markers("Stress"), Each(FloatNear(44, 0.01f)));
    EXPECT_THAT(markers("Workload"), Each(FloatNear(55, 0.01f)));
    Play("expect text 80 / 100 \n expect text 30 / 100");

    Play("headband attention 20");
    WaitUntil([] { return NewestAttention() < 80; }, "the new value", 3);
    // One new value of 20 stands at 22 among eleven old ones at 88, so the mean is (11 * 88 + 22)
    // / 12 = 82.5.
    EXPECT_THAT(markers("Attention"), testing::Pointwise(FloatNear(0.01f), {22.0f, 82.5f, 88.0f}));
    // The average lags by one value.
    const float average = Trace(Row("Mind", "Attention")).back();
    EXPECT_GT(average, 84);
    Wait(1);
    // One second brings one more value, and the average moves a fifth of the way towards 22: from
    // 88 it would go to 0.8 * 88 + 0.2 * 22 = 74.8.
    EXPECT_NEAR(Trace(Row("Mind", "Attention")).back(), 0.8f * average + 0.2f * 22, 0.01f);

    ExpectText("20 / 100");
    // Two ways to lose the values, told apart by the label: a headband that is taken off reads "No
    // signal", one with poor contact leaves the label blank.
    for (const auto& [fit, value] : {std::pair("headband wear off \n wait 3", "No signal"),
                                     {"headband wear on \n headband contacts 1 \n wait 3", ""}}) {
        Play(fit);
        for (const char* state : {"Attention", "Workload"})
            EXPECT_EQ(Row("Mind", state)->FindBelow("Value")->Get<Label>()->text, value) << fit;
    }
}

TEST_F(LiveGraphsTest, TheHelpExplainsThePageOnShowAndTheBackKeyClosesOnlyIt) {
    OpenWaves();
    Play("tap BandsTab \n tap WavesHelpButton \n wait 0.3 \n expect shown BandsHelp \n expect hidden MindHelp");
    Play("key Escape \n expect hidden WavesHelp \n expect shown EEGPanel");
}

TEST_F(LiveGraphsTest, ABandsAverageIsThatOfTheThreeValuesBeforeTheNewest) {
    OpenWaves();
    Play("tap BandsTab \n wait 5");
    const std::vector<float> trace = Trace(Row("Bands", "Delta"));
    constexpr size_t STEPS = 4;
    // The trace holds the value curve in its first half and the average in its second. Four points
    // make one value, so in a trace of 40 the newest value is at index 19 and the one before it at
    // 15.
    const auto value = [&](size_t ago) { return trace[trace.size() / 2 - 1 - ago * STEPS]; };
    EXPECT_NE(value(0), value(1));
    EXPECT_NEAR(value(0), 88 * 145 / 300.0f, 10);
    // The newest value is left out of its own average, so value(0) must not appear in the sum.
    EXPECT_NEAR(trace.back(), (value(1) + value(2) + value(3)) / 3, 0.01f);
}

TEST_F(LiveGraphsTest, TheSignalShowsTheAlphaPeakAndLooseSensors) {
    Play("headband relaxation 0.9");
    OpenWaves();
    Play("tap SignalTab");
    EXPECT_THAT(Frequencies(), Each("10 Hz"));
    Play("headband relaxation 0.2 \n wait 1");
    EXPECT_THAT(Frequencies(), Each(""));

    // With two contacts the first two sensors show a disc and the last two a cross. The wait lets
    // the lanes fill with the new signal before the clipped share is measured.
    Play("headband contacts 2 \n wait 6");
    Play("expect shown Contact1/Disc \n expect shown Contact2/Disc \n expect hidden Contact2/Cross");
    Play("expect shown Contact3/Cross \n expect shown Contact4/Cross \n expect hidden Contact4/Disc");
    EXPECT_THAT((std::array{ShareClipped(1), ShareClipped(2)}), Each(testing::Lt(0.1f)));
    EXPECT_THAT((std::array{ShareClipped(3), ShareClipped(4)}), Each(testing::Gt(0.74f)));
    Play("headband contacts 1 \n until shown OverallContact/Ring 2");
}

TEST_F(LiveGraphsTest, WithoutTheLinkNothingPassesForLive) {
    Play("headband relaxation 0.9");
    OpenWaves();
    Play("tap SignalTab \n wait 2 \n expect hidden NoSignal \n headband drop \n expect shown NoSignal");
    Play("expect shown Contact1/Empty \n wait 5");
    // A lost link must leave a flat line at the height of zero, not the last signal standing
    // still.
    EXPECT_THAT(Trace(Channel(1)), Each(FloatNear(0.5f, 0.001f)));
    EXPECT_THAT(Frequencies(), Each(""));
    // Clicks the button object itself instead of tapping the screen. Even so no recording may
    // begin, so no stop button appears on the Mind page.
    Shown("RecordButton")->Get<Button>()->Click();
    Play("tap MindTab \n expect hidden StopRecordingButton");
    EXPECT_NEAR(NewestAttention(), 0, 0.001f);

    // After a new link, and after the app returns from a pause, the curves must start empty;
    // otherwise old values would join up with new ones across the gap.
    for (const char* way : {"headband connect", "pause \n resume \n wait 0.1"}) {
        Play(way);
        EXPECT_THAT(Trace(Row("Mind", "Attention")), IsEmpty()) << "nor does what came before: " << way;
        Play("wait 3 \n expect hidden NoSignal");
        EXPECT_GT(NewestAttention(), 0);
    }
}

TEST_F(LiveGraphsTest, ATraceSpansItsLaneOnEveryScreenAndKeepsItsThickness) {
    OpenWaves();
    Play("tap SignalTab");
    for (const char* size : {"size 1024x768", "size 2560x1080", "size 1920x1080"}) {
        Play(size);
        RunFrames();
        const auto mesh = Channel(1)->GetBelow<FlatMesh>();
        const Rect lane = mesh->object->Parent()->WorldBounds();
        // The last two vertices are the two corners that end the last segment. Their midpoint lies
        // on the curve and must meet the right edge of the lane, and their distance is the
        // thickness, which has to stay 2.5 after the object's scale is applied.
        const Vec3 one = mesh->vertices.back(), other = mesh->vertices.end()[-2];
        EXPECT_NEAR(mesh->object->ToWorld(mesh->vertices.front()).x, lane.min.x, 0.01f) << size;
        EXPECT_NEAR(mesh->object->ToWorld((one + other) / 2.0f).x, lane.max.x, 0.01f) << size;
        EXPECT_NEAR(glm::distance(one, other) * mesh->object->scale.x, 2.5f, 0.01f) << size;
    }
}

class WavesLanguageTest : public DriverFixture, public testing::WithParamInterface<const char*> {};

TEST_P(WavesLanguageTest, BothScreensFitAlsoAfterResizing) {
    Play(std::string("language ") + GetParam());
    // The high relaxation brings up the alpha peak, so that the frequency labels have text to fit
    // as well.
    Play("guest \n wait 2 \n headband connect \n headband relaxation 0.9 \n tap TabProgress \n tap BrainWavesButton");
    Play(
        "wait 1 \n tap RecordButton \n wait 3 \n expect fits \n tap StopRecordingButton \n until shown PlaybackButton");
    Play("tap PlaybackButton");
    for (const char* size : {"size 1920x1080", "size 1024x768"}) {
        Play(size);
        // Escape closes only the help, which leaves the panel open for the tap on the next page.
        for (std::string page : {"Mind", "Bands", "Signal", "Spectrum"})
            Play("tap " + page + "Tab \n expect fits \n tap WavesHelpButton \n wait 0.3 \n expect fits \n key Escape");
    }
    Play("scene tilvane \n play 1 \n wait 1 \n expect fits");
    EXPECT_LT(Shown("BrainGraphButton")->WorldBounds().max.x, Shown("ContinueButton")->WorldBounds().min.x);
    Play("tap BrainGraphButton \n wait 0.2 \n expect fits \n size 1920x1080 \n wait 0.2 \n expect fits");
}

INSTANTIATE_TEST_SUITE_P(LongAndTall, WavesLanguageTest, testing::Values("de", "th", "es"));

}  // namespace
