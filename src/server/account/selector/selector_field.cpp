/*
 * Builds the objects of a selector and the blocker it is lifted onto. AddSelector makes a slot in
 * the form, and in it the selector with its sheet, closed field, optional search field and list,
 * each of which is handed to the Selector component. The sheet, search field and list start
 * hidden, and their size and place are partly provisional: Selector::UpdateScrollSize completes
 * them on opening, and counts on the anchors and offsets chosen here.
 */
#include "server/account/selector/selector_field.h"

#include "engine/canvas/clip.h"
#include "engine/canvas/screen.h"
#include "engine/controls/scroll_view.h"
#include "server/account/selector/scroll_input_handler.h"
#include "server/account/selector/selector_blocker.h"
#include "server/account/selector/selector_item_drag_click.h"
#include "shell/kit/entrance.h"
#include "shell/kit/field_look.h"
#include "shell/kit/kit.h"
#include "shell/navigation/esc_button.h"

namespace {

constexpr float SHEET_PADDING = 40;
constexpr float SHEET_TOP = 24;
constexpr float GAP = 16;
constexpr TypeStyle ENTRY_STYLE = TypeStyle::Body.Left().Spaced(1.1f);

/// Hidden, and as wide as the field, that far below it.
Placement Below(float distance, float height) {
    // The pivot at the top makes the part grow downwards from `distance` below the field.
    // UpdateScrollSize reads that distance back from `at.y`.
    return {.at = {0, -distance},
            .size = {0, height},
            .anchors = Anchors::BottomEdge,
            .pivot = Vec2(0.5f, 1),
            .active = false};
}

void AddSheet(Ref<Selector> selector, const std::string& titleKey) {
    // The negative insets let the sheet reach 40 beyond the field at the sides and 24 above it.
    // UpdateScrollSize replaces the bottom one, and uses the left one as the margin below the
    // list.
    auto sheet = AddBox(selector->object, "Border", Palette::White, Measure::PANEL_RADIUS,
                        Filling({-SHEET_PADDING, -SHEET_TOP, -SHEET_PADDING, 0}))
                     ->object;
    // Taking 80 off the width and starting 24 down undoes the sheet's overhang, so the header
    // covers the field's place exactly.
    auto header =
        AddRow(sheet, "Header",
               {.at = {0, -SHEET_TOP}, .size = {-2 * SHEET_PADDING, FIELD_SIZE.y}, .anchors = Anchors::TopEdge},
               {.padding = {.left = 36}});
    Grow(AddParagraph(header, "Title", titleKey, TypeStyle::Strong.Sized(44).Left())->object);
    auto close = AddBead(header, "CloseListButton", "close", {.size = Vec2(Measure::TOUCH)}, ButtonColors::Light);
    close->clicked += {selector, &Selector::DeSelected};
    sheet->Hide();
    selector->dropdownBorder = sheet;
}

void AddClosedField(Ref<Selector> selector, const std::string& titleKey, const SelectorOptions& options) {
    const GroundColors colors = ColorsOn(options.ground);
    auto well = AddBox(selector->object, "Field", colors.well, Measure::INNER_RADIUS, Filling())->object;
    // Choosing a row takes the wrong mark off the field. SetValue raises no event and leaves it.
    selector->OnSelect += {AddFieldLook(well, options.icon, colors), &FieldLook::SetWrong, false};
    AddIcon(well, "Arrow", "chevron_down", colors.accent,
            {.at = {-16, 0}, .size = {40, 40}, .anchors = Anchors::Right});
    // The window begins a little before the text, whose first letter may reach to the left.
    auto window = well->AddChild("Window", Filling({.left = options.icon.empty() ? 24.0f : 100.0f, .right = 56}));
    window->Add<Clip>();
    // The text starts 24 + 8 = 32 from the edge, or 108 beside an icon.
    auto line = window->AddChild("Line", Filling({.left = 8}));
    // A field without an icon is a narrow one.
    const TypeStyle hint = options.icon.empty() ? ENTRY_STYLE.Sized(32) : ENTRY_STYLE;
    selector->placeholder = AddText(line, "Hint", titleKey, hint.OneLine().In(colors.hint), Filling())->object;
    selector->textField = AddLabel(line, "Text", "", ENTRY_STYLE.In(colors.text));
    // The text may be a stored value that no list contains, so it is shown literally.
    selector->textField->richText = false;
    selector->loadingTxt =
        AddLabel(line, "Loading", "", ENTRY_STYLE.In(colors.hint), {.anchors = Anchors::Fill, .active = false});
    selector->field = well->Add<Button>();
    selector->field->clicked += {selector, &Selector::Selected};
}

void AddList(Ref<Selector> selector, float distance) {
    // The height of 0 lasts until the first opening.
    auto window = selector->object->AddChild("List", Below(distance, 0));
    window->Add<Clip>()->radius = Measure::INNER_RADIUS;
    auto view = selector->dropdown = window->Add<ScrollView>();
    view->content = window->AddChild("Content", {.anchors = Anchors::TopEdge});
    AddScrollThumb(view);

    const Placement line{.size = {0, Measure::TOUCH}, .anchors = Anchors::TopEdge};
    const Placement text = Filling({.left = 36, .right = 88});
    selector->nothingFound = window->AddChild("NothingFound", line);
    AddText(selector->nothingFound, "Text", "Profile_NothingFound", ENTRY_STYLE.In(Palette::Soft), text);

    auto item = AddBox(view->content, "Item", Palette::White, Measure::INNER_RADIUS, line)->object;
    auto row = item->Add<SelectorItemDragClick>();
    row->selector = selector;
    row->scrollViewContainer = view;
    row->label = AddLabel(item, "Text", "", ENTRY_STYLE, text);
    row->label->richText = false;
    row->tick =
        AddIcon(item, "Tick", "check", Palette::White, {.at = {-32, 0}, .size = {44, 44}, .anchors = Anchors::Right})
            ->object;
    item->SetAside();
    // UpdateScrollSize multiplies this item's height by the number of entries, so a change to its
    // placement also changes the length of the list.
    selector->selectorItem = item;
}

}  // namespace

Ref<Object> AddSelectorBlocker(Ref<Object> overlay) {
    auto object = overlay->AddChild("SelectorBlocker", {.anchors = Anchors::Fill, .active = false});
    auto blocker = object->Add<SelectorBlocker>();
    auto veil = AddWash(object, "Veil")->object;
    AddEntrance(veil, 0.2f);
    veil->Add<Button>()->clicked += {blocker, &SelectorBlocker::OnClick};
    veil->Add<EscButton>();
    // UpdateScrollSize finds this child by its name. The sheet reaches 24 above the content and 40
    // below it, so raising the room by (40 - 24) / 2 = 8 centres the sheet as a whole. At its
    // tallest it measures 888 + 64 = 952.
    object->AddChild("AnchorChecker", {.at = {0, (SHEET_PADDING - SHEET_TOP) / 2}, .size = {760, 888}});
    Screen::resized += {blocker, &SelectorBlocker::UpdateLayout};
    return object;
}

Ref<Selector> AddSelector(Ref<Object> parent, const std::string& name, const std::string& titleKey, Ref<Object> blocker,
                          const SelectorOptions& options) {
    // The slot stays in the form while the selector is lifted. It keeps the place free, gives
    // UpdateScrollSize the field's height, and is the parent that DeSelected returns to.
    auto slot = parent->AddChild(name + "Slot", {.size = FIELD_SIZE});
    auto selector = slot->AddChild(name, Filling())->Add<Selector>();
    selector->blocker = blocker;
    AddSheet(selector, titleKey);
    AddClosedField(selector, titleKey, options);
    if (options.searchable) {
        selector->searchBox = AddField(selector->object, "SearchField", "Profile_Search", Below(GAP, Measure::TOUCH),
                                       {.icon = "search", .ground = Ground::Page})
                                  ->object;
        // The handler's WhenCreated hooks the search to `mySelector`, which has to be set by then.
        selector->searchBox->Add<ScrollInputHandler>()->mySelector = selector;
    }
    // A search field moves the list down by its own height and a second gap: with a height of 100,
    // from 16 to 132.
    AddList(selector, options.searchable ? 2 * GAP + Measure::TOUCH : GAP);
    return selector;
}
