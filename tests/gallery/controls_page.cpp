/*
 * Lays out the kit's controls in their different states on two gallery pages. The first shows
 * buttons, beads, links, sliders, bars and lists; the second shows the same set of fields and
 * check boxes twice, on the page and on a dark deck. AddStates takes a function that adds one
 * control and calls it for each state, so all kinds of button share one row layout.
 */
#include <fmt/core.h>

#include "engine/controls/scroll_view.h"
#include "engine/controls/slider.h"
#include "engine/controls/toggle.h"
#include "shell/kit/field_look.h"
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

namespace {

constexpr float CELL_WIDTH = 400;
constexpr float LIST_WIDTH = 300;
constexpr float BAR_WIDTH = 160;
constexpr Placement FIELD{.size = {CELL_WIDTH, 104}};
constexpr Placement LINE{.size = {CELL_WIDTH, Measure::TOUCH}};

/// A button at rest, pressed and disabled.
template <class Add>
void AddStates(Ref<Object> row, Add add) {
    add(row, "Normal");
    // The touch is not followed by a release, which leaves the control standing in its pressed
    // state.
    add(row, "Pressed")->WhenTouched(Gesture::Press, {});
    add(row, "Disabled")->interactable = false;
}

void AddButtons(Ref<Object> row, const ButtonOptions& options) {
    AddStates(row, [&](Ref<Object> parent, const char* name) {
        return AddButton(parent, name, "Common_Next", {.size = {260, 96}}, options);
    });
    // Beads take only the colours from the options; the icon and arrow apply to the wide buttons
    // alone.
    AddStates(row,
              [&](Ref<Object> parent, const char* name) { return AddBead(parent, name, "home", {}, options.colors); });
}

Ref<Object> AddDeck(Ref<Object> column) {
    auto deck = AddColumn(column, "Deck", {}, {.padding = Margins::All(24)});
    // The picture sits on the column's own object, so the ground covers the contents together with
    // their padding of 24.
    auto ground = deck->Add<Picture>();
    ground->color = Palette::Deep;
    ground->radius = Measure::PANEL_RADIUS;
    return deck;
}

void AddInputs(Ref<Object> column, Ground ground) {
    auto add = [&](Ref<Object> row, const char* name, const char* text, FieldOptions options) {
        // Overwrites whatever ground the caller gave, so the calls below can leave it out.
        options.ground = ground;
        auto field = AddField(row, name, "Common_Save", FIELD, options);
        field->text = text;
        return field;
    };
    auto first = AddRow(column, "Fields");
    add(first, "EmptyField", "", {.icon = "mail"});
    add(first, "TypingField", "", {.icon = "mail"});
    // The flag is what marks the field as wrong; it is set by hand here and does not follow from
    // the text.
    add(first, "WrongField", "anna@", {.icon = "mail"})->Get<FieldLook>()->wrong = true;

    auto second = AddRow(column, "MoreFields");
    add(second, "MaskedField", "secret", {"lock", InputField::Content::Masked});
    add(second, "LongField", "A text that is too long for its field", {});
    add(second, "DisabledField", "Read only", {})->interactable = false;

    auto third = AddRow(column, "CheckBoxes");
    AddCheckBox(third, "Off", "Common_No", LINE, ground);
    AddCheckBox(third, "On", "Common_Yes", LINE, ground)->isOn = true;
    AddCheckBox(third, "Disabled", "Common_No", LINE, ground)->interactable = false;
}

void AddSliders(Ref<Object> row) {
    auto sliders = AddColumn(row, "Sliders", {}, {.spacing = 8});
    auto bars = AddColumn(row, "Bars", {}, {.spacing = 8});
    // Both ends of the range and a value between them. Slider and bar get cells of the same height
    // in columns with the same spacing, which keeps each pair level.
    for (float value : {0.0f, 0.6f, 1.0f}) {
        AddSlider(sliders, "Slider", {.size = {LIST_WIDTH, Measure::TOUCH}})->value = value;
        AddBar(bars->AddChild("Line", {.size = {BAR_WIDTH, Measure::TOUCH}}), "Bar", {.size = {BAR_WIDTH, 0}})->value =
            value;
    }
}

void AddList(Ref<Object> row, const char* name) {
    ScrollList list = AddScrollList(row, name, {.size = {LIST_WIDTH, 280}});
    for (int i = 1; i <= 8; ++i) {
        // All rows carry the same label, so the number is what tells them apart when the list is
        // scrolled.
        AddValueRow(list.content, fmt::format("Row{}", i), "Score_Memory").value->text = std::to_string(i);
    }
}

}  // namespace

void AddControlsPage(Ref<Object> page) {
    auto column = AddColumn(page, "Controls", Filling(), {.spacing = 40, .stretch = true});
    AddButtons(AddRow(column, "SunButtons"), {.colors = ButtonColors::SunOnPage, .arrow = true});
    AddButtons(AddRow(column, "LightButtons"), {.colors = ButtonColors::Light, .icon = "play"});
    AddButtons(AddRow(AddDeck(column), "DeckButtons"), {.colors = ButtonColors::Deck});
    AddStates(AddRow(column, "Links"),
              [](Ref<Object> parent, const char* name) { return AddLink(parent, name, "Common_Done"); });

    auto row = AddRow(column, "Ranges", {}, {.spacing = 64});
    AddSliders(row);
    AddList(row, "List");
    AddList(row, "ScrolledList");
}

void AddInputsPage(Ref<Object> page) {
    auto column = AddColumn(page, "Inputs", Filling(), {.spacing = 40, .stretch = true});
    // Both calls must get the ground that matches what lies behind the column, since it decides
    // the look of the fields and boxes.
    AddInputs(AddColumn(column, "Sheet"), Ground::Page);
    AddInputs(AddDeck(column), Ground::Deck);
}
