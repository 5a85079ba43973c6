#include "headband/recorder/text_setter.h"

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "headband/eeg_handler.h"
#include "headband/recorder/playback_graph.h"
#include "headband/recorder/recorder_clock.h"

Routine TextSetter::routineCountdown() {
    for (float countdown = 0; countdown < EEGHandler::totalTimeRecorded + 1;) {
        recordingTime->text = RecorderClockText(countdown, EEGHandler::totalTimeRecorded);
        if (!pause) countdown += Clock::FrameTime();
        co_await NextFrame();
    }
    playbackGraphScript->finishedPlayback();
}

void TextSetter::stopCountdown() {
    routine.Stop();
    recordingTime->text = RecorderClockText(0, EEGHandler::totalTimeRecorded);
}
