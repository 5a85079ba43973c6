#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class LanguageHint;
class Picture;
class ScrollView;

/// The languages in a row without ends. A drag or a tap brings one to the middle, and a tap on it there applies it.
/// It sits on the content of a scroll view. Distances from the centre are in world units, moves in canvas units.
class LanguageSettingScript : public Component {
public:
    /// From one button to the next.
    static constexpr float i_MAX_DISTANCE = 300;

    /// In the order of `Language`.
    std::vector<Ref<Object>> buttons;
    Ref<Object> center;
    /// Has the buttons' pictures too.
    Ref<LanguageHint> hint;
    /// Is moved onto the applied language's button.
    Ref<Picture> LanguageBG;
    /// Shows the applied language's picture.
    Ref<Picture> LanguageMiddle;
    Ref<ScrollView> LanguagePanel;
    /// A button farther from the centre moves to the row's other end.
    float f_MaxDistance = 17;

    /// The button nearest to the centre, and that of the applied language.
    int i_CurrentIndex = 1;
    int i_SelectedLanguage = 0;

    /// A tap on a button: it glides to the middle or, being there, is applied.
    void MoveToCenter(int choice);
    /// Notes that the user has chosen a language.
    static void UpdatePlayerPrefs();
    void ClickedButton(int choice);

    // The scroll view's events
    void OnUpdate();
    void StartDrag();
    void OnDrag();
    void EndDrag();

    void WhenShown() override;
    void EveryFrame() override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    /// The Indian edition offers only the first language.
    int Count() const;
    float DistanceToCenter(int index) const;
    void LayOutAround(int index);
    void MarkSelected();
    void StopMoving();
    /// By how many buttons the drag that has just ended moves on, should it leave the same one centred.
    int SwipeStep() const;
    Routine NoteFirstMove();
    Routine Settle();
    Routine LerpToCenter(int index);
    Routine SwapPicture(std::string image);

    bool b_isDragging = false;
    /// When the last drag began: the nearest button and the content's x; and that x one frame later.
    int i_StartIndex = 0;
    float f_TouchPos = 0;
    float f_EndPos = 0;
    /// The content's x in the last frame.
    float f_PositionChecking = 0;
};
