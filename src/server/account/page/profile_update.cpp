/*
 * Takes the two account forms from a button press to the profile's request. Each goes through two
 * stages: UpdateProfile or RegisterUser checks the form and asks for a confirmation, and then
 * ProfileChanged or RegisterProfile reads the form and sends it. Both routines keep their request
 * in `sending`, so while either is on its way a new press on update or register ends at once.
 */
#include "server/account/page/profile_update.h"

#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/storage/settings.h"
#include "server/account/fields/account_form.h"
#include "server/account/page/account_handler.h"
#include "server/account/selector/selector.h"
#include "server/account/sign_up/policy_pop_up_script.h"
#include "server/profile.h"
#include "shell/kit/button_look.h"
#include "shell/popups/main_pop_up_handler.h"

void ProfileUpdate::UpdateProfile() {
    if (IsSending() || !page->accountDetail->CanUpdate()) return;
    MainPopUpHandler::Request(&MainPopUpHandler::DisplayAccountConfirm);
}

Routine ProfileUpdate::ProfileChanged() {
    const Ref<OpacityGroup> form = page->accountDetail->Get<OpacityGroup>();
    // The form is read here, after the confirmation, and not when UpdateProfile checked it.
    sending = Profile::instance->StartRoutine(Profile::instance->ProfileChanged(page->accountDetail->Details()));
    // What is typed meanwhile would be lost as the form is filled anew.
    form->interactable = false;
    co_await sending;
    form->interactable = true;
    if (Profile::instance->profileWasAccepted) page->Fill();
}

// Only ever switches the button on. A field put back to its stored value proves nothing about the
// others, which may still differ.
void ProfileUpdate::CompareUpdatedPlayerInfo(Info infoToUpdate) {
    if (Differs(infoToUpdate)) MakeUpdateButtonInteractable(true);
}

bool ProfileUpdate::Differs(Info info) const {
    const Ref<AccountForm> form = page->accountDetail;
    const Ref<Profile> profile = Profile::instance;
    switch (info) {
        case Info::Username:
            return form->userName->text != profile->d_username->m_Data;
        case Info::Gender:
            return form->genderSelector->Value() != profile->d_sex->m_Data;
        // The profile stores one date of birth, so either part is compared as the whole date.
        case Info::Month:
        case Info::Year:
            return form->BirthDate() != profile->d_dob->m_Data;
        case Info::Country:
            return form->countrySelector->Value() != profile->d_country->m_Data;
        case Info::Education:
            return form->educaSelector->Value() != profile->d_education->m_Data;
    }
    return false;
}

void ProfileUpdate::MakeUpdateButtonInteractable(bool isInteractable) {
    b_Update->interactable = isInteractable;
    b_Update->Get<ButtonLook>()->SetColors(isInteractable ? ButtonColors::Sun : ButtonColors::Deck);
}

void ProfileUpdate::BeginPassword() {
    const Ref<AccountForm> form = page->accountDetail;
    for (const Ref<InputField>& field : {form->password, form->re_password}) {
        // Only the placeholder is cleared, so a password typed into one field survives a touch on
        // the other.
        if (field->text == Settings::Get("unchanged_password")) field->text.clear();
    }
}

void ProfileUpdate::EndPassword() {
    const Ref<AccountForm> form = page->accountDetail;
    if (form->password->text.empty() && form->re_password->text.empty()) form->KeepPassword();
}

void ProfileUpdate::RegisterUser() {
    if (IsSending() || !page->guestObj->CanMakeAccount("PopUp_Fill")) return;
    policyPopUpScript->Cancel();
    ConfirmRegistration();
}

void ProfileUpdate::ConfirmRegistration() {
    // When this returns true nothing is confirmed yet, and the method has to run again to get to
    // the pop-up.
    if (policyPopUpScript->DemandConsent(page->guestObj->BirthDate())) return;
    MainPopUpHandler::Request(&MainPopUpHandler::DisplayAccountRegisterConfirm);
}

Routine ProfileUpdate::RegisterProfile() {
    // A copy, since the profile's address may change during the wait. A changed address is the
    // sign of success; otherwise the form keeps what was typed.
    const std::string guestAddress = Profile::instance->d_email->m_Data;
    AccountDetails details = page->guestObj->Details();
    details.parentEmail = policyPopUpScript->Consent();
    sending = Profile::instance->StartRoutine(Profile::instance->TryRegister(details));
    co_await sending;
    if (Profile::instance->d_email->m_Data != guestAddress) page->Fill();
}
