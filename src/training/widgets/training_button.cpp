/*
 * Fills a capsule of the programme lists and sends its tap on to the training manager.
 * SetTrainingProgress and ResetTrainingButton decide what a later ChooseTraining does, through
 * trainingID and trainingIsDone. The tap routines share one course: TakesTap has to accept, the
 * flash is awaited, and only then does the manager change the panel or programme.
 */
#include "training/widgets/training_button.h"

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "shell/localization/localized.h"
#include "training/training_assessment_manager.h"

void TrainingButton::SetTrainingInfo(const std::string& name, const std::string& desc, const std::string& icon) {
    nameText->text = name;
    descText->text = desc;
    Icon->image = icon;
}

void TrainingButton::SetTrainingProgress(int programmeID, int daysDone, int days) {
    trainingID = programmeID;
    trainingIsDone = daysDone >= days;
    progress->Show();
    // With 3 of 12 days done the ring is a quarter full and the caption gets "3/12".
    progressRing->fillAmount = Ratio(static_cast<float>(daysDone), static_cast<float>(days));
    progressInfo->text = trainingIsDone ? Localized("ProgressRing_Complete")
                                        : Localized("ProgressRing_Active", fmt::format("{}/{}", daysDone, days));
}

void TrainingButton::ResetTrainingButton() {
    trainingID = 0;
    trainingIsDone = false;
    progress->Hide();
}

void TrainingButton::SetSelected(bool selected) {
    TrainingCapsule::SetSelected(selected);
    outline->alpha = selected ? 1 : 0.67f;
    description->SetActive(selected);
    nameText->object->at = selected ? titlePosOn : titlePosOff;
}

Routine TrainingButton::ChooseTraining() {
    if (!TakesTap()) co_return;
    Run flash = StartRoutine(Flash());
    co_await flash;
    // Asked first, because a finished programme may still stand in the running list, where it
    // would otherwise be continued.
    if (trainingIsDone) {
        trainingManager->OpenClosingAssessment(trainingID);
    } else if (isActiveTrainingButton) {
        trainingManager->ContinueTrainingProgramme(trainingID);
    } else {
        // The manager gets the place in the carousel, not an ID, so the order of the capsules
        // matters here.
        trainingManager->SetupChosenTrainingProgramme(scrollIndex);
    }
}

Routine TrainingButton::ViewAllTrainingButton() {
    if (!TakesTap()) co_return;
    Run flash = StartRoutine(Flash());
    co_await flash;
    trainingManager->EnableSpecificPanel(TrainingAssessmentManager::PROGRAMME_LIST);
}

Routine TrainingButton::EnterAssessment() {
    if (!TakesTap()) co_return;
    Run flash = StartRoutine(Flash());
    co_await flash;
    trainingManager->EnterAssessment();
}
