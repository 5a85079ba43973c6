/*
 * Takes a recording through three states: idle, recording and filing. Starting ends any playback,
 * opens the graph files and then has the bridge stream and save; the timer and the stop button
 * both end in stopButton. That halts the stream, and a routine waits for the headband's file,
 * moves it to the user's folder, uploads it and starts the stream again. Until this is over the
 * button counts as busy, which blocks both a new recording and playback.
 */
#include "headband/recorder/generic_play_pause_button.h"

#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/storage/files.h"
#include "headband/bluetooth_le.h"
#include "headband/displays/graphs/eeg_graph.h"
#include "headband/displays/panel/eeg_graph_panel.h"
#include "headband/eeg_handler.h"
#include "headband/recorder/playback_graph.h"
#include "headband/recorder/recorder_clock.h"
#include "server/profile.h"
#include "server/uploads/file_handler.h"
#include "shell/localization/localized.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

constexpr float LAST_SECONDS_FROM = 90;
/// A shorter recording can't be ended, as it would leave nothing to play.
constexpr float SHORTEST_RECORDING = 1;
/// How often it looks again for the file that the headband is closing.
constexpr int FILE_TRIES = 100;
/// A slower upload goes on by itself: in the user's folder the recording is safe.
constexpr float LONGEST_WAIT = 15;
/// What the stream needs to give values again.
constexpr float RESTART_SECONDS = 2;

void SwitchStream(const char* on) {
    if (BluetoothLE::instance) BluetoothLE::instance->sendCommand(on);
}

}  // namespace

void GenericPlayPauseButton::WhenShown() {
    // Comes first because it writes the time for the recorded length, which is replaced below when
    // nothing has been recorded.
    ShowIdle();
    recorderState->text = EEGHandler::totalTimeRecorded > 0 ? "PLAY" : "REC";
    if (EEGHandler::totalTimeRecorded <= 0) recordingTime->text = RecorderClockText(0, EEGHandler::totalRecordingTime);
}

void GenericPlayPauseButton::EveryFrame() { recordButton->interactable = BluetoothLE::IsConnected(); }

void GenericPlayPauseButton::WhenHidden() {
    // This bypasses stopButton, so the graph recording is closed and can be played, but the
    // headband's file is neither moved nor uploaded from here.
    if (startState) stopRecording();
    if (filing) EndFiling();
}

void GenericPlayPauseButton::ShowIdle() {
    recordingTime->text = RecorderClockText(0, EEGHandler::totalTimeRecorded);
    recorderState->color = recordingTime->color = stateColors[0];
    recordButton->object->Show();
    stopRecordingButton->Hide();
}

void GenericPlayPauseButton::startButton() {
    if (IsBusy() || !BluetoothLE::IsConnected()) return;
    // Playback is ended before the recording begins, since initRecording replaces the files it
    // reads from.
    playbackGraphScript->stopPlaybackInvoke();
    playbackGraphScript->Reset();
    startRecording();

    // Kept in a member because grabFileIntoFolder later builds the start of the file name from the
    // same moment.
    date = DateTime::Now();
    previousFileName = Profile::instance->d_email->m_Data + "_CGX_" + date.Format("yyyy-MM-ddTHH:mm:ssZ");
    if (const auto bridge = BluetoothLE::instance) {
        bridge->setGameInfo(previousFileName);
        bridge->sendCommand("true");
        bridge->saveEEGData();
    }
}

void GenericPlayPauseButton::startRecording() {
    EEGHandler::instance->initRecording();
    startState = true;
    recordButton->object->Hide();
    stopRecordingButton->Show();
    recorderState->text = "REC";
    routine = StartRoutine(recordTimer());
}

Routine GenericPlayPauseButton::recordTimer() {
    // Runs one second past the limit, so the clock gets to show the full 100 before it ends. The
    // overshoot is cut off in stopRecording.
    for (countdown = 0; countdown < EEGHandler::totalRecordingTime + 1;) {
        recorderState->color = recordingTime->color = stateColors[countdown < LAST_SECONDS_FROM ? 1 : 2];
        recordingTime->text = RecorderClockText(countdown, EEGHandler::totalRecordingTime);
        // Below one second the length would be rounded down to 0, which elsewhere means that there
        // is no recording.
        stopRecordingButton->Get<Button>()->interactable = countdown >= SHORTEST_RECORDING;
        countdown += Clock::FrameTime();
        co_await NextFrame();
    }
    // Stands last, as stopButton stops this very routine.
    stopButton();
}

void GenericPlayPauseButton::stopButton() {
    // A second press, or one after the time ran out, must not start the filing twice.
    if (!startState) return;
    stopRecording();
    recorderState->text = "PLAY";
    playbackGraphScript->ShowRecorded();
    SwitchStream("false");
    eegGraphHolder->showGraphs(false);
    // The stream stands still, and its last values would be taken again and again.
    for (const Ref<EEGGraph>& graph : eegGraphHolder->object->All<EEGGraph>()) graph->HoldWave();

    // Takes over from startState, which stopRecording has just cleared, and so keeps IsBusy true.
    filing = true;
    // The countdown still holds its final value here, since stopRecording does not reset it.
    const bool timeIsUp = countdown >= EEGHandler::totalRecordingTime;
    MainPopUpHandler::Request(&MainPopUpHandler::DisplaySelfControlPopup,
                              Localized(timeIsUp ? "PopUp_RecordTimeUp" : "PopUp_RecordFinish"));
    StartRoutine(grabFileIntoFolder());
}

void GenericPlayPauseButton::stopRecording() {
    routine.Stop();
    startState = false;
    // A recording that a log-out has ended is not for the next user.
    if (const auto eeg = EEGHandler::instance; eeg && eeg->IsRecording()) {
        // Whole seconds, at most 100: a stop at 42.8 gives 42, and the timer's own end at just
        // over 101 gives 100. It is set before ShowIdle, which prints it.
        EEGHandler::totalTimeRecorded = std::min(std::floor(countdown), EEGHandler::totalRecordingTime);
        eeg->stopRecording();
    }
    ShowIdle();
}

Routine GenericPlayPauseButton::grabFileIntoFolder() {
    const std::string saveName = date.Format("yyyyMMdd-HHmmss-");
    const std::string recorded = Files::InDataFolder(saveName + previousFileName + ".kvt");
    // A hundred waits of 0.01 seconds, so about one second at the least, before it goes on without
    // the file.
    for (int tries = FILE_TRIES; tries > 0 && !Files::Exists(recorded); --tries) co_await Seconds(0.01f);

    const std::string filed = FileHandler::PATH() + saveName + ".kvt";
    // If the file did not appear or can't be moved, the upload is skipped, but the stream and the
    // graphs still come back below.
    if (Files::Exists(recorded) && Files::Move(recorded, filed)) {
        // Started on the profile rather than on this component, so the upload does not depend on
        // this routine waiting for it.
        Run upload = Profile::instance->StartRoutine(Profile::instance->UploadCGX(filed, saveName));
        const float end = Clock::Now() + LONGEST_WAIT;
        co_await Until([&] { return !upload.IsRunning() || Clock::Now() >= end; });
    }
    SwitchStream("true");
    co_await Seconds(RESTART_SECONDS);
    EndFiling();
    eegGraphHolder->showGraphs(true);
    // Lifts the hold that stopButton put on each graph, now that fresh values have had time to
    // arrive.
    for (const Ref<EEGGraph>& graph : eegGraphHolder->object->All<EEGGraph>()) graph->callUpdateWave();
}

// Shared by the end of the filing routine and by WhenHidden, so that the pop-up does not outlast
// the screen.
void GenericPlayPauseButton::EndFiling() {
    filing = false;
    MainPopUpHandler::Request(&MainPopUpHandler::HideSelfControlPopup);
}
