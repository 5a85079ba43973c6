/*
 * Passes the game's numbers to the fields and runs two kinds of routine beside them: a countdown
 * that checks the session's time and the headband's signal on each frame, and the fades of the
 * legend. The headband's values come in through an event that is subscribed to while the HUD is
 * shown. The level and the graphs take turns according to EEGmode, and legendState decides what a
 * press on the graphs does.
 */
#include "gameframework/hud/game_ui_group.h"

#include <algorithm>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/text/numbers.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/round_counter.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/hud/timer.h"
#include "headband/displays/draw_eeg_attention.h"
#include "headband/eeg_handler.h"
#include "shell/localization/localized.h"

namespace {

constexpr float LEGEND_FADE_TIME = 0.5f;
constexpr float LEGEND_TIME = 3;
constexpr float TOP_ATTENTION = 120;

}  // namespace

void GameUIGroup::WhenShown() {
    // The event is emptied before this HUD subscribes, so that a handler left from an earlier one
    // gets no more values.
    EEGHandler::getEEGGraph.Clear();
    EEGHandler::getEEGGraph += {this, &GameUIGroup::UpdateEEGGraphs};
    StartRoutine(Countdown());
}

void GameUIGroup::WhenHidden() {
    EEGHandler::getEEGGraph -= {this, &GameUIGroup::UpdateEEGGraphs};
    // Puts the legend back to Hidden, since Legend() ignores presses in a state left at FadingIn.
    HideLegend();
}

void GameUIGroup::Toggle(bool b_timer, bool b_round, bool b_level) {
    timer->object->SetActive(b_timer);
    roundCounter->object->SetActive(b_round);
    // A false b_level hides the level but does not close the graphs, which follow EEGmode alone.
    ShowLevelOrGraphs(b_level);
}

void GameUIGroup::UpdateTimer(float time) {
    timeShown = time;
    timer->updateTimer(time, 0);
}

// The shown time starts at infinity, so the session alone counts until the first UpdateTimer().
// With 40 s of session and 12 s on the clock the result is 12.
float GameUIGroup::SecondsLeft() const { return std::min(Game::getRemainingPlaytime(), timeShown); }

void GameUIGroup::UpdateRound(int currentRound, int maxRound) { roundCounter->UpdateRound(currentRound, maxRound); }

void GameUIGroup::UpdateLevel(int currentLvl, int currentRound) { levelCounter->UpdateLevel(currentLvl, currentRound); }

void GameUIGroup::UpdateScore(float score) { scoreText->UpdateScore(score); }

Routine GameUIGroup::Countdown() {
    while (Game::getRemainingPlaytime() > 0) {
        float remaining = Game::getRemainingPlaytime();
        // Strictly less: at exactly 30 s the fields still stand, at 29.9 s the warning replaces
        // them.
        bool warns = remaining < WARNING_REMAINTIME;
        if (warns) warningText->text = Localized("Game_Ending", Numbers::Format(remaining, "0."));
        infoDisplay->SetActive(!warns);
        timeoutWarning->SetActive(warns);

        // In this order, since the pause panel reads the clock to tell why it has opened.
        if (GameHeadband::HasLostSignal()) {
            Game::PauseGame();
            GameHeadband::RestartNoSignalClock();
        }
        co_await NextFrame();
    }
}

Ref<DrawEEGAttention> GameUIGroup::GraphOf(int type) const {
    return type == ATTENTION_GRAPH ? EEG_attentionList : type == WORKLOAD_GRAPH ? EEG_MWList : nullptr;
}

void GameUIGroup::UpdateEEGGraphs(int type, float value) {
    // An attention of 150 is cut to 120 and fills the graph, while the other type runs from 0 to
    // 1.
    const float top = type == ATTENTION_GRAPH ? TOP_ATTENTION : 1;
    if (auto graph = GraphOf(type)) graph->UpdateAttentionBar(std::clamp(value, 0.0f, top), top);
}

void GameUIGroup::SetEEGGraphThreshold(int type, float value) {
    if (auto graph = GraphOf(type)) graph->SetThreshold(value);
}

void GameUIGroup::ToggleEEG() {
    // Closing works in any case, but opening needs a worn headband. Closing also brings the level
    // back where Toggle() had hidden it.
    EEGmode = !EEGmode && GameHeadband::IsWorn();
    ShowLevelOrGraphs(true);
}

void GameUIGroup::ShowLevelOrGraphs(bool b_level) {
    levelCounter->object->SetActive(b_level && !EEGmode);
    EEGGraphs->SetActive(EEGmode);
}

void GameUIGroup::Legend() {
    if (legendState == LegendState::Hidden) {
        StartRoutine(ShowLegend());
    } else if (legendState == LegendState::Shown) {
        HideLegend();
    }
}

void GameUIGroup::HideLegend() {
    // Both are stopped, as the fade is a routine of its own and would go on writing the opacity.
    StopRoutines<&GameUIGroup::ShowLegend>();
    StopRoutines<&GameUIGroup::FadeLegend>();
    SetLegendAlpha(0);
    legendState = LegendState::Hidden;
}

Routine GameUIGroup::ShowLegend() {
    legendState = LegendState::FadingIn;
    Run fadeIn = StartRoutine(FadeLegend(0, 1));
    co_await fadeIn;
    // The state stays Shown through the fade out, so a press then still cuts it short.
    legendState = LegendState::Shown;
    co_await Seconds(LEGEND_TIME);
    Run fadeOut = StartRoutine(FadeLegend(1, 0));
    co_await fadeOut;
    legendState = LegendState::Hidden;
}

Routine GameUIGroup::FadeLegend(float from, float to) {
    for (float time = 0; time < LEGEND_FADE_TIME; time += Clock::FrameTime()) {
        SetLegendAlpha(Lerp(from, to, time / LEGEND_FADE_TIME));
        co_await NextFrame();
    }
    // Frame times seldom add up to exactly 0.5 s, so the end value is set outright.
    SetLegendAlpha(to);
}

void GameUIGroup::SetLegendAlpha(float alpha) {
    // The two always add up to 1: the graphs fade away as the legend comes.
    legendCanvasGroup->alpha = alpha;
    graphCanvasGroup->alpha = 1 - alpha;
}
