/*
 * Draws closed bands through the chart's corners, scaled down ring by ring, with the corners
 * either on the unit circle or at the values.
 */
#include "analytics/spare/meshes/draw_graph_lines.h"

#include "engine/math/maths.h"

void DrawGraphLines::Build() {
    std::vector<Vec2> corners;
    Vec2 centroid{};
    for (int side = 0; side < numSides; ++side) {
        corners.push_back(fixedRadius ? Direction(side, numSides) : PointOf(side));
        centroid += corners.back() / static_cast<float>(numSides);
    }

    for (int ring = 1; ring <= numRings; ++ring) {
        std::vector<Vec2> edges;
        // One step past the last side repeats the first corner, which closes the ring.
        for (int i = 0; i <= numSides; ++i) {
            const Vec2 corner = corners[i % numSides];
            const Vec2 onRing = corner * static_cast<float>(ring) / static_cast<float>(numRings);
            // Half the thickness goes to either side along the line from the centroid: 0.01 puts
            // one edge 0.005 out and the other 0.005 in.
            const Vec2 outwards = (corner - centroid) * Ratio(thickness / 2, glm::distance(corner, centroid));
            edges.insert(edges.end(), {onRing + outwards, onRing - outwards});
        }
        AddBand(edges, 0, Color::White);
    }
}
