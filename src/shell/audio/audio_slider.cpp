/*
 * Links a slider to the volume that `audioType` selects in `AudioManager`. At the start the volume
 * sets the slider; from then on `ApplyVolume` carries the slider's value back to the manager.
 */
#include "shell/audio/audio_slider.h"

#include "engine/controls/slider.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/preferences.h"
#include "shell/audio/audio_manager.h"

void AudioSlider::WhenStarted() {
    auto audio = AudioManager::instance();
    Get<Slider>()->SetValue(audioType == AudioType::Music ? audio->musicVol : audio->SFXVol);
    started = true;
}

float AudioSlider::ApplyVolume() {
    auto audio = AudioManager::instance();
    const float volume = Get<Slider>()->value;
    audioType == AudioType::Music ? audio->SetMusicVolume(volume) : audio->SetSFXVolume(volume);
    return volume;
}

void AudioSlider::OnValueChanged() {
    // Setting the slider in `WhenStarted` may raise its change event, which must not store
    // anything.
    if (!started) return;
    Preferences::SetFloat(audioType == AudioType::Music ? AudioManager::MUSIC_PREFERENCE : AudioManager::SFX_PREFERENCE,
                          ApplyVolume());
}

void AudioSlider::PlayFeedback() {
    ApplyVolume();
    // Music that is playing would keep its volume.
    if (audioSource) audioSource->Stop();
    auto audio = AudioManager::instance();
    audioType == AudioType::Music ? audio->FadeMusic(audioSource, true, 0) : audio->PlaySfx(audioSource);
}
