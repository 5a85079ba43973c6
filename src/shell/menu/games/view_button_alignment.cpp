/*
 * Brings in the one view button that suits the panel on show, sliding and fading it to its place.
 * `ChooseButton` picks the button and the length of its way, and `EveryFrame` counts `remaining`
 * down to 0. A set `arriving` is what keeps the movement going.
 */
#include "shell/menu/games/view_button_alignment.h"

#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/menu/game_panel_manager.h"
#include "shell/menu/games/line_extending.h"
#include "shell/menu/menu_button_manager.h"

namespace {

/// Each arrives as the change to its view ends, which is when it can be tapped.
constexpr float VIEW_MORE_JOURNEY = 150;
// At a pace of 100 this takes 1 s, as long as the grid's fade. The other's 150 take 1.5 s: the
// carousel's wait of 0.5 s and its fade.
constexpr float VIEW_LESS_JOURNEY = 100;
/// It is unseen before this last stretch of its way.
constexpr float FADING_STRETCH = 40;

}  // namespace

void ViewButtonAlignment::Init() {
    // The button's own place is the target, so it has to be read before any slide moves it.
    ViewLess_TargetPos = ViewLessButton->at;
    ResetAll();
    UpdateLayout();
}

void ViewButtonAlignment::UpdateLayout() { ViewMoreButton->at = ViewMore_TargetPos = MarkForScreen()->at; }

void ViewButtonAlignment::StartVBA(bool circleToStraight) {
    if (!circleToStraight) return ResetAll();
    ChooseButton();
    remaining = f_journeyLength;
}

void ViewButtonAlignment::ShowAtOnce() {
    ChooseButton();
    // The next `EveryFrame` then puts the button in place, fully visible, and ends the movement.
    remaining = 0;
}

void ViewButtonAlignment::ChooseButton() {
    bool inGrid = menu->CurrentDisplayedGamePanelIndex() == MenuButtonManager::GRID_VIEW;
    ViewMoreButton->SetActive(!inGrid);
    ViewLessButton->SetActive(inGrid);
    arriving = inGrid ? ViewLessButton : ViewMoreButton;
    f_journeyLength = inGrid ? VIEW_LESS_JOURNEY : VIEW_MORE_JOURNEY;
    if (inGrid) ViewLessLine->LineExtendAnimation(true);
}

void ViewButtonAlignment::ResetAll() {
    arriving = nullptr;
    ViewMoreButton->Hide();
    ViewLessButton->Hide();
}

void ViewButtonAlignment::EveryFrame() {
    if (!arriving) return;
    remaining = MoveTowards(remaining, 0, GamePanelManager::f_viewButtonAnimSpeed * Clock::FrameTime());
    float away = SmoothStep(remaining / f_journeyLength);
    // Each comes in from its edge of the screen.
    Vec2 way(away * f_journeyLength, 0);
    arriving->at = arriving == ViewMoreButton ? ViewMore_TargetPos + way : ViewLess_TargetPos - way;
    // Alpha is 0 with 40 left, 0.5 with 20 and 1 on arrival.
    arriving->Get<OpacityGroup>()->alpha = InverseLerp(FADING_STRETCH, 0, remaining);
    if (remaining == 0) arriving = nullptr;
}
