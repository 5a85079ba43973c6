/*
 * Looks sounds up by name and reads just their format and length; the samples are read from the
 * file again at each Decode.
 */
#include "engine/sound/sound_clip.h"

#include <map>
#include <sndfile.hh>

#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "engine/storage/resources.h"

namespace {

SoundClip ReadHead(const std::string& name) {
    std::optional<std::string> path = Resources::Locate(name);
    if (!path) return {};
    SndfileHandle file(*path);
    if (file.error() || file.channels() > 2) {
        Log::Error("Cannot play {}: it is no mono or stereo sound", name);
        return {};
    }
    return {*path, file.channels(), file.samplerate(), file.frames()};
}

}  // namespace

const SoundClip& SoundClip::Find(std::string_view name) {
    static std::map<std::string, SoundClip> known{{"", {}}};
    // A sound that is missing or unusable stays as an empty clip, so it is tried and logged once.
    auto [entry, isNew] = known.try_emplace(Resources::Resolve(name));
    if (isNew) entry->second = ReadHead(entry->first);
    return entry->second;
}

float SoundClip::Seconds() const { return Ratio(static_cast<float>(frames), static_cast<float>(framesPerSecond)); }

std::vector<int16_t> SoundClip::Decode() const {
    std::vector<int16_t> samples(frames * channels);
    SndfileHandle file(path);
    // Without this, a file of floating-point samples reads as silence.
    file.command(SFC_SET_SCALE_FLOAT_INT_READ, nullptr, SF_TRUE);
    // The count is of samples, two for each stereo frame. A file that ends early gives a shorter
    // result instead of trailing silence.
    samples.resize(file.read(samples.data(), std::ssize(samples)));
    return samples;
}
