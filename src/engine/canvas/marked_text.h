#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math/color.h"

/// A text with its mark-up taken out.
struct MarkedText {
    /// A stretch of bytes that look alike.
    struct Span {
        size_t begin = 0;
        size_t end = 0;
        bool bold = false;
        bool italic = false;
        std::optional<Color> color;
        std::optional<float> size;
    };

    /// Valid UTF-8.
    std::string plain;
    /// In order, and only where mark-up holds.
    std::vector<Span> spans;

    /// Reads <b>, <i>, <color=#rrggbb[aa]> and <size=n>. A tag left open holds to the end; whatever else looks like a
    /// tag, an end tag without a beginning too, is text.
    static MarkedText Parse(std::string_view text);
    static MarkedText Literal(std::string_view text);
};
