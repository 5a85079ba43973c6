#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class SoundSource;

/// Every sound and all music is played through it, so that the user's two volumes hold everywhere.
class AudioManager : public Component {
public:
    /// The interface sounds: leaving, restarting, help and tabs; an ordinary tap; a confirmation.
    static constexpr int BACK_SOUND = 0;
    static constexpr int TAP_SOUND = 1;
    static constexpr int CONFIRM_SOUND = 2;

    /// The preferences that hold the volumes.
    static constexpr const char* MUSIC_PREFERENCE = "Music";
    static constexpr const char* SFX_PREFERENCE = "SFX";

    /// That there is none is logged.
    static Ref<AudioManager> instance();

    /// Whether the first one lives through scene changes.
    bool isSingleton = true;
    bool sfxOn = true;
    bool musicOn = true;
    float musicVol = 1;
    float SFXVol = 1;
    std::vector<std::string> UISound;
    /// Silences the effects for a while; music goes on.
    bool mute = false;

    void PlayUISound(int index);
    Ref<SoundSource> AddAudio(Ref<Object> owner, const std::string& clip, bool loop = false, bool playAwake = false,
                              float volume = 1);
    void PlaySfx(Ref<SoundSource> source);
    void PlaySfx(Ref<SoundSource> source, const std::string& clip, bool loop);
    void MuteSfx(bool state) { mute = state; }

    /// Starts or stops music, at once if `fadeTime` is 0. Fades run on scaled time.
    void FadeMusic(Ref<SoundSource> source, bool play, float fadeTime);

    /// Neither stores the volume nor changes what is playing.
    void SetMusicVolume(float value);
    void SetSFXVolume(float value);

    void WhenCreated() override;
    void WhenStarted() override;

private:
    Routine AudioFade(Ref<SoundSource> source, float time, float start, float end);
    bool CanPlayEffect(Ref<SoundSource> source) const;

    static inline Ref<AudioManager> registered;
    Ref<SoundSource> localAudioSource;
};
