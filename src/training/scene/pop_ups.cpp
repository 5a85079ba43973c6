/*
 * Builds the pop-ups of the training tab and hands them to the manager. They all go through
 * AddHubPopUp, which puts a pop-up under the manager's `popUpParent` and lists it in the menu's
 * `popupPanels`, so the manager needs that parent before anything here runs. AddHubPopUps stores
 * the finished objects in the manager's fields, together with the labels that the manager has to
 * reach by itself. AddHubQuestion serves other builders, which attach their own action to the
 * answer it returns.
 */
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/layout/layout.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/menu/menu_panels.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "training/scene/hub_parts.h"
#include "training/training_assessment_manager.h"

namespace {

/// Its name is also the key of its text, and begins that of its heading.
PopUp AddNamedPopUp(const TrainingHub& hub, const std::string& name, Sign sign) {
    // For the name "PopUp_Ok", the text key is "PopUp_Ok" and the heading key "PopUp_Ok_Title".
    return AddHubPopUp(hub, name, {.sign = sign, .heading = name + "_Title", .text = name});
}

// Returns the object alone, so this suits a pop-up whose OK needs no further handler and whose
// text stays as built. The others keep the PopUp, to reach its button or label.
Ref<Object> AddHubNotice(const TrainingHub& hub, const std::string& name, Sign sign = Sign::Info) {
    PopUp popUp = AddNamedPopUp(hub, name, sign);
    popUp.AddOk();
    return popUp.object;
}

/// The mascot, to the left of the text.
void AddCheer(const PopUp& popUp) {
    auto layout = popUp.body->Get<Layout>();
    // The padding frees 280 units on the left for a room 240 wide, and the minimum height keeps
    // space for the figure beside a short text.
    layout->padding.left = 280;
    layout->minSize.y = 280;
    auto room = popUp.body->AddChild("Cheer", {.at = {0, -12}, .size = {240, 0}, .anchors = Anchors::Left});
    // The room is placed by its own anchors within the padding, so the layout must not arrange it
    // in line with the texts.
    LeaveOut(room);
    AddMascot(room, "Mascot", {.scale = 0.56f});
}

}  // namespace

PopUp AddHubPopUp(const TrainingHub& hub, std::string name, const PopUpOptions& options) {
    PopUp popUp = AddPopUp(hub.manager->popUpParent, std::move(name), options);
    hub.menu->popupPanels.push_back(popUp.object);
    return popUp;
}

// The opener does no more than show the question. The Yes button is returned, and the caller has
// to attach the action to it.
Ref<Button> AddHubQuestion(const TrainingHub& hub, const std::string& name, Ref<Button> opener) {
    PopUp question = AddNamedPopUp(hub, name, Sign::Question);
    opener->clicked += {question.object, &Object::Show};
    auto yes = question.AddAnswer("YesButton", "Common_Yes", ButtonColors::Light);
    question.AddAnswer("NoButton", "Common_No")->object->Add<UncoveredEscButton>();
    return yes;
}

void AddHubPopUps(const TrainingHub& hub) {
    const auto manager = hub.manager;
    manager->PopUp_Ok = AddHubNotice(hub, "PopUp_Ok");
    manager->PopUp_GameComplete = AddHubNotice(hub, "PopUp_GameComplete", Sign::Right);
    manager->PopUp_GameLocked = AddHubNotice(hub, "PopUp_GameLocked");
    // No text is named, because the manager gets the label itself as `nextAssessmentText`.
    PopUp refusal = AddHubPopUp(hub, "PopUp_HasAnAssessment", {.heading = "PopUp_HasAnAssessment_Title"});
    refusal.AddOk();
    manager->PopUp_HasAnAssessment = refusal.object;
    manager->nextAssessmentText = refusal.text;
    manager->Popup_TimeOut = AddHubNotice(hub, "Popup_TimeOut");

    // The heading's key does not follow from the pop-up's name, which rules out AddNamedPopUp.
    PopUp headband =
        AddHubPopUp(hub, "PopUp_NoPulvexBand", {.heading = "PopUp_Headband_Title", .text = "PopUp_NoPulvexBand"});
    headband.AddOk();
    manager->PopUp_NoPulvexBand = headband.object;

    PopUp expired = AddNamedPopUp(hub, "PopUp_AssessmentExpired", Sign::Info);
    // The panel's index is bound to the handler, so that one method serves every button that leads
    // to a panel.
    expired.AddOk()->clicked +=
        {manager, &TrainingAssessmentManager::EnableSpecificPanel, TrainingAssessmentManager::BEFORE_PROGRAMME};
    manager->PopUp_AssessmentExpired = expired.object;

    PopUp day = AddNamedPopUp(hub, "PopUp_TrainingSessionComplete", Sign::Right);
    manager->daysDoneText = AddValue(day.body, "DaysDone", "", TypeStyle::Strong.Left(), {.anchors = Anchors::Across});
    AddCheer(day);
    day.AddOk()->clicked += {manager, &TrainingAssessmentManager::TrainingSessionCompleteButton};
    manager->PopUp_TrainingSessionComplete = day.object;

    // As with the refusal, the text is left out and its label goes to the manager, here as
    // `trainingCompleteText`.
    PopUp end =
        AddHubPopUp(hub, "PopUp_TrainingComplete", {.sign = Sign::Right, .heading = "PopUp_TrainingComplete_Title"});
    AddCheer(end);
    end.AddOk()->clicked +=
        {manager, &TrainingAssessmentManager::EnableSpecificPanel, TrainingAssessmentManager::AFTER_PROGRAMME};
    manager->PopUp_TrainingComplete = end.object;
    manager->trainingCompleteText = end.text;
}
