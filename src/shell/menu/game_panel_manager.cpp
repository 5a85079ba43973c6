/*
 * Runs the change between two views as a sequence: a request blocks input and starts the category
 * menu's morph, then `FadeOffPanel` starts a cross-fade that `EveryFrame` carries to its end. The
 * blocker stays up from the request until both fades are done. `choicePanel` remembers which view
 * is coming, because the fade begins later than the request.
 */
#include "shell/menu/game_panel_manager.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "shell/menu/categories/dynamic_button_alignment.h"
#include "shell/menu/menu_button_manager.h"

void GamePanelManager::WhenCreated() {
    if (instance) return;
    Input::SetMultiTouch(false);
    Clock::SetTimeScale(1);
    instance = this;
}

void GamePanelManager::WhenShown() {
    // Leaving the tab ends the wait for the fade.
    if (BlockerForTransition->IsActive() && !b_panelFadingUpdate) StartRoutine(DelayFade());
}

void GamePanelManager::ClickShowLess() {
    // A refused request must not start the wait, or a second fade would follow.
    if (BeginChange(Choice::Carousel)) StartRoutine(DelayFade());
}

void GamePanelManager::ClickShowMore() { BeginChange(Choice::Grid); }

bool GamePanelManager::BeginChange(Choice choice) {
    // Everything below relies on this check coming first: a refused request leaves the views and
    // `choicePanel` untouched.
    if (DBA->b_Update) return false;
    MenuButtonManager::instance->DisableViewButton();
    BlockerForTransition->Show();
    GameLessPanel->SetActive(choice == Choice::Carousel);
    GameMorePanel->SetActive(choice == Choice::Grid);
    choicePanel = choice;
    DBA->b_Update = true;
    MakeViewsTransparent();
    return true;
}

void GamePanelManager::MakeViewsTransparent() {
    for (const auto& view : {GameMorePanel, GameLessPanel}) {
        view->Get<OpacityGroup>()->alpha = 0;
        // An invisible view would otherwise still take touches; `SetPanelFading` gives them back
        // to the incoming one.
        view->Get<OpacityGroup>()->blocksInput = false;
    }
}

Routine GamePanelManager::DelayFade() {
    co_await Seconds(0.5f);
    FadeOffPanel();
}

void GamePanelManager::FadeOffPanel() {
    auto coming = choicePanel == Choice::Carousel ? GameLessPanel : GameMorePanel;
    auto going = choicePanel == Choice::Carousel ? GameMorePanel : GameLessPanel;
    coming->Show();
    SetPanelFading(coming->Get<OpacityGroup>(), going->Get<OpacityGroup>(), 1, 1);
    b_panelFadingUpdate = true;
    MenuButtonManager::instance->OnClickChangeAfterTransition();
    MenuButtonManager::instance->LockOtherButtonClick(true);
    MenuButtonManager::instance->EnableViewButton();
}

void GamePanelManager::SetPanelFading(Ref<OpacityGroup> _objFadingInCG, Ref<OpacityGroup> _objFadingOutCG,
                                      float _fadeInAnimSpeed, float _fadeOutAnimSpeed) {
    ObjFadingIn_CG = _objFadingInCG;
    ObjFadingOut_CG = _objFadingOutCG;
    f_fadeInAnimSpeed = _fadeInAnimSpeed;
    f_fadeOutAnimSpeed = _fadeOutAnimSpeed;
    ObjFadingIn_CG->alpha = 0;
    ObjFadingIn_CG->blocksInput = true;
    ObjFadingOut_CG->alpha = 1;
}

void GamePanelManager::EveryFrame() {
    if (!b_panelFadingUpdate) return;
    // The speed divides, so a larger value is slower: at 2, a frame of 0.02 s adds 0.01. It must
    // not be 0.
    ObjFadingIn_CG->alpha = MoveTowards(ObjFadingIn_CG->alpha, 1, Clock::FrameTime() / f_fadeInAnimSpeed);
    ObjFadingOut_CG->alpha = MoveTowards(ObjFadingOut_CG->alpha, 0, Clock::FrameTime() / f_fadeOutAnimSpeed);
    // With unequal speeds the slower fade decides when the blocker goes.
    if (ObjFadingIn_CG->alpha < 1 || ObjFadingOut_CG->alpha > 0) return;
    b_panelFadingUpdate = false;
    BlockerForTransition->Hide();
}

void GamePanelManager::Reset() {
    // A waiting `DelayFade` would otherwise start a fade after the reset.
    StopAllRoutines();
    BlockerForTransition->Hide();
    b_panelFadingUpdate = false;
    choicePanel = Choice::Carousel;
    ShowAtOnce(GameLessPanel);
}

void GamePanelManager::ShowAtOnce(Ref<Object> view) {
    view->Get<OpacityGroup>()->alpha = 1;
    view->Get<OpacityGroup>()->blocksInput = true;
}
