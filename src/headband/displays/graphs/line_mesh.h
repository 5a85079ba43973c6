#pragma once

#include "engine/core/ref.h"
#include "engine/math/color.h"
#include "engine/math/vec.h"

class FlatMesh;

/// Fills a mesh with thick lines, a quad for each segment.
class LineMesh {
public:
    /// Empties the mesh.
    explicit LineMesh(Ref<FlatMesh> target);

    /// The next segment starts here, and is not joined to the one before.
    void MoveTo(Vec2 point);
    void LineTo(Vec2 lineEnd, float halfWidth, Color color);

private:
    FlatMesh* mesh;
    Vec2 lineStart{};
    bool joined = false;
};
