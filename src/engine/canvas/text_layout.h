#pragma once

#include <string>
#include <vector>

#include "engine/canvas/text_line.h"
#include "engine/canvas/text_shaping.h"

/// All that decides where the glyphs of a text stand.
struct TextRequest {
    static constexpr float UNBOUNDED = 1e9f;

    std::string text;
    bool richText = true;
    float fontSize = 0;
    float smallestSize = 0;
    FontWeight weight = FontWeight::Regular;
    bool underline = false;
    float lineHeight = 0;
    /// 0 aligns the lines at the left, 1 at the right.
    float alignment = 0;
    bool wrap = true;
    Vec2 room;
    /// The revision of `Typography`.
    int typography = 0;

    bool operator==(const TextRequest&) const = default;
};

/// A text shaped, broken into lines and shrunk to fit. Places are counted from its top left corner, with y up.
class TextLayout {
public:
    explicit TextLayout(TextRequest wanted);
    ~TextLayout();
    TextLayout(const TextLayout&) = delete;
    TextLayout& operator=(const TextLayout&) = delete;

    const TextRequest& Request() const { return request; }
    const std::vector<TextLine>& Lines() const { return lines; }
    Vec2 Size() const { return size; }
    float FontSize() const { return fontSize; }
    /// From the units of the lines' glyphs to the label's.
    float Scale() const { return fontSize / TextLine::FONT_SIZE; }

    /// The air above the first line and below the last need not fit; a word cut in two never does.
    bool Fits(Vec2 room) const;

    Rect CaretAt(int index) const;
    int IndexAt(Vec2 point) const;

private:
    void SetAt(float newFontSize);
    void Shrink();
    void BreakInto(float width);
    void LengthenLastLine();
    bool HasShortLastLine() const;
    float LineHeight() const;
    bool CutsAWord() const;

    TextRequest request;
    PangoLayout* layout = nullptr;
    std::vector<TextLine> lines;
    Vec2 size;
    float fontSize = 0;
};
