/*
 * Builds the children's assessment into the hub and connects the two. The manager and the score
 * calculation sit on the hub's assessment panel, while everything visible goes under the second of
 * the hub's assessment parents. Control comes in through the hub's events for a chosen age group
 * and for a cancelled assessment. The cancel button closes that circle: its Yes goes to the hub's
 * manager, whose cancelled event ends in AssessmentFinished here.
 */
#include "assessment/children/scene/children_assessment.h"

#include "assessment/children/assessment_score_calculation.h"
#include "assessment/children/children_assessment_manager.h"
#include "assessment/children/scene/exam_list.h"
#include "assessment/children/scene/exam_pages.h"
#include "assessment/children/widgets/cancel_assessment_button.h"
#include "assessment/children/widgets/intro_panel.h"
#include "engine/storage/settings.h"
#include "shell/kit/kit.h"
#include "shell/navigation/pressed_on_leaving.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "shell/popups/debug_text_popup.h"
#include "training/scene/training_hub.h"
#include "training/training_assessment_manager.h"

namespace ChildrenAssessment {

namespace {

// Starts hidden and is kept by the manager as its background. The circle has a radius of 800 and
// its centre lies 640 below the middle, so its upper edge rises 160 above the middle.
Ref<Picture> AddPaleGround(Ref<Object> parent) {
    auto ground = AddShape(parent, "Background", Palette::White, 0, {.anchors = Anchors::Fill, .active = false});
    AddShape(ground->object, "Circle", Palette::White.WithAlpha(0.4f), Picture::ROUND,
             {.at = {0, -640}, .size = {1600, 1600}});
    return ground;
}

Ref<Object> AddCancelBead(const TrainingHub& hub, Ref<Object> parent) {
    auto bead = AddBead(parent, "CancelAssessmentButton", "close",
                        {.at = {-Measure::MARGIN, -20}, .anchors = Anchors::TopRight, .active = false});
    PopUp question = AddHubPopUp(
        hub, "CancelExamsPopUp",
        {.sign = Sign::Question, .heading = "PopUp_CancelAssessment_Title", .text = "PopUp_CancelAssessment"});
    // Nobody gains time to think by asking.
    question.object->Find("Veil")->Get<Picture>()->color = Palette::Deep;

    auto cancel = bead->object->Add<CancelAssessmentButton>();
    cancel->question = question.object;
    bead->clicked += {cancel, &CancelAssessmentButton::PauseAssessment};
    bead->object->Add<PressedOnLeaving>();
    auto yes = question.AddAnswer("YesButton", "Common_Yes", ButtonColors::Light);
    auto no = question.AddAnswer("NoButton", "Common_No");
    no->object->Add<UncoveredEscButton>();
    // Yes lifts the pause as well, so that it does not outlast the assessment being cancelled.
    for (const auto& answer : {yes, no}) answer->clicked += {cancel, &CancelAssessmentButton::UnpauseAssessment};
    yes->clicked += {hub.manager, &TrainingAssessmentManager::CancelAssessment};
    return bead->object;
}

// Built with test aids only, so nothing may count on its being there. The popup's own object stays
// active while its panel starts hidden, which leaves the component able to bring the panel up.
void AddVerdictFlash(Ref<Object> parent) {
    auto flash = parent->AddChild("DebugTextPopup", Filling())->Add<DebugTextPopup>();
    flash->panel =
        AddShape(flash->object, "Panel", Palette::Deep, Picture::ROUND,
                 {.at = Vec2(Measure::GAP), .size = {280, 80}, .anchors = Anchors::BottomLeft, .active = false})
            ->object;
    flash->debugText = AddValue(flash->panel, "Text", "", TypeStyle::Strong.In(Palette::White), Filling());
}

}  // namespace

void AddChildrenAssessment(const TrainingHub& hub) {
    const Ref<Object> parent = hub.manager->AssessmentTypeParents[1];
    auto manager = hub.assessmentPanel->Add<ChildrenAssessmentManager>();
    manager->testAids = Settings::GetBool("test_aids");
    manager->trainingManager = hub.manager;
    manager->assessmentScoreManager = hub.assessmentPanel->Add<AssessmentScoreCalculation>();
    hub.manager->ageGroupChosen += {manager, &ChildrenAssessmentManager::SetAgeGroup};
    hub.manager->assessmentCancelled += {manager, &ChildrenAssessmentManager::AssessmentFinished};

    manager->backgroundImage = AddPaleGround(parent);
    // The room begins below the title line, so positions on the exam pages are measured within
    // this shortened area. The cancel button belongs to the parent instead and can stand level
    // with the title.
    auto room = parent->AddChild("Exams", Filling({.top = TrainingHub::TITLE_LINE}));
    AddBrief(room, manager);
    AddExams(room, manager);
    manager->cancelAssessmentButton = AddCancelBead(hub, parent);
    if (manager->testAids) AddVerdictFlash(parent);
}

}  // namespace ChildrenAssessment
