/*
 * Reports a round as events and turns it into the level's scores. QueueRoundStart describes the
 * dealt pattern; when the round is done, CountRound closes the stroke, stores a RoundResult and
 * queues its figures. The stored rounds gather in results, from which Difficulties and
 * GetBehaviourScore work out the level's scores, so the rounds must be counted before these run.
 */
#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "games/spatial/lumbrel/board/dot_board.h"
#include "games/spatial/lumbrel/game_spatial_connection_2.h"
#include "records/behaviour/lumbrel_table.h"
#include "shell/localization/localized.h"

using enum TrackEventType;

namespace {

/// The columns of "weightage.csv": six for the difficulty, and two for the spatial score.
enum LumbrelWeight { OF_SIDE = 1, OF_LINES, OF_LINKS, OF_TURNS, OF_TINT, OF_ORIENTATION, OF_ACCURACY, OF_CONTINUITY };

}  // namespace

// Both branches queue the same events, but in another order. The first round sends ROUNDNUM and
// ROUNDSTART last and the orientation before the turns; later rounds send the two before
// TOTALLENGTH and the orientation last.
void Game_SpatialConnection_2::QueueRoundStart() {
    const DotPattern& pattern = tracing.pattern;
    const auto side = static_cast<int16_t>(pattern.side);
    const auto queueRound = [&] {
        QueueEvent(ROUNDNUM, gameRound);
        QueueEvent(ROUNDSTART);
    };
    const auto queueLines = [&] { QueueEvent(LINESAMT, static_cast<int>(pattern.lines.size())); };
    const bool isFirst = gameRound == 1;

    QueueEvent(CURRENTLVL, level);
    QueueEvent(MATRIXSIZE, std::vector{side, side});
    QueueEvent(GUIDINGDOTS, RoundToEven(c_colorPercent * 100));
    isFirst ? queueLines() : queueRound();
    QueueEvent(TOTALLENGTH, pattern.Links());
    QueueEvent(LUMBREL, pattern.Dots());
    QueueEvent(NOTLUMBREL, side * side - pattern.Dots());
    isFirst ? QueueEvent(ORIENTATION, transformation.orientation) : queueLines();
    QueueEvent(NUMOFNEGATIVE, pattern.LeftTurns());
    QueueEvent(NUMOFPOSITVE, pattern.RightTurns());
    isFirst ? queueRound() : QueueEvent(ORIENTATION, transformation.orientation);
}

void Game_SpatialConnection_2::RoundIncrement() {
    if (tracing.wrongDots == 0) GameHeadband::MarkGraph(Localized("Link"), GameHeadband::RIGHT_MARK);
    CountRound();
    if (gameRound < MAX_ROUND()) MarkRound(gameRound + 1);
}

// Releases the stroke before the figures are read from the tracing, and clears the instruction
// only afterwards, because the release may have set one.
void Game_SpatialConnection_2::CountRound() {
    // A finger may still be drawing.
    DrawLineDrag();
    playerboard->StopThrobbing();
    takesStrokes = roundIsOn = false;
    instruction->Clear();
    const RoundResult result = StoreRoundBehaviourScore();
    AddRoundScore(result.scoreGame);

    QueueEvent(GAMESCORE_EEG, result.scoreGame * 100);
    QueueEvent(SPATIAL_EEG, result.scoreSpatial * 100);
    for (auto untrained : {ATTENTION_EEG, MEMORY_EEG, DECISION_EEG, MULTITASK_EEG}) QueueEvent(untrained);
    QueueEvent(CONTINUECOMPLETION, result.completePercent);
    QueueEvent(CORRECTDOTPERROUND, tracing.correctDots);
    QueueEvent(WRONGDOTPERROUND, tracing.wrongDots);
    QueueEvent(ROUNDSCORE, roundScore);
    QueueEvent(TIMETAKENTODRAW, tracing.timetakentoDraw * 1000);
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
    // Reset only now, since the stored result and ROUNDSCORE both read it.
    roundScore = 0;
}

// To be called once a round, as each call raises maxGameScore and appends to results. The caller
// gets a copy, which stays valid when the vector grows.
Game_SpatialConnection_2::RoundResult Game_SpatialConnection_2::StoreRoundBehaviourScore() {
    const DotPattern& pattern = tracing.pattern;
    const TableRow weights = GetWeightageData(0);
    const int bestPoints = tracing.BestPoints(increment);
    maxGameScore += static_cast<float>(bestPoints);
    // With 8 correct dots, 2 wrong ones and 10 links, the accuracy part is 0.6 before its weight.
    return results.emplace_back(RoundResult{
        .matrixSize = pattern.side,
        .lines = static_cast<int>(pattern.lines.size()),
        .links = pattern.Links(),
        .turns = pattern.LeftTurns() + pattern.RightTurns(),
        .tint = c_colorPercent,
        .orientationDifficulty = transformation.orientationDifficulty,
        .completePercent = tracing.CompletePercent(),
        .timeToComplete = Clock::Now() - startRoundTime,
        .scoreGame = Ratio(roundScore, bestPoints),
        .scoreSpatial = weights[OF_ACCURACY] * Ratio(tracing.correctDots - tracing.wrongDots, pattern.Links()) +
                        weights[OF_CONTINUITY] * Ratio(tracing.CompletePercent(), 100)});
}

std::vector<float> Game_SpatialConnection_2::Difficulties() const {
    const TableRow weights = GetWeightageData(0);
    std::vector<float> difficulties;
    for (const RoundResult& round : results) {
        // Rates a count against the level's greatest: sides of 3 and 4 give 0.75 and 1. The
        // maximum needs at least one result, which the loop ensures.
        const auto ofGreatest = [&](int RoundResult::* measure) {
            return Ratio(round.*measure, std::ranges::max(results, {}, measure).*measure);
        };
        // Tint counts in reverse, as white dots don't give their line away, and orientation is
        // measured against the fixed 4 of the hardest transformation.
        difficulties.push_back(
            weights[OF_SIDE] * ofGreatest(&RoundResult::matrixSize) +
            weights[OF_LINES] * ofGreatest(&RoundResult::lines) + weights[OF_LINKS] * ofGreatest(&RoundResult::links) +
            weights[OF_TURNS] * ofGreatest(&RoundResult::turns) + weights[OF_TINT] * (1 - round.tint) +
            weights[OF_ORIENTATION] * Ratio(round.orientationDifficulty, 4));
    }
    return difficulties;
}

void Game_SpatialConnection_2::GetBehaviourScore(const std::string& completionDate) {
    const std::vector<float> scoreDifficulty = Difficulties();
    for (float difficulty : scoreDifficulty) QueueEvent(DIFFICULTY_EEG, difficulty * 100);

    const float timeToComplete = SumOver(results, &RoundResult::timeToComplete);
    // 40 correct and 10 wrong give 75. With 10 and 15 it is -50, which statistic2 raises to 0
    // while the table gets the negative value.
    const float accuracy = Ratio(i_correctCount - i_wrongCount, i_correctCount) * 100;
    // Divides by all rounds of the level, so a round without a result counts as 0. A sum of 4.13
    // over 5 rounds gives 82.6, cut to 82.
    c_spatialScore = Truncate(SumOver(results, &RoundResult::scoreSpatial) / MAX_ROUND() * 100);
    behaviourScore = static_cast<float>(c_spatialScore);
    difficultyScore = ExtensionMethods::Mean(scoreDifficulty) * 100;
    // Rounds up: 437 percent over 5 rounds is 87.4 and becomes 88.
    statistic1 = std::ceil(Ratio(SumOver(results, &RoundResult::completePercent), MAX_ROUND()));
    statistic2 = std::max(accuracy, 0.0f);

    const float responseSpeed = MeanOver(results, &RoundResult::timeToComplete);
    Log::Info("Response Speed: {:.2f}", responseSpeed);
    const LumbrelTable row(completionDate, gameID, level, responseSpeed, i_correctCount, i_wrongCount, totalSpeedBonus,
                           totalCombos, SumOver(results, &RoundResult::lines), statistic1, accuracy, timeToComplete);
    UploadResult(row.returnJSON());
}

void Game_SpatialConnection_2::EventEnd() {
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(i_correctCount, i_wrongCount);
}

// A link that earns both a combo and a speed bonus counts in three of these lines.
std::vector<Game::StatLine> Game_SpatialConnection_2::StatLines() const {
    return {{"GameStat_Links", std::to_string(i_correctCount)},
            {"GameStat_Speed", std::to_string(totalSpeedBonus)},
            {"GameStat_Combo", std::to_string(totalCombos)},
            {"GameStat_Incorrect", std::to_string(i_wrongCount)}};
}
