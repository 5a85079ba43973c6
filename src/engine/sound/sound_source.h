#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/sound/sound_device.h"

/// Plays one sound at a time. Whether it plays is counted in unscaled app time, so a game behaves the same with and
/// without a loudspeaker. Hiding the object stops the sound.
class SoundSource : public Component {
public:
    /// A sound that was started.
    struct Played {
        /// The resource's full name.
        std::string clip;
        float volume;
        float pitch;
    };

    /// A resource name. A new one is heard from the next `Play` on; the other fields act on the running sound.
    std::string clip;
    bool loop = false;
    /// From 0 to 1.
    float volume = 1;
    /// 0.5 is an octave lower and lasts twice as long.
    float pitch = 1;
    /// Plays whenever the object is shown.
    bool playOnCreation = false;

    /// From the beginning, in place of what is playing. Silent on a hidden object and for a missing clip.
    void Play();
    /// Makes `name` the clip and plays it.
    void PlayClip(std::string name);
    void Stop();
    bool IsPlaying() const { return playing; }
    /// In seconds at pitch 1; 0 for a missing clip.
    float ClipLength() const;

    /// The latest sounds of all sources, oldest first.
    static const std::vector<Played>& Recent();
    static void ForgetRecent();

    void WhenShown() override;
    void EveryFrame() override;
    void AfterFrame() override;
    void WhenHidden() override;
    void WhenPaused(bool paused) override;

private:
    SoundVoice::Tuning CurrentTuning() const;

    SoundVoice voice;
    bool playing = false;
    float length = 0;
    float position = 0;
    int64_t startFrame = 0;
};
