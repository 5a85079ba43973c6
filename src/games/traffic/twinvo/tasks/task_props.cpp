#include "games/traffic/twinvo/tasks/task_props.h"

#include <fmt/core.h>

#include "engine/canvas/opacity_group.h"
#include "engine/math/maths.h"
#include "shell/kit/button_look.h"
#include "shell/kit/kit.h"

Color TaskColors::RimOf(Color ink) { return ink.g < 0.4f ? Palette::White : Palette::Ink; }

void InkedWord::SetText(const std::string& text) {
    for (const Ref<Label>& copy : object->All<Label>()) copy->text = text;
}

void InkedWord::SetInk(Color ink) {
    label->color = ink;
    for (const Ref<Label>& copy : rim->All<Label>()) copy->color = TaskColors::RimOf(ink);
    rim->Show();
}

void TaskKey::SetColors(Color faceColor, Color edgeColor) {
    face->color = faceColor;
    edge->color = edgeColor;
}

void TaskKey::SetInk(Color ink) {
    SetColors(TaskColors::Slate, TaskColors::SlateEdge);
    word->SetInk(ink);
}

void TaskKey::ShowShape(int outline, int fill, Color ink) {
    constexpr std::array OUTLINES = {"circle", "square", "triangle", "star"};
    constexpr std::array FILLS = {"solid", "striped", "hollow"};
    SetColors(TaskColors::Slate, TaskColors::SlateEdge);
    Mask->image = fmt::format("./art/shapes/{}_rim.svg", OUTLINES.at(outline));
    Mask->color = TaskColors::RimOf(ink);
    Image->image = fmt::format("./art/shapes/{}_{}.svg", OUTLINES.at(outline), FILLS.at(fill));
    Image->color = ink;
    Mask->object->Show();
    Image->object->Show();
}

void TaskKey::Outline(Color color) {
    ring->color = color;
    ring->object->Show();
}

void TaskKey::SetUsed(bool used) {
    face->color = used ? Palette::Line : Palette::White;
    word->label->color = Palette::Ink.WithAlpha(used ? Palette::DISABLED_ALPHA : 1);
    Image->color = Palette::White.WithAlpha(used ? Palette::DISABLED_ALPHA : 1);
}

Ref<InkedWord> AddInkedWord(Ref<Object> parent, float fontSize, const Placement& placement) {
    constexpr int RIM_COPIES = 6;
    TextStyle style = TypeStyle::Heading.Sized(fontSize).OneLine().Spaced(1.2f);
    style.minSize = 30;

    auto word = parent->AddChild("Word", placement)->Add<InkedWord>();
    word->rim = word->object->AddChild("Rim", {.anchors = Anchors::Fill, .active = false});
    for (int copy = 0; copy < RIM_COPIES; ++copy) {
        const float angle = 2 * PI * static_cast<float>(copy) / RIM_COPIES;
        const Vec2 offset = Vec2(std::sin(angle), std::cos(angle)) * (1 + fontSize / 50);
        AddLabel(word->rim, "Copy", "", style, {.at = offset, .anchors = Anchors::Fill});
    }
    word->label = AddLabel(word->object, "Text", "", style);
    return word;
}

Ref<TaskKey> AddTaskKey(Ref<Object> parent, float fontSize, const Placement& placement) {
    auto object = parent->AddChild("Key", placement);
    object->Add<Button>();
    auto key = object->Add<TaskKey>();
    key->edge = AddShape(object, "Edge", Palette::Ink.WithAlpha(0.3f), Measure::INNER_RADIUS,
                         Filling({.top = Measure::EDGE, .bottom = -Measure::EDGE}));
    key->face = AddShape(object, "Face", Palette::White, Measure::INNER_RADIUS, Filling());
    key->face->object->Add<OpacityGroup>();
    key->word = AddInkedWord(key->face->object, fontSize, Filling({.left = 10, .right = 10}));

    const auto addLayer = [&](std::string name) {
        auto layer = AddShape(key->face->object, std::move(name), Palette::White, 0, Filling(Margins::All(10)));
        layer->object->Hide();
        return layer;
    };
    key->Mask = addLayer("Mask");
    key->Image = addLayer("Image");
    key->ring = AddShape(key->face->object, "Ring", Palette::Right, Measure::INNER_RADIUS,
                         {.anchors = Anchors::Fill, .active = false});
    key->ring->stroke = 12;

    auto look = object->Add<ButtonLook>();
    look->edge = key->edge;
    look->face = key->face;
    return key;
}

Ref<Object> AddTimeBar(Ref<Object> card) {
    auto track = AddShape(card, "TimeBar", Palette::White, Picture::ROUND,
                          {.at = {0, -14}, .size = {-96, 24}, .anchors = Anchors::TopEdge});
    AddShape(track->object, "Bar", Color::Hex(0x169483), Picture::ROUND,
             {.at = {4, 0}, .size = {-8, -8}, .anchors = Anchors::Fill, .pivot = Vec2(0, 0.5f)});
    return track->object;
}

Vec2 PlaceInRows(int index, int count, int rows) {
    const int row = index % rows;
    const int inRow = (count - row + rows - 1) / rows;
    return Vec2(2 * (index / rows) - (inRow - 1), rows - 1 - 2 * row) / 2.0f;
}
