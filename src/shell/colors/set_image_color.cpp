/*
 * Recolours the picture on its own object; an index outside `sprites` leaves the image unchanged.
 */
#include "shell/colors/set_image_color.h"

#include "engine/canvas/picture.h"

void SetImageColor::SetSprite(int i) {
    if (scriptActive && i >= 0 && i < std::ssize(sprites)) Get<Picture>()->image = sprites[i];
}

void SetImageColor::Paint(Color color) { Get<Picture>()->color = color; }
