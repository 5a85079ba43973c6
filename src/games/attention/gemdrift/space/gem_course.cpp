/*
 * Draws each row at random from shuffled lanes, and counts the rows since the last gem to decide
 * when another is due.
 */
#include "games/attention/gemdrift/space/gem_course.h"

#include "engine/core/chance.h"

std::vector<float> GemCourse::Lanes() const {
    std::vector<float> lanes;
    // Four lanes give −2.5, −1.25, 0 and 1.25.
    for (int i = -numLanes / 2; i < numLanes / 2; ++i)
        lanes.push_back(intervalWidth * static_cast<float>(i) / static_cast<float>(numLanes));
    return lanes;
}

GemCourse::Row GemCourse::NextRow() {
    Row row{.isGem = GemIsDue(), .places = Lanes()};
    Chance::Shuffle(row.places);
    row.places.resize(row.isGem ? 1 : Chance::Between(1, maxSegmentAsteroid + 1));
    pickupCreated += row.isGem;
    rowsSinceGem = row.isGem ? 0 : rowsSinceGem + 1;
    return row;
}

bool GemCourse::GemIsDue() const {
    // A tenth right after a gem, then a half, and certain after four rows without one.
    return pickupCreated < numPickups && (rowsSinceGem >= 4 || Chance::Hits(rowsSinceGem == 0 ? 0.1f : 0.5f));
}

int GemCourse::DrawTurnAngle(int level) {
    if (level <= 2) return 45 * level;
    const int choices = level <= 4 ? 2 : level <= 7 ? 3 : 4;
    return 45 * (1 + Chance::Below(choices));
}
