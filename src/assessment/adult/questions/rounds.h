#pragma once

#include <array>
#include <string>
#include <vector>

// What the question panels deal and how they judge it, apart from what shows it.

/// Twenty words of one category, in the present language.
struct WordList {
    enum class Category { Animals, Furniture, Color, Sports, BodyPart, Names, Country, Nature, Flower, Transport };
    static constexpr int CATEGORIES = 10;
    static constexpr int LENGTH = 20;

    /// The first `count` of them.
    static std::vector<std::string> Of(Category category, int count = LENGTH);
};

/// A board of grey tiles, and two turned copies of which one has its darkest and its lightest tile exchanged.
struct RotationRound {
    static constexpr int TILES = 16;
    /// In reading order, each tile's lightness in sixteenths.
    using Board = std::array<int, TILES>;

    Board model;
    Board altered;
    bool LeftIsCorrect;
    /// Degrees anticlockwise.
    int angle;

    static RotationRound Deal();
};

/// Ten turned digits, five of them mirrored.
struct MirrorRound {
    static constexpr int TILES = 10;
    static constexpr int MIRRORED = 5;
    struct Tile {
        int digit;
        int angle;
        bool mirrored;
    };

    std::array<Tile, TILES> tiles;

    static MirrorRound Deal();
};

/// A row of digits to type from memory.
struct DigitRound {
    static constexpr int LONGEST = 8;

    std::string digits;
    bool reversed = false;

    /// The first round has four digits whatever its `length`, and only it can hold a 9.
    static DigitRound Deal(bool isFirst, int length, bool reversed);
    int DigitsInPlace(const std::string& typed) const;
};

/// A sum of two digits, asked and answered in symbols. Symbols are numbered from 0.
struct CodingRound {
    static constexpr int DIGITS = 10;

    /// The symbol of each digit.
    std::vector<int> key;
    /// Every symbol once.
    std::vector<int> palette;
    std::array<int, 2> operands{};

    static CodingRound Deal(int symbolCount);
    /// One symbol, or the tens and then the ones.
    std::vector<int> Solution() const;
};
