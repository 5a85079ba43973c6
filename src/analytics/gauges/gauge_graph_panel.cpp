/*
 * Feeds three gauges with a game's scores, either from the last play or as averages weighted by
 * level. Averages are computed at once from the plays at hand, and once more by a routine if the
 * recent plays are still loading. Where the panel is a page of its own, it also takes over the
 * back key while shown and gives it back on closing.
 */
#include "analytics/gauges/gauge_graph_panel.h"

#include <algorithm>
#include <cmath>

#include "analytics/gauges/gauge_arc.h"
#include "analytics/gauges/gauge_graph.h"
#include "analytics/recent_plays.h"
#include "engine/math/maths.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/tables/level_system.h"
#include "headband/eeg_handler.h"
#include "shell/kit/kit.h"
#include "shell/navigation/esc_button_handler.h"
#include "shell/navigation/load_level.h"

namespace {

constexpr float FULL_SCORE = 100;

/// A score below 0 is missing and adds nothing. The plays that count are those with a game score.
float Average(const std::vector<Gamescore>& plays, int Gamescore::* score) {
    int sum = 0;
    for (const Gamescore& play : plays) sum += std::max(play.*score, 0);
    // Game scores of 80, 60 and -1 give 140 / 2 = 70. The other two scores are divided by the same
    // count, so one that is missing from a counted play lowers its average like a 0.
    auto counted = std::ranges::count_if(plays, [](const Gamescore& play) { return play.behaviourGameScore >= 0; });
    return Ratio(static_cast<float>(sum), static_cast<float>(counted));
}

/// Whole scores stay whole under a power of 1, which they would not if scaled down and up in single precision.
float Raised(float score, float power) { return score * std::pow(score > 0 ? score / FULL_SCORE : 1, power - 1); }

Ref<GaugeGraph> AddGauge(Ref<Object> row, std::string name, std::string key) {
    auto cell = row->AddChild(std::move(name));
    Grow(cell);
    auto gauge = cell->Add<GaugeGraph>();
    gauge->postformat = "";
    gauge->graphValue = AddGaugeArc(cell, {.at = {0, -108}, .anchors = Anchors::Top});
    // The number is a child of the dial, so it is placed relative to the dial's centre.
    gauge->scoreText = AddValue(gauge->graphValue->object, "Value", "", TypeStyle::SmallTitle, {.size = {150, 90}});
    AddText(cell, "Caption", std::move(key), TypeStyle::Caption.OneLine(),
            {.size = {0, 52}, .anchors = Anchors::BottomEdge});
    return gauge;
}

}  // namespace

void GaugeGraphPanel::UpdateScores() {
    if (!MainGame::instance) return;
    const Gamescore& play = MainGame::instance->lastGamescore;
    gameGauge->UpdateScore(static_cast<float>(play.behaviourGameScore), FULL_SCORE);
    behaviorGauge->UpdateScore(static_cast<float>(play.behaviourScore), FULL_SCORE);
    // A play without a headband is stored with 0, too, which is no mark.
    const bool isMeasured = EEGHandler::instance && EEGHandler::instance->HasBrainScore();
    brainGauge->UpdateScore(isMeasured ? static_cast<float>(play.eegScore) : -1, FULL_SCORE);
}

void GaugeGraphPanel::UpdateAverageScores(int gameID) {
    // Cleared before the first return, so that without a game the getters report 0, and because
    // the loop below adds to them.
    gameScore = behaviorScore = brainScore = 0;
    if (!MainGame::instance) return;
    if (!RecentPlays::AreLoaded()) {
        // Drops a wait for a game asked for earlier, which would otherwise overwrite this one's
        // averages later. The routine calls this method again only when the plays are loaded, so
        // it does not start another wait.
        StopRoutines<&GaugeGraphPanel::UpdateWhenLoaded>();
        StartRoutine(UpdateWhenLoaded(gameID));
    }

    for (int level = 1; level <= Constants::MAX_LEVEL; ++level) {
        auto plays = RecentPlays::Of(gameID, level);
        // Level 1 is row 0, while the games start at column 1, so the game with index 0 reads the
        // second column.
        float weight = levelSys->GetLevelData(level - 1)[MainGame::GetGameIdx(gameID) + 1];
        // Weights of 0.4 and 0.6 with averages of 80 and 50 give 32 + 30 = 62. The sum stays
        // within 100 as long as a game's weights add up to no more than 1.
        gameScore += weight * Average(plays, &Gamescore::behaviourGameScore);
        behaviorScore += weight * Average(plays, &Gamescore::behaviourScore);
        brainScore += weight * Average(plays, &Gamescore::eegScore);
    }

    // The power bends the scale but keeps 0 and 100 in place: with a power of 2, a score of 50
    // becomes 50 * 0.5 = 25. For a score of 0 `Raised` uses 1 as the base, since 0 to a negative
    // exponent would be infinite. The getters return the scores without the power.
    float power = MainGame::GetScorePower(gameID);
    gameGauge->UpdateScore(Raised(gameScore, power), FULL_SCORE);
    behaviorGauge->UpdateScore(Raised(behaviorScore, power), FULL_SCORE);
    brainGauge->UpdateScore(Raised(brainScore, power), FULL_SCORE);
}

Routine GaugeGraphPanel::UpdateWhenLoaded(int gameID) {
    co_await Until([] { return RecentPlays::AreLoaded(); });
    UpdateAverageScores(gameID);
    // Comes after the new targets are set, so the gauges count up to the loaded averages from 0.
    UpdateLayout();
}

void GaugeGraphPanel::UpdateLayout() {
    if (!MainGame::instance) return;
    for (const Ref<GaugeGraph>& gauge : {gameGauge, behaviorGauge, brainGauge}) gauge->Redraw();
}

void GaugeGraphPanel::DisableSelf() {
    BackButton->Hide();
    ProgressButton->Show();
    LevelSelectPanel->Show();
    // Hiding the page leads to `WhenHidden`, which takes this method off the back key.
    object->Hide();
    // Showing the level chooser may have put the button back already.
    QuitButton->UnSub();
    // Unsubscribing first leaves the button subscribed once, whether or not it was before.
    QuitButton->Sub();
}

void GaugeGraphPanel::WhenShown() {
    // A panel inside another page has no `QuitButton` and leaves the back key alone.
    if (QuitButton) {
        EscButtonHandler::EscFunction += {this, &GaugeGraphPanel::DisableSelf};
        // Otherwise the back key would reach the quit button as well as `DisableSelf`.
        QuitButton->UnSub();
    }
    UpdateLayout();
}

void GaugeGraphPanel::WhenHidden() { EscButtonHandler::EscFunction -= {this, &GaugeGraphPanel::DisableSelf}; }

Ref<GaugeGraphPanel> AddGaugePanel(Ref<Object> parent, const Placement& placement) {
    auto row = AddRow(parent, "Gauges", placement, {.spacing = 0, .stretch = true});
    auto panel = row->Add<GaugeGraphPanel>();
    panel->gameGauge = AddGauge(row, "GameGauge", "Gauge_Game");
    panel->behaviorGauge = AddGauge(row, "BehaviourGauge", "Gauge_Behaviour");
    panel->brainGauge = AddGauge(row, "BrainGauge", "Gauge_Brain");
    panel->levelSys = row->Add<LevelSystem>();
    panel->levelSys->levelObj = "analytics/gauges/level_weights.csv";
    return panel;
}
