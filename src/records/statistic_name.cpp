/*
 * Turns a statistic into its name by using the enum's value as a position in a table.
 */
#include "records/statistic_name.h"

#include <array>

std::string NameOf(StatisticName statistic) {
    // The order must be that of the enum: `CorrectDuck` has the value 5 and finds the sixth entry.
    static constexpr std::array NAMES = {
        "None",
        "ContinuousConnect",
        "ConnectAccuracy",
        "PlatoraAccuracy",
        "PlatoraCombo",
        "CorrectDuck",
        "DuckAccuracy",
        "StoredCardUsed",
        "StoredCardAccuracy",
        "TaskCompleted",
        "CrossCompleted",
        "TilePairsCleared",
        "TileClearAccuracy",
        "StarsRemembered",
        "SpatialAccuracy",
        "ItemsCollected",
        "AsteroidsAvoided",
        "PercentCorrect",
        "SpendingAccuracy",
        "FlowersPlanted",
        "WateringAcuracy",
        "PersonsRemembered",
        "PersonsAccuracy",
        "AttentionDuration",
        "AttentionRatio",
        "UsefulSwitches",
        "AverageWaitTime",
        "CorrectTapsPercent",
        "TimeLeftPercentage",
        "AverageTimeTaken",
        "AverageNumOfBrokenLetters",
        "FirstInputQuickness",
        "CompletionQuickness",
    };
    // Stops the build when an entry is added on one side only. It compares counts, so two swapped
    // names pass unnoticed.
    static_assert(NAMES.size() == static_cast<size_t>(StatisticName::CompletionQuickness) + 1);
    // A value outside the enum throws instead of reading past the table.
    return NAMES.at(static_cast<size_t>(statistic));
}
