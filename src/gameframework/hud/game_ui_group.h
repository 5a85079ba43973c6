#pragma once

#include <limits>

#include "engine/core/component.h"

class DrawEEGAttention;
class Label;
class OpacityGroup;
class RoundCounter;
class ScoreText;
class Timer;

/// The heads-up display over the play area: time, round, level or the headband's live graphs, and score. It warns of
/// the session's end, and pauses the game when the headband's signal is lost.
class GameUIGroup : public Component {
public:
    /// With fewer seconds of the session left, the warning takes the place of all else.
    static constexpr int WARNING_REMAINTIME = 30;
    /// The graphs, as the headband numbers its values.
    static constexpr int ATTENTION_GRAPH = 0;
    static constexpr int WORKLOAD_GRAPH = 1;

    // Set in the scene
    Ref<RoundCounter> roundCounter;
    Ref<RoundCounter> levelCounter;
    Ref<Timer> timer;
    Ref<ScoreText> scoreText;
    Ref<Object> EEGGraphs;
    Ref<DrawEEGAttention> EEG_attentionList;
    Ref<DrawEEGAttention> EEG_MWList;
    Ref<Object> infoDisplay;
    Ref<Object> timeoutWarning;
    Ref<Label> warningText;
    Ref<OpacityGroup> graphCanvasGroup;
    Ref<OpacityGroup> legendCanvasGroup;

    /// While the graphs are shown, the level is not.
    void Toggle(bool b_timer, bool b_round, bool b_level);
    void UpdateTimer(float time);
    /// Until the session ends, or the game by the clock that it shows.
    float SecondsLeft() const;
    /// A `maxRound`, or a `currentRound` behind the level, of 0 is not shown.
    void UpdateRound(int currentRound, int maxRound);
    void UpdateLevel(int currentLvl, int currentRound = 0);
    void UpdateScore(float score);

    /// Adds one of the headband's values to the graph of its type.
    void UpdateEEGGraphs(int type, float value);
    /// As a share of the graph's height.
    void SetEEGGraphThreshold(int type, float value);
    /// Changes between the level and the graphs, which need a headband that is worn.
    void ToggleEEG();
    /// Shows the graphs' legend for a while, or cuts that short.
    void Legend();

    void WhenShown() override;
    void WhenHidden() override;

private:
    enum class LegendState { Hidden, FadingIn, Shown };

    /// None for an unknown type.
    Ref<DrawEEGAttention> GraphOf(int type) const;
    void ShowLevelOrGraphs(bool b_level);
    Routine Countdown();
    Routine ShowLegend();
    void HideLegend();
    Routine FadeLegend(float from, float to);
    void SetLegendAlpha(float alpha);

    float timeShown = std::numeric_limits<float>::infinity();
    bool EEGmode = false;
    LegendState legendState = LegendState::Hidden;
};
