#pragma once

#include <string>

#include "engine/core/component.h"
#include "server/account_details.h"

class FieldLook;
class InputField;
class LocalizeText;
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
    /// Says why the marked field is wrong, in place of `passwordNote`. Each lies in a line of its own.
    Ref<LocalizeText> faultNote;
    Ref<Object> passwordNote;
    /// Shown while a month or a year is chosen without the other, as neither would be kept.
    Ref<Object> birthDateNote;

    AccountDetails Details() const;
    /// "MMyyyy", or empty until month and year have been chosen.
    std::string BirthDate() const;

    // Whether the form can be sent. If not, a message says why, and the field that it means is marked.
    /// `placeholderKey` is the answer to a password that would read as an unchanged one.
    bool CanMakeAccount(const std::string& placeholderKey);
    bool CanUpdate();

    /// What is wrong, and where. Without a field nothing is.
    struct Fault {
        std::string key;
        Ref<InputField> field;
    };
    /// Of a new password and its repeat.
    Fault PasswordFault() const;
    /// Fills both fields with the placeholder of an unchanged password.
    void KeepPassword();

    void Clear();

    void AfterFrame() override;
    void WhenHidden() override;

private:
    bool HasName() const;
    Fault FirstNewAccountFault(const std::string& placeholderKey) const;
    bool Accept(const Fault& fault);

    Ref<FieldLook> marked;
};
