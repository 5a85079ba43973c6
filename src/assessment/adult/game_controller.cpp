/*
 * Runs the adult assessment from the moment its object is shown. `Setup` clears the last run,
 * hands the chosen preset to the panels and starts the routine `BeginGame`, which shows the panels
 * in turn. The panels and this class share state: a panel writes its points into `quizScore` and
 * `totalscore`, and clears `playing` to let the routine go on. After the last question
 * `MakeRecord` turns the slots into a record for the training manager.
 */
#include "assessment/adult/game_controller.h"

#include "assessment/adult/patterns/iq_test_panel.h"
#include "assessment/adult/questions/q1_immediate_memory.h"
#include "assessment/adult/questions/q3_visuospatial.h"
#include "assessment/adult/questions/q4_visuospatial2.h"
#include "assessment/adult/questions/q5_digit_span.h"
#include "assessment/adult/questions/q6_coding.h"
#include "assessment/adult/questions/q7_delay_memory.h"
#include "assessment/assessment_scores.h"
#include "engine/core/log.h"
#include "engine/text/date_time.h"
#include "records/util.h"
#include "server/profile.h"
#include "shell/localization/localized.h"
#include "training/training_assessment_manager.h"

namespace {

constexpr float BETWEEN_PANELS = 0.1f;

// Any type other than the second and third gets the first preset.
const AssessmentConfig& PresetOf(ASSESSMENTTYPE type) {
    if (type == ASSESSMENTTYPE::TARVEL_02) return AssessmentPresets::tarvel02;
    return type == ASSESSMENTTYPE::TARVEL_03 ? AssessmentPresets::tarvel03 : AssessmentPresets::tarvel01;
}

}  // namespace

// The order matters: the preset must be chosen before the panels are configured, and the panels
// configured before their rounds are added up.
void GameController::Setup() {
    Reset();
    currentAssessmentConfig = PresetOf(currentAssessmentType);
    ConfigurePanels();
    totalQNo = immediateRecall->numberOfRounds + imageRotation->numberOfRounds + imageFlip->numberOfRounds +
               rememberNumbers->numberOfRounds + additionWithSymbols->numberOfRounds + delayedRecall->numberOfRounds +
               intellectualCapacity->numberOfRounds;
    Log::Info("Total Assessment Questions: {}", totalQNo);
    StartRoutine(BeginGame());
}

void GameController::ConfigurePanels() {
    const auto configure = [](auto panel, const auto& settings) {
        panel->numberOfRounds = settings.numberOfRounds;
        panel->scoreIncrement = settings.pointPerCorrect;
    };
    configure(immediateRecall, currentAssessmentConfig.immediateRecall);
    configure(imageRotation, currentAssessmentConfig.imageRotation);
    configure(imageFlip, currentAssessmentConfig.imageFlip);
    configure(additionWithSymbols, currentAssessmentConfig.additionWithSymbols);
    rememberNumbers->Configure(currentAssessmentConfig.rememberNumbers);
    delayedRecall->scoreIncrement = currentAssessmentConfig.delayedRecall.pointPerCorrect;
    intellectualCapacity->scoreIncrement = currentAssessmentConfig.intellectualCapacity.pointPerCorrect;
}

Routine GameController::BeginGame() {
    // When the choice is skipped, the wait below ends at once and `currentAgeGrp` keeps the value
    // it had, as `Reset` doesn't touch it.
    preAssessment->SetActive(!skipSelectAgeGroup);
    while (preAssessment->IsActive()) co_await NextFrame();
    ShowQuestionNumber();

    // Leaves out the last entry, the result view, which has no end to wait for. `Questions` must
    // not be empty, since `back()` is called on it below.
    for (size_t i = 0; i + 1 < Questions.size(); ++i) {
        // Set before the panel is shown, because one that finished while being shown would
        // otherwise have its signal overwritten, and the wait would never end.
        playing = true;
        Questions[i]->Show();
        co_await Until([&] { return !playing; });
        Log::Info("Question {} Done, Acumulated score= {}", i, totalscore);
        co_await Seconds(BETWEEN_PANELS);
        Questions[i]->Hide();
    }
    Questions.back()->Show();
    trainingManager->FinishAssessment(MakeRecord());
}

void GameController::SetAgeGroup(int tmp) {
    currentAgeGrp = static_cast<AGEGRP>(tmp);
    // Hiding this is what lets `BeginGame` go on, so the age is stored first.
    preAssessment->Hide();
}

void GameController::IncrementQNo() {
    // Keeps the title within its total: after question 30 of 30 it stays at 30.
    if (currentQNo >= totalQNo) return;
    ++currentQNo;
    ShowQuestionNumber();
}

void GameController::ShowQuestionNumber() {
    trainingManager->ChangeScreenTitle(
        Localized("Question_Title", std::to_string(currentQNo), std::to_string(totalQNo)));
}

void GameController::Reset() {
    // Comes first so that an earlier `BeginGame` can't go on to show panels or hand in a record
    // from the cleared scores.
    StopAllRoutines();
    quizScore = {};
    totalscore = 0;
    currentQNo = 1;
    q1answers.clear();
    for (const auto& panel : Questions) panel->Hide();
}

AssessmentRecord GameController::MakeRecord() const {
    const AssessmentConfig& config = currentAssessmentConfig;
    // One exam as points reached, points possible and weight in percent. The weights in each
    // component add up to 100: two exams at 50 each, or the patterns alone at 100.
    const auto exam = [&](Slot slot, const auto& settings, float weight) {
        return std::vector{static_cast<float>(quizScore[slot]), static_cast<float>(settings.maxScore), weight};
    };
    const auto json = AssessmentRecord::GetComponentJson;
    AssessmentRecord record{
        .assessmentDate = DateTime::UtcNow().Format(UTC_TIME_FORMAT),
        .assessmentType = NameOf(currentAssessmentType),
        .ageGroup = static_cast<int>(currentAgeGrp),
        .score_Q1 = quizScore[WORDS],
        .score_Q2 = quizScore[ROTATION],
        .score_Q3 = quizScore[MIRRORED_DIGITS],
        .score_Q4 = quizScore[DIGIT_SPAN],
        .score_Q5 = quizScore[CODING],
        .score_Q6 = quizScore[DELAYED_WORDS],
        .score_Q7 = quizScore[PATTERNS],
        .userID = Profile::userId,
        .memoryComponentJson =
            json({exam(WORDS, config.immediateRecall, 50), exam(DELAYED_WORDS, config.delayedRecall, 50)}),
        .attentionComponentJson =
            json({exam(DIGIT_SPAN, config.rememberNumbers, 50), exam(CODING, config.additionWithSymbols, 50)}),
        .spatialComponentJson =
            json({exam(ROTATION, config.imageRotation, 50), exam(MIRRORED_DIGITS, config.imageFlip, 50)}),
        .decisionFlexibilityComponentJson = json({exam(PATTERNS, config.intellectualCapacity, 100)})};

    // `ScoresOf` reads the record, so it has to be filled by now. The names are bound by position
    // and must follow the order in which it returns the scores.
    const auto [attention, memory, spatial, decision] = ScoresOf(record);
    record.attentionScore = attention;
    record.memoryScore = memory;
    record.spatialScore = spatial;
    record.decisionFlexibilityScore = decision;
    // The decision score counts twice: attention 60, memory 70, spatial 50 and decision 40 give 60
    // + 70 + 50 + 80 = 260.
    record.score_Total = attention + memory + spatial + 2 * decision;
    return record;
}
