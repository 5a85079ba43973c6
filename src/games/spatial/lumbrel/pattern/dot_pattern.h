#pragma once

#include <vector>

#include "engine/math/color.h"
#include "games/spatial/lumbrel/pattern/dot_algorithm.h"

/// The lines of one round. No two share a dot or a colour.
struct DotPattern {
    struct Line {
        DotChain dots;
        Color lineColor;

        int Links() const { return static_cast<int>(dots.size()) - 1; }
    };

    static constexpr int TEACHING_ROUNDS = 3;

    int side = 3;
    std::vector<Line> lines;

    /// One line for each entry of `links`, whose dots must fit the board as `LumbrelRow` sees to.
    static DotPattern Deal(int side, const std::vector<int>& links);
    /// The plain single line of one of the very first rounds.
    static DotPattern Teaching(int round, int side, int links);

    bool IsTaken(BoardDot dot) const;
    int Links() const;
    int Dots() const { return Links() + static_cast<int>(lines.size()); }
    int RightTurns() const { return Turns(-1); }
    int LeftTurns() const { return Turns(1); }

private:
    int Turns(int anticlockwise) const;
    /// Lets a line creep over free dots, so that the lines do not lie end to end.
    void Creep(DotChain& dots);
};
