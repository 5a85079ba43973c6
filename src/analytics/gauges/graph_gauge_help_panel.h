#pragma once

#include <vector>

#include "engine/core/component.h"

class Label;
class Picture;

/// A help page that explains a component's gauge by an example, with an arrow that bobs. Every part is optional.
class GraphGauge_HelpPanel : public Component {
public:
    /// The component whose colours the bars take.
    int category = 0;
    std::vector<Ref<Picture>> barImages;
    std::vector<Ref<Label>> barTexts;
    /// Holds the example's level, which is put into words in `quadrantText`.
    Ref<Label> valueText;
    Ref<Label> quadrantText;
    Ref<Object> arrow;
    /// Of the arrow, in units a second.
    float speed = 50;

    void WhenShown() override;
    void EveryFrame() override;
};
