#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "gameframework/helpers/constants.h"
#include "gameframework/tables/table_row.h"

/// The half of a state-driven game that holds its scores. The fields mean what those of `Game` mean.
class GameRecordScores : public Component {
public:
    static constexpr int MAX_LEVEL = Constants::MAX_LEVEL;
    static constexpr int MAX_ROUND = 10;
    static constexpr int MAXSUBLVL = 10;

    int c_attentionScore = 0;
    int c_memoryScore = 0;
    int c_spatialScore = 0;
    int c_decisionScore = 0;
    int c_multitaskScore = 0;
    int sessionScore = 0;
    int roundScore = 0;
    float levelScore = 0;
    int lvlUpScore = 0;
    float maxGameScore = 0;
    float gameScore = 0;
    float behaviourScore = 0;
    float eegScore = 0;
    float difficultyScore = 0;
    std::string startTimeString;
    bool b_pass = false;
    float statistic1 = 0;
    float statistic2 = 0;
    std::string weightageAsset;

    static std::string GetTimezone();
    void LoadWeightageData();
    /// An index past the end gives the last row.
    TableRow GetWeightageData(int index) const;
    /// Publishes the play's points, and books its time.
    void SetScore();

private:
    std::vector<TableRow> dataList;
};
