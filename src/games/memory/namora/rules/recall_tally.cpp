#include "games/memory/namora/rules/recall_tally.h"

#include <bit>
#include <cmath>

#include "engine/math/maths.h"

void RecallTally::Answer(int slot, bool aboutFace, bool right) {
    ++(aboutFace ? facesAsked : namesAsked);
    (aboutFace ? facesRecalled : namesRecalled) += right;
    ++(right ? rightOfSlot : wrongOfSlot)[slot];
}

RecallTally::Counts RecallTally::TrackingCounts() const {
    const int itemsEach = 2 + std::popcount(static_cast<unsigned>(extraItems));
    int peopleRight = 0;
    for (int slot = 0; slot < Party::SLOTS; ++slot) peopleRight += rightOfSlot[slot] > 0 && wrongOfSlot[slot] == 0;
    return {people * itemsEach, people, Asked(), std::min(people, Party::SLOTS), Recalled(), peopleRight};
}

float RecallTally::TrackingScore(float itemWeight, float peopleWeight) const {
    const auto term = [](float right, float asked, float introduced) {
        return std::pow(Ratio(right, asked), Ratio(asked, introduced));
    };
    const auto [items, introduced, itemsAsked, peopleAsked, itemsRight, peopleRight] = TrackingCounts();
    return std::min(0.5f, term(itemsRight, itemsAsked, items) * itemWeight) +
           term(peopleRight, peopleAsked, introduced) * peopleWeight;
}
