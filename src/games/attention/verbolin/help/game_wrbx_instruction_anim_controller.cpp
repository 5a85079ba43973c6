/*
 * Half a second after a page change it plays that page's animation: page 0 rests in "Idle", page 1
 * plays "Instruction_2Anim".
 */
#include "games/attention/verbolin/help/game_wrbx_instruction_anim_controller.h"

#include <fmt/core.h>

#include "engine/animation/animator.h"
#include "shell/widgets/paging/tutorial_scroller.h"

Routine Game_WRBX_InstructionAnimController::CheckPageIndex() {
    co_await RealSeconds(0.5f);
    const int page = tutorialScroller->c_page;
    animator->Play(page == 0 ? "Idle" : fmt::format("Instruction_{}Anim", page + 1));
}
