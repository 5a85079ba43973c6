/*
 * Builds lines as quads of four vertices, two at the start and two at the end, each half the
 * thickness to one side.
 */
#include "headband/displays/graphs/line_mesh.h"

#include "engine/canvas/flat_mesh.h"

LineMesh::LineMesh(Ref<FlatMesh> target) : mesh(target.operator->()) {
    mesh->vertices.clear();
    mesh->colors.clear();
    mesh->triangles.clear();
}

void LineMesh::MoveTo(Vec2 point) {
    lineStart = point;
    joined = false;
}

void LineMesh::LineTo(Vec2 lineEnd, float halfWidth, Color color) {
    const Vec2 across(lineEnd.y - lineStart.y, lineStart.x - lineEnd.x);
    // A segment without length has no direction to normalize.
    const Vec2 offset = lineEnd == lineStart ? Vec2(0) : glm::normalize(across) * halfWidth;
    // For a joined segment with first at 4, k is 2 and then 4: vertices 2 to 5 form the joint, 4
    // to 7 the quad.
    const int first = static_cast<int>(mesh->vertices.size());
    for (Vec2 corner : {lineStart - offset, lineStart + offset, lineEnd - offset, lineEnd + offset}) {
        mesh->vertices.emplace_back(corner, 0);
        mesh->colors.push_back(color);
    }
    // The quad, and before it the joint that closes the gap at the bend.
    for (int k = joined ? first - 2 : first; k <= first; k += 2)
        mesh->triangles.insert(mesh->triangles.end(), {k, k + 1, k + 2, k + 1, k + 3, k + 2});
    lineStart = lineEnd;
    joined = true;
}
