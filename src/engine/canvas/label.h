#pragma once

#include <memory>
#include <string>

#include "engine/canvas/graphic.h"
#include "engine/canvas/text_style.h"

class TextLayout;
struct TextRequest;

/// A text in its object's rectangle. What does not fit is still drawn. Measures are in the object's own units, the
/// same on every screen, and are only taken anew when a field or the rectangle has changed.
class Label : public Graphic {
public:
    Label() { color = Color::Black; }

    std::string text;
    float fontSize = 36;
    FontWeight weight = FontWeight::Regular;
    TextAlign align = TextAlign::Centre;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    /// Whether lines are broken at the rectangle's width. A rectangle without a width breaks none.
    bool wrap = true;
    /// Above 0, the text shrinks as far as this size to fit its rectangle.
    float minSize = 0;
    /// From line to line, in font sizes. 0 takes what suits the language: 1.4, or 1.5 for its taller scripts.
    float lineHeight = 0;
    bool underline = false;
    /// Whether <b>, <i>, <color=#rrggbb[aa]> and <size=n> are mark-up. Switch it off for what people have typed.
    bool richText = true;

    void SetStyle(const TextStyle& style);

    /// The room that the text takes at `fontSize` if no line is wrapped.
    Vec2 PreferredSize() const;
    /// The height that it takes at `fontSize` in a rectangle of that width.
    float PreferredHeight(float width) const;

    /// The font size after shrinking.
    float ShownFontSize() const;
    /// The lines as they are shown, without mark-up.
    std::vector<std::string> ShownLines() const;
    /// Whether the text, after shrinking, leaves its rectangle or has a word cut in two.
    bool Overflows() const;

    /// The caret before the code point of that index (mark-up not counted): no width, and as high as the letters.
    Rect CaretAt(int index) const;
    /// The index whose caret is nearest to a point.
    int IndexAt(Vec2 point) const;

    void Paint(Painter& painter, const Rect& bounds) const override;

private:
    using Measured = std::shared_ptr<const TextLayout>;

    TextRequest Request(Vec2 room, float smallestSize) const;
    const TextLayout& Measure(Measured& kept, Vec2 room, float smallestSize) const;
    const TextLayout& ShownIn(const Rect& bounds) const;
    Vec2 TopLeftIn(const Rect& bounds) const;

    mutable Measured unwrapped;
    mutable Measured wrapped;
    mutable Measured shown;
};

Ref<Label> AddLabel(Ref<Object> parent, std::string name, std::string text, const TextStyle& style = {},
                    const Placement& placement = Filling());
