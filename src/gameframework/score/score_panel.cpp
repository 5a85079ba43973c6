/*
 * Fills the panel after a level. `SetGameID` comes first, as the statistics, components and record
 * depend on it, and `MainGame::lastGamescore` must already hold the play, because the points and
 * component scores are read from there and not passed in. `UpdateScore` then takes one of two
 * ways: after `ShowPointsOnly` it shows the user's record in the game, otherwise the gauges, the
 * component lines and two statistics with their change marks.
 */
#include "gameframework/score/score_panel.h"

#include <algorithm>
#include <cmath>

#include "analytics/gauges/gauge_graph_panel.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/math/maths.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/change_mark.h"
#include "gameframework/sheet/game_statistic.h"
#include "gameframework/sheet/play_time.h"
#include "shell/kit/icons.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"
#include "shell/localization/shown_number.h"

namespace {

/// By `TarvelComponent`.
constexpr int Gamescore::* COMPONENT_SCORES[] = {
    &Gamescore::behaviourAttentionScore, &Gamescore::behaviourSpatialScore,   &Gamescore::behaviourDecisionScore,
    &Gamescore::behaviourMemoryScore,    &Gamescore::behaviourMultiTaskScore,
};

/// Those of a game without scores. The card has its full size under them, and makes way for any more.
constexpr int RECORD_LINES = 2;

// Without a `MainGame` the panel shows the values of an empty score row.
Gamescore LastPlay() { return MainGame::instance ? MainGame::instance->lastGamescore : Gamescore(); }

void ShowStatistic(GameStatistic statistic, int level, float value, Ref<Label> caption, Ref<Label> number,
                   Ref<ChangeMark> change) {
    const std::optional<GameBestStatistic> best = statistic.RecordAt(level);
    caption->text = statistic.Caption();
    number->text = statistic.Written(value);
    // Hidden first, so that a mark from an earlier call doesn't remain when there is no record.
    change->object->Hide();
    // Records are kept without a fraction.
    if (best) change->Compare(std::trunc(value), static_cast<float>(best->statisticData), best->b_descending);
}

}  // namespace

void ScorePanel::SetGameID(int tmpID) {
    gameID = tmpID;
    gameTitle->messageKey = "T" + std::to_string(tmpID);
}

void ScorePanel::ShowPointsOnly() {
    // Makes `UpdateScore` return before it fills the parts that are hidden here.
    pointsOnly = true;
    card->Show();
    levelThread->Show();
    if (gaugeGraphPanel) gaugeGraphPanel->object->Hide();
    for (const ComponentLine& line : components) line.object->Hide();
    for (const Ref<Label>& caption : {stat1Text, stat2Text}) caption->object->Parent()->Hide();
}

void ScorePanel::ShowRecord() {
    const MainGame::GameStats stats = MainGame::instance ? MainGame::instance->StatsOf(gameID) : MainGame::GameStats();
    // A game without plays has only −1 among its bests, which is shown as 0.
    AddGameStat(Localized("Intro_HighestScore"), ShownNumber(std::max(std::ranges::max(stats.score), 0.0f)));
    AddGameStat(Localized("Intro_HighestLevel"), stats.levelCompleted > 0 ? std::to_string(stats.levelCompleted) : "-");
    // The first beads, one for each completed level, are darkened. `at` throws if there are fewer
    // beads than levels.
    for (int i = 0; i < stats.levelCompleted; ++i) {
        levelBeads.at(i)->color = Palette::BaseDark;
        levelBeads[i]->object->GetBelow<Label>()->color = Palette::White;
    }
}

void ScorePanel::AddGameStat(const std::string& label, const std::string& value) {
    auto line = Copy(gameStat);
    line->Find("Caption")->Get<Label>()->text = label;
    line->Find("Value")->Get<Label>()->text = value;
    // The count goes up in either mode, as it stands first in the condition. From the third line
    // on, the card loses the line's height in both width and height: with 60, a card of 600 by 600
    // becomes 540 by 540 and moves by (30, −60).
    if (++gameStats <= RECORD_LINES || !pointsOnly) return;
    const float height = line->size.y;
    card->size -= height;
    card->at += Vec2(height / 2, -height);
}

void ScorePanel::UpdateScore(int level, bool showtip, float time, float statistic1, float statistic2) {
    c_gameLevel = level;
    passedSign->SetActive(!showtip);
    TimeSpentText->text = PlayTimeText(time);
    r_levelTxt->text = Localized("Game_LevelNumber", std::to_string(level));
    scoreText->text = ShownNumber(LastPlay().gameScore);
    if (pointsOnly) return ShowRecord();

    if (gaugeGraphPanel) gaugeGraphPanel->UpdateScores();
    ShowComponents();
    ShowStatistic({gameID, 0}, level, statistic1, stat1Text, stat1Value, stat1Change);
    ShowStatistic({gameID, 1}, level, statistic2, stat2Text, stat2Value, stat2Change);
}

void ScorePanel::ShowComponents() {
    for (const ComponentLine& line : components) line.object->Hide();
    auto line = components.begin();
    // Trained components take the lines from the top without gaps: with bits 0 and 3 set, they
    // fill the first two lines, and the rest stay hidden. If the lines run out, the remaining
    // components are dropped.
    for (int i = 0; i < std::ssize(COMPONENT_SCORES) && line != components.end(); ++i) {
        if (!MainGame::checkCategoryExists(gameID, i)) continue;
        ComponentLook look = LookOf(static_cast<TarvelComponent>(i));
        line->object->Show();
        line->badge->color = look.face;
        line->icon->image = IconImage(look.icon);
        line->cogText->text = Localized(look.key);
        line->cogValue->text = std::to_string(LastPlay().*COMPONENT_SCORES[i]);
        ++line;
    }
}
