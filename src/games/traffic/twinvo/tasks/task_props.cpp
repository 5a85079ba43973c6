/*
 * Builds the keys, sheets and time bars of the tasks and picks colours that can be read on each
 * other. A key is a stack of layers whose order of creation matters; its methods then recolour or
 * show those layers. Inks are split into dark and light by one brightness test, which settles both
 * the paper under a word and which inks may appear together.
 */
#include "games/traffic/twinvo/tasks/task_props.h"

#include <fmt/core.h>

#include "engine/canvas/opacity_group.h"
#include "engine/core/chance.h"
#include "shell/kit/button_look.h"
#include "shell/kit/kit.h"

namespace {

// Weighted towards green, to which the eye is most sensitive. The task red comes to about 0.41 and
// is dark, the green to about 0.55 and is light.
bool IsDark(Color ink) { return 0.3f * ink.r + 0.6f * ink.g + 0.1f * ink.b < 0.5f; }

}  // namespace

Color TaskColors::PaperFor(Color ink) { return IsDark(ink) ? Palette::White : Paper; }

std::vector<Color> TaskColors::DrawInks(std::vector<Color> inks) {
    // Shuffled before the first ink is read, so chance also decides between dark and light. The
    // list must not be empty.
    Chance::Shuffle(inks);
    const bool dark = IsDark(inks[0]);
    std::erase_if(inks, [&](Color ink) { return IsDark(ink) != dark; });
    return inks;
}

void TaskKey::SetInk(Color ink) {
    face->color = TaskColors::PaperFor(ink);
    word->color = ink;
}

void TaskKey::ShowShape(int outline, int fill, Color ink) {
    constexpr std::array OUTLINES = {"circle", "square", "triangle", "star"};
    constexpr std::array FILLS = {"solid", "striped", "hollow"};
    const bool striped = fill == 1;
    face->color = TaskColors::Paper;
    // The rim lies under the picture and must match its fill, so striped shapes have a rim of
    // their own.
    Mask->image = fmt::format("./art/shapes/{}_{}.svg", OUTLINES.at(outline), striped ? "striped_rim" : "rim");
    Mask->color = Palette::White;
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
    // Both states repaint the word and the picture, so colours given by SetInk or ShowShape are
    // lost even when a key is raised again.
    face->color = Palette::White.WithAlpha(used ? 0.65f : 1);
    edge->object->SetActive(!used);
    word->color = Palette::Ink.WithAlpha(used ? Palette::DISABLED_ALPHA : 1);
    Image->color = Palette::White.WithAlpha(used ? Palette::DISABLED_ALPHA : 1);
}

Ref<Label> AddWord(Ref<Object> parent, float fontSize, const Placement& placement) {
    TextStyle style = TypeStyle::Heading.Sized(fontSize).OneLine().Spaced(1.2f);
    style.minSize = 30;
    return AddValue(parent, "Word", "", style, placement);
}

Ref<TaskKey> AddTaskKey(Ref<Object> parent, float fontSize, const Placement& placement) {
    auto object = parent->AddChild("Key", placement);
    object->Add<Button>();
    auto key = object->Add<TaskKey>();
    // Added before the face and shifted down, so that it shows as a rim below it; SetUsed hides it
    // to make the key look pressed in.
    key->edge = AddShape(object, "Edge", Palette::Ink.WithAlpha(0.3f), Measure::INNER_RADIUS,
                         Filling({.top = Measure::EDGE, .bottom = -Measure::EDGE}));
    key->face = AddShape(object, "Face", Palette::White, Measure::INNER_RADIUS, Filling());
    key->face->object->Add<OpacityGroup>();
    // Mask comes first, so that Image lies on top of it. Both stay hidden until a picture is set.
    for (Ref<Picture>* layer : {&key->Mask, &key->Image}) {
        *layer = AddShape(key->face->object, "Layer", Palette::White, 0, Filling(Margins::All(10)));
        (*layer)->object->Hide();
    }
    key->word = AddWord(key->face->object, fontSize, Filling({.left = 10, .right = 10}));
    key->ring = AddShape(key->face->object, "Ring", Palette::Right, Measure::INNER_RADIUS,
                         {.anchors = Anchors::Fill, .active = false});
    key->ring->stroke = 12;

    auto look = object->Add<ButtonLook>();
    look->edge = key->edge;
    look->face = key->face;
    return key;
}

Ref<Picture> AddSheet(Ref<Object> task) {
    return AddShape(task, "Sheet", Palette::White, Measure::PANEL_RADIUS,
                    {.at = {0, 80}, .size = {-56, 320}, .anchors = Anchors::Across});
}

Ref<Object> AddTimeBar(Ref<Object> card) {
    auto track = AddShape(card, "TimeBar", Palette::White, Picture::ROUND,
                          {.at = {0, -14}, .size = {-96, 24}, .anchors = Anchors::TopEdge});
    // The pivot at the left end makes the bar shrink towards the left when its x scale falls. It
    // has to stay the track's first child, which is where the task looks for it.
    AddShape(track->object, "Bar", Palette::Base, Picture::ROUND,
             {.at = {4, 0}, .size = {-8, -8}, .anchors = Anchors::Fill, .pivot = Vec2(0, 0.5f)});
    return track->object;
}

Vec2 PlaceInRows(int index, int count, int rows) {
    const int row = index % rows;
    // Rounds up so that earlier rows take the extra things: five in two rows make 3 and 2.
    const int inRow = (count - row + rows - 1) / rows;
    // Worked out in doubled steps and halved at the end, which keeps half steps exact. For five in
    // two rows, index 4 lies at (1, 0.5) and index 1 at (-0.5, -0.5).
    return Vec2(2 * (index / rows) - (inRow - 1), rows - 1 - 2 * row) / 2.0f;
}
