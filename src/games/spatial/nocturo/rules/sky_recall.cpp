/*
 * Judges taps against the stars to remember and works out what a round's recall is worth. TapAt
 * changes the record: found stars, distances and the flag for a wrong round. The score methods
 * only read it, so they can be called at any time and count what has been recorded until then.
 */
#include "games/spatial/nocturo/rules/sky_recall.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/math/maths.h"

namespace {

/// The tolerance is measured against it.
constexpr float REACH = 0.9f * NightSky::FIELD.x - NightSky::STAR_SIZE;

}  // namespace

SkyRecall::Guess SkyRecall::TapAt(Vec2 place) {
    const auto isOpen = [&](int star) { return std::ranges::count(foundStars, star) == 0; };
    const auto distanceOf = [&](const NightSky::Star& star) { return glm::distance(star.place, place); };
    const auto first = sky.StarMap.begin();
    // Found stars take part as well, so a second tap on one records its distance again but does
    // not find it twice. There must be at least one star, since the result is dereferenced.
    const auto nearest = std::ranges::min_element(first, first + sky.NumStars, {}, distanceOf);

    Guess guess;
    if (distanceOf(*nearest) < Tolerance()) {
        guess.distance = distances.emplace_back(distanceOf(*nearest) * DISTANCE_SCALE);
        if (const auto star = static_cast<int>(nearest - first); isOpen(star)) guess.star = star;
    }
    // Reached with no star when the tap was too far off or its nearest star was already found. An
    // open star in the tapped cell then still counts, for half credit.
    for (int star = 0; star < sky.NumStars && !guess.star; ++star) {
        guess.byCell = isOpen(star) && NightSky::CellOf(sky.StarMap[star].place) == NightSky::CellOf(place);
        if (guess.byCell) guess.star = star;
    }

    if (guess.star) {
        foundStars.push_back(*guess.star);
        ++(guess.byCell ? c_correctGrid : c_correctStars);
    } else {
        b_wrongRound = true;
    }
    return guess;
}

float SkyRecall::Tolerance() const { return sky.percentageOfTolerance * 0.1f * REACH; }

float SkyRecall::MemoryScore(const TableRow& weights) const {
    // While no star was found by its cell, the weight of the cells goes to the near taps, so
    // finding every star precisely gives the full weight of both.
    const float starWeight = weights[OF_STARS] + (c_correctGrid > 0 ? 0 : weights[OF_CELLS]);
    return starWeight * Ratio(c_correctStars, sky.NumStars) + weights[OF_CELLS] * Ratio(c_correctGrid, sky.NumStars) +
           weights[OF_PLANETS] * Ratio(CorrectPlanets(), Planets()) + weights[OF_COUNT] * countedRightly;
}

float SkyRecall::AccuracySum() const {
    float sum = 0;
    for (float distance : distances) sum += 1 - std::max(distance - BufferTolerance, 0.0f) / REACH;
    return sum;
}

float SkyRecall::SpatialScore(const TableRow& weights) const {
    return Ratio(AccuracySum(), sky.NumStars) * weights[OF_ACCURACY] +
           Ratio(distances.size(), sky.NumStars) * weights[OF_NEAR_TAPS];
}
