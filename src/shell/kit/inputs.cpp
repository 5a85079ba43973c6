/*
 * Builds the controls that people type in, drag, read or tick out of plain child objects, and
 * hands those children to the control component that works them. The slider and the bar share
 * AddTrack, which makes the groove and its fill; AddSlider then adds a handle, while AddBar does
 * without one and turns input off. AddField and AddCheckBox take their colours from ColorsOn, so
 * that one builder serves both grounds.
 */
#include "shell/kit/inputs.h"

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/slider.h"
#include "engine/controls/toggle.h"
#include "shell/kit/arrangement.h"
#include "shell/kit/field_look.h"
#include "shell/kit/icons.h"
#include "shell/kit/texts.h"

namespace {

constexpr float USUAL_WIDTH = FIELD_SIZE.x;
constexpr float TRACK_HEIGHT = 14;

// The fill is a child of the groove, so it is laid out within the groove and not within the whole
// control. The slider comes back without a handle.
Ref<Slider> AddTrack(Ref<Object> object, const Placement& track, Color color) {
    auto slider = object->Add<Slider>();
    auto groove = AddShape(object, "Track", Palette::Line, Picture::ROUND, track);
    slider->fill = AddShape(groove->object, "Fill", color, Picture::ROUND, Filling())->object;
    return slider;
}

}  // namespace

Ref<InputField> AddField(Ref<Object> parent, std::string name, std::string hintKey, Placement placement,
                         const FieldOptions& options) {
    const GroundColors colors = ColorsOn(options.ground);
    auto object =
        AddBox(parent, std::move(name), colors.well, Measure::INNER_RADIUS, WithUsualSize(placement, FIELD_SIZE))
            ->object;
    // An icon moves the text from 36 to 108 to make room at the left. Of the usual width that
    // leaves 632 - 108 - 32 = 492, against 564 without an icon. The hint and the typed text share
    // this placement, so one appears where the other was.
    const Placement line = Filling({.left = options.icon.empty() ? 36.0f : 108.0f, .right = 32});
    const TypeStyle style = TypeStyle::Body.Left();
    auto hint = AddText(object, "Hint", std::move(hintKey), style.In(colors.hint).Spaced(1.2f), line);
    auto label = AddLabel(object->AddChild("Window", line), "Text", "", style.In(colors.text).OneLine());
    // Replaces the floor of 32.4 (36 * 0.9) that the style brings along.
    label->minSize = 0;
    label->richText = false;

    auto field = object->Add<InputField>();
    field->content = options.content;
    field->label = label;
    field->placeholder = hint->object;
    field->selectionColor = Palette::BaseLight.WithAlpha(0.45f);
    // A change of the text takes back the mark of a wrong entry.
    field->changed += {AddFieldLook(object, options.icon, colors), &FieldLook::SetWrong, false};
    return field;
}

Ref<Slider> AddSlider(Ref<Object> parent, std::string name, Placement placement) {
    auto object = parent->AddChild(std::move(name), WithUsualSize(placement, {536, Measure::TOUCH}));
    auto slider = AddTrack(object, {.size = {0, TRACK_HEIGHT}, .anchors = Anchors::Across}, Palette::Base);
    slider->handle = object->AddChild("Handle");
    const Vec2 bead(Measure::TOUCH);
    // From back to front. The edge lies 7 lower than the face, so a rim of it shows below. The
    // face is a box because shapes take no touches.
    AddShape(slider->handle, "Edge", Palette::BaseDark, Picture::ROUND, {.at = {0, -7}, .size = bead});
    AddBox(slider->handle, "Face", Palette::Base, Picture::ROUND, {.size = bead});
    AddShape(slider->handle, "Eye", Palette::White, Picture::ROUND, {.size = {28, 28}});
    return slider;
}

Ref<Slider> AddBar(Ref<Object> parent, std::string name, Placement placement, Color color) {
    auto bar = AddTrack(parent->AddChild(std::move(name), WithUsualSize(placement, {USUAL_WIDTH, TRACK_HEIGHT})),
                        Filling(), color);
    bar->interactable = false;
    // Or a touch of it would press a button that it belongs to.
    bar->object->Add<OpacityGroup>()->blocksInput = false;
    return bar;
}

Ref<Toggle> AddCheckBox(Ref<Object> parent, std::string name, std::string key, Placement placement, Ground ground) {
    constexpr float SIDE = 56;
    constexpr float RADIUS = 14;
    const GroundColors colors = ColorsOn(ground);
    auto object = parent->AddChild(std::move(name), WithUsualSize(placement, {USUAL_WIDTH, Measure::TOUCH}));
    auto box = AddShape(object, "Box", colors.accent, RADIUS, {.size = {SIDE, SIDE}, .anchors = Anchors::Left});
    box->stroke = Measure::THREAD;
    // In the colour of the box's outline, so a ticked box looks solid. It starts switched off and
    // is handed to the toggle below.
    auto mark = AddShape(box->object, "Mark", colors.accent, RADIUS, {.anchors = Anchors::Fill, .active = false});
    AddIcon(mark->object, "Tick", "check", colors.well, {.size = {44, 44}});
    AddText(object, "Text", std::move(key), TypeStyle::Caption.Left().In(colors.text).Spaced(1.25f),
            Filling({.left = SIDE + Measure::GAP}));

    // Sits on the whole row, which is 88 high, and not on the box of 56.
    auto toggle = object->Add<Toggle>();
    toggle->mark = mark->object;
    return toggle;
}
