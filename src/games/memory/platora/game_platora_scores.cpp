/*
 * Turns the counts of a finished level into scores, an uploaded result and the lines of
 * statistics. Memory is the share of dishes named rightly, attention the share that fell into runs
 * of two or more. Difficulty() rates the level's settings against the highest in the table.
 */
#include <algorithm>

#include "engine/math/maths.h"
#include "engine/storage/json.h"
#include "gameframework/helpers/extension_methods.h"
#include "gameframework/helpers/tally.h"
#include "gameframework/tables/level_system.h"
#include "games/memory/platora/game_platora.h"
#include "games/memory/platora/platora_row.h"
#include "records/behaviour/platora_table.h"

using enum TrackEventType;

void Game_Platora::GetBehaviourScore(const std::string& completionDate) {
    const auto plates = static_cast<float>(belt.plateCount);
    maxGameScore = plates * static_cast<float>(increment);
    const float scoreGame = static_cast<float>(roundScore) / maxGameScore;
    const float scoreMemory = static_cast<float>(c_correct) / plates;
    gameScore = levelScore = scoreGame * 100;
    QueueLevelScores(Difficulty(), {.memory = scoreMemory});

    // Lone right answers count for memory but not here: with 20 plates and 15 answers in runs this
    // is 75.
    c_attentionScore = Truncate(static_cast<float>(totalCombo) / plates * 100);
    c_memoryScore = Truncate(scoreMemory * 100);
    behaviourScore = static_cast<float>((c_memoryScore + c_attentionScore) / 2);
    difficultyScore = static_cast<float>(Truncate(Difficulty() * 100));
    statistic1 = scoreMemory * 100;
    statistic2 = static_cast<float>(maxComboCount);

    // Without a run of two there is no time to average, and -1 says so.
    const float speed =
        avgTimeBetweenTwoCorrectTaps.empty() ? -1 : ExtensionMethods::Mean(avgTimeBetweenTwoCorrectTaps);
    // The values are told apart by their place alone, and many are plain numbers, so a swapped
    // pair could still compile.
    const PlatoraTable row(completionDate, gameID, level, speed, totalCombo, AverageCombo(), statistic1, maxComboCount,
                           timetoComplete, c_correct, c_wrong, roundScore, belt.plateCount, belt.hiddenAtATime);
    UploadResult(row.returnJSON());
}

float Game_Platora::Difficulty() const {
    float maxPlatoraType = 0;
    float maxNBack = 0;
    for (int index = 0; index < MAX_LEVEL; ++index) {
        const TableRow row = levelSys->GetLevelData(index);
        maxPlatoraType = std::max(maxPlatoraType, row[PlatoraRow::KINDS]);
        maxNBack = std::max(maxNBack, row[PlatoraRow::HIDDEN]);
    }
    // With 6 kinds and 4 hidden as the highest in the table, a level with 3 and 2 gives 0.15 +
    // 0.35 = 0.5.
    return 0.3f * static_cast<float>(belt.kinds) / maxPlatoraType +
           0.7f * static_cast<float>(belt.hiddenAtATime) / maxNBack;
}

void Game_Platora::EventEnd() {
    QueueEvent(TOTALPLATORA, belt.plateCount);
    QueueEvent(GAMESCORE, sessionScore);
    QueueGameOver(c_correct, c_wrong);
}

std::vector<Game::StatLine> Game_Platora::StatLines() const {
    return {{"GameStat_Correct", OutOf(c_correct, belt.plateCount)},
            {"GameStat_TotalCombo", std::to_string(totalCombo)},
            {"GameStat_LongCombo", std::to_string(maxComboCount)},
            {"GameStat_AvgCombo", std::to_string(AverageCombo())}};
}
