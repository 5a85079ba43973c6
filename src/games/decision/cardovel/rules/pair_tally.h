#pragma once

#include <array>

#include "gameframework/events/track_event_type.h"
#include "games/decision/cardovel/rules/pyramid_board.h"

/// What a pair is worth, by where its two cards lay.
struct PairKind {
    CardType one;
    CardType other;
    /// Times the level's points and penalty.
    float gain;
    float loss;
    float memoryWeight;
    TrackEventType wrongEvent;
    TrackEventType correctEvent;

    int CardsOf(CardType type) const { return (one == type) + (other == type); }
};

/// The moves of a round or of a level, counted, and the scores that follow from them.
struct PairTally {
    static constexpr float SCORE_MULTIPLIER_KING = 0.5f;
    /// In the order in which their events are recorded.
    static const std::array<PairKind, 6> KINDS;

    struct Count {
        int correct = 0;
        int wrong = 0;
    };

    /// By kind.
    std::array<Count, 6> pairs{};
    int kCount = 0;
    int kingPyramidClearCount = 0;
    int cardStoredCount = 0;

    const PairKind& CountPair(CardType first, CardType second, bool correct);
    void operator+=(const PairTally& round);

    /// All pairs; a King counts as a correct one.
    Count Moves() const;
    Count PyramidPairs() const;
    /// The stored cards that were used in pairs.
    Count StoredCards() const;
    /// The correct pairs of a stored card and one of the pyramid.
    int StorageMatches() const;
    /// Both are 1 at best.
    float MemoryScore() const;
    float DecisionScore() const;

private:
    template <class Weight>
    Count Sum(Weight weightOf) const;
};
