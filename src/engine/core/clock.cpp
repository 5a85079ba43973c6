/*
 * Moves scaled and unscaled time on once a frame in `Advance`, and caches the system clock there
 * so that `WallTime` stays the same within a frame.
 */
#include "engine/core/clock.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <optional>

namespace {

int64_t ReadSystemClock() {
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

int64_t ToMilliseconds(double seconds) { return std::llround(seconds * 1000); }

int64_t systemReading = ReadSystemClock();
std::optional<int64_t> wallTimeAtStart;

}  // namespace

void Clock::SetTimeScale(float scale) { timeScale = std::clamp(scale, 0.0f, TOP_SCALE); }

int64_t Clock::WallTime() { return wallTimeAtStart ? *wallTimeAtStart + ToMilliseconds(realNow) : systemReading; }

// Kept as an offset: setting 50000 at 10 s stores 40000, which reads 55000 at 15 s.
void Clock::SetWallTime(int64_t milliseconds) { wallTimeAtStart = milliseconds - ToMilliseconds(realNow); }

void Clock::Advance(float realSeconds) {
    ++frameNumber;
    realFrameTime = realSeconds;
    // At scale 1 a stall of 2 s counts 0.1 s; at scale 5 the bound rises to 5 steps, so punctual
    // frames are not cut.
    frameTime = std::min(realSeconds * timeScale, std::max(LONGEST_FRAME, STEP * timeScale));
    realNow += static_cast<double>(realFrameTime);
    scaledNow += static_cast<double>(frameTime);
    systemReading = ReadSystemClock();
}
