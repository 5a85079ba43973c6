/*
 * Builds the parts of a sheet from the kit: a washed layer, the panel on it, a title, a card and
 * rows, with `Strip` computing places measured from the page's top.
 */
#include "gameframework/sheet/sheet.h"

#include "engine/layout/label_fit.h"
#include "shell/kit/entrance.h"

namespace {

/// 1680 wide at 16:9 and 1376 at 4:3.
constexpr Placement SHEET{.at = {0, 5}, .size = {464, -90}, .anchors = {{11 / 60.0f, 0}, {49 / 60.0f, 1}}};
constexpr float WASH_ALPHA = 0.65f;
constexpr float ENTRY_SECONDS = 0.3f;

}  // namespace

// The anchors hold the shares, and the size only the difference of the offsets. From {0.5, 10} to
// {1, -10} on a page 1000 wide gives a width of 500 - 20 = 480, beginning at 510.
Placement Strip(PageX left, PageX right, float top, float height) {
    return {.at = {left.offset, -top},
            .size = {right.offset - left.offset, height},
            .anchors = {{left.share, 1}, {right.share, 1}},
            .pivot = Vec2(0, 1)};
}

Ref<Object> AddSheetLayer(Ref<Object> parent, std::string name, Color ground) {
    auto layer = AddWash(parent, std::move(name), ground.WithAlpha(WASH_ALPHA))->object;
    layer->Hide();
    AddEntrance(layer, ENTRY_SECONDS);
    return layer;
}

Panel AddSheet(Ref<Object> parent, std::string name, float deck) {
    // The layer already fades in with everything on it, so the panel has no entrance of its own.
    return AddPanel(parent, std::move(name), SHEET, {.deck = deck, .enters = false});
}

Ref<LocalizeText> AddSheetTitle(const Panel& sheet, PageX right) {
    auto title = AddText(sheet.page, "Title", "", TypeStyle::Title.Left().Spaced(1.1f), Strip({}, right, -32, 112));
    title->minSize = 48;
    return title->Get<LocalizeText>();
}

Ref<Object> AddSheetCard(Ref<Object> page, const Placement& placement) {
    auto card = AddPicture(page, "Card", "./card.svg", placement);
    card->radius = Measure::INNER_RADIUS;
    card->takesTouches = false;
    card->object->Hide();
    return card->object;
}

ValueRow AddSheetRow(Ref<Object> column, std::string name, std::string key, float height) {
    ValueRow row = AddValueRow(column, std::move(name), std::move(key), {.size = {1, height}});
    // The height is fixed instead of fitted, so a long caption shrinks, down to 30, and wraps
    // rather than making the row taller.
    row.caption->Get<LabelFit>()->fitHeight = false;
    row.caption->object->size.y = height;
    row.caption->minSize = 30;
    row.caption->lineHeight = 1.1f;
    return row;
}
