/*
 * Deals a list of triangles onto the cells in order and paints each by its kind. Cells past the
 * end of the list are hidden, and triangles past the last cell are dropped.
 */
#include "assessment/children/widgets/triangle_board.h"

#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "shell/kit/palette.h"

namespace ChildrenAssessment {

namespace {

constexpr float OUT_OF_LINE = 9;

}  // namespace

void TriangleBoard::Lay(const std::vector<Triangle>& triangles, Triangle ringed) {
    for (size_t i = 0; i < cells.size(); ++i) {
        const Triangle kind = i < triangles.size() ? triangles[i] : Triangle::None;
        const Cell& cell = cells[i];
        cell.object->SetActive(i < triangles.size());
        // Without the first test, the default of None would ring the empty cells.
        cell.ring->SetActive(kind != Triangle::None && kind == ringed);
        cell.triangle->object->SetActive(kind != Triangle::None);
        // One random offset serves both, so the ring stays around its triangle.
        cell.ring->at = cell.triangle->object->at = {Chance::Between(-OUT_OF_LINE, OUT_OF_LINE),
                                                     Chance::Between(-OUT_OF_LINE, OUT_OF_LINE)};
        Paint(cell.triangle, kind);
    }
}

void TriangleBoard::Paint(Ref<Picture> picture, Triangle kind) {
    picture->image = "assessment/children/art/triangle.svg";
    picture->color = kind == Triangle::UpsideDownRed || kind == Triangle::UprightRed ? Palette::Wrong : Palette::Base;
    // The picture points up as it is, so one file does for all four kinds.
    picture->object->rotation = kind == Triangle::UpsideDownRed || kind == Triangle::UpsideDownBlue ? 180 : 0;
}

}  // namespace ChildrenAssessment
