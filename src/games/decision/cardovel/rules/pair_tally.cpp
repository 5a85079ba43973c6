/*
 * Counts pairs by where their two cards lay and derives move totals, a memory score and a decision
 * score from the counts. KINDS and `pairs` run in parallel: CountPair finds the kind and raises
 * the count at the same index, and Sum weighs each count by a property of its kind. The totals are
 * nearly all such sums with different weights.
 */
#include "games/decision/cardovel/rules/pair_tally.h"

#include <algorithm>

#include "engine/math/maths.h"

// CountPair looks a kind up by the lower enum value first, so each row must name its types in the
// order Pyramid, Draw, Stash; a row the other way round would never be found.
const std::array<PairKind, 6> PairTally::KINDS = [] {
    using enum CardType;
    using enum TrackEventType;
    return std::to_array<PairKind>({
        {Draw, Draw, 0, 0, 0, DECKDECKWRONG, DECKDECKCORRECT},
        {Pyramid, Draw, 1, 1, 0, PYRAMIDDECKWRONG, PYRAMIDDECKCORRECT},
        {Pyramid, Pyramid, 2.2f, 1.2f, 0, PYRAMIDPYRAMIDWRONG, PYRAMIDPYRAMIDCORRECT},
        {Draw, Stash, 0, 0, 0.2f, STASHDECKWRONG, STASHDECKCORRECT},
        {Pyramid, Stash, 1.2f, 0.5f, 0.4f, STASHPYRAMIDWRONG, STASHPYRAMIDCORRECT},
        {Stash, Stash, 0, 0, 0.2f, STASHSTASHWRONG, STASHSTASHCORRECT},
    });
}();

// The order of the two cards does not matter. A type without a row, such as None, makes `at`
// throw. The kind is returned so that the caller can read its gain and loss.
const PairKind& PairTally::CountPair(CardType first, CardType second, bool correct) {
    const auto kind = std::ranges::find_if(KINDS, [&](const PairKind& each) {
        return each.one == std::min(first, second) && each.other == std::max(first, second);
    });
    Count& count = pairs.at(kind - KINDS.begin());
    ++(correct ? count.correct : count.wrong);
    return *kind;
}

void PairTally::operator+=(const PairTally& round) {
    for (size_t kind = 0; kind < pairs.size(); ++kind) {
        pairs[kind].correct += round.pairs[kind].correct;
        pairs[kind].wrong += round.pairs[kind].wrong;
    }
    kCount += round.kCount;
    kingPyramidClearCount += round.kingPyramidClearCount;
    cardStoredCount += round.cardStoredCount;
}

// For example, with the number of stored cards as the weight, two correct Stash-Stash pairs and
// one correct Pyramid-Stash pair give 2 * 2 + 1 = 5.
template <class Weight>
PairTally::Count PairTally::Sum(Weight weightOf) const {
    Count sum;
    for (size_t kind = 0; kind < pairs.size(); ++kind) {
        sum.correct += weightOf(KINDS[kind]) * pairs[kind].correct;
        sum.wrong += weightOf(KINDS[kind]) * pairs[kind].wrong;
    }
    return sum;
}

PairTally::Count PairTally::Moves() const {
    const Count all = Sum([](const PairKind&) { return 1; });
    return {all.correct + kCount, all.wrong};
}

// The cap at 1 counts a pair of two pyramid cards once, as one pair rather than two cards.
PairTally::Count PairTally::PyramidPairs() const {
    return Sum([](const PairKind& kind) { return std::min(kind.CardsOf(CardType::Pyramid), 1); });
}

PairTally::Count PairTally::StoredCards() const {
    return Sum([](const PairKind& kind) { return kind.CardsOf(CardType::Stash); });
}

// The product is 1 for Pyramid-Stash and 0 for the other kinds.
int PairTally::StorageMatches() const {
    return Sum([](const PairKind& kind) { return kind.CardsOf(CardType::Pyramid) * kind.CardsOf(CardType::Stash); })
        .correct;
}

// The weights in KINDS add up to 0.8, and the share of stored cards that were used in correct
// pairs brings the rest.
float PairTally::MemoryScore() const {
    float score = 0.2f * Ratio(StoredCards().correct, cardStoredCount);
    for (size_t kind = 0; kind < pairs.size(); ++kind)
        score += KINDS[kind].memoryWeight * Ratio(pairs[kind].correct, pairs[kind].correct + pairs[kind].wrong);
    return score;
}

// Pyramid cards taken, less the wrong pairs that involved the pyramid, over 21. One King, four
// pairs within the pyramid and three with one pyramid card make 12; five wrong pairs leave 7, a
// third. More wrong pairs than cards taken give a negative score.
float PairTally::DecisionScore() const {
    const int paired = Sum([](const PairKind& kind) { return kind.CardsOf(CardType::Pyramid); }).correct;
    return Ratio(kingPyramidClearCount + paired - PyramidPairs().wrong, PyramidBoard::PYRAMID_CARDS);
}
