/*
 * Folds a settings page open over the setting buttons and shut again. A tap starts Fade, which
 * raises b_running so that further taps are dropped, and steps Pose from one end to the other.
 * Pose derives the whole look from one number, so showing or hiding the page can set it without a
 * fade.
 */
#include "shell/settings/folding_sheet.h"

#include "engine/canvas/opacity_group.h"
#include "engine/canvas/screen.h"
#include "engine/controls/scroll_view.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "shell/audio/audio_manager.h"
#include "shell/kit/texts.h"

void FoldingSheet::WhenHidden() {
    // b_scrollUp is cleared first because UpdateScrollSize reads it to pick the pose.
    b_scrollUp = b_running = false;
    UpdateScrollSize();
}

void FoldingSheet::OnScrollDown() {
    if (b_running) return;
    StartRoutine(Fade(!b_scrollUp, 1 / fadingSpeed));
    AudioManager::instance()->PlayUISound(AudioManager::TAP_SOUND);
}

void FoldingSheet::OnClick() {
    if (!b_running && !b_scrollUp) StartRoutine(Fade(true, 1 / fadingSpeed));
}

Routine FoldingSheet::Fade(bool expand, float seconds, float pause) {
    b_running = true;
    b_scrollUp = expand;
    for (float t = 0; t < 1;) {
        // The clamp makes the last step land on exactly 1, or 0 when collapsing, which the
        // equality tests in Pose rely on. At a fadingSpeed of 2 the fade takes 0.5 seconds.
        t = Clamp01(t + Clock::FrameTime() / seconds);
        Pose(expand ? t : 1 - t);
        if (t < 1) co_await NextFrame();
    }
    if (pause > 0) co_await Seconds(pause);
    b_running = false;
}

void FoldingSheet::Pose(float expansion) {
    const float expandedSize = Screen::IsLandscape() ? scrollUpLandscapeSize : scrollUpPortraitSize;
    scrollRect->size.y = Lerp(orginScrollSize, expandedSize, SmoothStep(expansion));
    arrow->rotation = 180 * SmoothStep(expansion);
    Localize(foldCaption, expansion < 0.5f ? "Settings_Unfold" : "Common_Back");
    myScroll->SetEnabled(expansion == 1);
    if (expansion < 1) myScroll->content->at.y = 0;
    if (expandArea) expandArea->SetActive(expansion < 1);
    stem->SetActive(expansion == 0);

    settingGrp->alpha = 1 - expansion;
    settingGrp->interactable = settingGrp->blocksInput = expansion == 0;
}
