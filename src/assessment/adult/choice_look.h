#pragma once

#include "engine/core/component.h"
#include "engine/math/color.h"

class Button;
class Picture;

/// Raises the button on its object, and gives it a Sun ring and a warm face, while it is selected.
class ChoiceLook : public Component {
public:
    Ref<Picture> ring;
    Color restingFace;
    Color selectedFace;

    void SetSelected(bool selected);
    bool IsSelected() const;
};

/// For a button of the kit, once its face has its shape and its content.
Ref<ChoiceLook> AddChoiceLook(Ref<Button> button);
