#include "engine/input/latest_taps.h"

#include <algorithm>
#include <vector>

#include "engine/canvas/canvas.h"
#include "engine/core/clock.h"

namespace {

/// The second tap of two begins so soon after the first, and so near to it. Nothing to tap is smaller.
constexpr double SECOND_TAP_SECONDS = 0.3;
constexpr float FINGER_BREADTH = 80;

std::vector<LatestTaps::Tap> latestTaps;

/// A tap that begins in this frame may have come at any time since the last one. That matters after a frame that hung,
/// as it does while a scene loads.
double EarliestTapTime() {
    const float seconds = Clock::RealFrameTime();
    return Clock::ExactRealNow() - static_cast<double>(seconds > Clock::LONGEST_FRAME ? seconds : 0);
}

}  // namespace

void LatestTaps::Add(Vec2 pixel, Ref<Object> pressed) { latestTaps.push_back({pixel, pressed, Clock::ExactRealNow()}); }

std::optional<LatestTaps::Tap> LatestTaps::FirstOfTwo(Vec2 pixel) {
    std::erase_if(latestTaps, [](const Tap& tap) { return EarliestTapTime() - tap.endTime >= SECOND_TAP_SECONDS; });
    const auto first = std::ranges::find_if(latestTaps, [&](const Tap& tap) {
        return glm::distance(tap.position, pixel) < FINGER_BREADTH * Canvas::PixelsPerUnit();
    });
    return first == latestTaps.end() ? std::nullopt : std::optional(*first);
}
