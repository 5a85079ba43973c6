/*
 * Looks up a level's recent plays and best scores and feeds them to whichever of the two line
 * graphs is set.
 */
#include "analytics/spare/lines/line_graph_panel.h"

#include "analytics/recent_plays.h"
#include "analytics/spare/lines/line_graph.h"
#include "gameframework/progress/main_game.h"

void LineGraphPanel::UpdateScores(int gameID, int level) {
    if (!MainGame::instance) return;
    const auto plays = RecentPlays::Of(gameID, level + 1);
    auto scoresOf = [&](int Gamescore::* field) {
        LineGraph::Scores scores{};
        // With fewer than five plays the remaining entries stay 0 and so get no marker; a sixth
        // play would make `at` throw.
        for (size_t i = 0; i < plays.size(); ++i) scores.at(i) = static_cast<float>(plays[i].*field);
        return scores;
    };
    const MainGame::GameStats& bests = MainGame::instance->StatsOf(gameID);
    if (behaviorGraph) behaviorGraph->UpdateGraph(scoresOf(&Gamescore::behaviourScore), bests.behaviourscore.at(level));
    if (eegGraph) eegGraph->UpdateGraph(scoresOf(&Gamescore::eegScore), bests.EEGscore.at(level));
}
