#pragma once

#include <string>

#include "engine/canvas/picture.h"
#include "engine/canvas/screen.h"

/// Gives the picture on its object the drawing that suits the way the screen is held.
class OrientationImage : public Component {
public:
    std::string image_landscape;
    std::string image_portrait;

    void UpdateLayout() { Get<Picture>()->image = Screen::IsLandscape() ? image_landscape : image_portrait; }

    void WhenShown() override { UpdateLayout(); }
};
