#include "gameframework/score/score_panel.h"

#include "analytics/gauges/gauge_graph_panel.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/text/numbers.h"
#include "gameframework/progress/main_game.h"
#include "gameframework/score/change_mark.h"
#include "gameframework/sheet/game_statistic.h"
#include "gameframework/sheet/play_time.h"
#include "shell/kit/icons.h"
#include "shell/localization/localize_text.h"
#include "shell/localization/localized.h"

namespace {

/// By `TarvelComponent`.
constexpr int Gamescore::*COMPONENT_SCORES[] = {
    &Gamescore::behaviourAttentionScore, &Gamescore::behaviourSpatialScore,   &Gamescore::behaviourDecisionScore,
    &Gamescore::behaviourMemoryScore,    &Gamescore::behaviourMultiTaskScore,
};

Gamescore LastPlay() { return MainGame::instance ? MainGame::instance->lastGamescore : Gamescore(); }

}  // namespace

void ScorePanel::SetGameID(int tmpID) {
    gameID = tmpID;
    gameTitle->messageKey = "T" + std::to_string(tmpID);
}

void ScorePanel::AddGameStat(const std::string& label, const std::string& value) {
    auto line = Copy(gameStat);
    line->Find("Caption")->Get<Label>()->text = label;
    line->Find("Value")->Get<Label>()->text = value;
}

void ScorePanel::UpdateScore(int level, bool /*showtip*/, float time, float statistic1, float statistic2) {
    c_gameLevel = level;
    if (gaugeGraphPanel) gaugeGraphPanel->UpdateScores();
    TimeSpentText->text = PlayTimeText(time);
    r_levelTxt->text = std::to_string(level);
    scoreText->text = Numbers::Format(LastPlay().gameScore, "#,##0");
    ShowComponents();
    ShowStatistic(0, statistic1);
    ShowStatistic(1, statistic2);
}

void ScorePanel::ShowComponents() {
    for (const ComponentLine& line : components) line.object->Hide();
    auto line = components.begin();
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

void ScorePanel::ShowStatistic(int slot, float value) {
    GameStatistic statistic{gameID, slot};
    GameBestStatistic best = statistic.BestAt(c_gameLevel).value_or(GameBestStatistic());
    const StatisticLine& line = statistics.at(slot);
    line.text->text = statistic.Caption();
    line.value->text = statistic.Written(value);
    line.change->Compare(value, static_cast<float>(best.statisticData), best.b_descending);
}
