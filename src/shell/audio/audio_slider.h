#pragma once

#include "engine/core/component.h"

class SoundSource;

/// Makes the slider on its object show, change, preview and store one of the two volumes.
class AudioSlider : public Component {
public:
    enum class AudioType { Music, SFX };

    /// What `PlayFeedback` plays.
    Ref<SoundSource> audioSource;
    AudioType audioType = AudioType::Music;

    /// Sets and stores the volume; for the slider's change event.
    void OnValueChanged();
    /// Sets the volume without storing it, and lets it be heard.
    void PlayFeedback();

    void WhenStarted() override;

private:
    float ApplyVolume();

    bool started = false;
};
