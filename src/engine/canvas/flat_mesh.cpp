/*
 * Paints triangles from far to near and gives a fringe only to sides that a single face uses.
 * Paint asks FindFaces for a new face list when the indices or the number of vertices change;
 * moved vertices need none, since faces hold indices and not positions.
 */
#include "engine/canvas/flat_mesh.h"

#include <algorithm>
#include <map>

#include "engine/render/painter.h"

void FlatMesh::Paint(Painter& painter, const Rect&) const {
    if (triangles != knownTriangles || vertices.size() != knownVertexCount) FindFaces();
    const auto corner = [&](int index) {
        return ColoredPoint{Vec2(vertices[index]), index < std::ssize(colors) ? colors[index] * color : color};
    };
    const auto draw = [&](const std::vector<Face>& inOrder) {
        for (const auto& [index, isRim] : inOrder) {
            painter.DrawTriangle({corner(index[0]), corner(index[1]), corner(index[2])});
            for (int side = 0; side < 3; ++side) {
                if (!isRim[side]) continue;
                painter.DrawFringe(corner(index[side]), corner(index[(side + 1) % 3]),
                                   corner(index[(side + 2) % 3]).point);
            }
        }
    };
    // An empty mesh also ends here, as the test holds for no vertices without reading the first.
    if (std::ranges::all_of(vertices, [&](Vec3 vertex) { return vertex.z == vertices[0].z; })) return draw(faces);

    std::vector<Face> sorted = faces;
    // The sum of three depths orders faces as their average would.
    std::ranges::stable_sort(sorted, std::greater(), [&](const Face& face) {
        return vertices[face.index[0]].z + vertices[face.index[1]].z + vertices[face.index[2]].z;
    });
    draw(sorted);
}

void FlatMesh::FindFaces() const {
    knownTriangles = triangles;
    knownVertexCount = vertices.size();
    faces.clear();
    const auto exists = [&](int index) { return index >= 0 && index < std::ssize(vertices); };
    // One or two indices left over at the end form no face.
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        const Face face{{triangles[i], triangles[i + 1], triangles[i + 2]}};
        if (std::ranges::all_of(face.index, exists)) faces.push_back(face);
    }

    // The smaller index comes first in the key, so direction does not matter. For triangles 0 1 2
    // and 2 1 3, side 1-2 counts 2 and gets no fringe, while the other four count 1.
    std::map<std::pair<int, int>, int> uses;
    const auto usesOf = [&](const Face& face, int side) -> int& {
        return uses[std::minmax(face.index[side], face.index[(side + 1) % 3])];
    };
    for (const Face& face : faces) {
        for (int side = 0; side < 3; ++side) ++usesOf(face, side);
    }
    for (Face& face : faces) {
        for (int side = 0; side < 3; ++side) face.isRim[side] = usesOf(face, side) == 1;
    }
}
