#pragma once

#include <array>
#include <string>
#include <variant>
#include <vector>

/// A matrix of three by three figures whose last one is missing, and eight figures to choose it from.
struct PatternQuestion {
    static constexpr int CELLS = 9;
    static constexpr int ANSWERS = 8;

    /// A picture of a set, turned anticlockwise.
    struct Sprite {
        enum Set { ITEMS, SERIES_OF_EIGHT, SERIES_OF_FIVE };
        Set set;
        int number;
        int angle;
        bool operator==(const Sprite&) const = default;
    };
    /// The parts of a template that a pattern shows.
    struct Parts {
        enum Template { STICKS, COMPOUND, CURVES_16, CURVES_8, DOTS_AND_LINES, ARROWS, CUBE };
        Template figure;
        std::string pattern;
        bool operator==(const Parts&) const = default;
    };
    /// The quarter turns of four parts.
    struct Turning {
        std::array<int, 4> variants;
        bool operator==(const Turning&) const = default;
    };
    struct Nested {
        int outer;
        int inner;
        bool operator==(const Nested&) const = default;
    };
    /// The numbers of nine small pictures, in reading order.
    struct MiniGrid {
        std::array<int, 9> pictures;
        bool operator==(const MiniGrid&) const = default;
    };
    /// A line right across the block, that far from its middle.
    struct Line {
        bool vertical;
        int offset;
        bool operator==(const Line&) const = default;
    };
    using Lines = std::vector<Line>;
    using Figure = std::variant<Sprite, Parts, Turning, Nested, MiniGrid, Lines>;

    /// In reading order. The last is the missing one.
    std::array<Figure, CELLS> cells;
    std::array<Figure, ANSWERS> answers;
    /// Another answer that looks the same is right, too.
    int correctAnsIdx = 0;
};
