/*
 * Turns the round tallies that play has filled into tracking events, scores, an uploaded record
 * and the lines of the result screen. QueueRoundEnd reports the latest round while the level is
 * still running; the other methods add up or average all rounds. They read the tallies without
 * changing them.
 */
#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "games/memory/namora/game_nmra.h"
#include "records/behaviour/namora_table.h"

using enum TrackEventType;

void Game_NMRA::QueueRoundEnd() {
    // Has to keep the order of RecallTally::Counts, as the loop pairs the two by position.
    constexpr std::array TYPES = {NUM_OF_ITEMS_TO_REMEMBER, NUM_OF_PEOPLE_INTRODUCED, NUM_OF_ITEMS_ASKED,
                                  NUM_OF_PEOPLE_ASKED,      NUM_OF_ITEMS_CORRECT,     NUM_OF_PEOPLE_CORRECT};
    for (int i = 0; int count : rounds.back().TrackingCounts()) QueueEvent(TYPES[i++], count);
    QueueEvent(ROUNDEND);
    // Counted from InitGame, so the announcement and the introductions are included.
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

void Game_NMRA::GetBehaviourScore(const std::string& completionDate) {
    const TableRow weights = GetWeightageData(0);
    std::vector<float> rd_scoreGame;
    std::vector<float> tracking_LevelScore;
    RecallTally::Counts totals{};
    for (const RecallTally& round : rounds) {
        // Each round weighs the same, however many questions it had. Rounds of 2 out of 2 and 3
        // out of 6 average 75, while statistic2 gives 5 out of 8, or 62.5.
        rd_scoreGame.push_back(Ratio(round.Recalled(), round.Asked()));
        tracking_LevelScore.push_back(round.TrackingScore(weights[1], weights[2]));
        // Adds the six counts place by place into totals, which is both input and output.
        std::ranges::transform(totals, round.TrackingCounts(), totals.begin(), std::plus());
    }
    const int recalled = SumOver(rounds, &RecallTally::Recalled);
    const int asked = SumOver(rounds, &RecallTally::Asked);

    maxGameScore = static_cast<float>(asked * increment);
    gameScore = levelScore = ExtensionMethods::Mean(rd_scoreGame) * 100;
    behaviourScore = ExtensionMethods::Mean(tracking_LevelScore) * 100;
    c_memoryScore = Truncate(behaviourScore);
    statistic1 = static_cast<float>(recalled);
    statistic2 = Ratio(recalled, asked) * 100;
    QueueEvent(DIFFICULTY_EEG, difficultyScore);

    // −1 stands for a level without a single right answer, where there is no time to average.
    const float speed = responseTimePerRound.empty() ? -1 : ExtensionMethods::Mean(responseTimePerRound);
    const NamoraTable row(completionDate, gameID, level, speed, SumOver(rounds, &RecallTally::namesRecalled),
                          SumOver(rounds, &RecallTally::facesRecalled), SumOver(rounds, &RecallTally::IsPerfect),
                          recalled, statistic2, totals[0], totals[1], totals[2], totals[3], totals[4], totals[5]);
    UploadResult(row.returnJSON());
}

void Game_NMRA::EventEnd() {
    const int recalled = SumOver(rounds, &RecallTally::Recalled);
    // The second figure is the wrong answers: everything asked less what was recalled.
    QueueGameOver(recalled, SumOver(rounds, &RecallTally::Asked) - recalled);
}

std::vector<Game::StatLine> Game_NMRA::StatLines() const {
    std::vector<StatLine> lines{{"GameStat_Names", OutOf(SumOver(rounds, &RecallTally::namesRecalled),
                                                         SumOver(rounds, &RecallTally::namesAsked))}};
    // Levels that told no job or country ask for no faces, and their line is left out instead of
    // showing 0 out of 0.
    if (const int faces = SumOver(rounds, &RecallTally::facesAsked); faces > 0)
        lines.push_back({"GameStat_Faces", OutOf(SumOver(rounds, &RecallTally::facesRecalled), faces)});
    lines.push_back({"GameStat_Perfect", OutOf(SumOver(rounds, &RecallTally::IsPerfect), MAX_ROUND())});
    return lines;
}
