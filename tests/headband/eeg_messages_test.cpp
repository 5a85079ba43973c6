/*
 * Checks how EEGHandler reads the headband's text messages, whose values each end in ">". Raw
 * samples go into a buffer of 1000, 250 for each of four channels, from which the contact of each
 * channel is judged. Messages that are short, unreadable or out of range are mixed with good ones,
 * to show which earlier state survives and that listeners and log hear of each just as they
 * should.
 */
#include <gmock/gmock.h>

#include <algorithm>

#include "engine/core/log.h"
#include "tests/headband/eeg_fixture.h"

namespace {

using testing::Each;
using testing::ElementsAre;
using EegMessagesTest = EegFixture;

TEST_F(EegMessagesTest, RawSamplesAreSignedAndOneMissingAtTheEndKeepsItsOldValue) {
    Contacts({4});
    // Samples are three hex digits with a sign: 801 is 2049 - 4096 = -2047 and fff is -1, while
    // 800 stays 2048. These are 999 values, so the last place keeps the 10 (00A) from before.
    eeg->EEG_GetData("<800>801>fff>000>" + Repeated("001>", 995));
    EXPECT_THAT(std::vector(eeg->EEGbuffer.begin(), eeg->EEGbuffer.begin() + 4), ElementsAre(2048, -2047, -1, 0));
    EXPECT_EQ(eeg->EEGbuffer.back(), 10);
}

TEST_F(EegMessagesTest, AChannelIsGoodFromAMeanOfTwoAndAHalfToBelow150AndOnlyUpright) {
    // One channel for each limit. 2 and -3 by turns have a mean size of 2.5, which is just enough;
    // 096 is 150 and too much, 095 is 149 and good, and a steady 2 is too little. A mean that kept
    // the signs would be -0.5 and fail the first channel.
    const std::string message =
        "<" + Repeated("002>FFD>", 125) + Repeated("096>", 250) + Repeated("095>", 250) + Repeated("002>", 250);
    eeg->EEG_GetData(message);
    EXPECT_THAT(eeg->chok, ElementsAre(true, false, true, false));

    eeg->EEG_GetAccXYZ("<1>0>1>");
    eeg->EEG_GetData(message);
    EXPECT_THAT(eeg->EEGbuffer, Each(0));
    // The history has its newest entry last: 2 good channels from the first message, then 0
    // because the headband was no longer upright.
    EXPECT_THAT(eeg->chokPastStatus, ElementsAre(0, 0, 2, 0));
}

TEST_F(EegMessagesTest, AShortRawMessageKeepsTheContactAndAnUnreadableOneOnlyTheHistory) {
    Contacts({3});
    eeg->EEG_GetData("<" + Repeated("00A>", 500));
    EXPECT_THAT(eeg->EEGbuffer, Each(0));
    EXPECT_TRUE(eeg->bufferReady && eeg->signalOK());

    // This one has its full 1000 values but cannot be read from the second on, so only the 7 is
    // stored. Contact is lost at once, yet the history keeps its 3 as the newest entry: neither
    // bad message adds to it.
    eeg->EEG_GetData("<007>xyz>" + Repeated("00A>", 998));
    EXPECT_THAT(std::vector(eeg->EEGbuffer.begin(), eeg->EEGbuffer.begin() + 3), ElementsAre(7, 0, 0));
    EXPECT_FALSE(eeg->bufferReady || eeg->signalOK());
    EXPECT_THAT(eeg->chokPastStatus, ElementsAre(0, 0, 0, 3));
}

TEST_F(EegMessagesTest, BandPowersAreJudgedOneByOne) {
    eeg->EEG_GetFreqTypePower("<1>2>3>4>5>");
    // A value below or above the range becomes 0, as -3 and 200000 do, but one that cannot be read
    // leaves the old value, here the 5.
    eeg->EEG_GetFreqTypePower("<12.5>0>-3>200000>abc>");
    EXPECT_THAT(eeg->EEG_FreqTypePower, ElementsAre(12.5f, 0, 0, 0, 5));
}

TEST_F(EegMessagesTest, ClearingOneBufferLeavesTheOthersReady) {
    // Values and flags are views into the handler, not copies, so the loop sees each clear take
    // effect. Each turn first finds its own buffer still full and ready, which shows that the
    // clears before it did not touch it.
    const std::tuple<void (EEGHandler::*)(), std::span<const float>, const bool&> BUFFERS[] = {
        {&EEGHandler::EEG_ClearFreqBuffer, eeg->freqbuffer, eeg->freqBufferReady},
        {&EEGHandler::EEG_ClearWaveBuffer, eeg->wavebuffer, eeg->waveReady},
        {&EEGHandler::EEG_ClearFreqTypePowerBuffer, eeg->EEG_FreqTypePower, eeg->freqTypePowerReady},
        {&EEGHandler::EEG_ClearMentalStateBuffer, eeg->EEG_MentalStateBuffer, eeg->mentalStateReady}};
    Contacts({4, 4});
    eeg->EEG_GetFreqData("<" + Repeated("1>", 400));
    eeg->EEG_GetWaveData("<" + Repeated("1>", 1000));
    eeg->EEG_GetFreqTypePower("<1>1>1>1>1>");
    eeg->EEG_GetMentalStateData("<1>1>1>1>");
    for (const auto& [clear, values, ready] : BUFFERS) {
        SCOPED_TRACE(values.size());
        EXPECT_TRUE(ready && std::ranges::min(values) == 1);
        (eeg.operator->()->*clear)();
        EXPECT_TRUE(!ready && std::ranges::max(values) == 0);
    }
}

TEST_F(EegMessagesTest, OnlyWholeMessagesReachARecorder) {
    using enum EEGHandler::graphTypes;
    struct Recorder : Component {
        void Take(EEGHandler::graphTypes kind) { kinds.push_back(kind); }
        std::vector<EEGHandler::graphTypes> kinds;
    };
    auto recorder = scene->Add<Recorder>();
    eeg->writeRecordGraph += {recorder, &Recorder::Take};
    // The first turn sends messages of the right length that cannot be read, and must reach
    // nobody. The second sends readable ones, one entry each.
    for (const char* value : {"xy>", "1>"}) {
        eeg->EEG_GetData("<" + Repeated(value, 1000));
        eeg->EEG_GetFreqData("<" + Repeated(value, 400));
        eeg->EEG_GetMentalStateData("<" + Repeated(value, 4));
    }
    eeg->EEG_GetFreqTypePower("<1>2>3>4>5>");
    EXPECT_THAT(recorder->kinds, ElementsAre(EXEEG, EXFREQ, MENTALWORKLOAD, ABDT));
}

TEST_F(EegMessagesTest, EveryBrokenMessageGivesOneLineInTheLog) {
    // Each method goes with the number of values it expects. It gets an empty text, a bare "<",
    // unreadable values, "nan", which float parsers accept as a number, and a message a hundred
    // times too long.
    const std::pair<const char*, int> LENGTHS[] = {{"EEG_GetData", 1000},       {"EEG_GetFreqData", 400},
                                                   {"EEG_GetWaveData", 1000},   {"EEG_GetAccXYZ", 3},
                                                   {"EEG_GetFreqTypePower", 5}, {"EEG_GetMentalStateData", 4},
                                                   {"EEG_GetAttention", 4},     {"EEG_GetSVM_Attention", 4},
                                                   {"EEG_GetSVM_MWorkload", 3}, {"EEG_ChangeColorCode", 1}};
    for (auto [method, length] : LENGTHS) {
        for (const std::string& text : {std::string(), std::string("<"), "<" + Repeated("xy>", length),
                                        "<" + Repeated("nan>", length), "<" + Repeated("1>", 100 * length)}) {
            Log::ForgetRecent();
            PluginBridge::Send("MainGame", method, text);
            RunFrames();
            EXPECT_EQ(Log::Recent().size(), 1u) << method << " " << text.substr(0, 12);
        }
    }
    // After all that, the handler must still work: once upright again, two good messages open the
    // gate.
    eeg->EEG_GetAccXYZ("<0>1>0>");
    Contacts({2, 2});
    EXPECT_TRUE(eeg->b_AttentionActivated);
}

}  // namespace
