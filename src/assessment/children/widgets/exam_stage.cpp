/*
 * Shows items in turn on whichever of the text or the picture the stage has. Each one fades in,
 * stays while the timer bar drains, and fades out before the next takes its place; with the
 * default time that is about 4 seconds.
 */
#include "assessment/children/widgets/exam_stage.h"

#include "assessment/children/widgets/image_bar_timer.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

namespace ChildrenAssessment {

namespace {

constexpr float BLEND_SECONDS = 0.5f;

}  // namespace

Routine ExamStage::Flash(std::vector<std::string> items) {
    const Ref<Graphic> shown = rememberText ? Ref<Graphic>(rememberText) : Ref<Graphic>(rememberImage);
    for (const std::string& item : items) {
        (rememberText ? rememberText->text : rememberImage->image) = item;
        shown->color = Color::Clear;
        rememberTimer->SetTimerBar(1);
        Run step = StartRoutine(Blend(shown, Color::White));
        co_await step;
        step = StartRoutine(rememberTimer->Drain(rememberTime));
        co_await step;
        step = StartRoutine(Blend(shown, Color::Clear));
        co_await step;
    }
}

Routine ExamStage::Blend(Ref<Graphic> item, Color target) {
    for (float elapsed = 0; elapsed < BLEND_SECONDS; elapsed += Clock::FrameTime()) {
        // Starts from the colour of the moment, not the first one, so the fade runs ahead of an
        // even one.
        item->color = Lerp(item->color, target, elapsed / BLEND_SECONDS);
        co_await NextFrame();
    }
    // The loop ends before the share reaches 1.
    item->color = target;
}

}  // namespace ChildrenAssessment
