/*
 * Feeds text messages to an EEGHandler and checks what it makes of them: when attention counts at
 * all, the smoothed value, the brain score and the graph points kept for each round. Contact
 * history goes in through Contacts, except in the brain score test, which sets the gate itself.
 * Time passes only as far as a test lets it run, so the expected values can be worked out by hand.
 */
#include <gmock/gmock.h>

#include "engine/core/frame.h"
#include "headband/mental_state_data_handler.h"
#include "tests/headband/eeg_fixture.h"

namespace {

using testing::DoubleNear;
using testing::Each;
using testing::ElementsAre;
using testing::Field;
using testing::FloatEq;
using AttentionTest = EegFixture;

struct Subscriber : Component {
    void Take(int /*type*/, float value) { values.push_back(value); }
    std::vector<float> values;
};

TEST_F(AttentionTest, TheGateOpensAfterTwoGoodMessagesAndClosesAfterThreeWithoutContact) {
    // Each pair is a count of good channels and the gate's state after that message. Two messages
    // in a row need at least 2 good channels, so the lone 3 opens nothing. Only three zeros in a
    // row close the gate: the 1 after two zeros starts the count anew. Once closed, a single 4
    // does not reopen it.
    const std::pair<int, bool> STEPS[] = {{3, false}, {1, false}, {1, false}, {2, false}, {2, true},  {0, true},
                                          {0, true},  {1, true},  {0, true},  {0, true},  {0, false}, {4, false}};
    for (int step = 0; auto [good, open] : STEPS) {
        Contacts({good});
        EXPECT_EQ(eeg->b_AttentionActivated, open) << "step " << step;
        ++step;
    }
}

TEST_F(AttentionTest, TheHighestPlausibleChannelIsSmoothedOverThreeMessages) {
    auto subscriber = scene->Add<Subscriber>();
    EEGHandler::getEEGGraph += {subscriber, &Subscriber::Take};
    Contacts({2, 2});
    // Implausible 100000 and -50 are passed over, which leaves 10, 20 and 40. The first two are
    // handed on as they are; the third gives 0.1 * 10 + 0.3 * 20 + 0.6 * 40 = 31.
    for (const char* text : {"<1>10>100000>-50>", "<20>2>3>4>", "<0>0>0>40>"}) eeg->EEG_GetAttention(text);
    EXPECT_THAT(eeg->EEG_Attention, Each(FloatEq(31)));

    // Three messages without contact close the gate, so the 90 counts as 0: 0.1 * 20 + 0.3 * 40 +
    // 0.6 * 0 = 14.
    Contacts({0, 0, 0});
    eeg->EEG_GetAttention("<90>90>90>90>");
    EXPECT_THAT(subscriber->values, ElementsAre(10, 20, FloatEq(31), FloatEq(14)));
}

TEST_F(AttentionTest, TheBrainScoreNeedsTheGateOpenForMoreThanThreeTenths) {
    struct Case {
        int messages, gated, hits;
        float score;
    };
    // 3 gated of 10 is exactly three tenths and scores 0 even with 3 hits; 4 of 10 is enough, and
    // 1 hit of 4 gives 25. 2 hits of 3 are 66.7, cut to 66. Without messages the score is 0.
    for (auto [messages, gated, hits, score] : {Case{0, 0, 0, 0}, {10, 3, 3, 0}, {10, 4, 1, 25}, {7, 3, 2, 66}}) {
        eeg->ResetBrainScore();
        for (int i = 0; i < messages; ++i) {
            eeg->b_AttentionActivated = i < gated;
            // Messages past the gated ones carry the hit text too, so counting them would raise
            // the score, in the third case from 25 to 70.
            eeg->EEG_GetSVM_Attention(i < hits || i >= gated ? "<0.1>-0.64>-0.9>" : "<-0.63>0.9>");
        }
        EXPECT_EQ(eeg->GetBrainScore(), score) << messages << " messages, " << gated << " gated";
    }
}

TEST_F(AttentionTest, ThePlaysTimeLineLeavesPausesOut) {
    auto recorder = scene->AddChild("Recorder")->Add<MentalStateDataHandler>();
    auto attendAfter = [&](float seconds) {
        RunSeconds(seconds);
        eeg->EEG_GetAttention("<250>1>1>1>");
    };
    Contacts({2, 2});
    eeg->writeInterestingToGraph("Too early", 0, Color::White, true);
    eeg->initGraphTracking();
    attendAfter(1);
    attendAfter(1);
    RunSeconds(1);
    eeg->pauseGraphTracking();
    // This message falls into the pause and must leave no point. The seconds that count are 1 + 1
    // + 1 before it and 2 after it, which puts the last point at 5.
    attendAfter(7);
    eeg->resumeGraphTracking();
    eeg->resumeGraphTracking();
    Frame::SetPaused(true);
    // The wall clock jumps 300 seconds while frames are paused; a time line taken from it would
    // move the next point far beyond 5.
    Clock::SetWallTime(Clock::WallTime() + 300'000);
    Frame::SetPaused(false);
    attendAfter(2);
    eeg->writeInterestingToGraph("Wrong\npair", 0, {1, 0, 0, 1}, true);
    BluetoothLE::btStatus = BluetoothLE::NOT_CONNECTED;
    eeg->stopGraphTracking();
    attendAfter(1);

    auto at = [](double time) { return Field(&EEGHandler::valueTime::time, DoubleNear(time, 0.01)); };
    EXPECT_THAT(*eeg->grabAttentionGraphRound(0), ElementsAre(at(1), at(2), at(5)));
    EXPECT_THAT(*eeg->grabAttentionGraphRound(1), Each(Field(&EEGHandler::valueTime::value, 100)));
    EXPECT_FALSE(eeg->grabAttentionGraphRound(2));
    EXPECT_THAT(eeg->grabFullAttentionGraph(), ElementsAre(testing::SizeIs(3)));
    EXPECT_EQ(eeg->grabInterestingGraphRound(1)->at(0).eventColor, (Color{1, 0.62f, 0, 1}));
    // The event sent before initGraphTracking is missing here, and the line break in the other's
    // text has become a dash, so that the entry stays on one line.
    EXPECT_EQ(recorder->sessionEvents, "5.0,Wrong - pair|");
}

TEST_F(AttentionTest, PointsGoToTheRoundThatWasOpenedOrReadLast) {
    auto load = [&](const std::string& workload) { eeg->EEG_GetMentalStateData("<0>0>0>" + workload + ">"); };
    Contacts({2, 2});
    eeg->initGraphTracking();
    // Workloads are held to 0 to 1, so -0.2 is stored as 0 and 1.7 as 1. Reading round 1 makes it
    // the current round again, which is why 0.5 joins the first list and not the second.
    load("-0.2");
    eeg->increaseLevel();
    load("1.7");
    eeg->grabMentalWLGraphRound(1);
    load("0.5");

    auto of = [](float value) { return Field(&EEGHandler::valueTime::value, value); };
    EXPECT_THAT(eeg->grabFullMentalWLGraph(), ElementsAre(ElementsAre(of(0), of(0.5f)), ElementsAre(of(1))));
}

}  // namespace
