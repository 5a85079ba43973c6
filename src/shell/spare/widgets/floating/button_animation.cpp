/*
 * Moves a button between its own place and a target's, blending position and size over a set time.
 * `DoMove` starts a move and `EveryFrame` carries it out, then flips the direction for the next
 * press. Jitter and presses are off in between, so nothing else starts a move or shifts the button
 * meanwhile.
 */
#include "shell/spare/widgets/floating/button_animation.h"

#include "engine/controls/button.h"
#include "shell/spare/menu/scene_object_extensions.h"
#include "shell/spare/widgets/floating/fade_icon_text.h"
#include "shell/spare/widgets/floating/fade_panel.h"

void ButtonAnimation::WhenStarted() {
    FloatingJitter::WhenStarted();
    defaultSizeDelta = object->size;
    targetSizeDelta = target->size;
}

void ButtonAnimation::DoMove() {
    JitterOn(false);
    // Read anew for each move, as the target may have shifted; its size is read only at the start.
    targetPosition = Vec2(target->LocalPosition());
    if (moveTo) SetDepth(-10);
    move.emplace();
    Get<Button>()->interactable = false;
    if (iconText) iconText->Get<FadeIconText>()->FadeState(moveTo, 0);
    if (backPanel) backPanel->Get<FadePanel>()->FadeState(moveTo, buttonIndex);
}

void ButtonAnimation::EveryFrame() {
    if (!move) return;
    // The way back runs the same curve in reverse: an eased 0.25 means a quarter of the way out,
    // but 0.75 on the return.
    const float towardsTarget = moveTo ? move->Eased(moveTime) : 1 - move->Eased(moveTime);
    object->at = Lerp(defaultPosition, targetPosition, towardsTarget);
    object->size = Lerp(defaultSizeDelta, targetSizeDelta, towardsTarget);
    if (!move->IsOver(moveTime)) return;

    move.reset();
    Get<Button>()->interactable = true;
    centerPosition = moveTo ? targetPosition : defaultPosition;
    // The depth is reset only after the return, so the button keeps its raised depth during both
    // moves and while at the target.
    if (!moveTo) SetDepth(0);
    moveTo = !moveTo;
    JitterOn(true);
}

void ButtonAnimation::UpdateLayout() {
    // A centre that differs from the default marks a button resting at its target; one at home is
    // left alone.
    if (centerPosition != defaultPosition) object->at = centerPosition = targetPosition = Vec2(target->LocalPosition());
}

void ButtonAnimation::SetDepth(float z) {
    object->z = z;
    SceneObjectExtensions::SortChildren(object->Parent());
}
