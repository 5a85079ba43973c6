#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

namespace ChildrenAssessment {

class ImageBarTimer;

/// What a cell of the visual search holds.
enum class Triangle { None, UpsideDownRed, UpsideDownBlue, UprightBlue, UprightRed };

/// A loose grid of triangles.
class TriangleBoard : public Component {
public:
    static constexpr int COLUMNS = 7;
    static constexpr int CELLS = 4 * COLUMNS;

    struct Cell {
        Ref<Object> object;
        Ref<Picture> triangle;
        Ref<Object> ring;
    };

    std::vector<Cell> cells;
    Ref<ImageBarTimer> barTimer;

    /// Fills the cells from the first on, each a little out of line, and rings the triangles of one kind.
    void Lay(const std::vector<Triangle>& triangles, Triangle ringed = Triangle::None);
    static void Paint(Ref<Picture> picture, Triangle kind);
};

}  // namespace ChildrenAssessment
