#pragma once

#include "engine/canvas/label.h"
#include "headband/eeg_handler.h"

/// Shows a mark during a playback, while the label on its object has a text.
class PlaybackOnly : public Component {
public:
    /// Set in the scene.
    Ref<Object> mark;

    void AfterFrame() override {
        mark->SetActive(EEGHandler::instance && EEGHandler::instance->playRecording && !Get<Label>()->text.empty());
    }
};
