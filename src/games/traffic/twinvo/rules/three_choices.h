#pragma once

#include <array>

/// A colour's name printed in a colour, and three colours to choose from, each one of the `Inks`.
struct ColorQuestion {
    /// The question is what the word means, and not what it is printed in.
    bool asksMeaning = false;
    int word = 0;
    int ink = 0;
    std::array<int, 3> choices{};
    int Answer = 0;

    static ColorQuestion Deal();
};

/// A sum, with its result and two near misses to choose from.
struct SumQuestion {
    enum Operator { ADD, SUBTRACT, MULTIPLY, DIVIDE };

    struct Operand {
        int value = 0;
        bool asWord = false;
    };

    static constexpr int MAX_NUMBER = 12, WORD_THRESHOLD = 10, OPERATOR_MULTIPLIER = 5;
    static constexpr float WORD_CHANCE = 0.5f;

    Operator operation = ADD;
    Operand left, right;
    std::array<int, 3> choices{};
    int Answer = 0;

    static SumQuestion Deal(int difficulty);
};
