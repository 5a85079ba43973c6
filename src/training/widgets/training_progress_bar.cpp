/*
 * Draws a programme's days as slices of equal width. InitProgressSlider has to run before SetBar,
 * which reaches into the slices it made and shows them one by one. The slice width follows from
 * their number, and the indicator uses it too.
 */
#include "training/widgets/training_progress_bar.h"

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"

void TrainingProgressBar::WhenShown() { dialogue->alpha = 0; }

float TrainingProgressBar::SliceWidth() const {
    return Ratio(object->MeasuredSize().x, static_cast<float>(sliceArray.size()));
}

void TrainingProgressBar::InitProgressSlider(int maxVal) {
    for (const auto& slice : sliceArray) slice->object->Destroy();
    // Resized before the loop, because SliceWidth divides by this size. A negative number gives no
    // slices.
    sliceArray.assign(std::max(maxVal, 0), nullptr);
    for (int day = 0; day < maxVal; ++day) {
        auto slice = Copy(Slices);
        slice->size = {SliceWidth(), object->MeasuredSize().y};
        slice->at = {static_cast<float>(day) * SliceWidth(), 0};
        slice->Hide();
        sliceArray[day] = slice->Get<Picture>();
    }
}

void TrainingProgressBar::SetBar(int index, int avgBrainScore) {
    // Scores of 0 to 25 give colour 0, 26 gives 1 and 100 gives 3. Above 100 the slice keeps the
    // colour it has.
    if (avgBrainScore <= 100) sliceArray.at(index)->color = rangeColors[std::max(avgBrainScore - 1, 0) / 25];
    sliceArray.at(index)->object->Show();
}

void TrainingProgressBar::SetIndicatorPos(int index) { indicator->at.x = static_cast<float>(index) * SliceWidth(); }

Routine TrainingProgressBar::AnimateDialogue(float time) {
    // With a time of 1 this is 5 s: alpha rises until 1 s, stays at 1 until 4 s and falls to 0 at
    // 5 s.
    const float end = 2 * time + 3;
    for (float elapsed = 0; elapsed < end; elapsed += Clock::FrameTime()) {
        dialogue->alpha = Clamp01(std::min(elapsed, end - elapsed) / time);
        co_await NextFrame();
    }
    dialogue->alpha = 0;
}
