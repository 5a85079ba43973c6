/*
 * Provides the geometry from which the round charts are put together. `Rebuild` empties the mesh
 * and calls the subclass's `Build`, whose helpers append to the shared lists of vertices, colours
 * and triangle indices. Without the clearing, old shapes would remain under the new ones.
 */
#include "analytics/spare/meshes/round_chart.h"

#include <cmath>

#include "engine/math/maths.h"

Vec2 RoundChart::Direction(int part, int whole) {
    // Sine gives x and cosine gives y, so part 0 points up and part 1 of 4 to the right; negative
    // parts run anticlockwise.
    const float angle = 2 * PI * static_cast<float>(part) / static_cast<float>(whole);
    return {std::sin(angle), std::cos(angle)};
}

void RoundChart::Clear() {
    vertices.clear();
    colors.clear();
    triangles.clear();
}

void RoundChart::Rebuild() {
    Clear();
    Build();
}

void RoundChart::AddFan(Vec3 centre, const std::vector<Vec2>& outline, Color tint) {
    const int hub = static_cast<int>(vertices.size());
    const int count = static_cast<int>(outline.size());
    vertices.push_back(centre);
    for (int i = 0; i < count; ++i) {
        vertices.emplace_back(outline[i], centre.z);
        // The remainder closes the fan: with 5 outline points the last triangle is hub, hub + 5,
        // hub + 1.
        triangles.insert(triangles.end(), {hub, hub + 1 + i, hub + 1 + (i + 1) % count});
    }
    // Resizing tints just the vertices added since the last shape, so earlier shapes keep their
    // colours.
    colors.resize(vertices.size(), tint);
}

void RoundChart::AddDisc(Vec3 centre, float radius, int segments, Color tint) {
    std::vector<Vec2> outline;
    for (int i = 0; i < segments; ++i) outline.push_back(Vec2(centre) + radius * Direction(i, segments));
    AddFan(centre, outline, tint);
}

void RoundChart::AddBand(const std::vector<Vec2>& points, float z, Color tint) {
    const int first = static_cast<int>(vertices.size());
    for (Vec2 point : points) vertices.emplace_back(point, z);
    // Each point from the third on forms a triangle with the two before it, so four points give
    // two triangles.
    for (int i = first; i + 2 < std::ssize(vertices); ++i) triangles.insert(triangles.end(), {i, i + 1, i + 2});
    colors.resize(vertices.size(), tint);
}
