/*
 * Reports Duck Pond's rounds and turns them into scores. QueueRoundStart describes the flock as
 * dealt, and QueueRoundEnd what was picked of it. At the end, GetBehaviourScore, EventEnd and
 * StatLines add up the DuckPicks that results has gathered. The best round, the last round and the
 * difficulty are read straight from results, so at least one round must have been confirmed.
 */
#include <algorithm>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/tables/level_system.h"
#include "games/memory/pondivar/game_pondivar.h"
#include "games/memory/pondivar/pondivar_row.h"
#include "records/behaviour/pondivar_table.h"

using enum TrackEventType;

void Game_Pondivar::QueueRoundStart() {
    // Flight time and kinds go ahead of the level in later rounds, but after the answers in round
    // 1.
    const auto queueRow = [&] {
        QueueEvent(DUCKFLYING, f_maxFlyTimer);
        QueueEvent(TYPEOFDUCK, flock.kinds);
    };
    if (displayRound > 1) queueRow();
    QueueEvent(CURRENTLVL, level);
    // The event types must stand in the order of the kind numbers, as kind only counts up beside
    // them.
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

void Game_Pondivar::QueueRoundEnd(const DuckPicks& result) {
    for (int kind = 0; auto type : {NUMOFWHITEDUCKSEL, NUMOFBLACKDUCKSEL, NUMOFYELLOWDUCKSEL})
        QueueEvent(type, result.selectedOfKind[kind++]);
    QueueEvent(NUMOFDUCKTURN, result.answers);
    QueueEvent(NUMOFDUCKCORRECT, result.selectedAnswers);
    // A wrong pick in place of an answer counts once, not twice: with 3 answers and 2 picks, 1 of
    // them right, it is 3 - 1 = 2.
    QueueEvent(WRONGPERROUND, result.Wrong());
    QueueEvent(ROUNDSCORE, std::max(result.points, 0));
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

void Game_Pondivar::GetBehaviourScore(const std::string& completionDate) {
    QueueEvent(NUMOFDUCKCORRECTEND, SumOver(results, &DuckPicks::selectedAnswers));
    QueueEvent(NUMOFDUCKWRONGEND, SumOver(results, &DuckPicks::Wrong));
    // Divided by the level's full number of rounds, so a round that wasn't played counts as 0.
    const float memory = SumOver(results, &DuckPicks::Memory) / MAX_ROUND();
    QueueLevelScores(Difficulty(), {.memory = memory});

    const int answers = SumOver(results, &DuckPicks::answers);
    const int found = SumOver(results, &DuckPicks::selectedAnswers);
    maxGameScore = static_cast<float>(increment * answers);
    c_attentionScore = c_memoryScore = Truncate(100 * memory);
    behaviourScore = static_cast<float>(c_memoryScore);
    difficultyScore = 100 * Difficulty();
    statistic1 = Ratio(found, answers) * 100;
    // Wrong ducks are taken off the found ones: with 8 answers, 6 found and 3 wrong, statistic1 is
    // 75 and this is 37.5. More wrong than found gives 0.
    statistic2 = std::max(Ratio(found - SumOver(results, &DuckPicks::Wrong), answers) * 100, 0.0f);

    const DuckPicks last = results.back();
    const DuckPicks best = std::ranges::max(results, {}, &DuckPicks::RightJudgements);
    const int bestWrong = best.RightJudgements() > 0 ? best.ducks - best.RightJudgements() : 0;
    const PondivarTable row(completionDate, gameID, level, responseTime, SumOver(results, &DuckPicks::IsExact),
                            SumOver(results, &DuckPicks::IsPerfect), statistic1, statistic2, last.answers,
                            last.selectedAnswers, best.RightJudgements(), bestWrong, last.ducks);
    UploadResult(row.returnJSON());
}

// The kinds are measured against the table's longest flight, which is as many seconds as there are kinds.
float Game_Pondivar::Difficulty() const {
    int maxDuckType = 0;
    for (int index = 0; index < MAX_LEVEL * MAXSUBLVL; ++index)
        maxDuckType = std::max(maxDuckType, levelSys->GetLevelData(index).Whole(PondivarRow::FLYING_SECONDS));
    const int maxDuckDisplay = std::ranges::max(results, {}, &DuckPicks::ducks).ducks;

    // Flock size weighs most, measured against the largest flock of this session. With 6 ducks
    // where the largest had 12, 3 answers, 2 kinds and a longest flight of 3, a round gives 0.35 +
    // 0.05 + 0.13, about 0.53.
    return MeanOver(results, [&](const DuckPicks& round) {
        return 0.7f * Ratio(round.ducks, maxDuckDisplay) + 0.1f * Ratio(round.answers, round.ducks) +
               0.2f * Ratio(round.kinds, maxDuckType);
    });
}

void Game_Pondivar::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    // Exact rounds have no miss and no wrong pick. StatLines counts perfect ones, where wrong
    // picks don't matter.
    const int exact = SumOver(results, &DuckPicks::IsExact);
    QueueGameOver(exact, std::ssize(results) - exact);
}

std::vector<Game::StatLine> Game_Pondivar::StatLines() const {
    return {{"GameStat_Correct",
             OutOf(SumOver(results, &DuckPicks::selectedAnswers), SumOver(results, &DuckPicks::answers))},
            {"GameStat_AllFound", OutOf(SumOver(results, &DuckPicks::IsPerfect), MAX_ROUND())}};
}
