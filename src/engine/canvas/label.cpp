/*
 * Lays out a text on demand and places the result in the object's rectangle. Every measurement
 * becomes a TextRequest, and Measure builds a new layout only if that request differs from the one
 * its slot was made for. Painting, caret, hit test and overflow share the slot for the shown text,
 * so they agree on its lines; the two preferred sizes have slots of their own and do not displace
 * it.
 */
#include "engine/canvas/label.h"

#include "engine/canvas/text_layout.h"
#include "engine/canvas/typography.h"
#include "engine/render/painter.h"

namespace {

constexpr float UNBOUNDED = TextRequest::UNBOUNDED;

/// How much of the free room lies left of, or above, what is aligned in that way.
template <class Alignment>
float Share(Alignment alignment) {
    // Rests on the numeric values of the enumerators: 0 gives 0, 1 gives one half and 2 gives 1.
    return static_cast<float>(alignment) / 2;
}

/// A rectangle without a width or a height only gives the text a place, and sets it no bound that way.
Vec2 RoomOf(Vec2 size) { return {size.x > 0 ? size.x : UNBOUNDED, size.y > 0 ? size.y : UNBOUNDED}; }

}  // namespace

void Label::SetStyle(const TextStyle& style) {
    fontSize = style.fontSize;
    weight = style.weight;
    color = style.color;
    align = style.align;
    verticalAlign = style.verticalAlign;
    wrap = style.wrap;
    minSize = style.minSize;
    lineHeight = style.lineHeight;
    underline = style.underline;
}

TextRequest Label::Request(Vec2 room, float smallestSize) const {
    // Without shrinking, the request's smallest size equals its font size, which is how the layout
    // knows to leave the size alone.
    bool shrinks = smallestSize > 0 && smallestSize < fontSize;
    // A bound that cannot matter is left open, so a label that neither wraps nor shrinks keeps its
    // layout when its rectangle changes. The typography's revision is included so that a layout
    // made under another one is replaced. The colour is absent because it is applied only in
    // painting.
    return {.text = text,
            .richText = richText,
            .fontSize = fontSize,
            .smallestSize = shrinks ? smallestSize : fontSize,
            .weight = weight,
            .underline = underline,
            .lineHeight = lineHeight,
            .alignment = Share(align),
            .wrap = wrap,
            .room = {shrinks || wrap ? room.x : UNBOUNDED, shrinks ? room.y : UNBOUNDED},
            .typography = Typography::Revision()};
}

const TextLayout& Label::Measure(Measured& kept, Vec2 room, float smallestSize) const {
    TextRequest request = Request(room, smallestSize);
    // Replacing the layout ends the life of references returned earlier for this slot, unless
    // something else still shares it.
    if (!kept || kept->Request() != request) kept = std::make_shared<TextLayout>(std::move(request));
    return *kept;
}

const TextLayout& Label::ShownIn(const Rect& bounds) const { return Measure(shown, RoomOf(bounds.Size()), minSize); }

Vec2 Label::TopLeftIn(const Rect& bounds) const {
    // With 200 units of width and a text of 120, 80 are free, and a share of one half starts the
    // text 40 from the left. A text that is too large makes this negative and sticks out by the
    // same shares.
    Vec2 free = bounds.Size() - ShownIn(bounds).Size();
    return {bounds.min.x + free.x * Share(align), bounds.max.y - free.y * Share(verticalAlign)};
}

Vec2 Label::PreferredSize() const { return Measure(unwrapped, Vec2(UNBOUNDED), 0).Size(); }

// The height of 0 becomes unbounded in RoomOf, as does a width of 0, which then wraps nothing.
float Label::PreferredHeight(float width) const { return Measure(wrapped, RoomOf({width, 0}), 0).Size().y; }

float Label::ShownFontSize() const { return ShownIn(object->Bounds()).FontSize(); }

std::vector<std::string> Label::ShownLines() const {
    std::vector<std::string> texts;
    for (const TextLine& line : ShownIn(object->Bounds()).Lines()) texts.push_back(line.Text());
    return texts;
}

bool Label::Overflows() const {
    Rect bounds = object->Bounds();
    return !ShownIn(bounds).Fits(RoomOf(bounds.Size()));
}

Rect Label::CaretAt(int index) const {
    Rect bounds = object->Bounds();
    Rect caret = ShownIn(bounds).CaretAt(index);
    Vec2 topLeft = TopLeftIn(bounds);
    // The layout counts from the text's top left corner with y upwards, so its rows have negative
    // heights and adding the corner is enough.
    return {topLeft + caret.min, topLeft + caret.max};
}

int Label::IndexAt(Vec2 point) const {
    Rect bounds = object->Bounds();
    return ShownIn(bounds).IndexAt(point - TopLeftIn(bounds));
}

void Label::Paint(Painter& painter, const Rect& bounds) const {
    // No byte takes the text further than a line's height, so the far rows of a long list need not be measured.
    Vec2 reach(2 * fontSize * static_cast<float>(text.size()));
    if (text.empty() || !painter.MayShow({bounds.min - reach, bounds.max + reach})) return;

    const TextLayout& layout = ShownIn(bounds);
    Vec2 topLeft = TopLeftIn(bounds);
    for (const TextLine& line : layout.Lines()) painter.DrawText(line, topLeft + line.start, layout.Scale(), color);
}

Ref<Label> AddLabel(Ref<Object> parent, std::string name, std::string text, const TextStyle& style,
                    const Placement& placement) {
    Ref<Label> label = parent->AddChild(std::move(name), placement)->Add<Label>();
    label->text = std::move(text);
    label->SetStyle(style);
    return label;
}
