/*
 * Lays out a button's face along x alone: ContentLength tells the width that the parts want, and
 * Arrange shares out the width they got. Both read the parts from the ButtonLook, which must have
 * a caption.
 */
#include "shell/kit/caption_layout.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "shell/kit/button_look.h"

namespace {

constexpr float ICON_GAP = 16;
constexpr float LEAST_PADDING = 20;

// A missing or hidden icon takes no room; one of 48 takes 64.
float RoomFor(Ref<Picture> icon) { return icon && icon->object->IsActive() ? icon->object->size.x + ICON_GAP : 0; }

}  // namespace

float CaptionLayout::IconRoom() const {
    auto look = Get<ButtonLook>();
    return RoomFor(look->icon) + RoomFor(look->arrow);
}

float CaptionLayout::CaptionWidth() const { return std::ceil(Get<ButtonLook>()->caption->PreferredSize().x) + 1; }

float CaptionLayout::ContentLength(int axis) const { return axis == 0 ? IconRoom() + CaptionWidth() : 0; }

void CaptionLayout::Arrange(int axis) {
    if (axis != 0) return;
    auto look = Get<ButtonLook>();
    // On a width of 240, with a padding of 44, an icon of 48 and a caption of 150, the room is 240
    // - 40 - 64 = 136. The caption shrinks to that and is centred at 32, the icon at -76, and
    // together they span -100 to 100.
    const float room = object->MeasuredSize().x - 2 * std::min(LEAST_PADDING, padding.left) - IconRoom();
    const float width = std::clamp(room, 0.0f, CaptionWidth());
    const float centre = (RoomFor(look->icon) - RoomFor(look->arrow)) / 2;

    look->caption->object->size.x = width;
    look->caption->object->at.x = centre;
    if (look->icon) look->icon->object->at.x = centre - (width + RoomFor(look->icon) + ICON_GAP) / 2;
    if (look->arrow) look->arrow->object->at.x = centre + (width + RoomFor(look->arrow) + ICON_GAP) / 2;
}
