#pragma once

#include "engine/core/component.h"

class BasicLineConnector;
class Label;

/// The bubble that tells a chart's point in words for a moment after it has been touched. It stands above the point, or
/// below a high one, and follows it as the chart scrolls, but never leaves its own parent. Its object has an opacity
/// group.
class BasicHoverText : public Component {
public:
    Ref<Label> text;

    /// A point without a value has nothing to tell.
    void OnPointerEnter(Ref<BasicLineConnector> point);

    void AfterFrame() override;

private:
    Routine FadeOffPanel();

    Ref<BasicLineConnector> lineConnector;
};
