#pragma once

#include <cstdint>

/// The one source of time. It moves once a frame, so all readings within a frame agree.
class Clock {
public:
    static constexpr int FRAMES_PER_SECOND = 30;
    /// The length of a frame that came on time.
    static constexpr float STEP = 1.0f / FRAMES_PER_SECOND;
    /// What a frame counts in scaled time at most after a stall.
    static constexpr float LONGEST_FRAME = 0.1f;
    static constexpr float TOP_SCALE = 5;

    /// Seconds since the start in scaled time, which stands while the time scale is 0.
    static float Now() { return static_cast<float>(scaledNow); }
    static float FrameTime() { return frameTime; }
    /// Seconds since the start in unscaled time.
    static float RealNow() { return static_cast<float>(realNow); }
    /// The same, and as exact after weeks.
    static double ExactRealNow() { return realNow; }
    static float RealFrameTime() { return realFrameTime; }
    static int64_t FrameNumber() { return frameNumber; }

    static float TimeScale() { return timeScale; }
    /// From 0 to `TOP_SCALE`. It holds from the next frame on and survives scene loads.
    static void SetTimeScale(float scale);

    /// This frame's reading of the wall clock, in milliseconds since 1970 (UTC). `DateTime` makes dates of it.
    static int64_t WallTime();
    /// Leaves the system's clock: from this reading on the wall clock moves with unscaled app time.
    static void SetWallTime(int64_t milliseconds);

    /// Begins a frame that came `realSeconds` after the last one.
    static void Advance(float realSeconds);

private:
    friend class Scheduler;

    static inline double scaledNow = 0;
    static inline double realNow = 0;
    static inline float frameTime = STEP;
    static inline float realFrameTime = STEP;
    static inline float timeScale = 1;
    static inline int64_t frameNumber = 0;
};
