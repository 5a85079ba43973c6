/*
 * Draws a figure of the pattern test by copying templates into a block. `Draw` empties the block,
 * and the type held by the figure's variant then picks the `Add` that fits. Most kinds copy one
 * template, scale it to the block and set its pattern; mini-grids and lines are put together from
 * several copies. The templates themselves stay unchanged and can be used again.
 */
#include "assessment/adult/patterns/figure_painter.h"

#include "assessment/adult/patterns/iq_diagram2.h"
#include "assessment/adult/patterns/template_diagram.h"
#include "engine/canvas/picture.h"

namespace {

/// The share of its block that a mini-grid or the lines take.
constexpr float GRID_SHARE = 0.9f;

Ref<Object> CopyToFit(Ref<Object> figure, Ref<Object> block) {
    auto copy = Copy(figure, block);
    // Only the height is measured, as blocks are square: one 60 high scales the template by 60 /
    // 120 = 0.5.
    copy->SetScale(block->MeasuredSize().y / FigurePainter::TEMPLATE_SIDE);
    return copy;
}

}  // namespace

void FigurePainter::Draw(const PatternQuestion::Figure& figure, Ref<Object> block) {
    for (const auto& old : block->Children()) old->Hide();
    block->DestroyChildren();
    // A new kind of figure needs its own `Add`, or this doesn't compile.
    std::visit([&](const auto& kind) { Add(kind, block); }, figure);
}

void FigurePainter::Add(const PatternQuestion::Sprite& sprite, Ref<Object> block) {
    const auto copy = CopyToFit(spriteTemplate, block);
    copy->Get<Picture>()->image = sprites.at(sprite.set).at(sprite.number);
    copy->rotation = static_cast<float>(sprite.angle);
}

void FigurePainter::Add(const PatternQuestion::Parts& parts, Ref<Object> block) {
    CopyToFit(partsTemplates.at(parts.figure), block)->Get<template_diagram>()->SetPattern(parts.pattern);
}

void FigurePainter::Add(const PatternQuestion::Turning& turning, Ref<Object> block) {
    CopyToFit(rotateTemplate, block)->Get<template_diagram>()->SetSubPattern(turning.variants);
}

void FigurePainter::Add(const PatternQuestion::Nested& nested, Ref<Object> block) {
    CopyToFit(innerOuterTemplate, block)->Get<iq_diagram2>()->SetPattern(nested.outer, nested.inner);
}

void FigurePainter::Add(const PatternQuestion::MiniGrid& grid, Ref<Object> block) {
    // A third of the share for each cell: a block 100 high gives 0.9 * 100 / 3 = 30.
    const float side = GRID_SHARE * block->MeasuredSize().y / 3;
    for (int place = 0; place < std::ssize(grid.pictures); ++place) {
        const auto cell = Copy(gridCellTemplate, block);
        // Places run row by row from the top left, around the centre of the block. With a side of
        // 30, place 0 lies at (-30, 30), place 4 at (0, 0) and place 5 at (30, 0).
        cell->Place({.at = Vec2(place % 3 - 1, 1 - place / 3) * side, .size = Vec2(side)});
        const auto symbol = cell->Find("Symbol")->Get<Picture>();
        symbol->image = randomsprites.at(grid.pictures[place]);
        // Multiplies before it divides, so that whole numbers give the third: of 12 pictures,
        // number 5 gives 5 * 3 / 12 = 1, the second tint. The `at` above has already thrown for a
        // number out of range.
        symbol->color = familyColors.at(grid.pictures[place] * familyColors.size() / randomsprites.size());
    }
}

void FigurePainter::Add(const PatternQuestion::Lines& lines, Ref<Object> block) {
    const auto holder = Copy(lineHolder, block);
    // The lines are children of the holder, so their offsets shrink along with it.
    holder->SetScale(GRID_SHARE);
    for (const PatternQuestion::Line& line : lines)
        Copy(line.vertical ? lineV : lineH, holder)->at = line.vertical ? Vec2(line.offset, 0) : Vec2(0, line.offset);
}
