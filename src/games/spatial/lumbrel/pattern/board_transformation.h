#pragma once

#include <array>

#include "engine/core/chance.h"
#include "engine/math/vec.h"

/// How the player's board is mirrored or turned against the pattern.
struct BoardTransformation {
    enum Kind { LEFT_TO_RIGHT, TOP_TO_BOTTOM, CLOCKWISE, ANTICLOCKWISE, HALF_TURN, MAX_TRANSFORMATION };

    Vec2 scale{1, 1};
    float rotation = 0;
    /// Its code in the events.
    int orientation = 0;
    /// From 1 to 4.
    int orientationDifficulty = 0;
    /// The picture between the boards, of what was done.
    const char* change = "";
    /// The picture above both boards.
    const char* sign = "./art/sign.svg";

    static BoardTransformation Of(int kind) {
        static const std::array<BoardTransformation, MAX_TRANSFORMATION> ALL = {{
            {{-1, 1}, 0, 1, 1, "./art/change_left_right.svg", "./art/sign_left_right.svg"},
            {{1, -1}, 0, 2, 2, "./art/change_top_bottom.svg", "./art/sign_top_bottom.svg"},
            {{1, 1}, -90, 5, 3, "./art/change_clockwise.svg"},
            {{1, 1}, 90, 4, 3, "./art/change_anticlockwise.svg"},
            {{1, 1}, 180, 3, 4, "./art/change_half_turn.svg"},
        }};
        return ALL.at(kind);
    }

    /// Level 1 brings in the turns one by one, and level 2 the mirrors.
    static BoardTransformation Draw(int level, int round) {
        if (level == 1) return Of(CLOCKWISE + (round <= 3 ? round - 1 : Chance::Below(3)));
        if (level == 2 && round <= 5) return Of(LEFT_TO_RIGHT + (round <= 2 ? round - 1 : Chance::Below(2)));
        return Of(Chance::Below(MAX_TRANSFORMATION));
    }
};
