#pragma once

#include <string>

#include "engine/core/component.h"
#include "server/account_details.h"

class InputField;
class Selector;
class Toggle;

/// The fields of a form that makes or changes an account.
class AccountForm : public Component {
public:
    Ref<InputField> userName;
    Ref<InputField> emailAddress;
    Ref<InputField> password;
    Ref<Selector> genderSelector;
    Ref<Selector> monthSelector;
    Ref<Selector> yearSelector;
    Ref<Selector> countrySelector;
    // Not every form has these
    Ref<InputField> re_password;
    Ref<Selector> educaSelector;
    Ref<Toggle> emailMe;

    AccountDetails Details() const;
    /// "MMyyyy", or empty until month and year have been chosen.
    std::string BirthDate() const;

    // The key of the message that says why the form can't be sent; empty if it can.
    /// `placeholderKey` is the answer to a password that would read as an unchanged one.
    std::string NewAccountFault(const std::string& placeholderKey) const;
    std::string UpdateFault() const;

    void Clear();

private:
    bool HasName() const;
    std::string PasswordFault() const;
};
