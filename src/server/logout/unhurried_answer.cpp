/*
 * Disables the button and counts the time without a tap until `CALM_SECONDS` is reached.
 */
#include "server/logout/unhurried_answer.h"

#include "engine/controls/button.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"

namespace {

/// Impatient taps come up to 1.2 s apart.
constexpr float CALM_SECONDS = 1.25f;

}  // namespace

Routine UnhurriedAnswer::AwaitCalm() {
    const auto answer = Get<Button>();
    answer->interactable = false;
    // A tap sets the count back to 0: after one at 1.0 s the button answers at about 2.25 s, not
    // 1.25 s. Real time is counted.
    for (float calm = 0; calm < CALM_SECONDS; calm = Input::FingerCameDown() ? 0 : calm + Clock::RealFrameTime())
        co_await NextFrame();
    answer->interactable = true;
}
