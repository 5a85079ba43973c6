#pragma once

#include <vector>

#include "assessment/assessment_scores.h"
#include "engine/core/component.h"
#include "engine/math/color.h"

class ChangeMark;
class Label;
class Picture;
class Slider;

/// Shows the four scores of an assessment as meters, and as pins on a scale: alone, or beside those of an earlier one.
class AssessmentResult : public Component {
public:
    /// Where the sliders of a scale stand, and how far each one moves aside from an equal one before it.
    struct TieRule {
        Vec2 base;
        float step;
    };
    static constexpr TieRule START_SCALE{{220, -175}, -15};
    static constexpr TieRule END_SCALE{{15, 60}, 15};
    static constexpr TieRule LATEST_SCALE{{220, -175}, 15};

    static constexpr float SCALE_WIDTH = 860;
    /// From the thread to the middle of a pin's head, and the head's side.
    static constexpr float PIN_LENGTH = 64;
    static constexpr float PIN_HEAD = 56;

    // The lists are in the order of `ASSESSED_COMPONENTS`.
    std::vector<Ref<Picture>> cognitiveMeter;
    /// Holds them. It is that much lower where no comparison needs the room.
    Ref<Object> meters;
    float metersDrop = 0;
    std::vector<Ref<Label>> cognitiveMeterScore;
    /// Tells what 100 means, where no differences take the place.
    Ref<Object> scoreNote;
    /// The line above the meters: the date, or what the numbers mean.
    Ref<Label> assessmentDate;
    Ref<Object> preAssessmentScale;
    Ref<Object> postAssessmentScale;
    Ref<Object> postAssessmentDifference;
    std::vector<Ref<ChangeMark>> postAssessmentDiffMarks;
    /// Stands in a mark's place where nothing has changed.
    std::vector<Ref<Label>> postAssessmentNoDiff;
    std::vector<Ref<Slider>> preAssessmentScaleSliders;
    std::vector<Ref<Slider>> postAssessmentScaleSliders;
    /// Five bands, the lowest first.
    std::vector<Color> cognitiveScoreColor;

    // Both show the view.
    void ShowScores(const AssessmentScores& scores, TieRule ties = START_SCALE);
    void ShowComparison(const AssessmentScores& start, const AssessmentScores& end);

    void AnimateMeter(int val, int cognitiveIndex);
    void AnimateScale(float val, int index, bool isPreAssessment);

private:
    void Open(const AssessmentScores& scores, bool compares);
    void SetScale(const AssessmentScores& scores, bool isPreAssessment, TieRule ties);
    Routine FillMeter(Ref<Picture> meter, int score);
    Routine Slide(Ref<Slider> slider, float target);
};
