/*
 * Fills one FigurePainter with lists of image paths and with template objects kept under a single
 * "Figures" holder. AddFigurePainter does the wiring: the helpers make a template below that
 * holder and hand back its object, which goes into a field or map of the painter. Diagram
 * templates are made empty and get their parts afterwards, from the PART_ART table or from
 * AddSticks. AddSticks needs no painter, so other files can call it on an object of their own.
 */
#include "assessment/adult/patterns/figure_painter.h"
#include "assessment/adult/patterns/iq_diagram2.h"
#include "assessment/adult/patterns/template_diagram.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/picture.h"

namespace {

using PartsOf = PatternQuestion::Parts;
using SpriteOf = PatternQuestion::Sprite;

constexpr Vec2 FIGURE_SIZE{FigurePainter::TEMPLATE_SIDE, FigurePainter::TEMPLATE_SIDE};
constexpr float STICK_LENGTH = 42;
/// The ends of each stick, as points of a lattice of three by three in reading order: the level ones, the upright
/// ones, the diagonals.
constexpr int STICK_ENDS[][2] = {{0, 1}, {1, 2}, {3, 4}, {4, 5}, {6, 7}, {7, 8}, {0, 3}, {3, 6}, {1, 4}, {4, 7},
                                 {2, 5}, {5, 8}, {0, 4}, {1, 3}, {1, 5}, {2, 4}, {3, 7}, {4, 6}, {4, 8}, {5, 7}};
constexpr const char* NESTED_NAMES[] = {"circle", "square", "triangle", "diamond", "cross", "star"};
/// The number of the empty one among the pictures of the mini-grids.
constexpr int EMPTY_CELL = 5;

/// A picture that makes so many parts, each a quarter turn on from the last.
struct PartArt {
    const char* name;
    int turns = 1;
};

// The turns of an entry add up to the number of parts its template gets: DOTS_AND_LINES has 4 + 2
// + 1 = 7, CUBE 1 + 4 + 4 = 9. Parts are added in the order of the list, so reordering an entry
// changes the order of the children. STICKS has no entry because its parts are lines and not
// pictures.
const std::map<PartsOf::Template, std::vector<PartArt>> PART_ART = {
    {PartsOf::COMPOUND, {{"frame"}, {"ring"}, {"small_diamond"}, {"centre_dot"}, {"corner_dots"}, {"spokes"}}},
    {PartsOf::DOTS_AND_LINES, {{"corner_dot", 4}, {"bar", 2}, {"small_ring"}}},
    {PartsOf::ARROWS, {{"arrow", 4}}},
    {PartsOf::CURVES_8, {{"outer_arc", 4}, {"inner_arc", 4}}},
    {PartsOf::CURVES_16, {{"outer_arc", 4}, {"inner_arc", 4}, {"left_petal", 4}, {"right_petal", 4}}},
    {PartsOf::CUBE, {{"cube"}, {"corner_dot", 4}, {"side_dot", 4}}}};
constexpr const char* TURNING_PARTS[] = {"outer_arc", "corner_dot", "side_dot", "pointer"};

// The files count from 1 but the list from 0: the image "series/beads_1" has index 0.
std::vector<std::string> NumberedImages(const std::string& stem, int count) {
    std::vector<std::string> images;
    for (int n = 1; n <= count; ++n) images.push_back(AdultArt(stem + "_" + std::to_string(n)));
    return images;
}

// Every copy has the full figure size and turns about the same place, so the art itself must sit
// off-centre where it belongs at turn 0. Four turns give 0, -90, -180 and -270 degrees.
void AddTurnedParts(Ref<Object> figure, PartArt art) {
    for (int turn = 0; turn < art.turns; ++turn) {
        AddPicture(figure, "Part", AdultArt(std::string("parts/") + art.name),
                   {.size = FIGURE_SIZE, .rotation = -90.0f * static_cast<float>(turn)});
    }
}

Ref<Object> AddDiagramTemplate(Ref<Object> holder) {
    auto figure = holder->AddTemplate("Diagram", {.size = FIGURE_SIZE});
    figure->Add<template_diagram>();
    return figure;
}

Ref<Object> AddNestedTemplate(Ref<Object> holder) {
    auto figure = holder->AddTemplate("NestedShapes")->Add<iq_diagram2>();
    // Both lists grow in step, so one index finds the outline and the filled version of the same
    // shape.
    for (const std::string name : NESTED_NAMES) {
        figure->outline.push_back(AdultArt("nested/" + name + "_outline"));
        figure->filled.push_back(AdultArt("nested/" + name + "_filled"));
    }
    figure->bigImage = AddPicture(figure->object, "Outer", "", {.size = FIGURE_SIZE});
    figure->smallImage = AddPicture(figure->object, "Inner", "", {.size = FIGURE_SIZE});
    return figure->object;
}

Ref<Object> AsTemplate(Ref<Picture> picture) {
    picture->object->SetAside();
    return picture->object;
}

}  // namespace

// The lattice is drawn by the figure itself and the sticks are its children, so child n is the
// stick of STICK_ENDS[n] if the figure had no children before. With a pitch of 42, lattice point 0
// lies at (-42, 42) and point 4 at (0, 0), which are the ends of the first diagonal.
void AddSticks(Ref<Object> figure) {
    figure->Add<Picture>()->image = AdultArt("parts/lattice");
    for (const auto& ends : STICK_ENDS) {
        auto stick = figure->AddChild("Stick")->Add<LineStrip>();
        stick->color = Palette::Ink;
        for (int end : ends) stick->points.push_back(GridPlace(end, 3, 3, Vec2(STICK_LENGTH)));
    }
}

Ref<FigurePainter> AddFigurePainter(Ref<Object> parent) {
    auto holder = parent->AddChild("Figures");
    auto painter = holder->Add<FigurePainter>();
    // The three shapes share one list of 21: circles at 0 to 6, squares at 7 to 13, diamonds at 14
    // to 20.
    for (const std::string shape : {"circle", "square", "diamond"}) {
        for (const std::string& image : NumberedImages("items/" + shape, 7))
            painter->sprites[SpriteOf::ITEMS].push_back(image);
    }
    painter->sprites[SpriteOf::SERIES_OF_EIGHT] = NumberedImages("series/feathers", 8);
    painter->sprites[SpriteOf::SERIES_OF_FIVE] = NumberedImages("series/beads", 5);
    painter->randomsprites = SymbolImages();
    // The blank goes in at index 5, so the first five symbols keep their numbers and the later
    // ones move up by one: "drop" goes from 5 to 6. EMPTY_CELL must stay the index used here.
    painter->randomsprites.insert(painter->randomsprites.begin() + EMPTY_CELL, AdultArt("symbols/blank"));
    painter->familyColors = {Palette::Ink, Palette::Base, LookOf(TarvelComponent::Attention).edge};
    painter->spriteTemplate = AsTemplate(AddPicture(holder, "Sprite", "", {.size = FIGURE_SIZE}));

    AddSticks(painter->partsTemplates[PartsOf::STICKS] = AddDiagramTemplate(holder));
    for (const auto& [kind, parts] : PART_ART) {
        painter->partsTemplates[kind] = AddDiagramTemplate(holder);
        for (PartArt art : parts) AddTurnedParts(painter->partsTemplates[kind], art);
    }
    painter->rotateTemplate = AddDiagramTemplate(holder);
    // Here the four turned pictures sit together below one "Part" child, so the template has four
    // parts of four pictures each, unlike the diagrams above, where every turn is a part of its
    // own.
    for (const char* name : TURNING_PARTS) AddTurnedParts(painter->rotateTemplate->AddChild("Part"), {name, 4});
    painter->innerOuterTemplate = AddNestedTemplate(holder);

    painter->gridCellTemplate = holder->AddTemplate("GridCell");
    // The edge reaches 1 beyond the cell and the ground stops 1 inside it, which leaves a rim 2
    // wide. Cells laid side by side overlap their rims, so the line between them is also 2 wide
    // and not 4.
    AddShape(painter->gridCellTemplate, "Edge", Palette::Soft, 0, Filling(Margins::All(-1)));
    AddShape(painter->gridCellTemplate, "Ground", Palette::White, 0, Filling(Margins::All(1)));
    AddShape(painter->gridCellTemplate, "Symbol", {}, 0, Filling(Margins::All(5)));

    painter->lineHolder = AsTemplate(AddShape(holder, "Lines", Palette::White, 0, Filling()));
    // The zero in the size is the direction in which the anchors stretch the line; the 4 is its
    // thickness.
    painter->lineH =
        AsTemplate(AddShape(holder, "LevelLine", Palette::Ink, 0, {.size = {0, 4}, .anchors = Anchors::Across}));
    painter->lineV =
        AsTemplate(AddShape(holder, "UprightLine", Palette::Ink, 0, {.size = {4, 0}, .anchors = Anchors::Upright}));
    return painter;
}
