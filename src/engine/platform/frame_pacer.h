#pragma once

#include <chrono>

#include "engine/core/clock.h"

/// Keeps frames on the beat of `Clock::STEP`, and app time in step with real time where frames come late.
class FramePacer {
public:
    using Moment = std::chrono::steady_clock::time_point;

    explicit FramePacer(Moment first) : due(first) {}

    Moment Due() const { return due; }

    /// Begins the frame that is due and gives its length in seconds: exactly one step unless a whole beat was missed.
    float Begin(Moment now) {
        auto late = now - due;
        bool missedABeat = late >= BEAT;
        due = (missedABeat ? now : due) + BEAT;
        return Clock::STEP + (missedABeat ? std::chrono::duration<float>(late).count() : 0);
    }

private:
    static constexpr std::chrono::nanoseconds BEAT{1'000'000'000 / Clock::FRAMES_PER_SECOND};

    Moment due;
};
