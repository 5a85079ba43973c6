/*
 * Reads, checks and clears the fields of an account form. The two checks look for the first fault
 * and hand it to `Accept`, which marks the field, sets the note and shows a message. `AfterFrame`
 * then shows or hides the notes according to that mark, so they follow it without further calls.
 */
#include "server/account/fields/account_form.h"

#include "engine/controls/input_field.h"
#include "engine/controls/toggle.h"
#include "engine/storage/settings.h"
#include "engine/text/strings.h"
#include "server/account/selector/selector.h"
#include "server/profile.h"
#include "shell/kit/field_look.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"

namespace {

constexpr int SHORTEST_PASSWORD = 8;

}  // namespace

AccountDetails AccountForm::Details() const {
    // No choice stays distinct from both answers: an empty code gives no value, "0" gives male,
    // any other code gives not male.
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
    // Half a date counts as none.
    if (monthSelector->codeId.empty() || yearSelector->Value().empty()) return "";
    return Profile::CheckDate(monthSelector->codeId, yearSelector->Value());
}

bool AccountForm::CanMakeAccount(const std::string& placeholderKey) {
    return Accept(FirstNewAccountFault(placeholderKey));
}

// Needs `re_password`, which not every form has.
bool AccountForm::CanUpdate() {
    if (!HasName()) return Accept({"PopUp_InvalidName", userName});
    // Only when both fields are empty does the old password stay; text in either one is checked as
    // a new password.
    const bool keepsPassword = password->text.empty() && re_password->text.empty();
    return Accept(keepsPassword ? Fault() : PasswordFault());
}

AccountForm::Fault AccountForm::FirstNewAccountFault(const std::string& placeholderKey) const {
    if (!Strings::Contains(emailAddress->text, "@")) return {"PopUp_InValid", emailAddress};
    // Comes before the general password check, so that the placeholder gets its own message even
    // if it would fail there too.
    if (password->text == Settings::Get("unchanged_password")) return {placeholderKey, password};
    if (const Fault fault = PasswordFault(); fault.field) return fault;
    // A name equal to the field's own caption counts as not filled in.
    if (!HasName() || userName->text == Localized("Profile_Name")) return {"PopUp_Fill", userName};
    return {};
}

// The ideographic space is turned into a plain one first, so that a name made only of such spaces
// is empty after trimming.
bool AccountForm::HasName() const { return !Strings::Trim(Strings::ReplaceAll(userName->text, "\u3000", " ")).empty(); }

AccountForm::Fault AccountForm::PasswordFault() const {
    // Counts UTF-16 units, so a character outside the basic plane, such as most emoji, counts as
    // two of the eight.
    if (Strings::Utf16Length(password->text) < SHORTEST_PASSWORD) return {"PopUp_Character", password};
    if (password->text != re_password->text) return {"PopUp_NotMatch", re_password};
    return {};
}

bool AccountForm::Accept(const Fault& fault) {
    // The old mark goes first, as the new fault may lie in another field or there may be none.
    if (marked) marked->SetWrong(false);
    if (!fault.field) return true;
    marked = fault.field->Get<FieldLook>();
    marked->SetWrong(true);
    faultNote->UpdateKey(fault.key);
    Profile::ShowMessage(fault.key);
    return false;
}

void AccountForm::KeepPassword() { password->text = re_password->text = Settings::Get("unchanged_password"); }

// The mark goes as soon as its field is typed in.
void AccountForm::AfterFrame() {
    if (!faultNote) return;
    const bool isWrong = marked && marked->wrong;
    // The whole line is switched, not just its text.
    faultNote->object->Parent()->SetActive(isWrong);
    if (passwordNote) passwordNote->SetActive(!isWrong);
    // True when exactly one of the two is empty.
    birthDateNote->SetActive(monthSelector->codeId.empty() != yearSelector->Value().empty());
}

void AccountForm::WhenHidden() {
    if (marked) marked->SetWrong(false);
}

void AccountForm::Clear() {
    for (const Ref<InputField>& field : object->All<InputField>()) field->text.clear();
    for (const Ref<Selector>& selector : object->All<Selector>()) selector->ClearSelection();
    if (emailMe) emailMe->isOn = false;
}
