/*
 * Keeps the best results here and on the server in step. A new best is offered to the local
 * records first and sent on only if it beats them; in the other direction the server's high scores
 * are read into the profile and offered to the same records.
 */
#include "engine/core/log.h"
#include "gameframework/progress/main_game.h"
#include "records/database_handler.h"
#include "records/database_thread.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamescore.h"
#include "server/profile.h"

void DatabaseHandler::UpdateHighestStatistic(int gameId, int level, const std::string& statisticName, int statisticData,
                                             bool descending) {
    const bool isNewBest = OfferStatistic({gameId, level, statisticName, statisticData, descending});
    const Ref<Profile> profile = Profile::instance;
    // Without a profile the best stays in the local records and is not sent from here.
    if (!isNewBest || !profile) return;
    profile->StartRoutine(profile->SendNewBest(gameId, ServerFieldOf(level, statisticName), statisticData));
}

Routine DatabaseHandler::UpdateLatestStatistic() {
    const Ref<Profile> profile = Profile::instance;
    // The sending runs on by itself: this step ends a frame later without waiting for it.
    if (profile->HasReadStates()) profile->StartRoutine(profile->SendUnsentStatistics());
    co_await NextFrame();
}

Routine DatabaseHandler::UpdateLatestBestComponentScore() {
    Log::Warning("WARNING !!!!!! UPDATE LATEST BEST COMP");
    const Ref<Profile> profile = Profile::instance;
    // The server counts games and levels from 1.
    Run read = profile->StartRoutine(profile->GetHighestScoreAllGames(1));
    co_await read;
    DatabaseThread::Store("The server's best scores", [&] {
        for (size_t position = 0; position < MainGame::gameID.size(); ++position) {
            for (int level = 1; Gamescore best : profile->allHighScores.at(position)) {
                best.gameId = MainGame::gameID[position];
                best.level = level++;
                // -1 stands for no score. The level has been counted by then, so scores of 40, -1
                // and 55 are offered as levels 1 and 3.
                if (best.behaviourGameScore != -1) OfferComponentScores(best);
            }
        }
    });
}
