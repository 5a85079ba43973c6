#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class AccountForm;
class Label;
class OpacityGroup;
class ScrollView;
class Selector;

/// The account page of the settings: a registered user's profile or a guest's registration form. Collapsed it lies
/// below the setting buttons; expanded it takes their room.
class AccountHandler : public Component {
public:
    Ref<OpacityGroup> settingGrp;
    /// The page's sheet, and its height when collapsed and when expanded.
    Ref<Object> scrollRect;
    float orginScrollSize = 0;
    float scrollUpLandscapeSize = 0;
    float scrollUpPortraitSize = 0;
    Ref<ScrollView> myScroll;
    /// Covers the form until the page is expanded.
    Ref<Object> expandArea;
    /// Ties the collapsed page to its button.
    Ref<Object> stem;
    /// Fades a second.
    float fadingSpeed = 2;

    Ref<AccountForm> accountDetail;
    Ref<AccountForm> guestObj;
    std::vector<Ref<Selector>> dropdownObj;
    Ref<Object> parentsEmailObJ;
    Ref<Label> parentsEmailText;
    /// The page's heading, the button that sends the shown form, and the arrow that turns as the page expands.
    Ref<Label> heading;
    Ref<Object> updateButton;
    Ref<Object> registerButton;
    Ref<Object> arrow;

    /// The page is expanded, or expanding.
    bool b_scrollUp = false;

    /// "Jan" for "01"; empty for what is no month.
    static std::string GetMonth(const std::string& tmp);

    /// Shows the stored profile.
    void Fill();

    // Both are ignored while a fade runs.
    /// Expands a collapsed page and collapses an expanded one.
    void OnScrollDown();
    /// Expands the page.
    void OnClick();

    // Slower fades, with a pause after them.
    Routine ScrollUp() { return FadeSlowly(true); }
    Routine ScrollDown() { return FadeSlowly(false); }

    void ResetSettingButtons();
    void UpdateScrollSize() { Pose(b_scrollUp ? 1 : 0); }

    void WhenShown() override;
    void WhenHidden() override;

private:
    Routine Fade(bool expand, float seconds, float pause = 0);
    Routine FadeSlowly(bool expand) { return Fade(expand, 1, 0.5f); }
    /// From 0, collapsed, to 1.
    void Pose(float expansion);

    bool b_running = false;
};
