#pragma once

#include <array>
#include <vector>

#include "assessment/assessment_config.h"
#include "engine/core/component.h"

class IQtestPanel;
class Q1_ImmediateMemory;
class Q3_Visuospatial;
class Q4_Visuospatial2;
class Q5_DigitSpan;
class Q6_Coding;
class Q7_DelayMemory;
class TrainingAssessmentManager;
struct AssessmentRecord;

/// Runs the adult assessment whenever its object is shown: asks for the age, shows one panel after the other, and
/// hands the record to the training hub, which shows and saves it.
class GameController : public Component {
public:
    /// The places in `quizScore`.
    enum Slot { WORDS, ROTATION, MIRRORED_DIGITS, DIGIT_SPAN, CODING, DELAYED_WORDS, PATTERNS, SLOT_COUNT };

    // Set in the scene
    /// The panels in their order. The last is the result view.
    std::vector<Ref<Object>> Questions;
    ASSESSMENTTYPE currentAssessmentType = ASSESSMENTTYPE::TARVEL_01;
    bool skipSelectAgeGroup = false;
    /// Asks for the age.
    Ref<Object> preAssessment;
    Ref<TrainingAssessmentManager> trainingManager;
    Ref<Q1_ImmediateMemory> immediateRecall;
    Ref<Q3_Visuospatial> imageRotation;
    Ref<Q4_Visuospatial2> imageFlip;
    Ref<Q5_DigitSpan> rememberNumbers;
    Ref<Q6_Coding> additionWithSymbols;
    Ref<Q7_DelayMemory> delayedRecall;
    Ref<IQtestPanel> intellectualCapacity;

    // Written by the panels
    /// The words to remember.
    std::vector<std::string> q1answers;
    std::array<int, SLOT_COUNT> quizScore{};
    /// The sum of the slots.
    int totalscore = 0;
    /// The panel on show clears it when it is done.
    bool playing = false;

    AGEGRP currentAgeGrp = AGEGRP::AGEGROUP_1;
    int currentQNo = 1;
    int totalQNo = 0;

    void WhenShown() override { Setup(); }
    void SetAgeGroup(int tmp);
    void IncrementQNo();
    /// Stops the run and forgets its answers.
    void Reset();

private:
    void Setup();
    void ConfigurePanels();
    Routine BeginGame();
    void ShowQuestionNumber();
    AssessmentRecord MakeRecord() const;

    AssessmentConfig currentAssessmentConfig;
};
