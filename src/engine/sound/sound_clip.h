#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// A packaged sound.
struct SoundClip {
    /// Reads no more than the file's head, and that once. A missing or broken one is logged and has no frames.
    static const SoundClip& Find(std::string_view name);

    float Seconds() const;
    /// All frames, their channels interleaved.
    std::vector<int16_t> Decode() const;

    std::string path;
    int channels = 0;
    int framesPerSecond = 0;
    int64_t frames = 0;
};
