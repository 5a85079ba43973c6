#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// Colours the menu's category buttons as one: all are lit until one is chosen.
class SetImageColorButton_Game : public Component {
public:
    std::vector<Ref<Picture>> buttonList;
    std::vector<Ref<Picture>> buttonListInnerIcon;
    std::vector<Ref<Label>> buttonListText;
    /// The chosen button, or −1.
    int c_btn = -1;
    /// A face that is not lit, and one that is.
    std::vector<Color> buttonColor;
    /// The second is that of a lit button's icon and caption.
    std::vector<Color> buttonColorInnerIcon;
    Color buttonBarUnselected;
    /// A button has been coloured: its index, and whether it is lit. For what else belongs to its look.
    Event<int, bool> painted;

    /// Takes effect after a tenth of a second, or when the row is hidden before that.
    void SetButton(int i);
    void ResetAll();

    void WhenHidden() override { LightOnly(askedFor); }

private:
    Routine ChangeColor(int i);
    void LightOnly(int i);
    void Paint(int i, bool lit);

    int askedFor = -1;
};
