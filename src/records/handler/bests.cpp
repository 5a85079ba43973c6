/*
 * Keeps each game's progress and its best values per level, one kind by component and one by
 * statistic. Both kinds of best pass through one template, which reads the stored row, compares
 * and replaces it within a single transaction. A finished play is split into its component scores,
 * each offered separately.
 */
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_best_component_score.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamescore.h"
#include "records/rows/gamestats_class.h"
#include "records/tarvel_component.h"

namespace {

// The placeholders are filled by position, so each key list must give game, level and name in this
// order.
constexpr std::string_view OF_COMPONENT = "gameId = ? AND level = ? AND componentName = ?";
constexpr std::string_view OF_STATISTIC = "gameId = ? AND level = ? AND statisticName = ?";

/// Stores `offer` if no best is stored under its key or its `value` beats that one's. Tells whether it was stored.
template <class Best>
bool Offer(const Best& offer, int Best::* value, std::string_view condition, const SqlValues& key) {
    Database& database = DatabaseThread::_connection;
    // The stored row, not the offer, says which direction is better, and a tie doesn't count.
    // Against a stored 40 with `b_descending` set, 35 wins while 40 and 45 lose.
    auto beats = [&](const Best& best) {
        return best.b_descending ? offer.*value < best.*value : offer.*value > best.*value;
    };
    // Assigned afresh inside the lambda, because Store may run it a second time in memory.
    bool isNewBest = false;
    bool stored = DatabaseThread::Store("A new best", [&] {
        std::optional<Best> best = database.First<Best>(condition, key);
        isNewBest = !best || beats(*best);
        if (isNewBest) database.Replace(offer, condition, key);
    });
    // A value that would have won but could not be stored is not reported as a new best.
    return stored && isNewBest;
}

}  // namespace

std::optional<GamestatsClass> DatabaseHandler::QueryGameStat(int gameId) {
    return Db().First<GamestatsClass>("gameId = ?", {gameId});
}

void DatabaseHandler::UpdateGameStat(const GamestatsClass& tmp) {
    DatabaseThread::Store("The game's progress", [&] {
        std::optional<GamestatsClass> stored = QueryGameStat(tmp.gameId);
        // A first level score of -1 never overwrites stored progress, though it is stored if the
        // game has none yet. Equal progress is skipped to save the write.
        if (stored && (tmp.score_level[0] == -1 || tmp == *stored)) return;
        Db().Replace(tmp, "gameId = ?", {tmp.gameId});
    });
}

std::optional<GameBestComponentScore> DatabaseHandler::QueryGameBestComponent(int gameId, int level,
                                                                              const std::string& componentName) {
    return Db().First<GameBestComponentScore>(OF_COMPONENT, {gameId, level, componentName});
}

void DatabaseHandler::UpdateBestComponentScore(int gameId, int level, const std::string& componentName,
                                               int behaviourScore, int gameScore, int EEGScore, bool descending) {
    // Only `behaviourScore` decides. If it wins, the game and EEG scores of the same play replace
    // the old ones, even when they are lower.
    Offer({gameId, level, componentName, behaviourScore, gameScore, EEGScore, descending},
          &GameBestComponentScore::behaviourScore, OF_COMPONENT, {gameId, level, componentName});
}

void DatabaseHandler::OfferComponentScores(const Gamescore& play) {
    using enum TarvelComponent;
    const std::pair<TarvelComponent, int> scores[] = {
        {Attention, play.behaviourAttentionScore},     {Memory, play.behaviourMemoryScore},
        {SpatialSkills, play.behaviourSpatialScore},   {Multitasking, play.behaviourMultiTaskScore},
        {DecisionMaking, play.behaviourDecisionScore},
    };
    for (auto [component, score] : scores) {
        // A component with a score of zero or less makes no offer, so it can't become the first
        // best of its level.
        if (score <= 0) continue;
        UpdateBestComponentScore(play.gameId, play.level, NameOf(component), score, play.behaviourGameScore,
                                 play.eegScore, false);
    }
}

std::optional<GameBestStatistic> DatabaseHandler::QueryGameBestStatistic(int gameId, int level,
                                                                         const std::string& statisticName) {
    return Db().First<GameBestStatistic>(OF_STATISTIC, {gameId, level, statisticName});
}

bool DatabaseHandler::OfferStatistic(const GameBestStatistic& offer) {
    return Offer(offer, &GameBestStatistic::statisticData, OF_STATISTIC,
                 {offer.gameId, offer.level, offer.statisticName});
}
