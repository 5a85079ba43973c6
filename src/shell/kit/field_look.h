#pragma once

#include <optional>
#include <string>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;
struct GroundColors;

/// Shows the state of the field on its object: a ring while it is typed in, a cross while it is wrong, and only a trace
/// of its well while nothing can be typed in it. A field to choose in has only the second.
class FieldLook : public Component {
public:
    Ref<Picture> ring;
    /// May be none.
    Ref<Picture> icon;
    std::string iconName;
    Color quietColor;
    Color wrongColor;
    /// Typing or choosing clears it.
    bool wrong = false;

    void SetWrong(bool isWrong) { wrong = isWrong; }

    void AfterFrame() override;

private:
    void ShowUsable(bool usable);

    /// The text's own colour, while a fainter one stands in for it.
    std::optional<Color> textColor;
};

/// With a ring, and the icon if there is one.
Ref<FieldLook> AddFieldLook(Ref<Object> field, const std::string& icon, const GroundColors& colors);
