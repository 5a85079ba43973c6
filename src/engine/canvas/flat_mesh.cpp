#include "engine/canvas/flat_mesh.h"

#include <algorithm>
#include <array>

#include "engine/render/painter.h"

void FlatMesh::Paint(Painter& painter, const Rect&) const {
    using Face = std::array<int, 3>;
    auto exists = [&](int index) { return index >= 0 && index < std::ssize(vertices); };
    auto depth = [&](const Face& face) { return vertices[face[0]].z + vertices[face[1]].z + vertices[face[2]].z; };
    auto corner = [&](int index) {
        return ColoredPoint{Vec2(vertices[index]), index < std::ssize(colors) ? colors[index] * color : color};
    };

    std::vector<Face> faces;
    for (size_t i = 0; i + 2 < triangles.size(); i += 3) {
        Face face{triangles[i], triangles[i + 1], triangles[i + 2]};
        if (std::ranges::all_of(face, exists)) faces.push_back(face);
    }
    std::ranges::stable_sort(faces, std::greater(), depth);
    for (const Face& face : faces) painter.DrawTriangle({corner(face[0]), corner(face[1]), corner(face[2])});
}
