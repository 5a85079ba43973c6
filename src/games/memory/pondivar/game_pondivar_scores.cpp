#include <algorithm>
#include <cstdlib>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/tables/level_system.h"
#include "games/memory/pondivar/game_pondivar.h"
#include "games/memory/pondivar/pondivar_row.h"
#include "records/behaviour/pondivar_table.h"

using enum TrackEventType;

void Game_Pondivar::QueueRoundStart() {
    const auto queueRow = [&] {
        QueueEvent(DUCKFLYING, f_maxFlyTimer);
        QueueEvent(TYPEOFDUCK, flock.kinds);
    };
    if (displayRound > 1) queueRow();
    QueueEvent(CURRENTLVL, level);
    for (int kind = 0; auto type : {NUMOFWHITEDUCKANS, NUMOFBLACKDUCKANS, NUMOFYELLOWDUCKANS})
        QueueEvent(type, flock.AnswersOf(kind++));
    if (displayRound == 1) queueRow();
    QueueEvent(NUMOFDUCK, static_cast<int>(flock.ducks.size()));
    for (int kind = 0; auto type : {NUMOFWHITEDUCK, NUMOFBLACKDUCK, NUMOFYELLOWDUCK})
        QueueEvent(type, flock.CountOf(kind++));
    QueueEvent(ROUNDNUM, displayRound);
    QueueEvent(ROUNDSTART);
    MarkRound(displayRound);
}

void Game_Pondivar::QueueRoundEnd(const RoundResult& result) {
    for (int kind = 0; auto type : {NUMOFWHITEDUCKSEL, NUMOFBLACKDUCKSEL, NUMOFYELLOWDUCKSEL})
        QueueEvent(type, result.selectedOfKind[kind++]);
    QueueEvent(NUMOFDUCKTURN, result.answers);
    QueueEvent(NUMOFDUCKCORRECT, result.selectedAnswers);
    QueueEvent(WRONGPERROUND, result.Wrong());
    QueueEvent(ROUNDSCORE, std::max(result.points, 0));
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

Game_Pondivar::Totals Game_Pondivar::Total() const {
    Totals total;
    for (const RoundResult& round : results) {
        total.answers += round.answers;
        total.selectedAnswers += round.selectedAnswers;
        total.wrong += round.Wrong();
        total.exactRounds += round.IsExact();
        total.perfectRounds += round.selectedAnswers == round.answers;
    }
    return total;
}

void Game_Pondivar::GetBehaviourScore(const std::string& completionDate) {
    std::vector<float> scoreGame;
    std::vector<float> scoreMemory;
    for (const RoundResult& round : results) {
        scoreGame.push_back(Ratio(round.points, increment * round.answers));
        scoreMemory.push_back((1 - Ratio(std::abs(round.answers - round.selected), round.ducks)) * 0.3f +
                              Ratio(round.selectedAnswers, round.answers) * 0.7f);
    }
    const float game = std::max(ExtensionMethods::Mean(scoreGame), 0.0f);
    const float memory = ExtensionMethods::Mean(scoreMemory);
    QueueLevelScores(Difficulty(), {.game = game, .memory = memory});

    const Totals total = Total();
    maxGameScore = static_cast<float>(increment * total.answers);
    gameScore = levelScore = 100 * game;
    c_attentionScore = c_memoryScore = Truncate(100 * memory);
    behaviourScore = static_cast<float>(c_memoryScore);
    difficultyScore = 100 * Difficulty();
    statistic1 = Ratio(total.selectedAnswers, total.answers) * 100;
    statistic2 = std::max(Ratio(total.selectedAnswers - total.wrong, total.answers) * 100, 0.0f);

    const RoundResult last = results.back();
    const RoundResult best = std::ranges::max(results, {}, &RoundResult::RightJudgements);
    const int bestWrong = best.RightJudgements() > 0 ? best.ducks - best.RightJudgements() : 0;
    const PondivarTable row(completionDate, gameID, level, responseTime, total.exactRounds, total.perfectRounds,
                            statistic1, statistic2, last.answers, last.selectedAnswers, best.RightJudgements(),
                            bestWrong, last.ducks);
    UploadResult(row.returnJSON());
}

// The kinds are measured against the table's longest flight, which is as many seconds as there are kinds.
float Game_Pondivar::Difficulty() const {
    int maxDuckType = 0;
    for (int index = 0; index < MAX_LEVEL * MAXSUBLVL; ++index)
        maxDuckType = std::max(maxDuckType, levelSys->GetLevelData(index).Whole(PondivarRow::FLYING_SECONDS));
    const int maxDuckDisplay = std::ranges::max(results, {}, &RoundResult::ducks).ducks;

    std::vector<float> scoreDifficulty;
    for (const RoundResult& round : results) {
        scoreDifficulty.push_back(0.7f * Ratio(round.ducks, maxDuckDisplay) + 0.1f * Ratio(round.answers, round.ducks) +
                                  0.2f * Ratio(round.kinds, maxDuckType));
    }
    return ExtensionMethods::Mean(scoreDifficulty);
}

void Game_Pondivar::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(Total().exactRounds, MAX_ROUND() - Total().exactRounds);
}

std::vector<Game::StatLine> Game_Pondivar::StatLines() const {
    const Totals total = Total();
    return {{"GameStat_Correct", OutOf(total.selectedAnswers, total.answers)},
            {"GameStat_Perfect", OutOf(total.perfectRounds, MAX_ROUND())}};
}
