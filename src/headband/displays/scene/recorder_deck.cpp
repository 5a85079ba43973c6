/*
 * Builds the deck that records the graphs and plays the recording back. AddRecorder puts the
 * recorder, the playback and the clock's setter on one object and gives them references to each
 * other and to shared labels; from then on the buttons' clicks drive them. The graphs must already
 * lie below the panel's object, because the playback buttons are connected once, to those found
 * there at the time.
 */
#include "headband/displays/graphs/eeg_graph.h"
#include "headband/displays/panel/eeg_graph_panel.h"
#include "headband/displays/scene/wave_parts.h"
#include "headband/recorder/generic_play_pause_button.h"
#include "headband/recorder/playback_graph.h"
#include "headband/recorder/text_setter.h"
#include "shell/kit/kit.h"

namespace {

constexpr TypeStyle CLOCK_STYLE = TypeStyle::Strong.Sized(44).Left().OneLine();
constexpr TypeStyle DECK_NOTE = TypeStyle::Caption.In(Palette::TextLight).Left().OneLine();
constexpr Placement RECORD_PLACE{.at = {-8, 0}, .size = {380, 104}, .anchors = Anchors::Right};
/// Play and record begin by pressing stop, which makes their sound.
constexpr int SOUNDS_AS_STOP = ButtonLook::SILENT;

void AddPlaybackButtons(Ref<Object> deck, Ref<PlaybackGraph> playback, Ref<EEG_Graph_Panel> graphs) {
    const auto add = [&](std::string name, const std::string& icon, float x, int sound = AudioManager::TAP_SOUND) {
        return AddBead(deck, std::move(name), icon, {.at = {x, 0}, .size = {104, 104}}, ButtonColors::Deck, sound);
    };
    auto play = add("PlaybackButton", "play", -128, SOUNDS_AS_STOP);
    // Pause and resume take the same spot and would cover each other if both were shown. Between
    // neighbours 24 units stay free: the centres are 128 apart and a button is 104 wide.
    auto pause = add("PausePlaybackButton", "pause", 0);
    auto resume = add("ResumePlaybackButton", "resume", 0);
    auto stop = add("StopPlaybackButton", "stop", 128);
    playback->playButton = play->object;
    playback->pauseButton = pause->object;
    playback->resumeButton = resume->object;
    playback->stopButton = stop->object;
    playback->stopButtonScript = stop;
    playback->playImage = play->Get<ButtonLook>()->icon;
    playback->pauseImage = pause->Get<ButtonLook>()->icon;
    playback->stopImage = stop->Get<ButtonLook>()->icon;

    play->clicked += {playback, &PlaybackGraph::startPlayback};
    pause->clicked += {playback, &PlaybackGraph::pausePlayback};
    resume->clicked += {playback, &PlaybackGraph::resumePlayback};
    stop->clicked += {playback, &PlaybackGraph::stopPlayback};
    for (const Ref<EEGGraph>& graph : graphs->object->All<EEGGraph>()) {
        play->clicked += {graph, &EEGGraph::ClearGraph};
        // Clearing after a stop hangs on the playback's own event, not on the stop button's click.
        playback->stopped += {graph, &EEGGraph::ClearGraph};
        // Pause is left out, so it alone of the four does not ask the graphs to update their wave.
        for (const Ref<Button>& button : {play, resume, stop}) button->clicked += {graph, &EEGGraph::callUpdateWave};
    }
}

}  // namespace

// Only the recorder is returned; the playback can still be reached through its
// playbackGraphScript.
Ref<GenericPlayPauseButton> AddRecorder(Ref<Object> deck, Ref<EEG_Graph_Panel> graphs) {
    auto recorder = deck->Add<GenericPlayPauseButton>();
    auto playback = deck->Add<PlaybackGraph>();
    auto clock = deck->Add<TextSetter>();
    recorder->playbackGraphScript = clock->playbackGraphScript = playback;
    recorder->eegGraphHolder = graphs;
    recorder->stateColors = {Palette::TextLight, Palette::White, Palette::Sun};
    playback->stateColors = {Palette::TextLight, Palette::White};
    playback->recorder = recorder;
    playback->textSetter = clock;

    auto line = AddRow(deck, "ClockLine", {.at = {16, 18}, .size = {400, 64}, .anchors = Anchors::Left},
                       {.spacing = 16, .alignment = Anchors::Left});
    // Recorder and playback hold the same label, so what one of them writes replaces what the
    // other wrote. The clock below is shared in the same way, by three scripts.
    recorder->recorderState = playback->recorderState = AddValue(line, "RecorderState", "", CLOCK_STYLE);
    recorder->recordingTime = playback->recordingTime = clock->recordingTime =
        AddValue(line, "RecorderClock", "", CLOCK_STYLE);
    AddValue(line, "Unit", "s", DECK_NOTE.Sized(44));
    playback->caption = AddValue(deck, "RecorderCaption", "", DECK_NOTE.Sized(32),
                                 {.at = {16, -34}, .size = {420, 48}, .anchors = Anchors::Left});
    AddPlaybackButtons(deck, playback, graphs);

    recorder->recordButton =
        AddButton(deck, "RecordButton", "Waves_Record", RECORD_PLACE, {.icon = "record", .sound = SOUNDS_AS_STOP});
    recorder->recordButton->clicked += {recorder, &GenericPlayPauseButton::startButton};
    // Lies exactly where the record button lies, so the recorder is given both.
    auto stop = AddButton(deck, "StopRecordingButton", "Waves_Stop", RECORD_PLACE, {.icon = "stop"});
    stop->clicked += {recorder, &GenericPlayPauseButton::stopButton};
    recorder->stopRecordingButton = stop->object;
    return recorder;
}
