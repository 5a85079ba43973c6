/*
 * Deals the sky of one round from a row of the level table, and checks such rows. Stars go into
 * distinct cells of a 5 by 5 grid, then each planet looks for room among the stars and planets
 * already there, so the stars must be dealt first. Dealing relies on the limits that Check sets.
 */
#include "games/spatial/nocturo/rules/night_sky.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/core/chance.h"
#include "engine/math/maths.h"

namespace {

constexpr int PLANET_DRAWS = 1000;

float AnyShare() { return Chance::Between(0.0f, 1.0f); }

}  // namespace

NightSky NightSky::Deal(const TableRow& row) {
    NightSky sky{.NumStars = row.Whole(STARS), .percentageOfTolerance = row[TOLERANCE]};
    for (int left = Chance::Below(row.Whole(SHOOTING_STARS) + 1); left > 0; --left)
        sky.shootingStars.push_back({FIELD * Vec2(-0.7f, AnyShare() / 2), FIELD * Vec2(0.7f, -AnyShare() / 2)});
    sky.DealStars(row);
    const std::vector<int> kinds = Chance::Order(NUM_PLANETS);
    for (int i = 0; i < row.Whole(PLANETS); ++i) sky.planets.push_back({kinds[i], sky.PlaceForAPlanet()});
    return sky;
}

void NightSky::DealStars(const TableRow& row) {
    const std::vector<int> shapes = Chance::Order(STAR_SHAPES);
    const std::vector<int> colors = Chance::Order(STAR_COLORS);
    const std::vector<int> cells = Chance::Order(divisions * divisions);
    const int kinds = row.Whole(KINDS);
    for (int kind = 0; kind < kinds; ++kind) {
        // With one kind the division is never reached. It drops the remainder: 20 stars in 4
        // kinds, 6 of them to remember, leave 14 / 3 = 4 for each other kind, 18 in all.
        for (int left = kind == 0 ? NumStars : (row.Whole(ALL_STARS) - NumStars) / (kinds - 1); left > 0; --left) {
            // The stars so far are the index, so no cell is used twice. At most 20 stars fit the
            // 25 cells.
            const int cell = cells[StarMap.size()];
            // Cell 7 is column 2, row 1: its middle is (0, -0.2) of the field, or (0, -160). A
            // deviation of up to 0.03 stays within the half cell of 0.1, so CellOf finds the same
            // cell again.
            const Vec2 middle = Vec2(cell % divisions, cell / divisions) / static_cast<float>(divisions) - 0.4f;
            const Vec2 offset = row[DEVIATION] * Vec2{Chance::Between(-1.0f, 1.0f), Chance::Between(-1.0f, 1.0f)};
            StarMap.push_back({kind, shapes[kind], colors[kind], (middle + offset) * FIELD});
        }
    }
}

Vec2 NightSky::PlaceForAPlanet() const {
    Vec2 best;
    float bestRoom = -1;
    // Stops at the first place with enough room, which is 240 units at a tolerance of 1. If no
    // draw has that much, the roomiest one is taken.
    for (int draw = 0; draw < PLANET_DRAWS && bestRoom < 2 * SelectionRadius(); ++draw) {
        const Vec2 place = 0.9f * FIELD * Vec2{AnyShare() - 0.5f, (AnyShare() - 0.5f) * AnyShare()};
        float room = FIELD.x;
        for (const Star& star : StarMap) room = std::min(room, glm::distance(place, star.place));
        for (const Planet& planet : planets) room = std::min(room, glm::distance(place, planet.place));
        if (room > bestRoom) best = place;
        bestRoom = std::max(bestRoom, room);
    }
    return best;
}

void NightSky::Check(TableRow& row) {
    row.Clamp(KINDS, 1, 4);
    row.Clamp(STARS, 1, 20);
    // The order matters: this lower limit needs STARS already clamped, and that of DISPLAY_SECONDS
    // needs both shooting star columns. The latter is at most 5 * 3 - 0.5 = 14.5, well below 30.
    row.Clamp(ALL_STARS, row[STARS], 20);
    row.Clamp(PLANETS, 0, 3);
    row.Clamp(TOLERANCE, 0.1f, 2);
    row.Clamp(SHOOTING_STARS, 0, MOST_SHOOTING_STARS);
    row.Clamp(SHOOTING_INTERVAL, 0.2f, 3);
    row.Clamp(DISPLAY_SECONDS, row[SHOOTING_STARS] * row[SHOOTING_INTERVAL] - 0.5f, 30);
    row.Clamp(DEVIATION, 0, 0.03f);
    row.Clamp(POINTS, 1, 1000);
}

int NightSky::CellOf(Vec2 place) {
    // The clamp keeps the far edge in the last cell: a share of 0.5 gives 5, which becomes 4.
    const auto line = [](float share) { return std::clamp(Truncate((share + 0.5f) * divisions), 0, divisions - 1); };
    return line(place.y / FIELD.y) * divisions + line(place.x / FIELD.x);
}

bool NightSky::HasPlanet(int kind) const { return std::ranges::count(planets, kind, &Planet::kind) > 0; }
