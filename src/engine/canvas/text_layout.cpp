#include "engine/canvas/text_layout.h"

#include <pango/pango.h>

#include <algorithm>
#include <cmath>

#include "engine/canvas/marked_text.h"
#include "engine/canvas/typography.h"
#include "engine/math/maths.h"
#include "engine/text/strings.h"

namespace {

/// From the middle of a row to its base line, in font sizes: half the height of a capital.
constexpr float BASE_LINE = 0.36f;
/// How far a caret reaches from the middle of its row, in font sizes.
constexpr float CARET_REACH = 0.6f;
/// A text fits a rectangle that was given its own size, whatever the rounding.
constexpr float TOLERANCE = 0.1f;
constexpr float SMALLEST_FONT = 1;
/// In characters, where a line may end after any of them.
constexpr int SHORTEST_LAST_LINE = 4;

}  // namespace

TextLayout::TextLayout(TextRequest wanted) : request(std::move(wanted)) {
    float fullSize = std::max(SMALLEST_FONT, request.fontSize);
    MarkedText text = request.richText ? MarkedText::Parse(request.text) : MarkedText::Literal(request.text);
    layout = ShapeText(text, request.weight, fullSize);
    SetAt(fullSize);
    if (request.smallestSize < request.fontSize && !Fits(request.room)) Shrink();
    // While somebody types, the lines would jump.
    if (request.richText && Typography::BreaksAnywhere() && HasShortLastLine()) LengthenLastLine();
}

TextLayout::~TextLayout() { g_object_unref(layout); }

float TextLayout::LineHeight() const { return request.lineHeight > 0 ? request.lineHeight : UsualLineHeight(); }

void TextLayout::SetAt(float newFontSize) {
    fontSize = newFontSize;
    BreakInto(request.wrap ? request.room.x : TextRequest::UNBOUNDED);
}

void TextLayout::BreakInto(float width) {
    bool wraps = width < TextRequest::UNBOUNDED;
    pango_layout_set_width(layout, wraps ? Truncate((width + TOLERANCE / 2) / Scale() * PANGO_SCALE) : -1);

    lines.clear();
    size = {};
    for (GSList* node = pango_layout_get_lines_readonly(layout); node; node = node->next) {
        TextLine& line = lines.emplace_back(static_cast<PangoLayoutLine*>(node->data), request.underline);
        float largest = line.LargestFont() * fontSize;
        line.start.y = -size.y - largest * (LineHeight() / 2 + BASE_LINE);
        size = {std::max(size.x, line.Width() * Scale()), size.y + largest * LineHeight()};
        line.bottom = -size.y;
    }
    for (TextLine& line : lines) line.start.x = (size.x - line.Width() * Scale()) * request.alignment;
}

// Finds the largest whole size that fits, or ends at the smallest.
void TextLayout::Shrink() {
    float low = std::max(SMALLEST_FONT, request.smallestSize);
    float tooLarge = fontSize;
    while (std::floor(low) + 1 < tooLarge) {
        float middle = std::max(std::floor(low) + 1, std::floor((low + tooLarge) / 2));
        SetAt(middle);
        (Fits(request.room) ? low : tooLarge) = middle;
    }
    SetAt(low);
}

// Sets the text narrower until its last line is half as long as the longest, as long as it needs no further line.
void TextLayout::LengthenLastLine() {
    const size_t count = lines.size();
    const float step = fontSize / 2;
    for (float width = size.x; width > 2 * step && lines.back().Width() * Scale() < size.x / 2; width -= step) {
        BreakInto(width - step);
        if (lines.size() > count || CutsAWord()) return BreakInto(width);
    }
}

bool TextLayout::HasShortLastLine() const {
    const auto* last = pango_layout_get_line_readonly(layout, static_cast<int>(lines.size()) - 1);
    return !last->is_paragraph_start && Strings::Length(lines.back().Text()) < SHORTEST_LAST_LINE;
}

bool TextLayout::Fits(Vec2 room) const {
    float air = std::max(0.0f, LineHeight() - 1) * fontSize;
    return size.x <= room.x + TOLERANCE && size.y - air <= room.y + TOLERANCE && !CutsAWord();
}

bool TextLayout::CutsAWord() const {
    const char* text = pango_layout_get_text(layout);
    int count = 0;
    const PangoLogAttr* breaks = pango_layout_get_log_attrs_readonly(layout, &count);
    for (GSList* node = pango_layout_get_lines_readonly(layout); node; node = node->next) {
        const auto* line = static_cast<PangoLayoutLine*>(node->data);
        long first = g_utf8_pointer_to_offset(text, text + line->start_index);
        if (!line->is_paragraph_start && !breaks[first].is_line_break) return true;
    }
    return false;
}

Rect TextLayout::CaretAt(int index) const {
    const char* text = pango_layout_get_text(layout);
    const char* at = g_utf8_offset_to_pointer(text, std::clamp(index, 0, pango_layout_get_character_count(layout)));
    int row = 0;
    int x = 0;
    pango_layout_index_to_line_x(layout, static_cast<int>(at - text), false, &row, &x);

    const TextLine& line = lines[std::clamp<size_t>(row, 0, lines.size() - 1)];
    Vec2 middle = line.start + Vec2(static_cast<float>(x) / PANGO_SCALE * Scale(), BASE_LINE * fontSize);
    Vec2 reach(0, CARET_REACH * fontSize);
    return {middle - reach, middle + reach};
}

int TextLayout::IndexAt(Vec2 point) const {
    int row = 0;
    while (row + 1 < std::ssize(lines) && point.y < lines[row].bottom) ++row;
    int x = Truncate((point.x - lines[row].start.x) / Scale() * PANGO_SCALE);
    int byte = 0;
    int trailing = 0;
    pango_layout_line_x_to_index(pango_layout_get_line_readonly(layout, row), x, &byte, &trailing);
    const char* text = pango_layout_get_text(layout);
    return static_cast<int>(g_utf8_pointer_to_offset(text, text + byte)) + trailing;
}
