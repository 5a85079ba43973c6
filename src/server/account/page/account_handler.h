#pragma once

#include <string>
#include <vector>

#include "shell/settings/folding_sheet.h"

class AccountForm;
class Label;
class ProfileUpdate;
class Selector;

/// The account page of the settings: a registered user's profile or a guest's registration form.
class AccountHandler : public FoldingSheet {
public:
    Ref<AccountForm> accountDetail;
    Ref<AccountForm> guestObj;
    std::vector<Ref<Selector>> dropdownObj;
    Ref<Object> parentsEmailObJ;
    Ref<Label> parentsEmailText;
    /// The page's heading, and the button that sends the shown form.
    Ref<Label> heading;
    Ref<Object> updateButton;
    Ref<Object> registerButton;
    Ref<ProfileUpdate> update;

    /// "Jan" for "01"; empty for what is no month.
    static std::string GetMonth(const std::string& tmp);

    /// Shows the stored profile.
    void Fill();

    // Slower fades, with a pause after them.
    Routine ScrollUp() { return FadeSlowly(true); }
    Routine ScrollDown() { return FadeSlowly(false); }

    void ResetSettingButtons();

    void WhenShown() override;
    void WhenHidden() override;

private:
    Routine FadeSlowly(bool expand) { return Fade(expand, 1, 0.5f); }
};
