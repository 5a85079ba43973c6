/*
 * Builds the child policy's pop-up: one panel for each step under a common veil, with a
 * PolicyPopUpScript that holds them all. A "no" to the age question leads to the parent's address,
 * then to its confirmation and to the consent, and each button that goes on waits for its panel's
 * check. Any of the cancel buttons refuses the whole policy. The panels are stored by their Panel
 * value, so the order in which they are built is free except where one needs another's controls.
 */
#include "server/account/sign_up/policy_pop_up.h"

#include "engine/canvas/clip.h"
#include "engine/controls/toggle.h"
#include "server/account/sign_up/policy_pop_up_script.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/navigation/uncovered_esc_button.h"

namespace {

using Policy = PolicyPopUpScript;

/// Its heading and text have the keys "ChildPolicy_<name>Title" and "ChildPolicy_<name>Text".
PopUp AddPolicyPanel(Ref<Policy> policy, Policy::Panel place, const std::string& name, Sign sign) {
    const std::string key = "ChildPolicy_" + name;
    PopUp popUp = AddPopUp(policy->object, name + "Panel",
                           {.sign = sign, .heading = key + "Title", .text = key + "Text", .width = 1120});
    // They share one, which stays as they take turns.
    popUp.object->Find("Veil")->Hide();
    // The slot must exist already: AddPolicyPopUp sizes the list before it adds a panel.
    policy->popUps[place] = popUp.object;
    return popUp;
}

/// Adds a button that refuses, and gives the one that goes on once it has been switched on.
Ref<Button> AddAnswers(Ref<Policy> policy, const PopUp& popUp, const std::string& nextKey) {
    auto cancel = popUp.AddAnswer("CancelButton", "Common_Cancel", ButtonColors::Light);
    cancel->clicked += {policy, &Policy::Refuse};
    auto next = popUp.AddAnswer("NextButton", nextKey, ButtonColors::SunOnPage);
    // The script's check for the panel switches it on, and off again if the entry is undone.
    next->interactable = false;
    return next;
}

void AddAgeQuestion(Ref<Policy> policy) {
    const PopUp popUp = AddPolicyPanel(policy, Policy::AGE_QUESTION, "Age", Sign::Question);
    AddBead(popUp.buttons, "LeaveSignUpButton", "back", {}, ButtonColors::Light)->object->Add<UncoveredEscButton>();
    Grow(popUp.buttons->AddChild("Space"));
    policy->policyNoButton = popUp.AddAnswer("NoButton", "Common_No", ButtonColors::Light);
    // This button is also clicked by PolicyPopUpScript::DemandConsent, when the birth date has
    // already answered the question. What is bound here therefore decides where that way in
    // begins.
    policy->policyNoButton->clicked += {policy, &Policy::ShowPanel, Policy::PARENT_EMAIL};
    popUp.AddAnswer("YesButton", "Common_Yes")->clicked += {policy, &Policy::Cancel};
    // The pop-up starts with the panel that ResetControls goes back to after each use.
    popUp.object->Show();
}

void AddConfirmation(Ref<Policy> policy) {
    const PopUp popUp = AddPolicyPanel(policy, Policy::CONFIRM_EMAIL, "Confirm", Sign::Info);
    auto line = popUp.body->AddChild("Address", {.size = {0, 72}});
    line->Add<Clip>();
    policy->confirmEmailAddress =
        AddLabel(line, "Text", "", TypeStyle::Strong.Sized(44).Left().OneLine().In(Palette::BaseDark));
    // The address is typed by the user, so it is shown letter for letter and not read as mark-up.
    policy->confirmEmailAddress->richText = false;
    policy->CheckBoxScript = AddCheckBox(popUp.body, "ParentBox", "ChildPolicy_IsParent");
    policy->CheckBoxScript->changed += {policy, &Policy::CheckConfirmation};
    policy->secondButtonNext = AddAnswers(policy, popUp, "Common_Next");
    policy->secondButtonNext->clicked += {policy, &Policy::ShowPanel, Policy::CONSENT};
}

void AddParentEmail(Ref<Policy> policy) {
    const PopUp popUp = AddPolicyPanel(policy, Policy::PARENT_EMAIL, "Email", Sign::Info);
    policy->parentEmailInputField = AddField(popUp.body, "ParentEmailField", "ChildPolicy_ParentEmail", {},
                                             {"mail", InputField::Content::Email, Ground::Page});
    policy->parentEmailInputField->changed += {policy, &Policy::CheckifEmail};
    auto next = policy->EnterParentsEmailNextButton = AddAnswers(policy, popUp, "Common_Next");
    // Takes the label as it is now, so AddConfirmation, which makes it, has to run before this.
    // The first handler fills the label that the second brings into view.
    next->clicked += {policy, &Policy::CheckEmail, policy->confirmEmailAddress};
    next->clicked += {policy, &Policy::ShowPanel, Policy::CONFIRM_EMAIL};
}

void AddConsent(Ref<Policy> policy) {
    const PopUp popUp = AddPolicyPanel(policy, Policy::CONSENT, "Consent", Sign::Info);
    // The subject makes both the object's name and the text's key: "Data" gives "DataBox" and
    // "ChildPolicy_AllowData". The check runs over the whole list of boxes, so another subject
    // here is demanded without a change to the script.
    for (const std::string subject : {"Account", "Data"}) {
        auto box = AddCheckBox(popUp.body, subject + "Box", "ChildPolicy_Allow" + subject);
        box->changed += {policy, &Policy::CheckButtonToggleMultipleCHKBX};
        policy->ArrayOfCheckBox.push_back(box);
    }
    policy->thirdButtonNext = AddAnswers(policy, popUp, "Common_Done");
    policy->thirdButtonNext->clicked += {policy, &Policy::FinishPopUp};
}

}  // namespace

Ref<PolicyPopUpScript> AddPolicyPopUp(Ref<Object> overlay, Ref<Label> parentEmail) {
    auto policy = overlay->AddChild("PolicyPopUp", {.anchors = Anchors::Fill, .active = false})->Add<Policy>();
    policy->parentEmailText = parentEmail;
    // The whole row is shown or hidden with the consent, not just its label.
    policy->parentEmailOBJ = parentEmail->object->Parent();
    // CONSENT is the last of the Panel values, 4, which makes five slots. A value added after it
    // has to take its place here.
    policy->popUps.resize(Policy::CONSENT + 1);
    policy->popUps[Policy::VEIL] = AddEntrance(AddWash(policy->object, "Veil")->object, 0.2f)->object;
    AddAgeQuestion(policy);
    AddConfirmation(policy);
    AddParentEmail(policy);
    AddConsent(policy);
    return policy;
}
