/*
 * Measures one line that Pango has shaped, and later fills its glyphs as Cairo paths. The
 * constructor walks the line's runs once for the largest font, the colours and the signature;
 * `Draw` walks them again and reads colours through the same `OwnColor`, so the signature and the
 * picture agree. The Pango line is borrowed: no reference to it is taken here.
 */
#include "engine/canvas/text_line.h"

#include <fmt/core.h>
#include <pango/pangocairo.h>

#include <algorithm>
#include <optional>

#include "engine/canvas/typography.h"

namespace {

// Both are counted down from the base line: the bar reaches from 7.04 to 10.88 units below it.
constexpr float UNDERLINE_DEPTH = 0.11f * TextLine::FONT_SIZE;
constexpr float UNDERLINE_WIDTH = 0.06f * TextLine::FONT_SIZE;

float FromPango(int units) { return static_cast<float>(units) / PANGO_SCALE; }

// Pango keeps colour and alpha as two attributes that may come in either order, so they are joined
// after the loop. An alpha without a colour gives no colour at all.
std::optional<Color> OwnColor(const PangoGlyphItem& run) {
    auto share = [](int part) { return static_cast<float>(part) / G_MAXUINT16; };
    std::optional<Color> color;
    float alpha = 1;
    for (GSList* node = run.item->analysis.extra_attrs; node; node = node->next) {
        auto* attribute = static_cast<PangoAttribute*>(node->data);
        if (attribute->klass->type == PANGO_ATTR_FOREGROUND) {
            PangoColor rgb = pango_attribute_as_color(attribute)->color;
            color = Color{share(rgb.red), share(rgb.green), share(rgb.blue)};
        } else if (attribute->klass->type == PANGO_ATTR_FOREGROUND_ALPHA) {
            alpha = share(pango_attribute_as_int(attribute)->value);
        }
    }
    if (color) color->a = alpha;
    return color;
}

}  // namespace

TextLine::TextLine(PangoLayoutLine* shaped, bool underline) : line(shaped), underlined(underline) {
    PangoRectangle inked, logical;
    pango_layout_line_get_extents(line, &inked, &logical);
    width = FromPango(logical.width);
    // Pango's y grows downwards, so the lower edge comes from `y + height`: a y of -40 with a
    // height of 50 makes ink from -10 to 40.
    ink = {{FromPango(inked.x), -FromPango(inked.y + inked.height)},
           {FromPango(inked.x + inked.width), -FromPango(inked.y)}};
    if (underlined) {
        ink.min = {std::min(ink.min.x, 0.0f), std::min(ink.min.y, -UNDERLINE_DEPTH - UNDERLINE_WIDTH)};
        ink.max.x = std::max(ink.max.x, width);
    }

    // The language belongs in the signature because the same characters can take other glyphs in
    // another language.
    signature = fmt::format("{}\n{} {} {}", Text(), Typography::Language(), underlined, logical.width);
    for (GSList* node = line->runs; node; node = node->next) {
        const auto& run = *static_cast<PangoGlyphItem*>(node->data);
        if (!run.item->analysis.font) continue;
        g_autoptr(PangoFontDescription) font = pango_font_describe_with_absolute_size(run.item->analysis.font);
        largestFont = std::max(largestFont, FromPango(pango_font_description_get_size(font)) / FONT_SIZE);
        signature += fmt::format("|{} {}", run.item->length, pango_font_description_hash(font));
        if (auto color = OwnColor(run)) {
            hasOwnColors = true;
            signature += fmt::format(" {} {} {} {}", color->r, color->g, color->b, color->a);
        }
    }
    // A line without runs, such as an empty one, counts as one of the full font size.
    if (largestFont == 0) largestFont = 1;
}

std::string TextLine::Text() const {
    return {pango_layout_get_text(line->layout) + line->start_index, static_cast<size_t>(line->length)};
}

// Glyphs are filled as outlines, since Cairo would move each to a whole pixel and space them unevenly.
void TextLine::Draw(cairo_t* cairo, Color color) const {
    float x = 0;
    for (GSList* node = line->runs; node; node = node->next) {
        const auto& run = *static_cast<PangoGlyphItem*>(node->data);
        Color shown = OwnColor(run).value_or(color);
        cairo_set_source_rgba(cairo, shown.r, shown.g, shown.b, shown.a);
        // Filling clears the path and its current point, so each run has to be given its start
        // again.
        cairo_move_to(cairo, x, 0);
        if (run.item->analysis.font) pango_cairo_glyph_string_path(cairo, run.item->analysis.font, run.glyphs);
        cairo_fill(cairo);
        x += FromPango(pango_glyph_string_get_width(run.glyphs));
    }
    if (!underlined) return;
    cairo_rectangle(cairo, 0, UNDERLINE_DEPTH, width, UNDERLINE_WIDTH);
    cairo_fill(cairo);
}
