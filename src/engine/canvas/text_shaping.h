#pragma once

#include "engine/canvas/text_style.h"

struct MarkedText;
using PangoLayout = struct _PangoLayout;

/// A new Pango layout of the text in the app's fonts and language, in which `fontSize` is `TextLine::FONT_SIZE`.
PangoLayout* ShapeText(const MarkedText& text, FontWeight weight, float fontSize);

/// From line to line in the app's language, in font sizes.
float UsualLineHeight();
