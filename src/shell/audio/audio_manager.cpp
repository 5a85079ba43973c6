/*
 * Holds the music and effect volumes and applies them to the sound sources that it is given. Both
 * volumes are read from the preferences on creation, and a volume of 0 also switches its kind of
 * sound off. Effects pass through `CanPlayEffect`, while music goes through `FadeMusic`, which
 * starts or stops a source directly or hands it to `AudioFade`.
 */
#include "shell/audio/audio_manager.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/preferences.h"

Ref<AudioManager> AudioManager::instance() {
    if (!registered) Log::Error("An instance of AudioManager is needed in the scene, but there is none.");
    return registered;
}

void AudioManager::WhenCreated() {
    if (registered) return DestroyComponent();
    registered = this;
    // Read now, so that music which a scene starts when it is shown is as loud as the user has set it.
    SetMusicVolume(Clamp01(Preferences::GetFloat(MUSIC_PREFERENCE, musicVol)));
    SetSFXVolume(Clamp01(Preferences::GetFloat(SFX_PREFERENCE, SFXVol)));
    if (isSingleton) object->KeepAcrossScenes();
}

// Until this has run there is no source, and `PlayUISound` stays silent.
void AudioManager::WhenStarted() { localAudioSource = Get<SoundSource>(); }

void AudioManager::SetMusicVolume(float value) {
    musicVol = value;
    musicOn = value != 0;
}

void AudioManager::SetSFXVolume(float value) {
    SFXVol = value;
    sfxOn = value != 0;
}

Ref<SoundSource> AudioManager::AddAudio(Ref<Object> owner, const std::string& clip, bool loop, bool playAwake,
                                        float volume) {
    auto source = owner->Add<SoundSource>();
    source->clip = clip;
    source->loop = loop;
    source->playOnCreation = playAwake;
    source->volume = volume;
    // On a shown object it was created before it knew its clip.
    if (playAwake) source->Play();
    return source;
}

bool AudioManager::CanPlayEffect(Ref<SoundSource> source) const { return source && sfxOn && !mute; }

// `at` throws for an index without a clip, even when effects are off, as it is evaluated before
// they are checked.
void AudioManager::PlayUISound(int index) { PlaySfx(localAudioSource, UISound.at(index), false); }

void AudioManager::PlaySfx(Ref<SoundSource> source) {
    if (!CanPlayEffect(source)) return;
    source->volume = SFXVol;
    source->Play();
}

void AudioManager::PlaySfx(Ref<SoundSource> source, const std::string& clip, bool loop) {
    if (!CanPlayEffect(source) || clip.empty()) return;
    source->clip = clip;
    source->loop = loop;
    PlaySfx(source);
}

void AudioManager::FadeMusic(Ref<SoundSource> source, bool play, float fadeTime) {
    if (!source) return;
    // With music off, a request to play is treated as one to stop.
    if (!play || !musicOn) {
        if (fadeTime <= 0) return source->Stop();
        StartRoutine(AudioFade(source, fadeTime, musicVol, 0));
    } else if (fadeTime <= 0) {
        if (!source->IsPlaying()) source->volume = musicVol;
        source->Play();
    } else if (!source->IsPlaying()) {
        source->volume = 0;
        source->Play();
        StartRoutine(AudioFade(source, fadeTime, 0, musicVol));
    }
}

Routine AudioManager::AudioFade(Ref<SoundSource> source, float time, float start, float end) {
    // The test comes before the step, so the last step goes beyond 1: with a time of 1 and frames
    // of 0.25, progress runs from 0.25 to 1.25. The source is tested again after each wait, as it
    // may have gone.
    for (float progress = 0; progress <= 1 && source;) {
        progress += Clock::FrameTime() / time;
        source->volume = Lerp(start, end, progress);
        co_await NextFrame();
    }
    if (end == 0 && source) source->Stop();
}
