#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/math/color.h"

class Label;
class Picture;

/// Colours the five component tabs of the progress charts as one.
class SetImageColorButton : public Component {
public:
    std::vector<Ref<Picture>> buttonListOuter;
    std::vector<Ref<Picture>> buttonListInner;
    std::vector<Ref<Picture>> buttonListInnerIcon;
    std::vector<Ref<Picture>> buttonListBar;
    std::vector<Ref<Label>> buttonListText;
    int c_btn = 2;
    /// Frame and face, unselected and selected.
    std::vector<Color> buttonColor;
    /// The second is that of the selected tab's icon and caption.
    std::vector<Color> buttonColorInnerIcon;
    Color buttonBarUnselected;
    /// For each component the colour of the region in which its score lies; the charts keep it up to date.
    std::vector<Color> scoringColors;
    /// Another component has been chosen.
    Event<int> categoryChosen;

    void SetButton(int i);
    Color CheckScoringColor(int i) const { return scoringColors.at(i); }

private:
    void Paint(int i, Color face, Color bar, Color ink);
};
