/*
 * Moves setting buttons into and out of the middle. Swap runs Arrive for this button beside GoHome
 * for the one in the middle; Glide publishes the arriving button's progress, and GoHome reads it
 * to keep pace. The middle button, its home and the waiting flag are statics of Tab, so these
 * buttons share them, and b_wait keeps a second tap from starting another Swap.
 */
#include "shell/settings/selected_button_to_target_setting.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/audio/audio_manager.h"
#include "shell/settings/control_setting_button_clicks.h"

namespace {

using Tab = ControlSettingButtonClicks;

/// A glide that has come this near is over.
constexpr float REACH = 10;

void PutAt(Ref<Object> button, Vec2 place, float scale) {
    button->at = place;
    button->scale = {scale, scale, 1};
}

}  // namespace

void SelectedButtonToTarget_Setting::OnClickedButton() {
    if (Tab::CurrentMiddleButton != object && !Tab::b_wait) StartRoutine(Swap(true));
    AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
}

void SelectedButtonToTarget_Setting::OnClickedResetButton() {
    if (Tab::b_wait) return;
    object->GetAbove<Tab>()->ClosePanel();
    StartRoutine(Swap(false));
}

void SelectedButtonToTarget_Setting::OnClickedInstant(Ref<Object> button) {
    // A repeated call would otherwise store the middle itself as the button's home.
    if (button->at == TargetPos->at) return;
    Tab::CurrentMiddleButton = button;
    Tab::BeforePos = button->at;
    PutAt(button, TargetPos->at, f_maxSizeLimit);
}

void SelectedButtonToTarget_Setting::OnClickedReset() {
    StopAllRoutines();
    progress.reset();
    blocker->Hide();
    // A button settled in the middle has no BeforePos of its own, so this resets only its scale
    // and the next step takes it home.
    PutAt(object, std::exchange(BeforePos, {}).value_or(object->at), 1);
    if (auto middle = std::exchange(Tab::CurrentMiddleButton, nullptr)) PutAt(middle, Tab::BeforePos, 1);
}

void SelectedButtonToTarget_Setting::WhenHidden() {
    blocker->Hide();
    languageButton->Hide();
}

Routine SelectedButtonToTarget_Setting::Swap(bool comeToMiddle) {
    Tab::b_wait = true;
    blocker->Show();
    languageButton->Hide();

    Run arrival = comeToMiddle ? StartRoutine(Arrive()) : Run();
    if (Tab::CurrentMiddleButton) {
        Run homecoming = StartRoutine(GoHome(Tab::CurrentMiddleButton, Tab::BeforePos));
        co_await homecoming;
        // Cleared only once it is home, so that OnClickedReset can still place it during the move.
        Tab::CurrentMiddleButton = nullptr;
    }
    co_await arrival;

    Tab::b_wait = false;
    blocker->Hide();
    if (!comeToMiddle) co_return;
    Tab::CurrentMiddleButton = object;
    Tab::BeforePos = *std::exchange(BeforePos, {});
    arrived();
}

Routine SelectedButtonToTarget_Setting::Arrive() {
    BeforePos = object->at;
    object->BringToFront();
    while (!ScalingToSize(object, f_minSizeLimit)) co_await NextFrame();
    Run glide = StartRoutine(Glide(object, TargetPos->at));
    co_await glide;
    while (!ScalingToSize(object, f_maxSizeLimit)) co_await NextFrame();
}

Routine SelectedButtonToTarget_Setting::GoHome(Ref<Object> button, Vec2 home) {
    while (!ScalingToSize(button, f_minSizeLimit)) co_await NextFrame();
    // It keeps step with the arriving button, and so is out of its way in time.
    while (progress) {
        // The share is of the way still left: at 0.5 the button covers half the remainder in that
        // frame.
        button->at = Lerp(button->at, home, *progress);
        co_await NextFrame();
    }
    Run glide = StartRoutine(Glide(button, home));
    co_await glide;
}

Routine SelectedButtonToTarget_Setting::Glide(Ref<Object> button, Vec2 to) {
    const Vec2 from = button->at;
    const float startTime = Clock::Now();
    while (glm::distance(button->at, to) > REACH) {
        // Over 300 units at 1500 a second, 0.1 s gives t = 0.5. A distance within REACH skips the
        // loop, so this never divides by zero.
        const float t = (Clock::Now() - startTime) * f_animSpeed / glm::distance(from, to);
        button->at = Lerp(from, to, t);
        if (button == object) progress = t;
        co_await NextFrame();
    }
    button->at = to;
    // Lets GoHome leave its loop and begin its own glide.
    progress.reset();
}

// Growing from 1 to 2 by 0.3 takes four calls: 1.3, 1.6, 1.9, 2.
bool SelectedButtonToTarget_Setting::ScalingToSize(Ref<Object> button, float size) const {
    const float scale = MoveTowards(button->scale.x, size, button->scale.x < size ? f_sizeIncrement : f_sizeDecrement);
    PutAt(button, button->at, scale);
    return scale == size;
}
