/*
 * Fills the intro with the player's record, average scores and quadrant. `UpdateAverageScore`
 * writes the record, takes the averages from the gauge panel to the brain display and the chart,
 * and then hands the game to the bar panels. `ShowPointsOnly` sets the flag that ends this pass
 * after the first three record lines, so it belongs before the pass. While recent plays are still
 * loading, a routine waits to repeat it.
 */
#include <algorithm>
#include <cmath>

#include "analytics/bars/h_bar_graph_panel.h"
#include "analytics/gauges/gauge_graph_panel.h"
#include "analytics/recent_plays.h"
#include "engine/canvas/label.h"
#include "gameframework/intro/intro_game.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/sheet/game_statistic.h"
#include "gameframework/sheet/play_time.h"
#include "headband/displays/kbr_brain.h"
#include "shell/colors/set_image_color.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"
#include "shell/localization/shown_number.h"

namespace {

/// Where the chart's quadrants meet.
constexpr float MIDDLE_SCORE = 50;

// The row is the caption's parent, so caption and value come and go together. With no best at
// `level`, -1 stands in for the value.
void ShowBest(GameStatistic statistic, int level, Ref<Label> caption, Ref<Label> value) {
    caption->object->Parent()->SetActive(statistic.HasRecord());
    auto best = statistic.RecordAt(level);
    caption->text = statistic.Caption();
    value->text = statistic.Written(best ? static_cast<float>(best->statisticData) : -1);
}

}  // namespace

void IntroGame::ShowPointsOnly() {
    pointsOnly = true;
    for (const Ref<Object>& part : scoreParts) part->Hide();
    card->Show();
}

void IntroGame::UpdateAverageScore() {
    if (!RecentPlays::AreLoaded()) {
        // Stopping the earlier wait keeps repeated calls from piling up routines.
        StopRoutines<&IntroGame::UpdatedData>();
        StartRoutine(UpdatedData());
    }
    ShowRecord();
    if (pointsOnly) return;
    ShowAverages();
    for (const Ref<HBarGraphPanel>& bars : {gameScorePanel, behaviourScorePanel, eegScorePanel}) {
        if (!bars) continue;
        bars->gameTitle->messageKey = gameTitle->messageKey;
        bars->gameID = c_gameID;
    }
}

Routine IntroGame::UpdatedData() {
    co_await Until([] { return RecentPlays::AreLoaded(); });
    co_await Seconds(1);
    UpdateAverageScore();
}

void IntroGame::ShowRecord() {
    auto stats = MainGame::instance ? MainGame::instance->StatsOf(c_gameID) : MainGame::GameStats();
    TimeSpentText->text = PlayTimeText(stats.timeSpent);
    HighestLevelText->text = std::to_string(stats.levelCompleted);
    // A best score below 0 is shown as 0.
    HighestScoreText->text = ShownNumber(std::max(std::ranges::max(stats.score), 0.0f));
    if (pointsOnly) return;
    ShowBest({c_gameID, 0}, stats.levelCompleted, stat1Text, stat1Value);
    ShowBest({c_gameID, 1}, stats.levelCompleted, stat2Text, stat2Value);
}

void IntroGame::ShowAverages() {
    float action = 0;
    float brain = 0;
    if (gaugeGraphPanel && MainGame::instance) {
        gaugeGraphPanel->UpdateAverageScores(c_gameID);
        float power = MainGame::GetScorePower(c_gameID);
        // Behaviour and game scores of 60 and 80 give 140 / 200 = 0.7; a power of 2 makes that
        // 0.49, so the quadrant gets 49. Without a gauge panel both shares stay 0.
        action = std::pow((gaugeGraphPanel->behaviorScore + gaugeGraphPanel->gameScore) / 200, power);
        brain = std::pow(gaugeGraphPanel->brainScore / 100, power);
    }
    KBRbrain->Get<KBRBrain>()->UpdateBrainParameters(action, brain);
    SetQuadrantScore(action * 100, brain * 100);
}

void IntroGame::SetQuadrantScore(float behaviour, float brain) {
    // From the lower left to the upper right, row by row.
    const Ref<SetImageColor> tiles[] = {quadrantRookie, quadrantRobotic, quadrantPotential, quadrantHolistic};
    const std::string names[] = {"Rookie", "Robotic", "Potential", "Holistic"};
    // The index has two bits, action in the lower and brain in the upper: 70 and 30 give 1,
    // Robotic, while 30 and 70 give 2, Potential. A score of exactly 50 counts as high. `tiles`
    // and `names` must keep the same order.
    int own = (behaviour >= MIDDLE_SCORE ? 1 : 0) + (brain >= MIDDLE_SCORE ? 2 : 0);

    for (int i = 0; i < std::ssize(tiles); ++i)
        tiles[i]->SetColor(i == own ? ColorStates::SELECTED : ColorStates::NORMAL);
    quadrantText->text = Localized("M_" + names[own]);
    quadrantDescText->text = Localized("Mdesc_" + names[own]);
}

void IntroGame::ShowKBR(bool state) {
    // The caption is moved away, not hidden, so its text can still be written while the chart is
    // closed.
    KBRtext->at = {0, state ? KBRtextOffset1 : KBRtextOffset2};
    KBRbrain->SetActive(state);
    if (state) KBRbrain->Get<KBRBrain>()->UpdateBrain();
}
