#pragma once

#include "engine/core/component.h"

class DynamicButtonAlignment;
class OpacityGroup;

/// Changes between the carousel and the grid with a fade, and knows the category button that stands in the middle.
class GamePanelManager : public Component {
public:
    /// The pace of the category buttons' morph, and of a view button's way in.
    static constexpr float f_buttonAnimSpeed = 160;
    static constexpr float f_viewButtonAnimSpeed = 100;

    static inline Ref<GamePanelManager> instance;

    Ref<DynamicButtonAlignment> DBA;
    /// Marks where the row of categories stands.
    Ref<Object> TargetPos;
    /// Shown for the whole of a change, so that no second one is asked for.
    Ref<Object> BlockerForTransition;
    /// The grid and the carousel, each with an opacity group. A view takes touches from the beginning of its fade.
    Ref<Object> GameMorePanel;
    Ref<Object> GameLessPanel;
    /// None while the categories stand on their arc.
    Ref<Object> CurrentMiddleButton;

    /// Both are ignored while the category menu morphs. The carousel fades in by itself, the grid by `FadeOffPanel`.
    void ClickShowLess();
    void ClickShowMore();
    void FadeOffPanel();
    /// The speeds are the seconds that a whole fade takes.
    void SetPanelFading(Ref<OpacityGroup> _objFadingInCG, Ref<OpacityGroup> _objFadingOutCG, float _fadeInAnimSpeed,
                        float _fadeOutAnimSpeed);
    /// Gives up a change that is under way.
    void Reset();
    static void ShowAtOnce(Ref<Object> view);

    void WhenCreated() override;
    void WhenShown() override;
    void WhenStarted() override { MakeViewsTransparent(); }
    void EveryFrame() override;

private:
    enum class Choice { Grid, Carousel };

    bool BeginChange(Choice choice);
    void MakeViewsTransparent();
    Routine DelayFade();

    Choice choicePanel = Choice::Carousel;
    Ref<OpacityGroup> ObjFadingIn_CG;
    Ref<OpacityGroup> ObjFadingOut_CG;
    float f_fadeInAnimSpeed = 1;
    float f_fadeOutAnimSpeed = 1;
    bool b_panelFadingUpdate = false;
};
