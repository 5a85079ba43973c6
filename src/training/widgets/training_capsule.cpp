/*
 * Holds the tap behaviour that the capsules share. The carousel reports the selection through
 * SetSelected, and an override has to call this one, or TakesTap would judge by an old isSelected.
 */
#include "training/widgets/training_capsule.h"

#include "shell/audio/audio_manager.h"
#include "training/widgets/infinite_scroll_training.h"

void TrainingCapsule::SetSelected(bool selected) {
    isSelected = selected;
    capsuleBG->color = normalColor;
}

bool TrainingCapsule::TakesTap() {
    if (!isSelected) {
        infiniteScroll->MoveToCenter(scrollIndex);
        return false;
    }
    AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
    return true;
}

Routine TrainingCapsule::Flash() {
    // Keeps a second tap from starting another action during the flash.
    infiniteScroll->TakeTouches(false);
    capsuleBG->color = activationColor;
    co_await Seconds(0.25f);
    capsuleBG->color = normalColor;
    infiniteScroll->TakeTouches(true);
}
