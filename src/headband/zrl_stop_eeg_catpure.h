#pragma once

#include "engine/core/component.h"

/// Lets a scene's controls stop the stream or pause the recording, and stops the stream when the app ends.
class ZRL_StopEEGCatpure : public Component {
public:
    static void StopStaticEEG();
    void StopEEG() { StopStaticEEG(); }
    void stopEEGRecording();
    void resumeEEGRecording();

    void WhenQuit() override { StopEEG(); }
};
