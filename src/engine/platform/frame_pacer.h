#pragma once

#include <chrono>

#include "engine/core/clock.h"

/// Keeps frames on the beat of `Clock::STEP`, and app time in step with real time where frames come late.
class FramePacer {
public:
    using Moment = std::chrono::steady_clock::time_point;

    explicit FramePacer(Moment first) : due(first) {}

    Moment Due() const { return due; }

    /// Begins the frame that is due and gives its length in seconds. That is exactly one step, also for a frame that is
    /// a little late, until one comes half a beat late. From then on it is the real length, so that movement is even on
    /// a slow machine, until a frame comes on time again.
    float Begin(Moment now) {
        const auto late = now - due;
        isBehind = late >= (isBehind ? ON_TIME : BEAT / 2);
        due = (isBehind ? now : due) + BEAT;
        return Clock::STEP + (isBehind ? std::chrono::duration<float>(late).count() : 0);
    }

private:
    static constexpr std::chrono::nanoseconds BEAT{1'000'000'000 / Clock::FRAMES_PER_SECOND};
    /// As late as this the system may wake a thread that has slept.
    static constexpr std::chrono::nanoseconds ON_TIME{500'000};

    Moment due;
    bool isBehind = false;
};
