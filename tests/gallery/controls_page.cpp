#include <fmt/core.h>

#include "engine/controls/scroll_view.h"
#include "engine/controls/slider.h"
#include "engine/controls/toggle.h"
#include "shell/kit/field_look.h"
#include "shell/kit/kit.h"
#include "tests/gallery/gallery.h"

namespace {

constexpr float CELL_WIDTH = 400;
constexpr Placement FIELD{.size = {CELL_WIDTH, 104}};
constexpr Placement LINE{.size = {CELL_WIDTH, Measure::TOUCH}};

/// A button at rest, pressed and disabled.
template <class Add>
void AddStates(Ref<Object> row, Add add) {
    add(row, "Normal");
    add(row, "Pressed")->WhenTouched(Gesture::Press, {});
    add(row, "Disabled")->interactable = false;
}

void AddButtons(Ref<Object> row, const ButtonOptions& options) {
    AddStates(row, [&](Ref<Object> parent, const char* name) {
        return AddButton(parent, name, "Common_Next", {.size = {260, 96}}, options);
    });
    AddStates(row,
              [&](Ref<Object> parent, const char* name) { return AddBead(parent, name, "home", {}, options.colors); });
}

void AddFields(Ref<Object> deck) {
    auto first = AddRow(deck, "Fields");
    AddField(first, "EmptyField", "Common_Save", FIELD, {.icon = "mail"});
    AddField(first, "TypingField", "Common_Save", FIELD, {.icon = "mail"});
    auto wrong = AddField(first, "WrongField", "Common_Save", FIELD, {.icon = "mail"});
    wrong->text = "anna@";
    wrong->Get<FieldLook>()->wrong = true;

    auto second = AddRow(deck, "MoreFields");
    AddField(second, "MaskedField", "Common_Save", FIELD, {"lock", InputField::Content::Masked})->text = "secret";
    AddField(second, "LongField", "Common_Save", FIELD)->text = "A text that is too long for its field";
    auto disabled = AddField(second, "DisabledField", "Common_Save", FIELD);
    disabled->text = "Read only";
    disabled->interactable = false;
}

void AddChoices(Ref<Object> row) {
    auto boxes = AddColumn(row, "CheckBoxes", {}, {.spacing = 0});
    AddCheckBox(boxes, "Off", "Common_No", LINE);
    AddCheckBox(boxes, "On", "Common_Yes", LINE)->isOn = true;
    AddStates(AddRow(boxes, "Links", LINE),
              [](Ref<Object> parent, const char* name) { return AddLink(parent, name, "Common_Done"); });

    auto sliders = AddColumn(row, "Sliders", {}, {.spacing = 0});
    AddSlider(sliders, "EmptySlider", LINE);
    AddSlider(sliders, "Slider", LINE)->value = 0.6f;
    AddBar(sliders->AddChild("BarLine", LINE), "Bar", {.size = {CELL_WIDTH, 0}})->value = 0.8f;

    ScrollList list = AddScrollList(row, "List", {.size = {CELL_WIDTH, 250}});
    for (int i = 1; i <= 8; ++i) {
        AddValueRow(list.content, fmt::format("Row{}", i), "Score_Memory").value->text = std::to_string(i);
    }
}

}  // namespace

void AddControlsPage(Ref<Object> page) {
    auto column = AddColumn(page, "Controls", Filling(), {.stretch = true});
    AddButtons(AddRow(column, "SunButtons"), {.arrow = true});
    AddButtons(AddRow(column, "LightButtons"), {.colors = ButtonColors::Light, .icon = "play"});

    auto deck = AddColumn(column, "Deck", {}, {.padding = Margins::All(32)});
    auto ground = deck->Add<Picture>();
    ground->color = Palette::Deep;
    ground->radius = Measure::PANEL_RADIUS;
    AddButtons(AddRow(deck, "DeckButtons"), {.colors = ButtonColors::Deck});
    AddFields(deck);

    AddChoices(AddRow(column, "Choices", {}, {.spacing = 48}));
}
