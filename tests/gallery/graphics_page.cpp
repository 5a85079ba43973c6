/*
 * Shows a grid of small exhibits, each one drawing feature of pictures, lines, meshes, clips or
 * labels with its caption below. The EXHIBITS table pairs each caption with a function that fills
 * a cell, and AddGraphicsPage walks the table and makes the cells. The helpers before it draw the
 * basic shapes that the entries then vary.
 */
#include "engine/canvas/clip.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

namespace {

// COLUMNS * ROWS is also the size of EXHIBITS. With a bigger grid and no new entries, the rest of
// the table would hold null pointers, which AddGraphicsPage would use.
constexpr int COLUMNS = 6;
constexpr int ROWS = 4;
constexpr float SIDE = 170;

using Cell = Ref<Object>;

Ref<Picture> Box(Cell cell, float radius, float stroke = 0) {
    auto box = AddBox(cell, "Box", Palette::Base, radius, Filling());
    box->stroke = stroke;
    return box;
}

Ref<Picture> Card(Cell cell) { return AddPicture(cell, "Card", "games/memory/tilvane/card.svg", Filling()); }

void FillPartly(Ref<Picture> picture, Picture::Fill fill) {
    picture->fill = fill;
    picture->fillAmount = 0.65f;
}

Ref<LineStrip> Line(Cell cell, Color color, float width) {
    auto line = cell->Add<LineStrip>();
    // Measured from the middle of the cell, whose edges are 85 away, so the widest stroke of 16
    // still has room at the sides.
    line->points = {{-75, -60}, {-40, 60}, {0, -10}, {35, 30}, {75, -60}};
    line->color = color;
    line->width = width;
    return line;
}

void Mesh(Cell cell) {
    auto mesh = cell->Add<FlatMesh>();
    // The corners are half of SIDE, 85, and have to change with it.
    mesh->vertices = {{-85, -85, 0}, {85, -85, 0}, {85, 85, 0}, {-85, 85, 0}};
    mesh->colors = {Palette::Base, Palette::Right, Palette::Sun, Palette::Wrong};
    // The two triangles wind in opposite directions, so the square is only complete if both
    // windings are drawn.
    mesh->triangles = {0, 1, 2, 0, 3, 2};
}

void Clipped(Cell cell) {
    cell->Add<Clip>()->radius = Picture::ROUND;
    // At 1.4 the card is 238 wide in a cell of 170, so it overhangs by 34 on each side and gives
    // the clip something to cut.
    Card(cell)->object->SetScale(1.4f);
}

Ref<Label> Text(Cell cell, std::string text, const TextStyle& style = TypeStyle::Body) {
    // The frame shows the edges of the cell, against which the alignment of the text can be
    // judged.
    Box(cell, 0, 2)->color = Palette::Line;
    return AddLabel(cell, "Text", std::move(text), style);
}

struct Exhibit {
    const char* caption;
    // A plain function pointer, so the lambdas in the table must not capture anything.
    void (*add)(Cell);
};

constexpr Exhibit EXHIBITS[COLUMNS * ROWS] = {
    {"box", [](Cell cell) { Box(cell, 0); }},
    {"rounded", [](Cell cell) { Box(cell, 48); }},
    {"outline", [](Cell cell) { Box(cell, 24, 5); }},
    {"disc", [](Cell cell) { Box(cell, Picture::ROUND); }},
    {"radial fill", [](Cell cell) { FillPartly(Box(cell, Picture::ROUND, 14), Picture::Fill::Clockwise); }},
    {"upward fill", [](Cell cell) { FillPartly(Card(cell), Picture::Fill::BottomToTop); }},
    {"image", [](Cell cell) { Card(cell)->radius = 24; }},
    {"tinted", [](Cell cell) { Card(cell)->color = Palette::Sun; }},
    {"turned", [](Cell cell) { Card(cell)->object->rotation = 8; }},
    {"shifted", [](Cell cell) { Card(cell)->textureOffset = Vec2(0.5f, 0); }},
    {"clipped", Clipped},
    {"faded", [](Cell cell) { Card(cell)->object->Add<OpacityGroup>()->alpha = 0.3f; }},
    {"line", [](Cell cell) { Line(cell, Palette::Base, 5); }},
    {"translucent", [](Cell cell) { Line(cell, Palette::Base.WithAlpha(0.4f), 16)->closed = true; }},
    {"mesh", Mesh},
    {"mirrored", [](Cell cell) { Text(cell, "42", TypeStyle::Title)->object->scale.x = -1; }},
    {"top left", [](Cell cell) { Text(cell, "One\ntwo", TypeStyle::Body.Left().Top()); }},
    {"bottom right", [](Cell cell) { Text(cell, "One\ntwo", TypeStyle::Body.Right().Bottom()); }},
    {"light", [](Cell cell) { Text(cell, "Ag", TypeStyle::Title); }},
    {"bold", [](Cell cell) { Text(cell, "Ag", TypeStyle::Heading); }},
    {"underlined", [](Cell cell) { Text(cell, "Sign up")->underline = true; }},
    {"shrunk", [](Cell cell) { Text(cell, "Gedächtnis")->minSize = 20; }},
    {"mark-up",
     [](Cell cell) {
         Text(cell, "<b>b</b> <i>i</i> <size=60>7</size> <color=#00FF00>↑</color><color=#FF0000>↓</color>");
     }},
    {"no mark-up", [](Cell cell) { Text(cell, "1 < 2 & <x> ÷ €"); }},
};

}  // namespace

void AddGraphicsPage(Ref<Object> page) {
    for (int i = 0; i < COLUMNS * ROWS; ++i) {
        // Gives the middle of the cell as a share of the page. Rows are counted from the top but y
        // grows upwards, hence the flip: index 0 gives (0.5, 3.5) / (6, 4), about (0.08, 0.88), at
        // the top left.
        Vec2 share = (Vec2(i % COLUMNS, ROWS - 1 - i / COLUMNS) + 0.5f) / Vec2(COLUMNS, ROWS);
        auto place = page->AddChild(EXHIBITS[i].caption, {.anchors = {share, share}});
        // The cell is a sibling of the caption, so clips and other components added to it leave
        // the caption alone.
        EXHIBITS[i].add(place->AddChild("Cell", {.at = {0, 25}, .size = Vec2(SIDE)}));
        AddLabel(place, "Caption", EXHIBITS[i].caption, TypeStyle::Caption.Sized(30), {.at = {0, -92}});
    }
}
