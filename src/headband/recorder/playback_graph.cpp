/*
 * Keeps the playback's buttons, colours, caption and clock in step with the EEG handler. Starting,
 * pausing and resuming each drive both the handler and the text setter, which must not drift
 * apart. The play button and the caption are worked out anew each frame from the recorder's state,
 * the connection and startState.
 */
#include "headband/recorder/playback_graph.h"

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"
#include "headband/recorder/generic_play_pause_button.h"
#include "headband/recorder/text_setter.h"
#include "shell/localization/localized.h"

void PlaybackGraph::WhenShown() {
    // Hides all four buttons, so the play button is decided afterwards.
    Reset();
    playButton->SetActive(CanPlay());
}

void PlaybackGraph::EveryFrame() {
    playButton->SetActive(CanPlay());
    caption->text = Localized(CaptionKey());
}

// The order sets the priority: a running playback comes before everything, even a lost connection.
// While a recording is being filed CanPlay is false, so a connected headband gives
// "Waves_NotRecording".
const char* PlaybackGraph::CaptionKey() const {
    if (startState) return "Waves_Playback";
    if (recorder->IsBusy() && !recorder->IsFiling()) return "Waves_Recording";
    if (!BluetoothLE::IsConnected()) return "Waves_NoSignal";
    return CanPlay() ? "Waves_Recorded" : "Waves_NotRecording";
}

void PlaybackGraph::WhenHidden() {
    // Has to precede Reset, which clears startState; stopPlayback would then return at once and
    // leave the handler playing.
    stopPlayback();
    Reset();
}

bool PlaybackGraph::CanPlay() const { return EEGHandler::totalTimeRecorded > 0 && !recorder->IsBusy(); }

void PlaybackGraph::Reset() {
    startState = false;
    ShowClockActive(false);
    ShowRunning(false);
    for (const Ref<Object>& button : {playButton, pauseButton, resumeButton, stopButton}) button->Hide();
}

void PlaybackGraph::ShowRecorded() {
    stopImage->color = stateColors[1];
    stopButton->Show();
}

void PlaybackGraph::startPlayback() {
    if (!CanPlay()) return;
    // Ends an earlier playback before the new one sets its state. It also hides the stop button,
    // which is therefore shown again at the end.
    stopPlaybackInvoke();
    startState = true;
    EEGHandler::instance->playBack();
    textSetter->startCountdown();
    recorderState->text = "PLAY";
    ShowClockActive(true);
    ShowRunning(true);
    stopButton->Show();
}

void PlaybackGraph::pausePlayback() {
    textSetter->pauseCountdown();
    EEGHandler::instance->pausePlayback();
    // ShowRunning hides the resume button, so that one is shown only after it. startState stays
    // set, and a paused playback can still be stopped.
    ShowRunning(false);
    resumeButton->Show();
}

void PlaybackGraph::resumePlayback() {
    textSetter->resumeCountdown();
    EEGHandler::instance->resumePlayback();
    ShowRunning(true);
}

void PlaybackGraph::stopPlaybackInvoke() {
    stopButtonScript->Click();
    stopButton->Hide();
}

void PlaybackGraph::stopPlayback() {
    if (!startState) return;
    startState = false;
    textSetter->stopCountdown();
    // Lifts a pause, so that stopping while paused does not carry it over to the next playback.
    textSetter->resumeCountdown();
    if (EEGHandler::instance) EEGHandler::instance->stopPlayBack();
    ShowClockActive(false);
    ShowRunning(false);
    stopButton->Hide();
    stopped();
}

// Leaves startState set: the caption still says playback, and a later stopPlayback still does its
// full work.
void PlaybackGraph::finishedPlayback() {
    ShowClockActive(false);
    ShowRunning(false);
    stopImage->color = stateColors[1];
}

void PlaybackGraph::ShowRunning(bool running) {
    // The flag serves as an index: while running, play gets colour 0 and pause and stop get colour
    // 1; otherwise it is the reverse.
    playImage->color = stateColors[!running];
    pauseImage->color = stopImage->color = stateColors[running];
    pauseButton->SetActive(running);
    resumeButton->Hide();
}

void PlaybackGraph::ShowClockActive(bool active) { recorderState->color = recordingTime->color = stateColors[active]; }
