/*
 * Keeps the score of one round, both as plain counts of questions and by person. Seat enters
 * people, Answer records what the player did, and the tracking methods derive their figures from
 * both whenever they are called.
 */
#include "games/memory/namora/rules/recall_tally.h"

#include <bit>
#include <cmath>

#include "engine/math/maths.h"

void RecallTally::Seat(const std::vector<int>& persons) {
    // Someone seated again for the faces keeps the answers already given about the name.
    for (int person : persons) answersOf.try_emplace(person);
}

void RecallTally::Answer(int person, bool aboutFace, bool right) {
    ++(aboutFace ? facesAsked : namesAsked);
    (aboutFace ? facesRecalled : namesRecalled) += right;
    ++(right ? answersOf[person].right : answersOf[person].wrong);
}

RecallTally::Counts RecallTally::TrackingCounts() const {
    // Two items for each person and one for each extra bit: five people with job and country make
    // 20.
    const int itemsEach = 2 + std::popcount(static_cast<unsigned>(extraItems));
    int peopleRight = 0;
    // One wrong answer spoils a person, even if the other was right.
    for (const auto& [person, answers] : answersOf) peopleRight += answers.right > 0 && answers.wrong == 0;
    return {people * itemsEach, people, Asked(), static_cast<int>(answersOf.size()), Recalled(), peopleRight};
}

float RecallTally::TrackingScore(float itemWeight, float peopleWeight) const {
    const auto term = [](float right, float asked, float introduced) {
        // The exponent is the share that was asked for, and a small one lifts the result: 2 of 3
        // right, with 3 of 8 people asked for, gives about 0.86 instead of 0.67.
        return std::pow(Ratio(right, asked), Ratio(asked, introduced));
    };
    const auto [items, introduced, itemsAsked, peopleAsked, itemsRight, peopleRight] = TrackingCounts();
    return std::min(0.5f, term(itemsRight, itemsAsked, items) * itemWeight) +
           term(peopleRight, peopleAsked, introduced) * peopleWeight;
}
