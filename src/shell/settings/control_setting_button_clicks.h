#pragma once

#include <vector>

#include "engine/core/component.h"

class ButtonLook;
class OpacityGroup;

/// The settings tab: four buttons on a thread, of which the one in the middle has its panel open.
/// All lists go by the type of setting.
class ControlSettingButtonClicks : public Component {
public:
    static constexpr int SOUND = 0;
    static constexpr int LANGUAGE = 1;
    static constexpr int ACCOUNT = 2;
    static constexpr int DEVICE = 3;

    /// The button in the middle, if there is one, and where it came from.
    static inline Ref<Object> CurrentMiddleButton;
    static inline Vec2 BeforePos;
    /// A button is on its way, and taps are ignored.
    static inline bool b_wait = false;

    /// Each has a `SelectedButtonToTarget_Setting`.
    std::vector<Ref<Object>> Arr_MenuButtons;
    std::vector<Ref<Object>> Arr_MenuPanel;
    /// Mark where the buttons rest.
    std::vector<Ref<Object>> homes;
    std::vector<Ref<ButtonLook>> circleButton;
    /// Each is hidden while its panel is open.
    std::vector<Ref<Object>> hideButtons;
    Ref<OpacityGroup> buttongrp;

    /// Opens the panel of that type, unless a button is on its way. If no tap brings its button, that jumps in.
    void OnClickCheck(int type);
    void ClosePanel() { OnClickSwappingToMiddle(NONE); }
    /// Every button rests at its place, and no panel is open.
    void OnClickResetAll();
    /// Puts the buttons at their places for the screen's present width.
    void UpdateLayout();

    void WhenShown() override;
    void WhenStarted() override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    static constexpr int NONE = -1;

    void OnClickSwappingToMiddle(int type);
    void ShowButtonGroup();

    int openType = NONE;
};
