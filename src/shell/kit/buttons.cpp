/*
 * Assembles the kinds of button from one base: AddRaisedFace makes the object with its Button,
 * ButtonLook, edge and face, and each public function adds its icon or caption to the face. The
 * parts are made without their final colours. SetColors paints them, so it must come after the
 * last part has been handed to the look.
 */
#include "shell/kit/buttons.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/arrangement.h"
#include "shell/kit/caption_layout.h"
#include "shell/kit/icons.h"
#include "shell/kit/texts.h"
#include "shell/navigation/load_level.h"

namespace {

constexpr float USUAL_HEIGHT = 96;
constexpr float LEAST_WIDTH = 240;
constexpr float SIDE_PADDING = 44;
constexpr Vec2 ICON_SIZE{48, 48};
// The icon covers 0.54 of the bead each way, about 52 on one of 96.
constexpr Anchors BEAD_ICON{{0.23f, 0.23f}, {0.77f, 0.77f}};

Ref<ButtonLook> AddRaisedFace(Ref<Object> parent, std::string name, const Placement& placement, int sound) {
    auto object = parent->AddChild(std::move(name), placement);
    auto button = object->Add<Button>();
    auto look = object->Add<ButtonLook>();
    // The edge is added before the face to lie behind it, and a little lower, so that a strip of
    // it shows below.
    look->edge = AddShape(object, "Edge", {}, Picture::ROUND, {.at = {0, -Measure::EDGE}, .anchors = Anchors::Fill});
    look->face = AddShape(object, "Face", {}, Picture::ROUND, Filling());
    // ButtonLook fades this group when a face has neither caption nor icon.
    look->face->object->Add<OpacityGroup>();
    look->sound = sound;
    button->clicked += {look, &ButtonLook::PlaySound};
    return look;
}

// The caption's width of 1 is a mere start, which CaptionLayout::Arrange replaces. The layout
// reads the caption through the look, so the caption is set first.
Ref<CaptionLayout> AddCaption(Ref<ButtonLook> look, std::string key, const TextStyle& style, bool setsWidth) {
    look->caption =
        AddText(look->face->object, "Text", std::move(key), style, {.size = {1, 0}, .anchors = Anchors::Upright});
    auto layout = look->object->Add<CaptionLayout>();
    layout->fitWidth = setsWidth;
    return layout;
}

}  // namespace

Ref<Button> AddButton(Ref<Object> parent, std::string name, std::string key, Placement placement,
                      const ButtonOptions& options) {
    // The usual size goes into a copy. The placement itself stays as the caller gave it, so that
    // FollowsContent can still tell below whether the width was left open.
    auto look =
        AddRaisedFace(parent, std::move(name), WithUsualSize(placement, {LEAST_WIDTH, USUAL_HEIGHT}), options.sound);
    auto face = look->face->object;
    if (!options.icon.empty()) look->icon = AddIcon(face, "Icon", options.icon, {}, {.size = ICON_SIZE});
    if (options.arrow) look->arrow = AddIcon(face, "Arrow", "next", {}, {.size = ICON_SIZE});
    auto layout = AddCaption(look, std::move(key), TypeStyle::Strong.Sized(options.fontSize).Spaced(1.15f),
                             FollowsContent(placement, 0));
    // A caption of 200 with one icon needs 200 + 64 + 88 = 352. One of 100 without an icon needs
    // 188 and gets the least width, 240.
    layout->padding = {SIDE_PADDING, 0, SIDE_PADDING, 0};
    layout->minSize.x = LEAST_WIDTH;
    look->SetColors(options.colors);
    return look->Get<Button>();
}

Ref<Button> AddBead(Ref<Object> parent, std::string name, const std::string& icon, Placement placement,
                    ButtonColors colors, int sound) {
    // Filled in first, because the caption's font size is taken from the height: 0.44 of 96 is
    // about 42.
    placement = WithUsualSize(placement, Vec2(USUAL_HEIGHT));
    auto look = AddRaisedFace(parent, std::move(name), placement, sound);
    if (icon.empty()) {
        // There is no CaptionLayout on a bead, so a long text doesn't widen it.
        look->caption =
            AddLabel(look->face->object, "Text", "", TypeStyle::Strong.Sized(0.44f * placement.size.y).OneLine());
    } else {
        look->icon = AddIcon(look->face->object, "Icon", icon, {}, {.anchors = BEAD_ICON});
    }
    look->SetColors(colors);
    return look->Get<Button>();
}

Ref<Button> AddLink(Ref<Object> parent, std::string name, std::string key, Placement placement, Color color) {
    auto look =
        AddRaisedFace(parent, std::move(name), WithUsualSize(placement, Vec2(Measure::TOUCH)), AudioManager::TAP_SOUND);
    // Even a very short word gets a width that a finger can hit.
    AddCaption(look, std::move(key), TypeStyle::Caption.Spaced(1.2f), FollowsContent(placement, 0))->minSize.x =
        Measure::TOUCH;
    look->caption->underline = true;
    // With a clear face and edge only the words are seen, and they sink with the face when
    // pressed.
    look->SetColors({Color::Clear, Color::Clear, color, color});
    return look->Get<Button>();
}

Ref<Button> AddSceneButton(Ref<Object> parent, std::string name, std::string key, std::string level,
                           const Placement& placement, const ButtonOptions& options) {
    auto button = AddButton(parent, std::move(name), std::move(key), placement, options);
    LoadSceneOnClick(button, std::move(level));
    return button;
}

Ref<LoadLevel> LoadSceneOnClick(Ref<Button> button, std::string level) {
    auto loader = button->object->Add<LoadLevel>();
    loader->level = std::move(level);
    // The search goes up from the button, so the button must already stand under its canvas.
    // Without a canvas above it, the loader's blocker is left unset.
    if (auto canvas = button->object->GetAbove<Canvas>()) loader->blocker = canvas->object->Find("Blocker");
    button->clicked += {loader, &LoadLevel::StartLevel};
    return loader;
}
