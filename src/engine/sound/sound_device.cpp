/*
 * Plays clips through OpenAL. One device, one context and one cache of sample buffers serve all
 * voices, while a voice holds at most one source of its own. Until Open has succeeded, Play leaves
 * a voice without a source and its other methods do nothing. Voices have to stop before Close,
 * since OpenAL refuses to delete a buffer that a source still uses.
 */
#include "engine/sound/sound_device.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>
#include <fcntl.h>
#include <unistd.h>

#include <cstdlib>
#include <map>
#include <utility>

#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "engine/sound/sound_clip.h"
#include "engine/storage/resources.h"

namespace {

ALCdevice* device = nullptr;
ALCcontext* context = nullptr;
// Keyed by clip path and kept until Close, so that playing a clip again does not decode it again.
std::map<std::string, ALuint> buffers;

// Without a sound card the system's libraries fill the terminal with complaints that no setting of theirs turns off.
ALCdevice* OpenQuietly() {
    const int terminal = fcntl(STDERR_FILENO, F_DUPFD_CLOEXEC, 0);
    const int nowhere = open("/dev/null", O_WRONLY | O_CLOEXEC);
    if (terminal >= 0) dup2(nowhere, STDERR_FILENO);
    ALCdevice* opened = alcOpenDevice(nullptr);
    dup2(terminal, STDERR_FILENO);
    close(terminal);
    close(nowhere);
    return opened;
}

ALuint BufferOf(const SoundClip& clip) {
    // A new path gets the value 0, which OpenAL never gives to a buffer, so 0 marks one still to
    // be filled. Being a reference, it lets alGenBuffers write straight into the map.
    ALuint& buffer = buffers[clip.path];
    if (buffer == 0) {
        std::vector<int16_t> samples = clip.Decode();
        alGenBuffers(1, &buffer);
        alBufferData(buffer, clip.channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                     static_cast<ALsizei>(samples.size() * sizeof(int16_t)), clip.framesPerSecond);
    }
    return buffer;
}

ALint StateOf(ALuint source) {
    // Stays so for a voice without a source, which Tune therefore treats like one that has rung
    // out.
    ALint state = AL_STOPPED;
    if (source != 0 && context) alGetSourcei(source, AL_SOURCE_STATE, &state);
    return state;
}

}  // namespace

bool SoundDevice::Open() {
    if (context) return true;
    // The library takes its settings from this variable when it starts up, so it is set before the
    // device is opened. The false keeps a value that the user has set.
    if (const auto settings = Resources::Locate("engine/sound/openal.conf"))
        setenv("ALSOFT_CONF", settings->c_str(), false);
    device = OpenQuietly();
    if (device) context = alcCreateContext(device, nullptr);
    if (context && alcMakeContextCurrent(context)) return true;
    Log::Warning("There is no sound device; the app stays silent");
    Close();
    return false;
}

void SoundDevice::SetPaused(bool paused) {
    if (device) paused ? alcDevicePauseSOFT(device) : alcDeviceResumeSOFT(device);
}

void SoundDevice::Close() {
    // Buffers need the context to be deleted, and the context has to go before its device, hence
    // this order. Emptying the map keeps a later Open from finding names that no longer exist.
    for (const auto& [path, buffer] : std::exchange(buffers, {})) alDeleteBuffers(1, &buffer);
    if (context) {
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(std::exchange(context, nullptr));
    }
    if (device) alcCloseDevice(std::exchange(device, nullptr));
}

void SoundVoice::Play(const SoundClip& clip, const Tuning& tuning) {
    Stop();
    if (!context) return;
    alGenSources(1, &source);
    if (source == 0) return;
    alSourcei(source, AL_BUFFER, static_cast<ALint>(BufferOf(clip)));
    // A new source is in the state AL_INITIAL, not AL_STOPPED, so Tune sets its values here and
    // does not delete it.
    Tune(tuning);
    alSourcePlay(source);
}

void SoundVoice::Tune(const Tuning& tuning) {
    if (StateOf(source) == AL_STOPPED) return Stop();
    alSourcef(source, AL_GAIN, Clamp01(tuning.volume));
    alSourcef(source, AL_PITCH, tuning.pitch);
    alSourcei(source, AL_LOOPING, tuning.loop);
}

void SoundVoice::SetPaused(bool paused) {
    if (paused && StateOf(source) == AL_PLAYING) alSourcePause(source);
    // Only a paused source is resumed: alSourcePlay would start a finished one again from its
    // beginning.
    if (!paused && StateOf(source) == AL_PAUSED) alSourcePlay(source);
}

void SoundVoice::Stop() {
    if (source != 0 && context) alDeleteSources(1, &source);
    source = 0;
}
