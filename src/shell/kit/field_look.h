#pragma once

#include <optional>
#include <string>

#include "engine/core/component.h"
#include "engine/math/color.h"

class Picture;

/// Shows the state of the input field on its object: a ring while it is typed in, a cross while it is wrong, and
/// only a trace of its well while it is not interactable.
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

private:
    void ShowUsable(bool usable);

    /// The text's own colour, while a fainter one stands in for it.
    std::optional<Color> textColor;
};
