#pragma once

#include <string>

/// The statistics of which the games keep a best value.
enum class StatisticName {
    None,
    ContinuousConnect,
    ConnectAccuracy,
    PlatoraAccuracy,
    PlatoraCombo,
    CorrectDuck,
    DuckAccuracy,
    StoredCardUsed,
    StoredCardAccuracy,
    TaskCompleted,
    CrossCompleted,
    TilePairsCleared,
    TileClearAccuracy,
    StarsRemembered,
    SpatialAccuracy,
    ItemsCollected,
    AsteroidsAvoided,
    PercentCorrect,
    SpendingAccuracy,
    FlowersPlanted,
    WateringAcuracy,
    PersonsRemembered,
    PersonsAccuracy,
    AttentionDuration,
    AttentionRatio,
    UsefulSwitches,
    AverageWaitTime,
    CorrectTapsPercent,
    TimeLeftPercentage,
    AverageTimeTaken,
    AverageNumOfBrokenLetters,
    FirstInputQuickness,
    CompletionQuickness,
};

/// The name under which a statistic is stored and sent.
std::string NameOf(StatisticName statistic);
