/*
 * Keeps the state of the parental consent and moves the pop-up between its panels. DemandConsent
 * opens it, the checks release each panel's button, and FinishPopUp, Cancel or Refuse closes it.
 * `isDone` and `ParentsEmail` are the result, which ResetControls carries over to the sign-up
 * form.
 */
#include "server/account/sign_up/policy_pop_up_script.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/controls/input_field.h"
#include "engine/controls/toggle.h"
#include "engine/text/strings.h"
#include "server/account/selector/selector.h"
#include "server/profile.h"

namespace {

constexpr int AGE_OF_CONSENT = 13;
/// Where a child's birth year is looked for first.
constexpr int CHILDS_USUAL_AGE = 9;

}  // namespace

bool PolicyPopUpScript::IsChild(const std::string& dob) {
    // An empty date does not count as a child's. An age of 12 does, 13 no longer.
    return !dob.empty() && Profile::mmyyyyToAge(dob) < AGE_OF_CONSENT;
}

bool PolicyPopUpScript::DemandConsent(const std::string& dob) {
    if (!Profile::instance->b_WithChildPolicy || isDone || !IsChild(dob)) return false;
    // The click skips the age question and puts the parent's address in front before the pop-up is
    // shown.
    policyNoButton->Click();
    object->Show();
    return true;
}

void PolicyPopUpScript::ShowPanel(Panel panel) {
    for (int i = 0; i < std::ssize(popUps); ++i) popUps[i]->SetActive(i == panel || i == VEIL);
}

bool PolicyPopUpScript::HasWellFormedEmail() const {
    return Strings::Contains(parentEmailInputField->text, "@") && Strings::Contains(parentEmailInputField->text, ".");
}

void PolicyPopUpScript::CheckifEmail() { EnterParentsEmailNextButton->interactable = HasWellFormedEmail(); }

void PolicyPopUpScript::CheckConfirmation() { secondButtonNext->interactable = CheckBoxScript->isOn; }

void PolicyPopUpScript::CheckButtonToggleMultipleCHKBX() {
    thirdButtonNext->interactable =
        std::ranges::all_of(ArrayOfCheckBox, [](const Ref<Toggle>& box) { return box->isOn; });
}

void PolicyPopUpScript::CheckEmail(Ref<Label> parentsEmailTextConfirm) {
    if (HasWellFormedEmail()) ParentsEmail = parentEmailInputField->text;
    parentsEmailTextConfirm->text = ParentsEmail;
}

void PolicyPopUpScript::FinishPopUp() {
    // Set before ResetControls, which reads it to show the parent's row and to choose the usual
    // age. Cancel clears its state first for the same reason.
    isDone = true;
    ResetControls();
    consented();
}

void PolicyPopUpScript::Cancel() {
    isDone = false;
    ParentsEmail.clear();
    confirmEmailAddress->text.clear();
    ResetControls();
}

void PolicyPopUpScript::Refuse() {
    Cancel();
    refused();
}

void PolicyPopUpScript::ResetControls() {
    object->Hide();
    ShowPanel(AGE_QUESTION);
    // Only the controls are emptied; ParentsEmail outlives them for Consent.
    parentEmailInputField->SetText("");
    CheckBoxScript->SetOn(false);
    for (const Ref<Toggle>& box : ArrayOfCheckBox) box->SetOn(false);
    parentEmailText->text = ParentsEmail;
    parentEmailOBJ->SetActive(isDone);
    for (const Ref<Selector>& years : birthYears) years->usualAge = isDone ? CHILDS_USUAL_AGE : Selector::USUAL_AGE;
}
