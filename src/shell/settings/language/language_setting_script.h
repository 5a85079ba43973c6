#pragma once

#include <string>
#include <vector>

#include "shell/widgets/paging/endless_row.h"

class LanguageHint;
class Picture;

/// The languages in a row without ends. A drag or a tap brings one to the middle, and a tap on it there applies it.
class LanguageSettingScript : public EndlessRow {
public:
    /// In the order of `Language`.
    std::vector<Ref<Object>> buttons;
    /// Has the buttons' pictures too.
    Ref<LanguageHint> hint;
    /// Is moved onto the applied language's button.
    Ref<Picture> LanguageBG;
    /// Shows the applied language's picture.
    Ref<Picture> LanguageMiddle;
    Ref<ScrollView> LanguagePanel;
    /// The wrap distance.
    float f_MaxDistance = 10;

    /// The applied language's button.
    int i_SelectedLanguage = 0;

    /// A tap on a button: it glides to the middle or, being there, is applied.
    void MoveToCenter(int choice);
    /// Notes that the user has chosen a language.
    static void UpdatePlayerPrefs();
    void ClickedButton(int choice);

    // The scroll view's events
    void StartDrag();
    void OnDrag();
    void EndDrag();

    void WhenShown() override;
    void AfterFrame() override;

private:
    Ref<ScrollView> View() const override { return LanguagePanel; }
    /// The Indian edition offers only the first language.
    int Count() const override;
    Ref<Object> ButtonAt(int index) const override { return buttons.at(index); }
    float WrapDistance() const override { return f_MaxDistance; }

    void MarkSelected();
    void StopMoving();
    Routine Settle();
    Routine LerpToCenter(int index);
    Routine SwapPicture(std::string image);
};
