#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

class GamePanelManager;
class MainGameButtonScript;

/// Runs the games tab: which category is chosen, which view is on show, and which buttons can be tapped meanwhile.
class MenuButtonManager : public Component {
public:
    static constexpr int CATEGORY_VIEW = 0;
    static constexpr int CAROUSEL_VIEW = 1;
    static constexpr int GRID_VIEW = 2;

    static inline Ref<MenuButtonManager> instance;
    /// A category button is on its way to the middle, and taps on categories are dropped.
    static inline bool b_waiting = false;

    Ref<Object> GameCategoryPanel;
    Ref<Object> GameLessPanel;
    Ref<Object> GameMorePanel;
    /// By category. Each carries a `SelectedButtonToTarget` and an opacity group.
    std::vector<Ref<Object>> Arr_MenuButtons;
    std::vector<Ref<Object>> Arr_ViewButtons;
    Ref<MainGameButtonScript> GameButtonListManager;
    /// Shown only beneath the arc of categories.
    Ref<Object> logoObj;
    Ref<Object> logoText;
    /// The category tapped last.
    int i_ButtonClicked = 0;
    /// The view on show.
    int i_GamePanelIndex = CATEGORY_VIEW;
    /// A tap on a category has been taken; one that is dropped is not told.
    Event<int> categoryTaken;

    int CurrentDisplayedGamePanelIndex() const { return i_GamePanelIndex; }
    /// Ignored while the categories move, as the change of view itself is.
    void SetCurrentDisplayedGamePanelIndex(int view);
    /// Shows the panel of one view and hides the other two.
    void ShowOnly(int view);

    /// A tap on a category.
    void OnClickCheck(int _ButtonClicked);
    /// The same, and a change to the carousel.
    void OnClickViewButton(int ChangeToPanel);
    /// Fills the view that is about to fade in with the chosen category.
    void OnClickChangeAfterTransition();
    void ChangeMiddleButtonFromInt(int _index);
    /// Back to the arc of categories.
    void ResetAll();
    void LoadLastPanel() { ShowLogo(false); }

    /// Whether the categories can be tapped. The one on show never can.
    void LockOtherButtonClick(bool _isLock);
    void EnableViewButton() { SetViewButtonsInteractable(true); }
    void DisableViewButton() { SetViewButtonsInteractable(false); }
    /// −1 for what is no category button.
    int GetButtonIndexByObject(Ref<Object> _button) const;

    void WhenCreated() override;
    void WhenShown() override;

private:
    void OnClickSwappingToMiddle(int category);
    void PlayTapSound();
    void ShowLogo(bool shown);
    void SetViewButtonsInteractable(bool on);

    /// The tap came through `OnClickViewButton`, which plays its sound.
    bool b_fromView = false;
};
