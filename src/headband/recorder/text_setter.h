#pragma once

#include "engine/core/component.h"

class Label;
class PlaybackGraph;

/// The clock of a playback. It ends the playback a second after it has reached the recording's length.
class TextSetter : public Component {
public:
    // Set in the scene
    Ref<Label> recordingTime;
    Ref<PlaybackGraph> playbackGraphScript;

    void startCountdown() { routine = StartRoutine(routineCountdown()); }
    void stopCountdown();
    void pauseCountdown() { pause = true; }
    void resumeCountdown() { pause = false; }

private:
    Routine routineCountdown();

    Run routine;
    bool pause = false;
};
