#include "assessment/result/assessment_result.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/slider.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/score/change_mark.h"

namespace {

constexpr float METER_SECONDS = 1.5f;
constexpr float SLIDE_SMOOTH_TIME = 0.8f;
/// The smoothing never quite arrives.
constexpr float NEAR_ENOUGH = 0.1f;

int BandOf(int score) { return score < 1 || score > 100 ? 0 : (score - 1) / 20; }

}  // namespace

void AssessmentResult::ShowScores(const AssessmentScores& scores, TieRule ties) {
    Open(scores, false);
    SetScale(scores, true, ties);
}

void AssessmentResult::ShowComparison(const AssessmentScores& start, const AssessmentScores& end) {
    Open(end, true);
    SetScale(start, true, START_SCALE);
    SetScale(end, false, END_SCALE);
    for (size_t i = 0; i < end.size(); ++i) {
        const int change = end[i] - start[i];
        postAssessmentNoDiff[i]->object->SetActive(change == 0);
        postAssessmentDiffMarks[i]->object->SetActive(change != 0);
        postAssessmentDiffMarks[i]->Tell(std::to_string(std::abs(change)), change > 0, change > 0);
    }
}

void AssessmentResult::Open(const AssessmentScores& scores, bool compares) {
    object->Show();
    StopAllRoutines();
    postAssessmentScale->SetActive(compares);
    postAssessmentDifference->SetActive(compares);
    for (int i = 0; i < std::ssize(scores); ++i) {
        cognitiveMeterScore[i]->text = std::to_string(scores[i]);
        AnimateMeter(scores[i], i);
    }
}

void AssessmentResult::SetScale(const AssessmentScores& scores, bool isPreAssessment, TieRule ties) {
    const auto& sliders = isPreAssessment ? preAssessmentScaleSliders : postAssessmentScaleSliders;
    // From the last to the first, so that the first of equal ones lies on top.
    for (int i = std::ssize(scores) - 1; i >= 0; --i) {
        const auto equalBefore = static_cast<float>(std::count(scores.begin(), scores.begin() + i, scores[i]));
        sliders[i]->object->at = ties.base + Vec2(0, equalBefore * ties.step);
        sliders[i]->object->BringToFront();
        AnimateScale(static_cast<float>(scores[i]), i, isPreAssessment);
    }
}

void AssessmentResult::AnimateMeter(int val, int cognitiveIndex) {
    StartRoutine(FillMeter(cognitiveMeter.at(cognitiveIndex), val));
}

void AssessmentResult::AnimateScale(float val, int index, bool isPreAssessment) {
    StartRoutine(Slide((isPreAssessment ? preAssessmentScaleSliders : postAssessmentScaleSliders).at(index), val));
}

Routine AssessmentResult::FillMeter(Ref<Picture> meter, int score) {
    for (float elapsed = 0; elapsed < METER_SECONDS;) {
        elapsed += Clock::FrameTime();
        meter->fillAmount = Clamp01(Lerp(0, static_cast<float>(score) / 100, elapsed / METER_SECONDS));
        meter->color = Lerp(cognitiveScoreColor[0], cognitiveScoreColor[BandOf(score)], elapsed / METER_SECONDS);
        co_await NextFrame();
    }
}

Routine AssessmentResult::Slide(Ref<Slider> slider, float target) {
    float velocity = 0;
    for (slider->value = 0; slider->value < target - NEAR_ENOUGH;) {
        slider->value = SmoothDamp(slider->value, target, velocity, SLIDE_SMOOTH_TIME, Clock::FrameTime());
        co_await NextFrame();
    }
    slider->value = target;
}
