#include "server/account/fields/account_form.h"

#include "engine/controls/input_field.h"
#include "engine/controls/toggle.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "server/account/selector/selector.h"
#include "server/profile.h"
#include "shell/kit/field_look.h"
#include "shell/localization/localized.h"

namespace {

constexpr int SHORTEST_PASSWORD = 8;

}  // namespace

AccountDetails AccountForm::Details() const {
    const std::string& gender = genderSelector->codeId;
    return {.email = emailAddress->text,
            .name = userName->text,
            .password = password->text,
            .emailMe = emailMe && emailMe->isOn,
            .dob = BirthDate(),
            .isMale = gender.empty() ? std::nullopt : std::optional(gender == "0"),
            .education = educaSelector ? educaSelector->Value() : "",
            .country = countrySelector->Value()};
}

std::string AccountForm::BirthDate() const {
    if (monthSelector->codeId.empty() || yearSelector->Value().empty()) return "";
    return Profile::CheckDate(monthSelector->codeId, yearSelector->Value());
}

std::string AccountForm::NewAccountFault(const std::string& placeholderKey) {
    return Mark(FirstNewAccountFault(placeholderKey));
}

std::string AccountForm::UpdateFault() {
    return Mark(HasName() ? PasswordFault() : Fault{"PopUp_InvalidName", userName});
}

AccountForm::Fault AccountForm::FirstNewAccountFault(const std::string& placeholderKey) const {
    if (!Strings::Contains(emailAddress->text, "@")) return {"PopUp_InValid", emailAddress};
    if (password->text == Settings::Get("unchanged_password")) return {placeholderKey, password};
    if (const Fault fault = PasswordFault(); fault.field) return fault;
    if (!HasName() || userName->text == Localized("Profile_Name")) return {"PopUp_Fill", userName};
    return {};
}

bool AccountForm::HasName() const { return !Strings::Trim(Strings::ReplaceAll(userName->text, "\u3000", " ")).empty(); }

AccountForm::Fault AccountForm::PasswordFault() const {
    if (Strings::Utf16Length(password->text) < SHORTEST_PASSWORD) return {"PopUp_Character", password};
    if (password->text != re_password->text) return {"PopUp_NotMatch", re_password};
    return {};
}

std::string AccountForm::Mark(const Fault& fault) {
    for (const Ref<FieldLook>& look : object->All<FieldLook>()) {
        look->SetWrong(fault.field && look->object == fault.field->object);
    }
    return fault.key;
}

void AccountForm::Clear() {
    for (const Ref<InputField>& field : object->All<InputField>()) field->text.clear();
    for (const Ref<FieldLook>& look : object->All<FieldLook>()) look->SetWrong(false);
    for (const Ref<Selector>& selector : object->All<Selector>()) selector->ClearSelection();
    if (emailMe) emailMe->isOn = false;
}
