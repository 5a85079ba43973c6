/*
 * Checks what a user has typed or chosen before the sign-up goes ahead. FirstFault walks a fixed
 * list of conditions over the two forms' fields and gives the first that holds, with its message
 * key and the field to mark. It relies on LacksCity for the city and on LooksLikeEmail for the
 * address, while IsValid is a stricter test that FirstFault doesn't use. Nothing here changes a
 * field.
 */
#include <algorithm>

#include "engine/controls/input_field.h"
#include "engine/text/strings.h"
#include "server/account/fields/account_form.h"
#include "server/account/selector/selector.h"
#include "server/account/sign_up/sign_up_guide.h"

namespace {

/// Whether all pieces between the dots are there, in lower case, and hold only letters, digits and `extras`.
bool AreWords(const std::vector<std::string>& pieces, const std::string& extras) {
    return std::ranges::all_of(pieces, [&](const std::string& piece) {
        return !piece.empty() &&
               piece.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789" + extras) == std::string::npos;
    });
}

}  // namespace

bool SignUpGuide::IsValid(const std::string& emailaddress) {
    const std::vector<std::string> halves = Strings::Split(Strings::Lower(emailaddress), '@');
    if (halves.size() != 2) return false;
    const std::vector<std::string> labels = Strings::Split(halves[1], '.');
    return AreWords(Strings::Split(halves[0], '.'), "!#$%&'*+/=?^_{}|~`-") && labels.size() >= 2 &&
           AreWords(labels, "-") && std::ranges::none_of(labels, [](const std::string& label) {
               return label.starts_with('-') || label.ends_with('-');
           });
}

bool SignUpGuide::LooksLikeEmail(const std::string& text) {
    constexpr size_t NONE = std::string::npos;
    const size_t at = text.find('@');
    if (at == NONE || at == 0 || text.ends_with('@') || text.find(".@", 2) != NONE || text.find("@.", 2) != NONE)
        return false;
    // The first dot after the '@' must leave room for a host name. In "a@.b" the '@' is at 1 and
    // the dot at 2, which is not beyond 1 + 1, so the text fails here although the search for "@."
    // began too late to see it.
    const size_t dot = text.find('.', at);
    return dot != NONE && dot > at + 1;
}

bool SignUpGuide::LacksCity() const {
    // Nobody is held up by a country for which the server knows no city.
    const bool cityToChoose = UICity->NumberOfItems() > 0 || UICity->IsLoading();
    // Without a country the city is not reported, since the missing country has its own entry in
    // FirstFault.
    return UICity->codeId.empty() && cityToChoose && !form->countrySelector->Value().empty();
}

SignUpGuide::Fault SignUpGuide::FirstFault() const {
    const std::string& email = form->emailAddress->text;
    const std::string& password = form->password->text;
    const AccountForm::Fault passwordFault = form->PasswordFault();
    auto isUnset = [](Ref<Selector> selector) { return selector->codeId.empty(); };
    // The order decides what is said first. An empty address is both missing and invalid, and gets
    // "Login_MissingEmail" because that entry stands earlier; likewise the missing password stands
    // before the finer password fault.
    const std::pair<bool, Fault> checks[] = {
        {isUnset(form->genderSelector), {"Login_MissingGender", form->genderSelector->field}},
        {isUnset(form->monthSelector), {"Login_MissingMonth", form->monthSelector->field}},
        {isUnset(form->yearSelector), {"Login_MissingYear", form->yearSelector->field}},
        {isUnset(form->educaSelector), {"Login_MissingEdu", form->educaSelector->field}},
        {isUnset(jobSelector), {"Login_MissingJob", jobSelector->field}},
        {isUnset(form->countrySelector), {"Login_MissingCountry", form->countrySelector->field}},
        {LacksCity(), {"Login_MissingCity", UICity->field}},
        {email.empty() || email == "email", {"Login_MissingEmail", form->emailAddress}},
        {!LooksLikeEmail(email), {"Login_InvalidEmail", form->emailAddress}},
        {password.empty() || password == "pass", {"Login_MissingPwd", form->password}},
        {bool(passwordFault.field), {passwordFault.key, passwordFault.field}},
    };
    for (const auto& [holds, fault] : checks) {
        if (holds) return fault;
    }
    return {};
}
