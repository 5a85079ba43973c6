/*
 * Plays one press at a target: the hand shrinks to its normal size while a ring spreads and fades.
 */
#include "assessment/children/widgets/tap_anim_controller.h"

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"

namespace ChildrenAssessment {

namespace {

/// In world units.
constexpr Vec3 BELOW_MIDDLE{0, -0.5f, 0};
constexpr float PRESS_SECONDS = 0.3f;
constexpr float RIPPLE_SECONDS = 0.9f;

}  // namespace

void TapAnimController::ShowTapAnim(Ref<Object> target) {
    object->Show();
    object->SetWorldPosition(Vec3(target->WorldBounds().Centre(), 0) + BELOW_MIDDLE);
    // Hand and ring get their starting values first, since the last press left the ring at full
    // size and invisible.
    hand->SetScale(1.3f);
    Tween::Scale(hand, 1, PRESS_SECONDS);
    ring->object->SetScale(0.2f);
    ring->color.a = 1;
    Tween::Scale(ring->object, 1, RIPPLE_SECONDS, {.ease = Ease::Out});
    Tween::Fade(ring->object, 0, RIPPLE_SECONDS, {.ease = Ease::In});
}

}  // namespace ChildrenAssessment
