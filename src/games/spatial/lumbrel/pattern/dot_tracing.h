#pragma once

#include <array>
#include <optional>
#include <vector>

#include "games/spatial/lumbrel/pattern/dot_pattern.h"

/// Judges the strokes with which one pattern is redrawn. Times are in seconds.
class DotTracing {
public:
    static constexpr int COMBO_BONUS = 5;
    static constexpr int SPEED_BONUS = 5;

    /// What a dot that was pressed or passed over has led to.
    struct Step {
        enum class Kind { Nothing, Start, Link, Wrong };

        Kind kind = Kind::Nothing;
        // Of a link
        int combo_length = 0;
        int comboBonus = 0;
        int speedBonus = 0;
        bool endsLine = false;
    };

    /// The dots of a line between which links are still missing, as indices.
    struct Gap {
        int first = 0;
        int last = 0;
    };

    DotPattern pattern;
    /// For each line.
    std::vector<Gap> gaps;
    /// Of the last link. A stroke that goes wrong before its first link counts against that line.
    int currentline = 0;
    int correctDots = 0;
    int wrongDots = 0;
    float timetakentoDraw = 0;

    /// A line that takes less than `secondsPerLink` for each of its links earns the speed bonus.
    void Begin(DotPattern dealt, float secondsPerLink);

    Step Press(BoardDot dot, float now);
    Step Reach(BoardDot dot, float now);
    void Release(float now);
    /// The same wrong dot is not counted twice in a row, unless it was forgotten.
    void ForgetWrongDot() { pre_Click.reset(); }

    /// Where the running stroke stands, if there is one, and the colour of its line.
    std::optional<BoardDot> StrokeDot() const;
    Color StrokeColor() const { return pattern.lines[stroke->line].lineColor; }
    bool IsComplete() const { return correctDots == pattern.Links(); }
    bool HasLink(BoardDot dot) const;
    /// Where a stroke can begin on the line that the dot belongs to; none outside the pattern and on a finished line.
    std::vector<BoardDot> FreeEnds(BoardDot dot) const;
    /// Those among them up to which the line has been drawn.
    std::vector<BoardDot> OpenEnds(BoardDot dot) const;
    /// The end at which a finished line was finished.
    BoardDot LastDot(int line) const;
    /// How much of the lines was drawn in their first strokes, in percent.
    int CompletePercent() const;
    /// Of a round in which each line is drawn in one quick stroke.
    int BestPoints(int pointsPerLink) const;

private:
    /// A stroke closes its line's gap from one end.
    struct Stroke {
        int line = 0;
        bool fromFirst = true;
    };

    Step Link(float now);
    Step CheckWrongDot(BoardDot dot);
    void CheckAccuracy();

    float comboTimer = 0;
    std::optional<Stroke> stroke;
    /// The last wrong dot.
    std::optional<BoardDot> pre_Click;
    /// How much of each line its first stroke has drawn, in percent.
    std::array<std::optional<int>, 4> shares;
    int oneshotBeingDraw = 0;
    int combo_length = 0;
    float dotClickTime = 0;
    float lineStartTime = 0;
    float timeDrawing = 0;
};
