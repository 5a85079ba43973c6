/*
 * Runs the two fades that limit how long symbols can be seen, and shows their progress. FadeStep
 * advances them, more slowly while attention is high, and passes the result on to the bar, the
 * ready button and the hint. Tiles read the same two values for their symbols, and taps are
 * refused until both are 0.
 */
#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/timer.h"
#include "games/memory/tilvane/board/game_tilvane_tile.h"
#include "games/memory/tilvane/game_tilvane.h"
#include "shell/localization/localized.h"

namespace {

/// Seconds for which an attention value holds when no fresh one follows.
constexpr float ATTENTION_HOLD = 1.25f;
// A fade of 4 seconds takes 8 if attention stays high throughout.
constexpr float ATTENTIVE_FADE_SPEED = 0.5f;
constexpr Color ATTENTIVE_BAR{0.95f, 0.8f, 0.8f, 0.98f};

}  // namespace

void Game_Tilvane::FadeStep() {
    // Once no symbols are showing, IsAttentive isn't called and no headband value is taken.
    const bool attentive = SymbolsAreShowing() && IsAttentive();
    const float seconds = Clock::FrameTime() * (attentive ? ATTENTIVE_FADE_SPEED : 1);
    if (tileAlpha > 0) {
        tileAlpha = MoveTowards(tileAlpha, 0, seconds / fadeDuration);
        // Queued once per fade, since the block is skipped from the next frame on.
        if (tileAlpha == 0) QueueEvent(TrackEventType::ENDFADE);
    }
    tileAlphaUncovered = MoveTowards(tileAlphaUncovered, 0, seconds / fadeDuration2);

    ShowAttention(attentive);
    // While both fades run, the bar follows that of the whole board.
    ShowFade(tileAlpha > 0 ? tileAlpha : tileAlphaUncovered);
}

// The space key stands in for a headband.
bool Game_Tilvane::IsAttentive() {
    // A fresh value decides at once, so the key counts only in frames without one.
    if (std::optional<float> fresh = GameHeadband::TakeAttention()) {
        heldAttention = *fresh;
        heldSince = Clock::Now();
        return heldAttention > EEG_mean;
    }
    if (Clock::Now() - heldSince > ATTENTION_HOLD) heldAttention = 0;
    if (Input::KeyHeld(Key::Space)) heldAttention = EEG_mean + 1;
    return heldAttention > EEG_mean;
}

void Game_Tilvane::ShowAttention(bool attentive) {
    timer->timeBar->Get<Picture>()->color = attentive ? ATTENTIVE_BAR : Color::White;
    const float target = attentive && tileAlpha > 0 ? 1 : 0;
    attentionEffect->alpha = MoveTowards(attentionEffect->alpha, target, Clock::FrameTime());
}

void Game_Tilvane::ShowFade(float share) {
    timer->updateTimer(0, share);
    readyButton->SetActive(share > 0);
    if (share == 0) {
        darkenEffect->alpha = 0;
        tappedEarly = false;
        ShowHint("Tilvane_FindPairs");
        return;
    }
    // A darkening of 0 marks the first frame of a fade, so the hand starts flashing once and not
    // every frame.
    if (darkenEffect->alpha == 0) StartRoutine(FlashHand());
    darkenEffect->alpha = 1;
    tappedEarly ? ShowHint("Tilvane_TooEarly") : ShowHint(MemoriseHint(), share);
}

std::string Game_Tilvane::MemoriseHint() const {
    const bool piled = std::ranges::any_of(gamePieces, [](auto tile) { return tile->coverCount > 0; });
    return piled ? "Tilvane_MoreBelow" : "Tilvane_Memorise";
}

void Game_Tilvane::ShowHint(const std::string& key, float alpha) {
    instruction->label->text = Localized(key);
    instruction->Get<OpacityGroup>()->alpha = alpha;
}

void Game_Tilvane::TileUncovered() { tileAlphaUncovered = 1; }

void Game_Tilvane::EarlyClick() {
    tappedEarly = true;
    readyButton->SetScale(1.15f);
    Tween::Scale(readyButton, 1, 0.4f);
    // Two running flashes would both set the hand's alpha.
    StopRoutines<&Game_Tilvane::FlashHand>();
    StartRoutine(FlashHand());
}

Routine Game_Tilvane::FlashHand() {
    for (int step = 0; step < 4; ++step) {
        // Goes 0, 1, 0, 1 over half a second, and so leaves the hand visible.
        waitHand->alpha = static_cast<float>(step % 2);
        co_await Seconds(0.125f);
    }
}
