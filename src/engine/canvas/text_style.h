#pragma once

#include "engine/math/color.h"

enum class FontWeight { Light, Regular, Bold };
enum class TextAlign { Left, Centre, Right };
enum class VerticalAlign { Top, Middle, Bottom };

/// How a new label looks, as a scene writes it: `{.fontSize = 56, .weight = FontWeight::Bold}`. See `Label`.
struct TextStyle {
    float fontSize = 36;
    FontWeight weight = FontWeight::Regular;
    Color color = Color::Black;
    TextAlign align = TextAlign::Centre;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool wrap = true;
    float minSize = 0;
    float lineHeight = 0;
    bool underline = false;
};
