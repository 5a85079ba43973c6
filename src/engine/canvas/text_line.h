#pragma once

#include <string>

#include "engine/math/color.h"
#include "engine/math/rect.h"

using cairo_t = struct _cairo;
using PangoLayoutLine = struct _PangoLayoutLine;

/// One shaped line of a `TextLayout`, which it must not outlive. Its glyphs are measured from the start of its base
/// line, with y up, in units of which the font is `FONT_SIZE` high.
class TextLine {
public:
    /// Every text is shaped at this one size and then scaled, so fonts are looked up once and text breaks alike on
    /// every screen.
    static constexpr float FONT_SIZE = 64;

    TextLine(PangoLayoutLine* shaped, bool underline);

    /// Where its base line starts in the layout, and the lower edge of its row, in the label's units.
    Vec2 start;
    float bottom = 0;

    std::string Text() const;
    float Width() const { return width; }
    /// The largest font size in it, as a share of `FONT_SIZE`.
    float LargestFont() const { return largestFont; }
    /// What it covers with ink.
    const Rect& Ink() const { return ink; }
    bool HasOwnColors() const { return hasOwnColors; }
    /// Lines with the same signature look the same.
    const std::string& Signature() const { return signature; }

    /// Draws with y down, as Cairo counts, and in `color` where the mark-up names none.
    void Draw(cairo_t* cairo, Color color) const;

private:
    PangoLayoutLine* line;
    bool underlined;
    float width = 0;
    float largestFont = 0;
    Rect ink;
    bool hasOwnColors = false;
    std::string signature;
};
