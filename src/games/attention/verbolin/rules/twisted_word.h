#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/math/vec.h"

/// A word of which some letters are broken, some flipped and some both.
struct TwistedWord {
    /// In the order in which they are served when the letters run short.
    enum Twist { BROKEN, FLIPPED, BOTH, TWISTS, WHOLE = TWISTS };
    using Counts = std::array<int, TWISTS>;

    /// So many broken forms has each letter that can be altered.
    static constexpr int BROKEN_FORMS = 2;

    struct Letter {
        char32_t character = U'A';
        Twist twist = WHOLE;
        /// 0 is the whole letter.
        int form = 0;
        /// −1 on the axis along which it is flipped.
        Vec2 scale{1, 1};
    };

    std::vector<Letter> letters;
    /// How many letters got each twist.
    Counts counts{};

    static TwistedWord Deal(const std::u32string& word, Counts wanted);
};
