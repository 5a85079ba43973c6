/*
 * Holds a colour and does arithmetic on its four parts, alpha included. Nothing is clamped, so the
 * differences within a `Lerp` may be negative.
 */
#pragma once

#include <cstdint>

/// A colour with straight alpha, each part from 0 to 1.
struct Color {
    float r = 0;
    float g = 0;
    float b = 0;
    float a = 1;

    /// From 0xRRGGBB.
    static constexpr Color Hex(uint32_t rgb) {
        // Moves the wanted byte to the bottom and cuts off the rest: 0xFF8000 gives 1, 128 / 255
        // and 0. The top eight bits are ignored.
        auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
        return {part(16), part(8), part(0), 1};
    }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

    constexpr Color operator+(Color other) const { return {r + other.r, g + other.g, b + other.b, a + other.a}; }
    constexpr Color operator-(Color other) const { return {r - other.r, g - other.g, b - other.b, a - other.a}; }
    constexpr Color operator*(Color tint) const { return {r * tint.r, g * tint.g, b * tint.b, a * tint.a}; }
    constexpr Color operator*(float factor) const { return {r * factor, g * factor, b * factor, a * factor}; }
    bool operator==(const Color&) const = default;

    // Only declared here, because the type is still incomplete inside its own braces; the values
    // follow below it.
    static const Color White;
    static const Color Black;
    static const Color Clear;
};

inline constexpr Color Color::White{1, 1, 1, 1};
inline constexpr Color Color::Black{0, 0, 0, 1};
inline constexpr Color Color::Clear{0, 0, 0, 0};
