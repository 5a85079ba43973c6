/*
 * Switches between the panels of the training tab, of which one is shown at a time.
 * `EnableSpecificPanel` is the way to each of them: it hides the others, sets the buttons, title
 * and tab bar, and has the panel filled. On the panels that lead to an assessment it also sets the
 * flags that the assessment and `BackButton` read later, so they must survive the change to the
 * assessment panel.
 */
#include "assessment/result/assessment_type_indicator.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "shell/localization/localized.h"
#include "training/training_assessment_manager.h"

namespace {

/// The room that the title leaves free on either side, with and without the button to the latest assessment.
constexpr float TITLE_MARGIN = 320;
constexpr float TITLE_MARGIN_BESIDE_LATEST = 416;

/// By panel; the others are given their titles by what leads to them.
constexpr const char* TITLE_KEYS[] = {"Available_Programmes_TopTitle",
                                      "Active_Programmes_TopTitle",
                                      nullptr,
                                      "Title_PreTrainingAssessment",
                                      "Title_PostTrainingAssessment",
                                      nullptr,
                                      nullptr,
                                      "Title_TrainingRecommend",
                                      "LatestAssessment_Title"};

}  // namespace

void TrainingAssessmentManager::EnableSpecificPanel(int index) {
    currentPanelIndex = index;
    shownDay = DateTime::Today();
    // A routine begun for the panel that is being left must not go on under the next one.
    StopRoutines<&TrainingAssessmentManager::SetupActiveTrainingGames>();
    for (const auto& panel : TrainingPanels) panel->Hide();

    const bool offersLatest = (index == PROGRAMME_LIST || index == RUNNING_LIST) && currentPreAssessmentRecord;
    // The list of programmes is the home panel as long as nothing is running. Once a programme
    // runs, the running ones are home, and the list gets a back button that leads to them.
    const bool isFirst = index == NO_PANEL || (index == PROGRAMME_LIST && activeTrainingRecord.empty());
    latestAssessmentButton->SetActive(offersLatest);
    backButton->SetActive(!isFirst && index != AFTER_PROGRAMME && index != LATEST_ASSESSMENT);
    // The width is what is taken from both sides together: 640 as a rule, 832 beside the button to
    // the latest assessment.
    TitleText->object->size.x = -2 * (offersLatest ? TITLE_MARGIN_BESIDE_LATEST : TITLE_MARGIN);
    loadingText->SetActive(index == NO_PANEL);
    assessmentTypeIndicator->DisableIndicator();
    ShowTabBar(index != ASSESSMENT);
    // With no panel there is neither a title nor a panel to look up below.
    if (index == NO_PANEL) return;

    if (TITLE_KEYS[index]) ChangeScreenTitle(Localized(TITLE_KEYS[index]));
    if (index == BEFORE_PROGRAMME || index == AFTER_PROGRAMME || index == BEFORE_RECOMMENDATION) {
        // The assessment before a new programme also closes one that is finished.
        const auto finished = index == BEFORE_PROGRAMME ? FinishedRun() : nullptr;
        if (finished) SetTrainingTrackerActiveRecord(finished->trainingProgramme);
        // Before a programme with a finished run, this is false although
        // `programmeSelectedWithoutAssessment` is true: the result is compared and closes the old
        // run, and the chosen programme can still be started. Before a recommendation it is the
        // other way round, and after a programme both are false.
        isPreAssessment = index != AFTER_PROGRAMME && !finished;
        programmeSelectedWithoutAssessment = index == BEFORE_PROGRAMME;
        // An assessment that closes a run is not a renewal, even if one was begun and left
        // earlier.
        if (!isPreAssessment) isAssessmentUpdate = false;
        AssessmentBtn_StartTraining->object->SetActive(index == BEFORE_PROGRAMME);
        AssessmentResultButton_1->object->SetActive(index == AFTER_PROGRAMME);
        AssessmentResultButton_2->object->SetActive(index == BEFORE_RECOMMENDATION);
    }
    // Before the panel is shown, or what was left open in it would begin anew.
    if (index == ASSESSMENT) HideAssessments();

    // Shown first and filled afterwards; `ChooseAssessment` then opens the one part that is needed
    // of those hidden above.
    TrainingPanels[index]->Show();
    if (index == PROGRAMME_LIST) SetupTrainingList();
    if (index == RUNNING_LIST) SetupActiveTrainingProgramme();
    if (index == ASSESSMENT) ChooseAssessment();
    if (index == LATEST_ASSESSMENT) UpdateLatestAssessmentUI();
}

void TrainingAssessmentManager::ShowHomePanel() {
    EnableSpecificPanel(activeTrainingRecord.empty() ? PROGRAMME_LIST : RUNNING_LIST);
}

void TrainingAssessmentManager::ChangeScreenTitle(const std::string& title) { TitleText->text = title; }

// The bar is made transparent but stays where it is, so its input has to be switched along with
// it.
void TrainingAssessmentManager::ShowTabBar(bool shown) {
    bottomMenuTabCanvas->alpha = shown ? 1 : 0;
    bottomMenuTabCanvas->blocksInput = shown;
}

// The two lists lead to each other. Panels that are not named here do nothing; they have no back
// button.
void TrainingAssessmentManager::BackButton() {
    if (isUpdatingRecords) return;
    switch (currentPanelIndex) {
        case PROGRAMME_LIST:
            return EnableSpecificPanel(RUNNING_LIST);
        case RUNNING_LIST:
        case INTENSITY:
        case BEFORE_RECOMMENDATION:
            return EnableSpecificPanel(PROGRAMME_LIST);
        case BEFORE_PROGRAMME:
        case AFTER_PROGRAMME:
        case SCHEDULE:
            return ShowHomePanel();
        case ASSESSMENT:
            // With the result on show the assessment is already saved, so there is nothing to
            // cancel.
            if (assessmentResult->object->IsShown()) return ShowHomePanel();
            assessmentCancelled();
            // Where the user came from, so that the assessment still opens or closes its programme.
            return EnableSpecificPanel(programmeSelectedWithoutAssessment ? BEFORE_PROGRAMME
                                       : isPreAssessment                  ? BEFORE_RECOMMENDATION
                                                                          : AFTER_PROGRAMME);
    }
}

void TrainingAssessmentManager::TrainingSessionCompleteButton() {
    // Enabling the panel again would set up the running programmes a second time.
    if (currentPanelIndex != RUNNING_LIST) EnableSpecificPanel(RUNNING_LIST);
}
