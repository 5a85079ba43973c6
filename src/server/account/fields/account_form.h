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

    // The key of the message that says why the form can't be sent; empty if it can. The field that it means is marked.
    /// `placeholderKey` is the answer to a password that would read as an unchanged one.
    std::string NewAccountFault(const std::string& placeholderKey);
    std::string UpdateFault();

    void Clear();

private:
    struct Fault {
        std::string key;
        Ref<InputField> field;
    };

    bool HasName() const;
    Fault FirstNewAccountFault(const std::string& placeholderKey) const;
    Fault PasswordFault() const;
    /// Marks no other field, and gives the fault's key.
    std::string Mark(const Fault& fault);
};
