#include "server/account/page/profile_update.h"

#include "engine/controls/button.h"
#include "engine/controls/input_field.h"
#include "engine/storage/settings.h"
#include "server/account/fields/account_form.h"
#include "server/account/page/account_handler.h"
#include "server/account/selector/selector.h"
#include "server/profile.h"
#include "shell/kit/button_look.h"
#include "shell/popups/main_pop_up_handler.h"

namespace {

void AskUnlessFaulty(const std::string& fault, MainPopUpHandler::Operation question) {
    fault.empty() ? MainPopUpHandler::Request(question) : Profile::ShowMessage(fault);
}

}  // namespace

void ProfileUpdate::UpdateProfile() {
    AskUnlessFaulty(page->accountDetail->UpdateFault(), &MainPopUpHandler::DisplayAccountConfirm);
}

Routine ProfileUpdate::ProfileChanged() {
    const Ref<AccountForm> form = page->accountDetail;
    MakeUpdateButtonInteractable(false);
    Run sending = Profile::instance->StartRoutine(Profile::instance->ProfileChanged(form->Details()));
    form->password->text = form->re_password->text = Settings::Get("unchanged_password");
    co_await sending;
    // What the server has not taken can be sent again.
    using enum Info;
    for (Info info : {Username, Gender, Month, Year, Country, Education}) CompareUpdatedPlayerInfo(info);
}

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

void ProfileUpdate::BeginPassword(Ref<InputField> field) {
    if (field->text == Settings::Get("unchanged_password")) field->text.clear();
}

void ProfileUpdate::EndPassword(Ref<InputField> field) {
    if (field->text.empty()) field->text = Settings::Get("unchanged_password");
}

void ProfileUpdate::RegisterUser() {
    AskUnlessFaulty(page->guestObj->NewAccountFault("PopUp_Fill"), &MainPopUpHandler::DisplayAccountRegisterConfirm);
}

Routine ProfileUpdate::RegisterProfile() {
    const std::string guestAddress = Profile::instance->d_email->m_Data;
    Run sending = Profile::instance->StartRoutine(Profile::instance->TryRegister(page->guestObj->Details()));
    co_await sending;
    if (Profile::instance->d_email->m_Data != guestAddress) page->Fill();
}
