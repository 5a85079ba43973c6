/*
 * Deals the flock of a round. Deal plans how many ducks each kind gets, draws places that keep
 * their distance, and then settles for each duck whether it turns and whether it is an answer, so
 * that the two agree with the question. Demonstrate uses the same places for one kind with a given
 * question.
 */
#include "games/memory/pondivar/pond/flock.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/core/chance.h"

namespace {

constexpr int PLACING_ATTEMPTS = 20;
constexpr int DRAWS_PER_ATTEMPT = 400;

/// Two of each kind as far as they go, and the rest at random.
std::vector<int> PlanKinds(int duckCount, int kindCount) {
    std::vector<int> planned;
    int left = duckCount;
    // Five ducks of three kinds leave 3, 1 and -1, which plans 2, 2 and 1. Each kind gets at least
    // one, so the total only fits with 2 * kindCount - 1 ducks or more.
    for (int kind = 0; kind < kindCount; ++kind) planned.push_back((left -= 2) < 0 ? 1 : 2);
    for (; left > 0; --left) ++planned[Chance::Below(kindCount)];
    return planned;
}

std::vector<Vec2> DrawPlaces(int count) {
    const glm::ivec2 half(Flock::HALF_FIELD);
    std::vector<Vec2> places;
    for (int attempt = 0; attempt < PLACING_ATTEMPTS; ++attempt) {
        places.clear();
        for (int draw = 0; draw < DRAWS_PER_ATTEMPT; ++draw) {
            const Vec2 place{Chance::Between(-half.x, half.x), Chance::Between(-half.y, half.y)};
            if (std::ranges::all_of(places, [&](Vec2 other) { return glm::distance(place, other) >= Flock::DISTANCE; }))
                places.push_back(place);
            if (std::ssize(places) == count) return places;
        }
    }
    places.clear();
    // A grid of four columns and three rows for when the draws fail. Cell 6 is column 2, row 1, at
    // (130, 0). Neighbours are 260 or 300 apart, more than DISTANCE.
    for (int cell : Chance::Order(Flock::MOST_DUCKS)) places.emplace_back(cell % 4 * 260 - 390, cell / 4 * 300 - 300);
    return places;
}

}  // namespace

Flock Flock::Deal(int duckCount, int kindCount, int watchedCount) {
    Flock flock{.kinds = kindCount, .question = Chance::Hits(0.5f) ? Question::Turned : Question::NotTurned};
    const std::vector<int> kindOrder = Chance::Order(kindCount);
    for (int i = 0; i < watchedCount; ++i) flock.watched[kindOrder[i]] = true;

    const std::vector<Vec2> places = DrawPlaces(duckCount);
    for (int kind = 0; int planned : PlanKinds(duckCount, kindCount)) {
        // The lower bound is 1 for one or two ducks and 2 for three, so a watched kind is never
        // without an answer.
        const int answers = flock.watched[kind] ? Chance::Between(planned / 3 + 1, planned + 1) : 0;
        for (int i = 0; i < planned; ++i) {
            const bool isAnswer = i < answers;
            // When the question is who did not turn, answers stay and the other watched ducks
            // turn. Unwatched kinds turn at random, as they are no answers either way.
            const bool turns =
                flock.watched[kind] ? isAnswer == (flock.question == Question::Turned) : Chance::Hits(0.5f);
            flock.ducks.push_back({kind, places[flock.ducks.size()], Chance::Hits(0.5f), turns, isAnswer});
        }
        ++kind;
    }
    return flock;
}

Flock Flock::Demonstrate(int duckCount, Question question) {
    Flock flock{.watched = {true}, .question = question};
    for (Vec2 place : DrawPlaces(duckCount))
        flock.ducks.push_back({0, place, Chance::Hits(0.5f), question == Question::Turned, true});
    return flock;
}

int Flock::CountOf(int kind) const { return static_cast<int>(std::ranges::count(ducks, kind, &Duck::i_duckType)); }

int Flock::AnswersOf(int kind) const {
    return static_cast<int>(
        std::ranges::count_if(ducks, [&](const Duck& duck) { return duck.isAnswer && duck.i_duckType == kind; }));
}
