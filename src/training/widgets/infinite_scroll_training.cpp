/*
 * Treats a capsule as centred when the content's height, object->at.y, equals its depth. AwakeInit
 * must run first, as it collects the capsules and gives them their depths. OnUpdate then selects
 * the nearest one, EndDrag starts Settle, which waits out the fling and hands over to Glide, and
 * AfterFrame places and scales the capsules. `motion` holds the routine at work, which a new drag
 * stops.
 */
#include "training/widgets/infinite_scroll_training.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/helpers/extension_methods.h"
#include "training/widgets/training_capsule.h"

namespace {

/// A capsule has shrunk to its smallest at this distance from the middle.
constexpr float SHRINK_DISTANCE = 0.8f * Canvas::USUAL_UNITS_PER_WORLD_UNIT;
constexpr float SMALLEST_SCALE = 0.8f;
constexpr float SETTLING_SPEED = 300;
constexpr float GLIDE_SECONDS = 0.3f;
constexpr float GLIDE_RATE = 18;

}  // namespace

void InfiniteScrollTraining::AwakeInit() {
    buttons = object->All<TrainingCapsule>();
    std::erase_if(buttons, [](const Ref<TrainingCapsule>& button) { return !button->includeInScroll; });
    float depth = 0;
    for (int i = 0; i < std::ssize(buttons); ++i) {
        // The first one's gap is left out. With a spacing of 300 and a gap of 50 before the
        // second, three capsules stand at 0, 350 and 650.
        if (i > 0) depth += spacing + buttons[i]->extraGap;
        buttons[i]->scrollIndex = i;
        buttons[i]->depth = depth;
    }
    thread->size.y = depth;
    while (placeMark && placeMarks.size() < buttons.size()) placeMarks.push_back(Copy(placeMark)->Get<Picture>());
    MoveToCenter(0, true);
}

void InfiniteScrollTraining::MoveToCenter(int choice, bool instant) {
    // With no buttons the clamp's upper bound would be -1, below its lower one.
    if (buttons.empty()) return;
    motion.Stop();
    scrollRect->StopMovement();
    Select(std::clamp(choice, 0, static_cast<int>(buttons.size()) - 1));
    if (instant) {
        object->at.y = buttons[minButtonNum]->depth;
    } else {
        motion = StartRoutine(Glide());
    }
}

void InfiniteScrollTraining::TakeTouches(bool takes) { scrollRect->Get<OpacityGroup>()->interactable = takes; }

float InfiniteScrollTraining::OffsetOf(int index) const { return object->at.y - buttons[index]->depth; }

void InfiniteScrollTraining::Select(int index) {
    minButtonNum = index;
    for (const auto& button : buttons) button->SetSelected(button->scrollIndex == index);
    for (int i = 0; const auto& mark : placeMarks) mark->stroke = i++ == index ? 0 : Measure::THREAD;
}

void InfiniteScrollTraining::OnUpdate() {
    // A glide keeps its choice, or the capsules it passes would be selected on the way. `gliding`
    // stays true after the glide, so the run is asked too.
    if (buttons.empty() || (gliding && motion.IsRunning())) return;
    if (!lockToCurrentButton) {
        int nearest = 0;
        for (int i = 1; i < std::ssize(buttons); ++i) {
            // On a tie the later one wins: halfway between depths 0 and 300 that is index 1.
            if (std::abs(OffsetOf(i)) <= std::abs(OffsetOf(nearest))) nearest = i;
        }
        Select(nearest);
    }
    // The wheel moves the content without a drag that would end.
    if (!scrollRect->IsDragging() && !motion.IsRunning() && OffsetOf(minButtonNum) != 0) EndDrag();
}

void InfiniteScrollTraining::EndDrag() {
    motion.Stop();
    if (!buttons.empty()) motion = StartRoutine(Settle());
}

Routine InfiniteScrollTraining::Settle() {
    gliding = false;
    // A fling beyond either end would leave the screen empty.
    const auto isFlying = [&] {
        return std::abs(scrollRect->velocity.y) > SETTLING_SPEED && object->at.y > 0 && object->at.y < thread->size.y;
    };
    do {
        co_await NextFrame();
    } while (isFlying());
    scrollRect->StopMovement();
    motion = StartRoutine(Glide());
}

Routine InfiniteScrollTraining::Glide() {
    gliding = true;
    const float target = buttons[minButtonNum]->depth;
    for (float elapsed = 0; elapsed < GLIDE_SECONDS; elapsed += Clock::FrameTime()) {
        object->at.y = Lerp(object->at.y, target, GLIDE_RATE * Clock::FrameTime());
        co_await NextFrame();
    }
    // Lands exactly on the depth, since OnUpdate starts another settling at any other offset.
    object->at.y = target;
}

void InfiniteScrollTraining::AfterFrame() {
    for (int i = 0; i < std::ssize(buttons); ++i) {
        const float offset = OffsetOf(i);
        // With a spacing of 300, a selectedRoom of 60 and the content at 0, the capsule at depth
        // 300 has the offset -300 and moves to -360, while the centred one stays at 0.
        buttons[i]->object->at.y = selectedRoom * std::clamp(offset / spacing, -1.0f, 1.0f) - buttons[i]->depth;
        buttons[i]->object->SetScale(ExtensionMethods::Fit(std::abs(offset), 0, SHRINK_DISTANCE, 1, SMALLEST_SCALE));
    }
}
