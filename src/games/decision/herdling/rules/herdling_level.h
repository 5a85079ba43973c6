#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "gameframework/tables/table_row.h"

/// A row of "levels.csv": what a level of Farm Watch is made of. Times are seconds.
struct HerdlingLevel {
    static constexpr int KINDS = 5;
    enum Column {
        ROUND_SECONDS = 1,
        AFTER_SECONDS,
        DISTRACTION_SECONDS,
        PROPS,
        SMALLEST_SIZE,
        HINTS = 7,
        SIZE_EXPONENT,
        STOPS_AT_SMALLEST,
        POINTS,
        PENALTY,
        KIND_LIST,
        MOST_NEW,
        FIRST_LEAVING_ROUND,
        LEAVING_PERCENT,
        ROUNDS,
        GAME_TYPE,
        HERD_SIZE,
        MEMORISE_SECONDS,
        SWAP_ROUND_LIST,
        HIDE_ROUND_LIST,
        PASS_PERCENT,
    };
    /// One field that changes; a new herd with a swap each round; a new herd with one animal of its kind.
    enum Type { CHANGING_FIELD, SWAPPED_PAIR, ONE_OF_A_KIND };

    /// 0 on an untimed level.
    float roundTime = 0;
    float afterTime = 0;
    float distractionTime = 0;
    float memorizeTime = 0;
    int environmentSpawnCount = 0;
    float f_MinRadius = 0;
    /// The larger it is, the more the animals differ in size.
    float control = 0;
    /// No animal follows one of the smallest size.
    bool choose_control = false;
    int numberOfHintsPerLevel = 0;
    int IncrementScore = 0;
    int DeductScore = 0;
    int maxSpawnPerWave = 1;
    int roundSpawnThreshold = 2;
    float disappearProbability = 0;
    int numberOfRounds = 1;
    Type GameType = CHANGING_FIELD;
    int i_MaxNumOfShapes = 0;
    int unlockScore = 0;
    // These count from 0.
    std::vector<int> animalSpawnTypes;
    std::vector<int> roundsWithSwapping;
    std::vector<int> roundsWithDisappearing;

    /// `cells` is the same row as text, for the lists.
    static HerdlingLevel Read(const TableRow& row, const std::vector<std::string>& cells);
    static void Check(TableRow& row);
    /// Numbers from 1 with a "0" between them, each made 1 less: "10203" gives 0, 1 and 2.
    static std::vector<int> ReadAnimalTypeDataInCSV(std::string_view cell);

    bool IsTimed() const { return roundTime > 0; }
    /// A round that neither swaps two nor hides one.
    bool AddsAnimals(int round) const;
};
