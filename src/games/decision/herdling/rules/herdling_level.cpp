/*
 * Turns a row of the level table into a HerdlingLevel and keeps its numbers within workable
 * limits. Check narrows the row itself; Read copies it into the struct, parses the three list
 * cells and makes sure that at least two kinds are left to tell apart. AddsAnimals then answers
 * from the two round lists, which count rounds from 0, as Pasture::Deal does.
 */
#include "games/decision/herdling/rules/herdling_level.h"

#include <algorithm>

#include "engine/core/log.h"
#include "engine/text/numbers.h"
#include "engine/text/strings.h"

HerdlingLevel HerdlingLevel::Read(const TableRow& row, const std::vector<std::string>& cells) {
    HerdlingLevel level{.roundTime = row[ROUND_SECONDS],
                        .afterTime = row[AFTER_SECONDS],
                        .distractionTime = row[DISTRACTION_SECONDS],
                        .memorizeTime = row[MEMORISE_SECONDS],
                        .environmentSpawnCount = row.Whole(PROPS),
                        .f_MinRadius = row[SMALLEST_SIZE],
                        .control = row[SIZE_EXPONENT],
                        .choose_control = row.Whole(STOPS_AT_SMALLEST) == 1,
                        .numberOfHintsPerLevel = row.Whole(HINTS),
                        .IncrementScore = row.Whole(POINTS),
                        .DeductScore = row.Whole(PENALTY),
                        .maxSpawnPerWave = row.Whole(MOST_NEW),
                        .roundSpawnThreshold = row.Whole(FIRST_LEAVING_ROUND),
                        .disappearProbability = row[LEAVING_PERCENT],
                        .numberOfRounds = row.Whole(ROUNDS),
                        .GameType = static_cast<Type>(row.Whole(GAME_TYPE)),
                        .i_MaxNumOfShapes = row.Whole(HERD_SIZE),
                        .unlockScore = row.Whole(PASS_PERCENT),
                        .animalSpawnTypes = ReadAnimalTypeDataInCSV(cells.at(KIND_LIST)),
                        .roundsWithSwapping = ReadAnimalTypeDataInCSV(cells.at(SWAP_ROUND_LIST)),
                        .roundsWithDisappearing = ReadAnimalTypeDataInCSV(cells.at(HIDE_ROUND_LIST))};
    std::vector<int>& kinds = level.animalSpawnTypes;
    // Drops the -1 of an unreadable piece as well as numbers past the last kind, so that a kind
    // stays below KINDS.
    std::erase_if(kinds, [](int kind) { return kind < 0 || kind >= KINDS; });
    // No two neighbours differ when the list is empty or all alike. DrawKinds may remove one kind
    // and still has to draw from the rest.
    if (std::ranges::adjacent_find(kinds, std::not_equal_to()) == kinds.end()) {
        Log::Warning("A level of Farm Watch has fewer than two kinds of animal");
        kinds = {0, 1};
    }
    return level;
}

void HerdlingLevel::Check(TableRow& row) {
    row.Clamp(ROUND_SECONDS, 0, 60);
    row.Clamp(PROPS, 0, 30);
    row.Clamp(SIZE_EXPONENT, 0, 0.2f);
    row.Clamp(MOST_NEW, 1, 9);
    row.Clamp(FIRST_LEAVING_ROUND, 2, 99);
    row.Clamp(ROUNDS, 1, 30);
    // Read casts this number to Type without a test of its own.
    row.Clamp(GAME_TYPE, CHANGING_FIELD, ONE_OF_A_KIND);
    // The odd one out needs a pair beside it, hence 3.
    row.Clamp(HERD_SIZE, 3, 30);
}

bool HerdlingLevel::AddsAnimals(int round) const {
    return std::ranges::count(roundsWithSwapping, round) + std::ranges::count(roundsWithDisappearing, round) == 0;
}

std::vector<int> HerdlingLevel::ReadAnimalTypeDataInCSV(std::string_view cell) {
    std::vector<int> numbers;
    // As 0 separates, a number such as 10 cannot be written. An unreadable piece becomes 0 - 1 =
    // -1, which matches no round.
    for (const std::string& piece : Strings::Split(cell, '0'))
        numbers.push_back(Numbers::ParseInt(piece).value_or(0) - 1);
    return numbers;
}
