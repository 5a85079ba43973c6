/*
 * Keeps its own count of how far a sound has got, beside the voice that makes it heard. Play
 * starts both, EveryFrame moves the count on, and AfterFrame hands the current volume, pitch and
 * loop to the voice. The voice is never asked whether it has finished.
 */
#include "engine/sound/sound_source.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_clip.h"
#include "engine/storage/resources.h"

namespace {

constexpr size_t RECENT_SOUNDS = 200;

std::vector<SoundSource::Played> recent;

}  // namespace

void SoundSource::Play() {
    Stop();
    const SoundClip& sound = SoundClip::Find(clip);
    // Stop has run by now, so a refused sound still ends the previous one, but it does not enter
    // the recent list.
    if (sound.frames == 0 || !object->IsShown() || !IsEnabled()) return;
    playing = true;
    length = sound.Seconds();
    position = 0;
    startFrame = Clock::FrameNumber();
    voice.Play(sound, CurrentTuning());

    if (recent.size() == RECENT_SOUNDS) recent.erase(recent.begin());
    recent.push_back({Resources::Resolve(clip), volume, pitch});
}

void SoundSource::PlayClip(std::string name) {
    clip = std::move(name);
    Play();
}

void SoundSource::Stop() {
    playing = false;
    voice.Stop();
}

float SoundSource::ClipLength() const { return SoundClip::Find(clip).Seconds(); }

const std::vector<SoundSource::Played>& SoundSource::Recent() { return recent; }

void SoundSource::ForgetRecent() { recent.clear(); }

void SoundSource::WhenShown() {
    if (playOnCreation) Play();
}

void SoundSource::EveryFrame() {
    // The frame in which Play was called does not count, since its time had passed before the
    // sound began.
    if (!playing || Clock::FrameNumber() == startFrame) return;
    // At pitch 2 a frame of 0.02 s moves the position on by 0.04 s. A negative pitch counts as 0
    // and holds it still.
    position += Clock::RealFrameTime() * CurrentTuning().pitch;
    if (loop) position = Repeat(position, length);
    playing = loop || position < length;
}

void SoundSource::AfterFrame() { voice.Tune(CurrentTuning()); }

void SoundSource::WhenHidden() { Stop(); }

void SoundSource::WhenPaused(bool paused) { voice.SetPaused(paused); }

SoundVoice::Tuning SoundSource::CurrentTuning() const { return {volume, std::max(pitch, 0.0f), loop}; }
