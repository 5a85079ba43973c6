/*
 * Shows one level as a lock, a bead, or a blend of the two while it is being unlocked.
 */
#include "gameframework/intro/level_select_button.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace {

constexpr float UNLOCK_DELAY = 0.5f;

}  // namespace

void LevelSelectButton::SetBackground(int look, bool initial) {
    if (c_index == UNLOCKING || (c_index == LOCKED && !initial)) return;
    ShowLook(look);
}

void LevelSelectButton::UnlockLvl() {
    b_unlock = true;
    StartRoutine(Unlock());
}

void LevelSelectButton::WhenHidden() {
    // A melt cut short by hiding must settle here, since `SetBackground` refuses to change an
    // `UNLOCKING` button.
    if (b_unlock && c_index == UNLOCKING) ShowLook(SELECTED);
}

Routine LevelSelectButton::Unlock() {
    c_index = UNLOCKING;
    bead->SetColors(background[SELECTED]);
    ShowOpenness(0);
    co_await Seconds(UNLOCK_DELAY);
    // Real frame time makes this last about a second at any time scale. The last step drawn falls
    // short of 1, and `ShowLook` completes it.
    for (float t = 0; t < 1; t += Clock::RealFrameTime()) {
        ShowOpenness(SmoothStep(t));
        co_await NextFrame();
    }
    ShowLook(SELECTED);
}

void LevelSelectButton::ShowLook(int look) {
    c_index = look;
    if (look != LOCKED) bead->SetColors(background.at(look));
    ShowOpenness(look == LOCKED ? 0 : 1);
}

void LevelSelectButton::ShowOpenness(float share) {
    bead->Get<OpacityGroup>()->alpha = share;
    bead->object->SetActive(c_index != LOCKED);
    levelLock->alpha = 1 - share;
    levelLock->object->SetActive(share < 1);
}
