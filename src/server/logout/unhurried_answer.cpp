#include "server/logout/unhurried_answer.h"

#include <algorithm>

#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"

namespace {

/// Impatient taps come up to 1.2 s apart.
constexpr float CALM_SECONDS = 1.25f;

/// Also for the second tap of two, which `Input::FingerPressed` leaves out. A finger that rests there counts once.
bool FingerCameDown() { return std::ranges::count(Input::Touches(), Touch::Phase::Began, &Touch::phase) > 0; }

}  // namespace

Routine UnhurriedAnswer::AwaitCalm() {
    const auto answer = Get<Button>();
    answer->interactable = false;
    for (float calm = 0; calm < CALM_SECONDS; calm = FingerCameDown() ? 0 : calm + Clock::RealFrameTime())
        co_await NextFrame();
    answer->interactable = true;
}
