#include "assessment/result/assessment_result.h"

#include <algorithm>
#include <cmath>
#include <numeric>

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

/// How far each pin's head leans to the right of its score, so that none hides another or leaves the scale.
std::vector<float> LeansOf(const AssessmentScores& scores) {
    constexpr float PITCH = AssessmentResult::PIN_HEAD + 4;
    const auto footOf = [&](size_t pin) {
        return static_cast<float>(scores[pin]) * AssessmentResult::SCALE_WIDTH / 100;
    };
    std::vector<size_t> order(scores.size());
    std::iota(order.begin(), order.end(), 0);
    std::ranges::stable_sort(order, {}, footOf);

    std::vector<float> leans(scores.size());
    float left = 0;
    auto headsToCome = static_cast<float>(order.size());
    for (size_t pin : order) {
        const float head = std::min(std::max(footOf(pin), left), AssessmentResult::SCALE_WIDTH - --headsToCome * PITCH);
        leans[pin] = head - footOf(pin);
        left = head + PITCH;
    }
    return leans;
}

/// Both places are measured from the slider's handle.
void StretchPin(Ref<Object> handle, Vec2 foot, Vec2 head) {
    const Ref<Object> bar = handle->Find("Bar");
    bar->at = (foot + head) / 2.0f;
    bar->size.y = glm::distance(foot, head);
    bar->rotation = -Degrees(std::atan2(head.x - foot.x, head.y - foot.y));
    handle->Find("Point")->at = head;
}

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
    scoreNote->SetActive(!compares);
    meters->at.y = compares ? 0 : -metersDrop;
    for (int i = 0; i < std::ssize(scores); ++i) {
        cognitiveMeterScore[i]->text = std::to_string(scores[i]);
        AnimateMeter(scores[i], i);
    }
}

void AssessmentResult::SetScale(const AssessmentScores& scores, bool isPreAssessment, TieRule ties) {
    const auto& sliders = isPreAssessment ? preAssessmentScaleSliders : postAssessmentScaleSliders;
    const std::vector<float> leans = LeansOf(scores);
    for (int i = 0; i < std::ssize(scores); ++i) {
        const auto equalBefore = static_cast<float>(std::count(scores.begin(), scores.begin() + i, scores[i]));
        sliders[i]->object->at = ties.base + Vec2(0, equalBefore * ties.step);
        StretchPin(sliders[i]->handle, {0, -equalBefore * ties.step},
                   {leans[i], isPreAssessment ? -PIN_LENGTH : PIN_LENGTH});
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
