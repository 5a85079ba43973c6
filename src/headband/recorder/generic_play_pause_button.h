#pragma once

#include <array>
#include <string>

#include "engine/core/component.h"
#include "engine/math/color.h"
#include "engine/text/date_time.h"

class Button;
class EEG_Graph_Panel;
class Label;
class PlaybackGraph;

/// Records up to 100 seconds of EEG for playback, and afterwards files and uploads the headband's own recording of
/// them.
class GenericPlayPauseButton : public Component {
public:
    // Set in the scene
    /// One of the two is shown.
    Ref<Button> recordButton;
    Ref<Object> stopRecordingButton;
    Ref<EEG_Graph_Panel> eegGraphHolder;
    Ref<PlaybackGraph> playbackGraphScript;
    Ref<Label> recorderState;
    Ref<Label> recordingTime;
    /// Idle, recording, and in the last ten seconds.
    std::array<Color, 3> stateColors;

    void startButton();
    void stopButton();
    bool IsFiling() const { return filing; }
    bool IsBusy() const { return startState || filing; }

    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override;

private:
    void startRecording();
    void stopRecording();
    Routine recordTimer();
    Routine grabFileIntoFolder();
    void EndFiling();
    void ShowIdle();

    /// It records.
    bool startState = false;
    bool filing = false;
    /// Seconds recorded so far.
    float countdown = 0;
    /// The label of the headband's recording, and its start in local time.
    std::string previousFileName;
    DateTime date;
    Run routine;
};
