#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// Shows the state of the input field on its object: a ring while it is typed in, and a cross while it is wrong.
class FieldLook : public Component {
public:
    Ref<Picture> ring;
    /// May be none.
    Ref<Picture> icon;
    std::string iconName;
    Color quietColor;
    Color wrongColor;
    /// Typing clears it.
    bool wrong = false;

    void SetWrong(bool isWrong) { wrong = isWrong; }

    void AfterFrame() override;
};
