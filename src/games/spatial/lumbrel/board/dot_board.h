#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/input/pointer.h"
#include "games/spatial/lumbrel/pattern/board_transformation.h"
#include "games/spatial/lumbrel/pattern/dot_tracing.h"

class AnswerMark;
class LineStrip;
class Picture;

/// A square of dots with its sign: the light one that shows the pattern, or the deep one on which it is redrawn. It
/// tells which dots a finger presses and passes over.
class DotBoard : public Component {
public:
    static constexpr float SIZE = 668;
    static constexpr int MOST_DOTS_PER_SIDE = 6;
    static constexpr int MOST_DOTS = MOST_DOTS_PER_SIDE * MOST_DOTS_PER_SIDE;

    // Set by `AddDotBoard`
    /// Is turned and mirrored, and holds the corner mark and the grid.
    Ref<Object> turned;
    Ref<Picture> cornerMark;
    Ref<Object> grid;
    // The pale rules on which the dots lie
    std::array<Ref<Picture>, MOST_DOTS_PER_SIDE> rows;
    std::array<Ref<Picture>, MOST_DOTS_PER_SIDE> columns;
    /// Each with its child "Core", which marks the ends of the pattern's lines.
    std::array<Ref<Picture>, MOST_DOTS> discs;
    /// For each line, what has been drawn from its first dot and from its last.
    std::array<std::array<Ref<LineStrip>, 2>, 4> strips;
    Ref<LineStrip> g_tmpLine;
    // Of the caterpillar that each line becomes
    std::array<Ref<LineStrip>, 4> bodies;
    std::array<Ref<Picture>, 4> faces;
    Ref<Object> hand;
    Ref<Picture> sign;
    Ref<AnswerMark> mark;

    Event<BoardDot> pressed;
    /// Again and again while the finger is near the dot.
    Event<BoardDot> reached;
    Event<> released;

    void ShowPattern(const DotPattern& pattern, const BoardTransformation& transformation);
    /// Without links, and with the pattern's dots tinted from white (0) to their line's colour (1).
    void ShowBlank(const DotPattern& pattern, const BoardTransformation& transformation, float tint);
    /// From turned or mirrored (0) to upright and enlarged (1).
    void Pose(const BoardTransformation& transformation, float assist);
    /// The links so far, and the rubber band of a running stroke. Without one, the ends where lines go on throb.
    void ShowTracing(const DotTracing& tracing);
    void StopThrobbing();
    /// To a point of the grid.
    void StretchBand(Vec2 to);
    /// While the time scale is 0 too.
    void TurnTo(float degrees, float seconds);
    /// From where it stands to upright.
    Routine TurnBack(float seconds);
    void Pulse(BoardDot dot, float seconds = 0.25f);
    /// Only the caterpillars are left, and a pulse runs along them at once.
    Routine RunAlong(DotTracing tracing);
    /// A hand draws a straight line, again and again until `PutHandAway`.
    Routine ShowHowToDraw(DotPattern::Line line);
    void PutHandAway();
    void Cross(BoardDot dot);

    Ref<Picture> Disc(BoardDot dot) const { return discs.at(dot.y * side + dot.x); }
    /// In the grid's units.
    Vec2 PlaceOf(BoardDot dot) const;

    void OnDragDown(Pointer pointer);
    void OnDrag(Pointer pointer);
    void OnDragUp() { released(); }

    void AfterFrame() override;

private:
    void LayOut(int dotsPerSide, Color color, float share);
    void RuleGrid();
    /// A line that is done becomes a caterpillar.
    void Wake(int number, const DotTracing& tracing);
    void DrawStrip(Ref<LineStrip> strip, const DotPattern::Line& line, int first, int last);
    std::optional<BoardDot> DotAt(Vec2 place) const;

    int side = 3;
    float pitch = 90;
    float c_colorPercent = 1;
    Vec2 finger;
    std::vector<BoardDot> throbbing;
    /// The dots on which the faces sit.
    std::array<Ref<Object>, 4> heads;
};

/// The sign stands at `signAt`, measured from the board's middle.
Ref<DotBoard> AddDotBoard(Ref<Object> parent, bool isPlayer, Placement placement, Vec2 signAt);
