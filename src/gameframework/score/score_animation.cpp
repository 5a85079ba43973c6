/*
 * Runs a pop-up on its opacity: `UpdateText` sets it to 1, `EveryFrame` lowers it while the text
 * grows and rises, and at 0 `Finish` puts the object back.
 */
#include "gameframework/score/score_animation.h"

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"

namespace {

constexpr float FIRST_SCALE = 0.3f;
constexpr float RISE_PER_FRAME = 1;

}  // namespace

void ScoreAnimation::WhenCreated() {
    myCanvasGroup = Get<OpacityGroup>();
    myCanvasGroup->alpha = 0;
    myCanvasGroup->blocksInput = myCanvasGroup->interactable = false;
    defaultAnchoredPosition = object->at;
    defaultPosition = object->LocalPosition();
    defaultScale = object->scale;
}

// A call during a run restarts scale and opacity, but not the position, which keeps its rise
// unless the caller sets it.
void ScoreAnimation::UpdateText(const std::string& text) {
    Get<Label>()->text = text;
    object->SetScale(FIRST_SCALE);
    myCanvasGroup->alpha = 1;
    b_Done = false;
}

void ScoreAnimation::EveryFrame() {
    if (myCanvasGroup->alpha <= 0) return;
    float step = b_unscaleTime ? Clock::RealFrameTime() : Clock::FrameTime();
    // The rise counts frames, not time, so without this the text would climb on during a pause.
    if (step == 0) return;
    object->at.y += RISE_PER_FRAME;
    object->scale += step;
    myCanvasGroup->alpha -= step;
    if (myCanvasGroup->alpha <= 0) Finish();
}

void ScoreAnimation::Finish() {
    b_Done = true;
    myCanvasGroup->alpha = 0;
    object->scale = defaultScale;
    if (Is2DAnchored) {
        object->at = defaultAnchoredPosition;
    } else {
        object->SetLocalPosition(defaultPosition);
    }
}
