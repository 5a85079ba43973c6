#include <fmt/core.h>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "games/memory/namora/game_nmra.h"
#include "records/behaviour/namora_table.h"

using enum TrackEventType;

void Game_NMRA::QueueRoundEnd() {
    constexpr std::array TYPES = {NUM_OF_ITEMS_TO_REMEMBER, NUM_OF_PEOPLE_INTRODUCED, NUM_OF_ITEMS_ASKED,
                                  NUM_OF_PEOPLE_ASKED,      NUM_OF_ITEMS_CORRECT,     NUM_OF_PEOPLE_CORRECT};
    for (int i = 0; int count : rounds.back().TrackingCounts()) QueueEvent(TYPES[i++], count);
    QueueEvent(ROUNDEND);
    QueueEvent(TIMETAKEN, MillisecondsSince(startRoundTime));
}

void Game_NMRA::GetBehaviourScore(const std::string& completionDate) {
    const TableRow weights = GetWeightageData(0);
    std::vector<float> rd_scoreGame;
    std::vector<float> tracking_LevelScore;
    RecallTally::Counts totals{};
    for (const RecallTally& round : rounds) {
        rd_scoreGame.push_back(Ratio(round.Recalled(), round.Asked()));
        tracking_LevelScore.push_back(round.TrackingScore(weights[1], weights[2]));
        std::ranges::transform(totals, round.TrackingCounts(), totals.begin(), std::plus());
    }
    const int recalled = Total(&RecallTally::Recalled);
    const int asked = Total(&RecallTally::Asked);

    maxGameScore = static_cast<float>(asked * increment);
    gameScore = levelScore = ExtensionMethods::Mean(rd_scoreGame) * 100;
    behaviourScore = ExtensionMethods::Mean(tracking_LevelScore) * 100;
    c_memoryScore = Truncate(behaviourScore);
    statistic1 = static_cast<float>(recalled);
    statistic2 = Ratio(recalled, asked) * 100;
    QueueEvent(DIFFICULTY_EEG, difficultyScore);

    const float speed = responseTimePerRound.empty() ? -1 : ExtensionMethods::Mean(responseTimePerRound);
    const NamoraTable row(completionDate, gameID, level, speed, Total(&RecallTally::namesRecalled),
                          Total(&RecallTally::facesRecalled), Total(&RecallTally::IsPerfect), recalled, statistic2,
                          totals[0], totals[1], totals[2], totals[3], totals[4], totals[5]);
    UploadResult(row.returnJSON());
}

void Game_NMRA::EventEnd() {
    QueueEvent(NUMCORRECT, Total(&RecallTally::Recalled));
    QueueEvent(NUMWRONG, Total(&RecallTally::Asked) - Total(&RecallTally::Recalled));
    QueueEvent(GAMEOVER);
}

std::vector<Game::StatLine> Game_NMRA::StatLines() const {
    const auto share = [](int part, int whole) { return fmt::format("{}/{}", part, whole); };
    std::vector<StatLine> lines{
        {"GameStat_Names", share(Total(&RecallTally::namesRecalled), Total(&RecallTally::namesAsked))}};
    if (const int faces = Total(&RecallTally::facesAsked); faces > 0)
        lines.push_back({"GameStat_Faces", share(Total(&RecallTally::facesRecalled), faces)});
    lines.push_back({"GameStat_Perfect", share(Total(&RecallTally::IsPerfect), MAX_ROUND())});
    return lines;
}
