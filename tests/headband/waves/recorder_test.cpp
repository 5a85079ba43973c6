/*
 * Takes recordings on the brain waves panel through their whole life: recorded to Graph_ files,
 * uploaded under a notice, played back, and cleared at log-out. The files hold text with one value
 * a line, and the raw signal takes 1000 lines for each second. Most tests work through taps and
 * read the clock label, the curves and the files; a few call the handler directly, where recording
 * must be stopped before playback is started. The last test covers the separate plain switch,
 * which starts and stops the stream alone.
 */
#include <fmt/format.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/controls/button.h"
#include "engine/core/frame.h"
#include "engine/storage/files.h"
#include "engine/text/date_time.h"
#include "engine/text/strings.h"
#include "headband/eeg_handler.h"
#include "headband/spare/recorder/cognilux_record.h"
#include "server/profile.h"
#include "server/uploads/file_handler.h"
#include "shell/kit/palette.h"
#include "standins/headband/simulated_headband.h"
#include "tests/headband/waves/waves_fixture.h"
#include "tests/support/logged.h"

namespace {

constexpr const char* UPLOADS = "/api/common/userFile/CGX";

class RecorderTest : public WavesFixture {
protected:
    RecorderTest() { OpenWaves(); }

    /// Ends with the recording filed.
    void Record(float seconds) {
        Tap("RecordButton");
        Wait(seconds);
        Play("tap StopRecordingButton \n until hidden SelfControlPopUp");
        RunFrames();
    }

    static int LinesOf(const std::string& name) {
        return static_cast<int>(Strings::Lines(Files::Read(Files::InDataFolder(name)).value()).size());
    }

    // Looks in the data folder and in the upload folder, because a recording leaves files in both.
    static int FilesWith(const std::string& part) {
        int count = 0;
        for (const std::string& folder : {Files::DataFolder(), FileHandler::PATH()}) {
            for (const std::string& path : Files::List(folder)) count += Strings::Contains(Files::NameOf(path), part);
        }
        return count;
    }
};

TEST_F(RecorderTest, ARecordingIsUploadedOnceAndPlaysBackToItsEnd) {
    EXPECT_EQ(Recorder(), "REC 0 / 100");
    // A file with ordinary rights already stands where the recorder will write. Its rights must be
    // narrowed too, not only those of newly created files.
    std::ofstream(Files::InDataFolder("Graph_Alpha")) << "of an earlier recording, which others can read";
    Play("headband attention 80 \n expect hidden PlaybackButton \n tap RecordButton");
    for (const std::string& file : Files::List(Files::DataFolder())) {
        const std::filesystem::perms rights = std::filesystem::status(file).permissions();
        // The mask 0077 covers all rights of the group and of others; none of them may be set.
        EXPECT_EQ(rights & std::filesystem::perms{0077}, std::filesystem::perms::none) << file;
    }
    // Taken straight after the tap, since the upload path carries the second in which the
    // recording began.
    const std::string start = DateTime::Now().Format("yyyyMMdd-HHmmss-");
    // 37.8 seconds count as 37: the clock drops the fraction and does not round.
    Play("wait 37.8 \n expect text Recording… \n tap StopRecordingButton \n expect text play the recording back");
    EXPECT_EQ(Recorder(), "PLAY 0 / 37");
    EXPECT_THAT(Trace(Row("Mind", "Attention")), testing::IsEmpty());
    Play("headband attention 20 \n wait 1.8 \n expect shown SelfControlPopUp \n until hidden SelfControlPopUp 0.5");
    EXPECT_THAT(Trace(Row("Mind", "Attention")), testing::Not(testing::IsEmpty()));

    ASSERT_EQ(server.Count(UPLOADS), 1);
    EXPECT_EQ(server.Received(UPLOADS)[0].path, UPLOADS + ("/" + start));
    EXPECT_EQ(FilesWith(".kvt"), 0);
    // One line a second; where the tap falls between two values decides whether there are 37 or
    // 38.
    EXPECT_THAT(LinesOf("Graph_Alpha"), testing::AnyOf(37, 38));
    // Four channels of 250 samples make the 1000 lines of a second.
    EXPECT_EQ(LinesOf("Graph_EEGBuffer"), 1000 * LinesOf("Graph_Alpha"));

    Play("wait 0.1 \n tap PlaybackButton \n wait 37.5 \n expect shown PausePlaybackButton");
    EXPECT_EQ(Recorder(), "PLAY 37 / 37");
    // The headband now sends 20 while the recording holds 80. After the end, and even after the
    // app was paused, the recorded 88 must stay on show until playback is stopped; only then does
    // the live 22 return.
    Play("until hidden PausePlaybackButton 0.6 \n expect shown PlaybackButton \n pause \n resume \n wait 5");
    EXPECT_EQ(TextOf("RecorderCaption"), "Playback");
    EXPECT_NEAR(NewestAttention(), 88, 0.01f);
    Play("tap StopPlaybackButton \n wait 3 \n expect text Live. Recording is ready");
    EXPECT_NEAR(NewestAttention(), 22, 0.01f);
    EXPECT_EQ(Recorder(), "PLAY 0 / 37");
    EXPECT_EQ(Logged("The value file"), 0);
}

TEST_F(RecorderTest, TheNoticeStandsUntilTheUploadHasEndedButForFifteenSecondsAtMost) {
    // The notice lasts the upload plus about two seconds. With 6 seconds of latency that is 8, so
    // it still shows at 7.9; with 60 the wait is cut at 15, which makes 17, so it still shows at
    // 16.9.
    for (const auto& [latency, least] : {std::pair(6, 7.9f), {60, 16.9f}}) {
        Play(fmt::format("server latency {} \n tap RecordButton \n wait 2 \n tap StopRecordingButton", latency));
        Play(fmt::format("wait {} \n expect shown SelfControlPopUp \n until hidden SelfControlPopUp 0.5", least));
        Wait(0.2f);
    }
}

TEST_F(RecorderTest, APlaybackPausesStartsAgainAndNeedsNoLink) {
    Record(8);
    Play("tap SignalTab \n headband drop \n tap PlaybackButton \n wait 3.5 \n expect hidden NoSignal");
    Play("tap PausePlaybackButton \n wait 1");
    const auto paused = Trace(Row("Signal", "Channel4"));
    // Makes sure that a real signal is on show, since two flat traces would also be equal.
    EXPECT_GT(std::ranges::max(paused), 10);
    Wait(3);
    EXPECT_EQ(Trace(Row("Signal", "Channel4")), paused);
    EXPECT_EQ(Recorder(), "PLAY 3 / 8");
    EXPECT_TRUE(EEGHandler::instance->playingBack() && EEGHandler::instance->getPlaybackPause());

    Play("tap ResumePlaybackButton \n wait 2");
    EXPECT_NE(Trace(Row("Signal", "Channel4")), paused);
    EXPECT_EQ(Recorder(), "PLAY 5 / 8");
    EXPECT_FALSE(EEGHandler::instance->getPlaybackPause());
    // Play during a playback begins it anew: the clock returns to 0 and the trace is flat again
    // until the first block is read.
    Play("tap PlaybackButton");
    EXPECT_EQ(Recorder(), "PLAY 0 / 8");
    EXPECT_LT(std::ranges::max(Trace(Row("Signal", "Channel4"))), 1);
    Play("tap StopPlaybackButton \n expect shown NoSignal");
}

TEST_F(RecorderTest, ARecordingWarnsAtNinetySecondsAndEndsByItselfEvenWithoutTheLink) {
    // 5 + 84.5 seconds is just short of ninety, and one more second is just past it. The later
    // waits reach 100.5 and 101.1, around the end at one hundred. The dropped link must not stop
    // the clock.
    Play("tap RecordButton \n wait 5 \n headband drop \n wait 84.5");
    EXPECT_EQ(Shown("RecorderClock")->Get<Label>()->color, Palette::White);
    Wait(1);
    EXPECT_EQ(Shown("RecorderClock")->Get<Label>()->color, Palette::Sun);
    Play("wait 10 \n expect text 100 / 100 \n wait 0.6 \n expect text Time is up");
    EXPECT_EQ(Recorder(), "PLAY 0 / 100");
}

TEST_F(RecorderTest, NeitherPlayNorTheBackKeyCanSpoilARecording) {
    Record(2);
    // The button is looked up while it is visible, so that it can be clicked later when it is
    // hidden and a tap could not reach it.
    const auto play = Shown("PlaybackButton")->Get<Button>();
    Play("tap RecordButton \n wait 2 \n expect hidden PlaybackButton");
    play->Click();
    Play("wait 2.5 \n tap StopRecordingButton \n key Escape \n expect shown EEGPanel \n expect hidden PlaybackButton");
    EXPECT_FALSE(EEGHandler::instance->playingBack());
    // 2 + 2.5 seconds give four or five lines. Fewer would mean that the click on play had cut the
    // recording short.
    EXPECT_THAT(LinesOf("Graph_Alpha"), testing::AnyOf(4, 5));

    // Leaves the panel while the recording is still being filed. The notice must go with it, and
    // the recording must be playable on return.
    Shown("TabGames")->Get<Button>()->Click();
    Play(
        "expect hidden SelfControlPopUp \n tap TabProgress \n tap BrainWavesButton \n wait 0.5 \n tap PlaybackButton "
        "\n wait 2");
    EXPECT_THAT(Trace(Row("Mind", "Attention")), testing::Not(testing::IsEmpty()));
}

TEST_F(RecorderTest, AnImpatientTapOnRecordKeepsRecording) {
    const Vec2 place = PlaceOf(Shown("RecordButton"));
    // The second tap lands on whatever stands in that place by then, and must not end the
    // recording that the first one began.
    for (int tap = 0; tap < 2; ++tap) TapAt(place);
    Play("wait 2 \n expect text Recording… \n tap StopRecordingButton \n until hidden SelfControlPopUp");
    EXPECT_EQ(Recorder(), "PLAY 0 / 2");
}

TEST_F(RecorderTest, TheLiveCurvesOutlastARecordingAndGainNothingWhileItIsFiled) {
    // The trace holds two curves, the values and their average, which is where the 2 comes from.
    constexpr int SEGMENTS_A_SECOND = 2 * 5;
    const auto seconds = [] { return std::ssize(Trace(Row("Mind", "Attention"))) / SEGMENTS_A_SECOND; };
    Play("wait 4 \n tap RecordButton \n wait 3");
    const auto recorded = seconds();
    EXPECT_GE(recorded, 6);
    Play("tap StopRecordingButton \n until hidden SelfControlPopUp \n tap StopPlaybackButton");
    // Filing takes about two seconds or more. A difference of at most one shows that the live
    // curves stood still meanwhile.
    EXPECT_NEAR(seconds(), recorded, 1);
}

TEST_F(RecorderTest, InLongFramesAPlaybackStillEndsWithAllOfItDrawn) {
    Record(12);
    const int recorded = LinesOf("Graph_Attention");
    // A playback at the usual frame rate comes first and gives the measure for the one in long
    // frames.
    Play("tap PlaybackButton \n until hidden PausePlaybackButton");
    const auto usual = Trace(Row("Mind", "Attention"));
    Play("tap StopPlaybackButton \n tap PlaybackButton");
    // Ten frames of 0.1 seconds make a second, so this runs three seconds longer than the
    // recording: for 12 lines, 150 frames.
    for (int frame = 0; frame < 10 * (recorded + 3); ++frame) Frame::Run(0.1f);
    ExpectHidden("PausePlaybackButton");
    EXPECT_EQ(Trace(Row("Mind", "Attention")).size(), usual.size());
}

TEST_F(RecorderTest, ClosingThePanelKeepsTheRecordingButUploadsNothing) {
    // Closing the panel ends the recording at 3.5 seconds. It can still be played as 3 seconds,
    // but no request goes out.
    Play("tap RecordButton \n wait 3.5 \n key Escape \n wait 3 \n tap BrainWavesButton \n wait 0.5");
    Play("expect hidden StopRecordingButton \n expect shown RecordButton \n expect shown PlaybackButton");
    EXPECT_EQ(Recorder(), "PLAY 0 / 3");
    EXPECT_EQ(server.Count(UPLOADS), 0);
}

TEST_F(RecorderTest, TheRegionalBuildFindsNoFileAndStillComesBack) {
    // With this flag nothing is uploaded; the notice must end all the same and give the play
    // button back.
    Profile::instance->b_ForChina = true;
    Record(2);
    ExpectShown("PlaybackButton");
    EXPECT_EQ(server.Count(UPLOADS), 0);
}

TEST_F(RecorderTest, ALogOutEvenInMidRecordingLeavesTheNextUserNothingToPlay) {
    Record(2);
    Play("tap RecordButton \n wait 3");
    // Counted in the middle of the second recording. Logging out clears what the next user could
    // play, but these files must remain in the same number.
    const int ownFiles = FilesWith("_CGX_");
    Profile::instance->LogOut(Profile::UserFiles::Clear);
    Play("until shown GuestButton \n wait 1 \n tap GuestButton \n until scene main \n wait 4 \n tap TabProgress");
    OpenWaves();
    EXPECT_EQ(Recorder(), "REC 0 / 100");
    ExpectHidden("PlaybackButton");
    EXPECT_EQ(FilesWith("Graph_"), 11);
    EXPECT_GT(ownFiles, 0);
    EXPECT_EQ(FilesWith("_CGX_"), ownFiles);
}

TEST_F(RecorderTest, FilesThatAreMissingCutOffOrDamagedAreLoggedAndPlayAsNoSignal) {
    Record(3);
    Files::Delete(Files::InDataFolder("Graph_Alpha"));
    // Two lines where one second needs 1000. Graph_Delta below has one line for three seconds, and
    // Graph_Relaxation starts with a value that is no number.
    Files::Write(Files::InDataFolder("Graph_EEGBuffer"), "50\n60\n");
    Files::Write(Files::InDataFolder("Graph_Delta"), "12");
    Files::Write(Files::InDataFolder("Graph_Relaxation"), "nan\n80\n");
    Play("tap PlaybackButton \n wait 3");
    // Exactly one message for each file, although playback goes on for three seconds.
    for (const char* fault : {"Alpha is missing", "EEGBuffer is cut off", "Delta is cut off", "Relaxation is damaged"})
        EXPECT_EQ(Logged(std::string("Graph_") + fault), 1) << fault;
    EXPECT_THAT(Trace(Row("Mind", "Attention")), testing::IsEmpty());
    EXPECT_GT(std::ranges::max(Trace(Row("Mind", "Workload"))), 1);
    Play("tap SignalTab");
    EXPECT_LT(std::ranges::max(Trace(Row("Signal", "Channel1"))), 1);
}

TEST_F(RecorderTest, TheFourChannelsShareEachRecordedBlock) {
    const auto eeg = EEGHandler::instance;
    eeg->initRecording();
    // The second value is tiny and negative, so it would be lost if the file kept only a few
    // decimals or could not carry an exponent.
    for (float value : {1.5f, -2e-5f}) {
        eeg->EEGbuffer.fill(value);
        eeg->writeRecordGraph(EEGHandler::graphTypes::EXEEG);
    }
    eeg->stopRecording();
    eeg->playBack();
    std::vector<float> loaded;
    while (eeg->loadEXEEGGraphValues()) loaded.push_back(eeg->EEGbufferRecord.back());
    // Each block written comes back in four loads, one for each channel.
    EXPECT_THAT(loaded, testing::ElementsAre(1.5f, 1.5f, 1.5f, 1.5f, -2e-5f, -2e-5f, -2e-5f, -2e-5f));
    EXPECT_FALSE(eeg->loadEXEEGGraphValues());
}

TEST_F(RecorderTest, TheSpectrumIsReadBackBlockByBlockAsItWasRecorded) {
    Play("headband relaxation 0.9 \n wait 2");
    Record(3);
    const auto eeg = EEGHandler::instance;
    eeg->playBack();
    int loads = 0;
    for (; eeg->loadEXFreqGraphValues(); ++loads) {
        // The buffer ends with the last channel's 100 values, the first of them for 1 hertz. The
        // alpha peak therefore lies at index 9, and adding 1 gives 10.
        const auto lastChannel = std::span(eeg->freqbufferRecord).last(100);
        EXPECT_EQ(std::ranges::max_element(lastChannel) - lastChannel.begin() + 1, 10) << "hertz";
    }
    EXPECT_EQ(loads, 4 * LinesOf("Graph_Alpha"));
    EXPECT_GT(loads, 0);
}

TEST_F(RecorderTest, ThePlainSwitchStartsAndStopsTheStreamByTurns) {
    auto deck = Scenes::Current()->AddChild("PlainSwitch");
    auto toggle = deck->Add<cogniluxRecord>();
    toggle->buttonText = deck->Add<Label>();
    toggle->playImage = deck->AddChild("Play");
    toggle->pauseImage = deck->AddChild("Pause");
    for (bool on : {true, false, true}) {
        toggle->startStop();
        // Read after the switch was pressed, so that only seconds streamed in its new state count.
        const int before = SimulatedHeadband::Installed()->SecondsStreamed();
        Wait(2);
        EXPECT_EQ(SimulatedHeadband::Installed()->SecondsStreamed() > before, on);
        EXPECT_EQ(toggle->buttonText->text, on ? "Click to stop" : "Click to record");
        EXPECT_EQ(toggle->pauseImage->IsActive(), on);
        EXPECT_EQ(toggle->playImage->IsActive(), !on);
    }
}

}  // namespace
