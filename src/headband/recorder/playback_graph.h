#pragma once

#include <array>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/math/color.h"

class Button;
class GenericPlayPauseButton;
class Label;
class Picture;
class TextSetter;

/// Plays the last recording back on the graphs: play, pause, resume and stop.
class PlaybackGraph : public Component {
public:
    // Set in the scene
    Ref<TextSetter> textSetter;
    /// Nothing can be played while it records or files.
    Ref<GenericPlayPauseButton> recorder;
    Ref<Button> stopButtonScript;
    Ref<Object> playButton, resumeButton, pauseButton, stopButton;
    Ref<Picture> playImage, pauseImage, stopImage;
    Ref<Label> recorderState, recordingTime;
    /// Says what the graphs show, and whether it is being recorded.
    Ref<Label> caption;
    /// Idle and active.
    std::array<Color, 2> stateColors;
    /// A playback has ended, and what it has drawn is over.
    Event<> stopped;

    /// During a playback it starts again.
    void startPlayback();
    void pausePlayback();
    void resumePlayback();
    void stopPlayback();
    /// Does all that the stop button does.
    void stopPlaybackInvoke();
    /// The clock has run out. The graphs keep what they show until the playback is stopped.
    void finishedPlayback();
    /// Hides all four buttons.
    void Reset();
    /// A recording has just ended.
    void ShowRecorded();

    void WhenShown() override;
    void EveryFrame() override;
    void WhenHidden() override;

private:
    bool CanPlay() const;
    const char* CaptionKey() const;
    /// The symbols of pause and stop are lit while it runs, and that of play while it does not.
    void ShowRunning(bool running);
    void ShowClockActive(bool active);

    /// It plays, is paused or has finished.
    bool startState = false;
};
