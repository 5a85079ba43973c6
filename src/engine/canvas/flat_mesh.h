#pragma once

#include <array>
#include <vector>

#include "engine/canvas/graphic.h"

/// Coloured triangles, seen from both sides. Those with a greater z lie behind, equal ones in the order of the list.
/// Sides that no two triangles share are smooth.
class FlatMesh : public Graphic {
public:
    /// From the object's pivot, in its own units.
    std::vector<Vec3> vertices;
    /// One for each vertex; a vertex without one is white.
    std::vector<Color> colors;
    /// Three indices of vertices for each triangle. One that names a missing vertex is left out.
    std::vector<int> triangles;

    void Paint(Painter& painter, const Rect& bounds) const override;

private:
    struct Face {
        std::array<int, 3> index;
        /// Whether the side from that corner to the next belongs to no other face.
        std::array<bool, 3> isRim{};
    };

    void FindFaces() const;

    mutable std::vector<Face> faces;
    // What the faces were found for.
    mutable std::vector<int> knownTriangles;
    mutable size_t knownVertexCount = 0;
};
