/*
 * Builds the curved arrows and the rows and columns that display a combination or the player's
 * entries. Every `EntryList` gets `LockNumber::uS_MAX_INPUT` children up front; `Show` then fills
 * the first ones and hides the rest, so no object is made when the entries change. Each child
 * needs an "Arrow" and a label below it, since `Show` looks for both.
 */
#include "games/attention/dialvex/lock/entry_list.h"

#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 INPUT_SIZE{200, 76};
// 84 − 76 leaves 8, so that rows follow each other at `ROW_PITCH`, by which `Lock` sizes the card
// around them.
constexpr float INPUT_GAP = EntryList::ROW_PITCH - INPUT_SIZE.y;

}  // namespace

Ref<Picture> AddTurnArrow(Ref<Object> parent, const Placement& placement) {
    auto arrow = AddPicture(parent, "Arrow", "./art/clockwise.svg", placement);
    ShowWay(arrow, E_No_Direction::DIR_CW);
    return arrow;
}

void ShowWay(Ref<Picture> arrow, E_No_Direction way) {
    const bool clockwise = way == E_No_Direction::DIR_CW;
    // A scale of -1 mirrors the picture, so one image serves both ways.
    arrow->object->scale.x = clockwise ? 1 : -1;
    arrow->color = clockwise ? Palette::Base : LookOf(TarvelComponent::Attention).edge;
}

void EntryList::Show(const std::vector<LockNumber>& entries) {
    for (int i = 0; i < object->ChildCount(); ++i) {
        Ref<Object> entry = object->Child(i);
        entry->SetActive(i < std::ssize(entries));
        // Keeps `entries[i]` from being read past the end for the children left over. Entries
        // beyond the last child are not shown.
        if (!entry->IsActive()) continue;
        entry->GetBelow<Label>()->text = entries[i].GetDisplayText();
        ShowWay(entry->Find("Arrow")->Get<Picture>(), entries[i].Dir);
    }
}

Ref<EntryList> AddCombinationRow(Ref<Object> parent, const Placement& placement) {
    auto row = AddRow(parent, "Combination", placement, {.spacing = 16, .padding = Margins::All(48)});
    row->Add<Picture>()->radius = Measure::PANEL_RADIUS;
    for (int i = 0; i < LockNumber::uS_MAX_INPUT; ++i) {
        auto entry = AddShape(row, "Entry", Palette::Mist, Measure::INNER_RADIUS, {.size = {196, 296}})->object;
        AddTurnArrow(entry, {.at = {0, 60}, .size = {150, 120}});
        AddValue(entry, "Number", "", TypeStyle::Heading.Sized(80).OneLine(), {.at = {0, -68}, .size = {192, 136}});
    }
    return row->Add<EntryList>();
}

Ref<Object> AddSlotColumn(Ref<Object> parent, const Placement& placement) {
    // Size, gap and alignment match `AddInputColumn`, so that an entry covers its frame exactly.
    auto column = AddColumn(parent, "Slots", placement, {.spacing = INPUT_GAP, .alignment = Anchors::Top});
    for (int i = 0; i < LockNumber::uS_MAX_INPUT; ++i)
        AddShape(column, "Slot", Palette::Line, Measure::INNER_RADIUS, {.size = INPUT_SIZE})->stroke =
            Measure::HAIRLINE;
    return column;
}

Ref<EntryList> AddInputColumn(Ref<Object> parent, const Placement& placement) {
    auto column = AddColumn(parent, "Entries", placement, {.spacing = INPUT_GAP, .alignment = Anchors::Top});
    for (int i = 0; i < LockNumber::uS_MAX_INPUT; ++i) {
        // Inactive at first, so that the frames look empty until `Show` turns entries on.
        auto entry =
            AddShape(column, "Entry", Palette::Mist, Measure::INNER_RADIUS, {.size = INPUT_SIZE, .active = false})
                ->object;
        AddTurnArrow(entry, {.at = {-56, 0}, .size = {65, 52}});
        AddValue(entry, "Number", "", TypeStyle::Heading.Sized(48).Left().OneLine(), Filling({.left = 88}));
        AddEntrance(entry, 0.2f)->fromScale = 0.8f;
    }
    return column->Add<EntryList>();
}
