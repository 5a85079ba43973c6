#pragma once

#include <limits>

#include "engine/core/component.h"

/// What sizes an object to its content, or places its children. Hidden children take no room.
///
/// All layouts are settled once a frame, after the late steps, and in a new scene before its components are created.
/// Widths are settled before heights, and nested layouts in the same pass. A button that grows with its caption:
///
///     auto row = button->Add<RowLayout>();
///     row->padding = {48, 0, 48, 0};
///     row->fitWidth = true;
///     caption->Add<LabelFit>()->fitWidth = true;
///
/// For a pop-up that grows with its text, take a `ColumnLayout` with `stretch` and `fitHeight`, and a plain `LabelFit`.
class Layout : public Component {
public:
    /// The object becomes as wide, or as high, as its content with the padding, within the two sizes below.
    bool fitWidth = false;
    bool fitHeight = false;
    Vec2 minSize;
    Vec2 maxSize{std::numeric_limits<float>::max()};
    Margins padding;

    /// Settles the layouts of `top`, even if it is hidden, and of all that is active below it, now.
    static void Settle(Ref<Object> top);

    /// Axis 0 is x, and 1 is y.
    bool Fits(int axis) const { return axis == 0 ? fitWidth : fitHeight; }

protected:
    /// The room that the content needs, without the padding.
    virtual float ContentLength(int axis) const = 0;
    virtual void Arrange(int /*axis*/) {}

    /// The room inside the padding.
    float InnerLength(int axis) const;

private:
    float PaddingLength(int axis) const;
    void Fit(int axis);
};
