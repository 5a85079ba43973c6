/*
 * Fills the account page from the stored profile each time it is shown. The kind of address
 * decides between a guest's registration form and a registered user's profile, and each form comes
 * with its own button and heading. Hiding the page deselects its selectors.
 */
#include "server/account/page/account_handler.h"

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/input_field.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"
#include "server/account/fields/account_form.h"
#include "server/account/page/profile_update.h"
#include "server/account/selector/selector.h"
#include "server/guest.h"
#include "server/profile.h"
#include "shell/kit/texts.h"

std::string AccountHandler::GetMonth(const std::string& tmp) {
    constexpr const char* MONTHS[] = {"Jan",  "Feb", "Mar",  "Apr", "May", "June",
                                      "July", "Aug", "Sept", "Oct", "Nov", "Dec"};
    // Text that is no number counts as 0 and, like "13", gives an empty string.
    const int month = Numbers::ParseInt(tmp).value_or(0);
    return month >= 1 && month <= std::ssize(MONTHS) ? MONTHS[month - 1] : "";
}

void AccountHandler::WhenShown() {
    FoldingSheet::WhenShown();
    if (Profile::instance) Fill();
}

void AccountHandler::WhenHidden() {
    for (const Ref<Selector>& selector : dropdownObj) selector->DeSelected();
    FoldingSheet::WhenHidden();
}

void AccountHandler::Fill() {
    const Ref<Profile> profile = Profile::instance;
    const bool guest = IsGuestAddress(profile->d_email->m_Data);
    guestObj->object->SetActive(guest);
    registerButton->SetActive(guest);
    accountDetail->object->SetActive(!guest);
    updateButton->SetActive(!guest);
    Localize(heading, guest ? "Profile_GuestTitle" : "Profile_Title");

    const std::string& dob = profile->d_dob->m_Data;
    accountDetail->userName->text = profile->d_username->m_Data;
    accountDetail->emailAddress->text = profile->d_email->m_Data;
    accountDetail->KeepPassword();
    accountDetail->genderSelector->SetValue(profile->d_sex->m_Data);
    // The date begins with two digits for the month, so "03" selects "Mar"; the year is cut out
    // after them.
    accountDetail->monthSelector->SetValue(GetMonth(Strings::Slice(dob, 0, 2)));
    accountDetail->yearSelector->SetValue(Strings::Slice(dob, 2, 4));
    accountDetail->educaSelector->SetValue(profile->d_education->m_Data);
    accountDetail->countrySelector->SetValue(profile->d_country->m_Data);
    parentsEmailText->text = Strings::Trim(profile->d_parentEmail->m_Data);
    parentsEmailObJ->SetActive(!parentsEmailText->text.empty());
    // Comes last, so that the button ends up off even if filling the fields has counted as a
    // change.
    update->MakeUpdateButtonInteractable(false);
}

void AccountHandler::ResetSettingButtons() {
    // Buttons that are still partly visible, at 0.3 for instance, are left as they are.
    if (settingGrp->alpha > 0) return;
    settingGrp->alpha = 1;
    settingGrp->interactable = settingGrp->blocksInput = true;
}
