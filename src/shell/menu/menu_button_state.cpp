/*
 * Gives a button its selected or normal look and, on a real selection, starts its scene.
 * `UpdateState` sets the look first through `UpdateImage`, which also fades the pointer in, and
 * then checks whether a start is wanted.
 */
#include "shell/menu/menu_button_state.h"

#include <cmath>

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/audio/audio_manager.h"
#include "shell/colors/set_image_color.h"
#include "shell/colors/set_text_color.h"
#include "shell/navigation/load_level.h"

void MenuButtonState::WhenShown() {
    // A fade cut short would leave the flag set, and `UpdateImage` would start no other; the
    // pointer would also stay half faded.
    b_fading = false;
    if (pointer) pointer->Get<OpacityGroup>()->alpha = 1;
}

void MenuButtonState::UpdateState(bool state, bool b_reset) {
    UpdateImage(state);
    // The look is already set by now; a reset, or a button off centre when that matters, stops
    // here.
    if (!state || b_reset || !startButton || (b_checkPos && !IsCentred())) return;
    if (shockwave) shockwave->SetWorldPosition(object->WorldPosition());
    AudioManager::instance()->PlayUISound(AudioManager::CONFIRM_SOUND);
    startButton->StartLevel();
}

void MenuButtonState::UpdateImage(bool state) {
    int look = state ? ColorStates::SELECTED : ColorStates::NORMAL;
    if (buttonColor) buttonColor->SetColor(look);
    if (imageColor) {
        imageColor->SetColor(look);
        imageColor->SetSprite(look);
    }
    if (textColor) textColor->SetColor(look);

    // A repeated call with the same state ends here, so the fade does not restart.
    if (!pointer || pointer->IsActive() == state) return;
    pointer->SetActive(state);
    if (state && !b_fading) StartRoutine(FadeInPointer());
}

// The middle is world x = 0: 0.4 to either side still counts, 0.5 does not.
bool MenuButtonState::IsCentred() const { return std::abs(object->WorldPosition().x) < 0.5f; }

Routine MenuButtonState::FadeInPointer() {
    b_fading = true;
    auto opacity = pointer->Get<OpacityGroup>();
    for (float t = 0; t < 1; t += Clock::FrameTime()) {
        opacity->alpha = t;
        co_await NextFrame();
    }
    // The loop ends with the last value shown still below 1.
    opacity->alpha = 1;
    b_fading = false;
}
