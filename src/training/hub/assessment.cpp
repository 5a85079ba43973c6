/*
 * Leads the user through an assessment, from the decision whether one may be taken to the result
 * and what follows from it. `EnterAssessment` picks the panel, `ChooseAssessment` and
 * `SetAgeGroup` pick the type by age or by the user's choice, and `FinishAssessment` shows, saves
 * and releases the result. What kind of assessment it is stands in `isPreAssessment`,
 * `programmeSelectedWithoutAssessment` and `isAssessmentUpdate`, which must be set before the
 * assessment begins. `isUpdatingRecords` locks the buttons from the last answer until
 * `ReleaseResult` has waited.
 */
#include "assessment/result/assessment_result.h"
#include "assessment/result/assessment_type_indicator.h"
#include "engine/canvas/label.h"
#include "engine/controls/button.h"
#include "server/profile.h"
#include "shell/kit/button_look.h"
#include "shell/localization/localized.h"
#include "training/training_assessment_manager.h"
#include "training/training_ledger.h"
#include "training/widgets/infinite_scroll_training.h"

namespace {

constexpr int TAPS_TO_BYPASS = 3;
/// Until then a tap on the result may have been meant for the last question.
constexpr float SECONDS_BEFORE_LEAVING = 1;
/// By `AgeChoice`.
constexpr ASSESSMENTTYPE TYPE_OF_CHOICE[] = {ASSESSMENTTYPE::TARVEL_02, ASSESSMENTTYPE::TARVEL_03,
                                             ASSESSMENTTYPE::TARVEL_01};

}  // namespace

// The order decides: a finished run is closed first, then comes a bypass or the lack of a valid
// assessment, then the test modes. If none applies, the pop-up names the next day.
void TrainingAssessmentManager::EnterAssessment() {
    // The bypass is used up here, as the mode falls back to what it was at the start.
    const bool isBypassed = std::exchange(assessmentTestMode, assessmentTestFromStart);
    const auto finished = FinishedRun();
    if (finished && !isBypassed && !preAssessmentTestMode) return OpenClosingAssessment(finished->trainingProgramme);
    if (isBypassed || !AssessmentIsValid(1, 0)) return EnableSpecificPanel(BEFORE_RECOMMENDATION);
    if (postAssessmentTestMode) return EnableSpecificPanel(AFTER_PROGRAMME);
    if (preAssessmentTestMode) return EnableSpecificPanel(BEFORE_RECOMMENDATION);
    nextAssessmentText->text = Localized("PopUp_HasAnAssessment", NextAssessmentDay());
    PopUp_HasAnAssessment->Show();
}

// `SetupTrainingList` sets the count back to 0, so the three taps must come before the list is set
// up again.
void TrainingAssessmentManager::BypassAssessmentRestrctionOnce() {
    if (++easterEggActivation >= TAPS_TO_BYPASS) assessmentTestMode = true;
}

void TrainingAssessmentManager::HideAssessments() {
    for (const auto& part : {assessmentAgeMenu, adultAssessmentIntroPanel, AssessmentTypeParents[0],
                             AssessmentTypeParents[1], cancelButton, assessmentResult->object}) {
        part->Hide();
    }
}

// The test switches outrank the age. Someone exactly at `childrenAssessmentAgeThreshold` is not
// yet an adult here, and `b_forElderly` leads past the adult assessment whatever the age.
void TrainingAssessmentManager::ChooseAssessment() {
    if (K12_testChildrenAssessment) return SetAgeGroup(K12_LIST);
    if (N2_testChildrenAssessment) return SetAgeGroup(N2_LIST);
    const int age = Profile::mmyyyyToAge(Profile::instance->d_dob->m_Data);
    if (age > childrenAssessmentAgeThreshold && !Profile::instance->b_forElderly) return SetAgeGroup(ADULT);
    if (automaticAgeSelect) return SetAgeGroup(age <= n2AgeThreshold ? N2_LIST : K12_LIST);
    // The mark shows which choice has the type of the latest assessment, since `FinishAssessment`
    // compares results of the same type only. Before a programme there is nothing to compare and
    // no mark.
    for (int choice : {K12_LIST, N2_LIST, ADULT})
        latestMarks[choice]->SetActive(!isPreAssessment && LatestIsOfType(NameOf(TYPE_OF_CHOICE[choice])));
    assessmentAgeMenu->Show();
}

void TrainingAssessmentManager::SetAgeGroup(int choice) {
    HideAssessments();
    assessmentTypeIndicator->SetAssessmentType(TYPE_OF_CHOICE[choice]);
    // From here on the only way out is the one that asks first.
    backButton->Hide();
    cancelButton->SetActive(choice == ADULT);
    (choice == ADULT ? adultAssessmentIntroPanel : AssessmentTypeParents[1])->Show();
    // Listeners are told last, when the type is set and its panel is shown.
    ageGroupChosen(choice);
}

void TrainingAssessmentManager::AdultAssessmentIntroNextButton() {
    adultAssessmentIntroPanel->Hide();
    AssessmentTypeParents[0]->Show();
}

void TrainingAssessmentManager::CancelAssessment() {
    // Otherwise the next assessment would pass for a renewal.
    isAssessmentUpdate = false;
    assessmentCancelled();
    ShowHomePanel();
}

void TrainingAssessmentManager::FinishAssessment(const AssessmentRecord& record) {
    // A second call before the release is dropped, so one assessment is not saved twice.
    if (std::exchange(isUpdatingRecords, true)) return;
    const AssessmentScores scores = ScoresOf(record);
    ChangeScreenTitle(Localized("Assessment_Results_Title"));
    cancelButton->Hide();
    if (programmeSelectedWithoutAssessment) {
        // Nobody has to start the programme right away.
        assessmentTypeIndicator->DisableIndicator();
        backButton->Show();
    }
    // The question whether to stop may have been opened just after the last answer.
    for (const auto& popUp : popUpParent->Children()) popUp->Hide();
    // Another type has other tasks, and its scores tell nothing about what has changed.
    const bool compares = !isPreAssessment && (!currentPreAssessmentRecord || LatestIsOfType(record.assessmentType));
    assessmentResult->assessmentDate->text =
        Localized(compares ? "Assessment_Results_Post" : "Assessment_ResultsInfo_NoAge");
    buttonDescriptionText->text.clear();
    recomendedTrainingText->text.clear();
    if (compares) {
        // Without an earlier record the comparison starts from default scores.
        assessmentResult->ShowComparison(
            currentPreAssessmentRecord ? ScoresOf(*currentPreAssessmentRecord) : AssessmentScores{}, scores);
    } else {
        assessmentResult->ShowScores(scores);
    }
    if (programmeSelectedWithoutAssessment) {
        const TrainingProgramme* chosen = FindProgramme(currentSelectedTrainingProgramme);
        if (chosen) recomendedTrainingText->text = chosen->Title();
    } else if (isPreAssessment) {
        Recommend(scores);
    }

    const Ref<TrainingLedger> ledger = TrainingLedger::Instance();
    const bool isRenewal = std::exchange(isAssessmentUpdate, false);
    // The comparison above has to read `currentPreAssessmentRecord` before this record is saved
    // and the records are reloaded. The flag is true just for an assessment after a programme that
    // is no renewal.
    ledger->SaveAssessment(record, !isPreAssessment && !isRenewal);
    ReloadRecords();
    ledger->StartRoutine(ReleaseResult());
}

void TrainingAssessmentManager::Recommend(const AssessmentScores& scores) {
    const std::string familyWord = RecommendedFamily(scores);
    const auto& families = trainingProgrammeButtonsToDisplay;
    const auto family = std::ranges::find(families, familyWord, &ProgrammeFamily::Word);
    // Counted from 1, as in `SetupChosenTrainingProgramme`: the family at position 2 gives 3, and
    // 0 means that the family isn't listed. The caption below is made from the word itself and so
    // doesn't depend on the list.
    recommendedTrainingButtonIndex = family == families.end() ? 0 : static_cast<int>(family - families.begin()) + 1;
    buttonDescriptionText->text = Localized("Recommended_Training_Text");
    AssessmentResultButton_2->Get<ButtonLook>()->caption->text = ProgrammeFamily{familyWord}.PlainTitle();
}

// It runs on the ledger, and so goes on while the tab is hidden.
Routine TrainingAssessmentManager::ReleaseResult() {
    co_await RealSeconds(SECONDS_BEFORE_LEAVING);
    isUpdatingRecords = false;
}

void TrainingAssessmentManager::AssessmentResultButton(int i) {
    if (isUpdatingRecords) return;
    if (i == START_PROGRAMME) return StartTrainingProgramme();
    if (i == DONE) return ShowHomePanel();
    // The panel comes first, because showing it sets up the list that is then scrolled to the
    // recommended family.
    EnableSpecificPanel(PROGRAMME_LIST);
    trainingListInfiniteScroll->MoveToCenter(recommendedTrainingButtonIndex, true);
}
