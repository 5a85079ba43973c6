/*
 * Builds panels and the things that stand in or over them: washes, fading ends, headings and value
 * rows. AddPanel lays a sheet first, so that it is behind everything else, then makes a page
 * inside the padding and, if asked, a deck along the foot. The page is a column when the panel's
 * height follows the content, and a plain rectangle otherwise. Backgrounds, decks and dividers are
 * left out of their parent's layout, which would otherwise line them up with the content.
 */
#include "shell/kit/panels.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/gradient.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/layout/line_layout.h"
#include "shell/kit/arrangement.h"
#include "shell/kit/entrance.h"
#include "shell/kit/texts.h"

namespace {

constexpr float SHADOW_DROP = 10;
constexpr float ENTRY_SECONDS = 0.3f;
constexpr float ENTRY_RISE = 40;

void AddSheet(Ref<Object> panel, const PanelOptions& options) {
    auto sheet = panel->AddChild("Sheet", Filling());
    LeaveOut(sheet);
    // Stays outside the clipped outline below, which would cut off the 10 by which it drops.
    AddShape(sheet, "Shadow", Palette::Shadow, Measure::PANEL_RADIUS,
             {.at = {0, -SHADOW_DROP}, .anchors = Anchors::Fill});
    if (options.deck == 0) {
        AddBox(sheet, "Ground", options.ground, Measure::PANEL_RADIUS, Filling());
        return;
    }
    // Both grounds have square corners and are rounded together by the clip, so the line where
    // they meet stays straight.
    auto outline = sheet->AddChild("Outline", Filling());
    outline->Add<Clip>()->radius = Measure::PANEL_RADIUS;
    // Reaches 2 under the deck so that no gap shows between them: with a deck of 192 it ends 190
    // above the foot, and the deck, added later, covers the overlap.
    AddBox(outline, "Ground", options.ground, 0, Filling({.bottom = options.deck - 2}));
    AddBox(outline, "DeckGround", Palette::Deep, 0, {.size = {0, options.deck}, .anchors = Anchors::BottomEdge});
}

}  // namespace

Panel AddPanel(Ref<Object> parent, std::string name, const Placement& placement, const PanelOptions& options) {
    Panel panel{.object = parent->AddChild(std::move(name), placement)};
    AddSheet(panel.object, options);

    // The deck counts as extra padding at the foot. A panel of 1120 by 640 with a padding of 64
    // and a deck of 192 has a page of 992 by 320.
    Margins margins = Margins::All(options.padding);
    margins.bottom += options.deck;
    if (FollowsContent(placement, 1)) {
        auto layout = panel.object->Add<ColumnLayout>();
        layout->padding = margins;
        layout->stretch = true;
        layout->fitHeight = true;
        panel.page = AddColumn(panel.object, "Page", {.anchors = Anchors::Across}, {.stretch = true});
    } else {
        panel.page = panel.object->AddChild("Page", Filling(margins));
    }

    // The anchors stretch the deck, so its width is a difference from the panel's: 1120 - 2 * 64 =
    // 992. Without a deck, `panel.deck` stays unset.
    if (options.deck > 0) {
        // Raised by half an edge, so that buttons look centred on it.
        panel.deck = panel.object->AddChild("Deck", {.at = {0, Measure::EDGE / 2},
                                                     .size = {-2 * options.padding, options.deck},
                                                     .anchors = Anchors::BottomEdge});
        // Its height is already in the bottom margin; as an item of the column it would be counted
        // twice.
        LeaveOut(panel.deck);
    }
    if (options.enters) AddEntrance(panel.object, ENTRY_SECONDS, ENTRY_RISE);
    return panel;
}

Ref<Picture> AddWash(Ref<Object> parent, std::string name, Color color) {
    return AddBox(parent, std::move(name), color, 0, Filling());
}

void AddFadingEnd(Ref<Object> window, Anchors side, float y, Vec2 size, Color ground) {
    // A gradient runs from top to bottom, so it lies on its side.
    const float turn = side == Anchors::Left ? -1 : 1;
    // Width and height are swapped because of the quarter turn: a `size` of 80 by 200 is built 200
    // wide and 80 high. The pivot is the middle of the lower edge, where the gradient is solid, so
    // that edge lies on the window's end and the clear one points inwards.
    auto end = window->AddChild(
        "FadingEnd",
        {.at = {0, y}, .size = {size.y, size.x}, .anchors = side, .pivot = Vec2(0.5f, 0), .rotation = 90 * turn});
    auto fade = end->Add<Gradient>();
    fade->top = ground.WithAlpha(0);
    fade->bottom = ground;
}

Ref<Label> AddHeading(Ref<Object> parent, std::string name, Sign sign, std::string key) {
    auto row =
        AddRow(parent, std::move(name), {.anchors = Anchors::Across}, {.spacing = 20, .alignment = Anchors::Left});
    AddSign(row, "Sign", sign);
    auto heading = AddParagraph(row, "Text", std::move(key), TypeStyle::Heading.Left().Spaced(1.25f));
    // Takes the width that the sign leaves, and wraps there.
    Grow(heading->object);
    return heading;
}

ValueRow AddValueRow(Ref<Object> parent, std::string name, std::string key, Placement placement,
                     const std::string& icon) {
    ValueRow row{.object = AddRow(parent, std::move(name), WithUsualSize(placement, {760, 100}), {.spacing = 20})};
    LeaveOut(AddDivider(row.object, "Divider", {.anchors = Anchors::Bottom})->object);
    if (!icon.empty()) AddIcon(row.object, "Icon", icon);
    row.caption =
        AddParagraph(row.object, "Caption", std::move(key), TypeStyle::Body.Left().In(Palette::Soft).Spaced(1.2f));
    // Takes the spare width and so pushes the value to the right end.
    Grow(row.caption->object);
    row.value = AddValue(row.object, "Value", "", TypeStyle::Strong.Right());
    return row;
}
