/*
 * Holds the app's text styles as constants and lets a caller derive others from them in a chain.
 * Each variation goes through With, which changes one field of a copy, so the constants stay as
 * they are and the order of a chain matters only where two steps set the same field.
 */
#pragma once

#include "engine/canvas/text_style.h"
#include "shell/kit/palette.h"

/// The app's styles of text, centred and in ink, and their variations: `TypeStyle::Body.Left().In(Palette::White)`.
/// Text that does not fit its rectangle shrinks by a tenth at most.
struct TypeStyle : TextStyle {
    // Only declared here, because a struct cannot hold constants of its own type with a value
    // before it is complete. The values follow below it.
    static const TypeStyle Number, Title, SmallTitle, Heading, Strong, Body, Caption;

    constexpr TypeStyle(float size, FontWeight thickness, Color ink = Palette::Ink)
        : TextStyle{.fontSize = size, .weight = thickness, .color = ink, .minSize = size * SMALLEST_SHARE} {}

    constexpr TypeStyle In(Color ink) const { return With(&TextStyle::color, ink); }
    // Sets the floor as well, or the old one would stay: Body at 50 shrinks to 45 at the least,
    // not to 32.4.
    constexpr TypeStyle Sized(float size) const {
        return With(&TextStyle::fontSize, size).With(&TextStyle::minSize, size * SMALLEST_SHARE);
    }
    constexpr TypeStyle Bold() const { return With(&TextStyle::weight, FontWeight::Bold); }
    constexpr TypeStyle Left() const { return With(&TextStyle::align, TextAlign::Left); }
    constexpr TypeStyle Right() const { return With(&TextStyle::align, TextAlign::Right); }
    constexpr TypeStyle Top() const { return With(&TextStyle::verticalAlign, VerticalAlign::Top); }
    constexpr TypeStyle Bottom() const { return With(&TextStyle::verticalAlign, VerticalAlign::Bottom); }
    constexpr TypeStyle OneLine() const { return With(&TextStyle::wrap, false); }
    /// From line to line, in font sizes.
    constexpr TypeStyle Spaced(float height) const { return With(&TextStyle::lineHeight, height); }

private:
    static constexpr float SMALLEST_SHARE = 0.9f;

    // `T` is deduced from both arguments, so the value must have exactly the field's type; an int
    // for a float field does not compile.
    template <class T>
    constexpr TypeStyle With(T TextStyle::* field, T value) const {
        TypeStyle changed = *this;
        changed.*field = value;
        return changed;
    }
};

inline constexpr TypeStyle TypeStyle::Number{148, FontWeight::Light};
inline constexpr TypeStyle TypeStyle::Title{80, FontWeight::Light};
inline constexpr TypeStyle TypeStyle::SmallTitle{60, FontWeight::Light};
inline constexpr TypeStyle TypeStyle::Heading{56, FontWeight::Bold};
inline constexpr TypeStyle TypeStyle::Strong{36, FontWeight::Bold};
inline constexpr TypeStyle TypeStyle::Body{36, FontWeight::Regular};
inline constexpr TypeStyle TypeStyle::Caption{34, FontWeight::Regular, Palette::Soft};
