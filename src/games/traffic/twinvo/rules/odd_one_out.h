#pragma once

#include <array>
#include <string>
#include <vector>

/// Shapes of which one alone has a certain outline, fill or colour.
struct OddShapes {
    enum Trait { SHAPE, FILL, COLOR, TRAITS };
    /// Which of each trait's variants a shape shows.
    using Look = std::array<int, TRAITS>;

    static constexpr Look VARIANTS = {4, 3, 7};
    static constexpr int MIN_SHAPES = 4, MAX_SHAPES = 9, TRAIT_STEP = 5;

    std::vector<Look> looks;
    int Answer = 0;
    /// So many traits are alike in all the others.
    int CommonTraits = 0;

    static OddShapes Deal(int difficulty);
};

/// Words of which one alone is of another category.
struct OddWords {
    static constexpr int MIN_WORDS = 3, MAX_WORDS = 5;

    /// The words' keys, by category.
    static const std::vector<std::vector<std::string>> Words;

    std::vector<std::string> keys;
    int Answer = 0;

    static OddWords Deal(int difficulty);
};
