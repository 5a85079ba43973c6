#pragma once

#include <vector>

#include "engine/core/component.h"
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

    /// Also makes it the component that the charts show.
    void SetButton(int i);
    /// The colour of the region in which that component's scores lie.
    Color CheckScoringColor(int i) const;

private:
    void Paint(int i, Color face, Color bar, Color ink);
};
