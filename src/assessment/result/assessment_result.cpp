/*
 * Fills in the view of the scores and sets it moving. Open comes first: it stops the old routines,
 * decides which parts show and starts the meters. SetScale then places the pins and starts their
 * slides, and it reads from the end scale's visibility, which Open has set, how much room the
 * heads have.
 */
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
/// From a pin's head to the next one.
constexpr float PITCH = AssessmentResult::PIN_HEAD + 4;

// The 1 is taken off so that each band ends on a full twenty: 20 is in band 0, 21 in band 1 and
// 100 in band 4. Scores outside 1 to 100 fall in band 0.
int BandOf(int score) { return score < 1 || score > 100 ? 0 : (score - 1) / 20; }

/// Pins whose heads stand side by side, from the place of the first one on.
struct Cluster {
    float count;
    float place;
};

/// How far each pin's head stands to the right of its score, so that none hides another. The heads of close scores are
/// spread evenly around them, but pass the ends of the scale by no more than `overhang`.
std::vector<float> LeansOf(const AssessmentScores& scores, float overhang) {
    const auto footOf = [&](size_t pin) {
        return static_cast<float>(scores[pin]) * AssessmentResult::SCALE_WIDTH / 100;
    };
    std::vector<size_t> order(scores.size());
    std::iota(order.begin(), order.end(), 0);
    // Equal scores keep the order of the list, so their heads stand in that order from left to
    // right.
    std::ranges::stable_sort(order, {}, footOf);

    std::vector<Cluster> clusters;
    for (size_t pin : order) {
        Cluster joined{1, footOf(pin)};
        // Joining moves a cluster to the left, where it may run into the one before, so this goes
        // on until it fits.
        while (!clusters.empty() && clusters.back().place + clusters.back().count * PITCH > joined.place) {
            const Cluster before = clusters.back();
            clusters.pop_back();
            const float share = joined.count / (before.count + joined.count);
            // The mean of both places, weighted by their pins, keeps the heads centred on their
            // feet. Two scores of 50 have their feet at 430; the joined cluster starts at 400, its
            // heads stand at 400 and 460, and the leans are -30 and 30.
            joined = {before.count + joined.count, Lerp(before.place, joined.place - before.count * PITCH, share)};
        }
        clusters.push_back(joined);
    }

    std::vector<float> leans(scores.size());
    const float room = AssessmentResult::SCALE_WIDTH - static_cast<float>(scores.size() - 1) * PITCH;
    auto pin = order.begin();
    float before = 0;
    for (const Cluster& cluster : clusters) {
        // What the heads to its left and right need stays free.
        const float place = std::clamp(cluster.place, before * PITCH - overhang, room + before * PITCH + overhang);
        for (float i = 0; i < cluster.count; ++i, ++pin) leans[*pin] = place + i * PITCH - footOf(*pin);
        before += cluster.count;
    }
    return leans;
}

/// Both places are measured from the slider's handle.
void StretchPin(Ref<Object> handle, Vec2 foot, Vec2 head) {
    const Ref<Object> bar = handle->Find("Bar");
    bar->at = (foot + head) / 2.0f;
    bar->size.y = glm::distance(foot, head);
    // With x given first, the angle counts from upright: a head straight above its foot gives 0,
    // one straight to the right -90.
    bar->rotation = -Degrees(std::atan2(head.x - foot.x, head.y - foot.y));
    handle->Find("Point")->at = head;
}

}  // namespace

void AssessmentResult::ShowScores(const AssessmentScores& scores, TieRule ties) {
    Open(scores, false);
    SetScale(scores, true, ties);
}

void AssessmentResult::ShowComparison(const AssessmentScores& start, const AssessmentScores& end) {
    // The meters show the later scores; the earlier ones appear only on their scale.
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
    // A slide or fill left from the last showing would go on writing to the same sliders and
    // meters.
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
    // Without a comparison the heads may pass each end by two pitches, which is 120.
    const std::vector<float> leans = LeansOf(scores, postAssessmentScale->IsActive() ? 0 : 2 * PITCH);
    for (int i = 0; i < std::ssize(scores); ++i) {
        const auto equalBefore = static_cast<float>(std::count(scores.begin(), scores.begin() + i, scores[i]));
        sliders[i]->object->at = ties.base + Vec2(0, equalBefore * ties.step);
        // Takes back the slider's step aside, so the foot stays on the thread. The third of three
        // equal scores with a step of -15 has its slider 30 lower and its foot 30 above the
        // handle.
        const Vec2 foot{0, -equalBefore * ties.step};
        StretchPin(sliders[i]->handle, foot, foot + Vec2(leans[i], isPreAssessment ? -PIN_LENGTH : PIN_LENGTH));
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
        // Time is added before drawing, so the last pass reaches the full share and no closing
        // line is needed.
        elapsed += Clock::FrameTime();
        meter->fillAmount = Clamp01(Lerp(0, static_cast<float>(score) / 100, elapsed / METER_SECONDS));
        meter->color = Lerp(cognitiveScoreColor[0], cognitiveScoreColor[BandOf(score)], elapsed / METER_SECONDS);
        co_await NextFrame();
    }
}

Routine AssessmentResult::Slide(Ref<Slider> slider, float target) {
    float velocity = 0;
    // A score of 0 skips the loop and is set at once.
    for (slider->value = 0; slider->value < target - NEAR_ENOUGH;) {
        slider->value = SmoothDamp(slider->value, target, velocity, SLIDE_SMOOTH_TIME, Clock::FrameTime());
        co_await NextFrame();
    }
    slider->value = target;
}
