#pragma once

#include <string>

#include "shell/kit/inputs.h"

class AccountForm;
class Selector;
struct FormList;

/// The place of the log-in card and of those that stand in for it: 144 from the right edge at 16:9, at the margin at
/// 4:3.
inline Placement FormCardPlace(float height) {
    return {.at = {-204, 0}, .size = {760, height}, .anchors = Anchors::At(5.0f / 6, 0.5f), .pivot = Vec2(0.5f)};
}

/// Builds the fields of the account forms, which have the same names and looks in all of them.
struct FormFields {
    static constexpr const char* SPARE = "LastLine/Spare";

    Ref<Object> blocker;
    Ground ground = Ground::Deck;

    Ref<InputField> AddName(Ref<Object> parent) const;
    Ref<InputField> AddEmail(Ref<Object> parent) const;
    /// The new password, and once more, since nobody sees what they type.
    void AddPasswords(Ref<Object> parent, Ref<AccountForm> form) const;
    Ref<Toggle> AddEmailMe(Ref<Object> parent) const;

    Ref<Selector> AddGender(Ref<Object> parent) const;
    /// A selector for the month and one for the year.
    void AddBirthDate(Ref<Object> parent, Ref<AccountForm> form, const std::string& icon) const;
    Ref<Selector> AddEducation(Ref<Object> parent) const;
    Ref<Selector> AddJob(Ref<Object> parent) const;
    Ref<Selector> AddCountry(Ref<Object> parent) const;
    Ref<Selector> AddCity(Ref<Object> parent, Ref<Selector> country) const;

    /// A column with the fields that all whole forms share, two to a line. Beside the country it leaves
    /// room for one more, in `SPARE`. The password of a new account comes with a warning where it can't be reset.
    Ref<AccountForm> AddForm(Ref<Object> parent, std::string name, const Placement& placement,
                             bool isNewAccount = true) const;
    /// A hidden caption over the parent's address, which code writes. They fill `parent`, which is as high as a field.
    Ref<Label> AddParentEmail(Ref<Object> parent) const;

private:
    Ref<Selector> AddListSelector(Ref<Object> parent, const FormList& list, const std::string& icon,
                                  bool searchable) const;
};
