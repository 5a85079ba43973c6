/*
 * Draws a square board of dots and turns a finger's way across it into dots. ShowPattern paints a
 * finished pattern; ShowBlank prepares an empty board, which ShowTracing then repaints from the
 * state of a tracing. Both start with LayOut, which sets `side` and `pitch`, on which all places
 * depend, and clears the pooled parts. Touches are measured in the grid's own space, so they hit
 * the right dot however the board is turned or mirrored, and leave as `pressed` and `reached`.
 * Which links are allowed is for the listener to judge.
 */
#include "games/spatial/lumbrel/board/dot_board.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/trigonometric.hpp>
#include <utility>

#include "engine/animation/tween.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/touch_area.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/tap_hand.h"
#include "gameframework/helpers/extension_methods.h"
#include "shell/kit/kit.h"

namespace {

/// By side, from 3 on.
constexpr std::array GRID_SCALES = {2.1f, 1.68f, 1.47f, 1.4f};
// In the grid's units
constexpr float LINK_WIDTH = 20;
constexpr float RULE_WIDTH = 4;
constexpr float DOT_REACH = 30;
/// A quick finger is judged at this distance along its way, so that it skips no dot.
constexpr float JUDGING_STEP = 15;
/// While the assist turns a mirrored board over, it is edge-on for a moment, and any way across it is endless.
constexpr float MOST_JUDGING_STEPS = 200;
/// How much smaller the board is while it turns back, at its most slanted.
constexpr float SLANTED_SHRINKING = 0.2f;
/// Takes the place of the grid's own scale.
constexpr float ASSISTED_SCALE = 3;

// Of a caterpillar, as shares of the way between two dots
constexpr float HEAD_SHARE = 0.7f;
constexpr float BODY_SHARE = 0.42f;
constexpr float FACE_PER_HEAD = 1.4f;

constexpr Color LIGHT_BOARD_EDGE = LookOf(TarvelComponent::DecisionMaking).edge;
constexpr Color LIGHT_BOARD_RULE = Color::Hex(0xE8E1FC);
constexpr Color DARK_BOARD_RULE = Color::Hex(0x1A5F86);
constexpr Color LIGHT_BOARD_DOT = Color::Hex(0x7C92A2);

Ref<LineStrip> AddStrip(Ref<Object> grid, std::string name) {
    auto strip = grid->AddChild(std::move(name))->Add<LineStrip>();
    strip->width = LINK_WIDTH;
    return strip;
}

}  // namespace

// Takes only the sign from the transformation and leaves the board's pose alone.
void DotBoard::ShowPattern(const DotPattern& pattern, const BoardTransformation& transformation) {
    LayOut(pattern.side, LIGHT_BOARD_DOT, 0.32f);
    sign->image = transformation.sign;
    for (size_t i = 0; i < pattern.lines.size(); ++i) {
        const DotPattern::Line& line = pattern.lines[i];
        // A whole line needs only the first of its two strips; the second stays empty after
        // LayOut.
        DrawStrip(strips[i][0], line, 0, line.Links());
        for (BoardDot dot : line.dots) {
            Disc(dot)->color = line.lineColor;
            Disc(dot)->object->size = Vec2(pitch / 2);
        }
        for (BoardDot end : {line.dots.front(), line.dots.back()}) Disc(end)->object->Find("Core")->Show();
    }
}

void DotBoard::ShowBlank(const DotPattern& pattern, const BoardTransformation& transformation, float tint) {
    LayOut(pattern.side, Color::White, 0.5f);
    // Kept for ShowTracing, which gives the dots without a link this same tint.
    c_colorPercent = tint;
    sign->image = transformation.sign;
    // Has to follow LayOut, because Pose divides by the grid's scale, which is set there.
    Pose(transformation, 0);
    for (const DotPattern::Line& line : pattern.lines) {
        for (BoardDot dot : line.dots) Disc(dot)->color = Lerp(Color::White, line.lineColor, tint);
    }
}

// An assist of 0 gives the full transformation, and 1 an upright, enlarged board without its
// corner mark. Values between blend the two.
void DotBoard::Pose(const BoardTransformation& transformation, float assist) {
    const auto pose = [&](Ref<Object> part, float assistedScale) {
        // A turn started by TurnTo would otherwise go on and overwrite the pose.
        Tween::StopAll(part);
        part->scale = Vec3(Lerp(transformation.scale, Vec2(assistedScale), assist), 1);
        part->rotation = Lerp(transformation.rotation, 0, assist);
    };
    // Divided by the grid's scale so that the product is the same for every side: with 3 dots, 3 /
    // 2.1 = 1.43, and 1.43 * 2.1 is 3 again.
    pose(turned, ASSISTED_SCALE / grid->scale.x);
    pose(sign->object, 1);
    cornerMark->color.a = 1 - assist;
}

void DotBoard::ShowTracing(const DotTracing& tracing) {
    // Puts the dots back to their size and empties the list, which is filled anew below.
    StopThrobbing();
    for (size_t i = 0; i < tracing.gaps.size(); ++i) {
        const DotPattern::Line& line = tracing.pattern.lines[i];
        // A line grows from both ends, and the gap is what lies between. With 6 dots and a gap
        // from 2 to 4, the strips cover dots 0 to 2 and 4 to 5.
        DrawStrip(strips[i][0], line, 0, tracing.gaps[i].first);
        DrawStrip(strips[i][1], line, tracing.gaps[i].last, line.Links());
        // The two ends have met, so the line is complete.
        if (tracing.gaps[i].first == tracing.gaps[i].last) Wake(static_cast<int>(i), tracing);
        for (BoardDot dot : line.dots) {
            const bool isLit = tracing.HasLink(dot) || dot == tracing.StrokeDot();
            Disc(dot)->color = Lerp(Color::White, line.lineColor, isLit ? 1 : c_colorPercent);
        }
        // Open ends invite a new stroke, so they throb only while none is under way.
        if (tracing.StrokeDot()) continue;
        for (BoardDot end : tracing.OpenEnds(line.dots[0])) throbbing.push_back(end);
    }
    g_tmpLine->points.clear();
    if (const std::optional<BoardDot> from = tracing.StrokeDot()) {
        // The first point stays on the dot, and the second is the one that StretchBand moves.
        g_tmpLine->points.assign(2, PlaceOf(*from));
        g_tmpLine->color = tracing.StrokeColor();
    }
}

void DotBoard::StopThrobbing() {
    // AfterFrame stops scaling a dot once it is off the list, so without the reset it would keep
    // its size of that moment.
    for (BoardDot end : std::exchange(throbbing, {})) Disc(end)->object->SetScale(1);
}

void DotBoard::StretchBand(Vec2 to) {
    // No points means that no stroke is under way, and a drag then draws nothing.
    if (!g_tmpLine->points.empty()) g_tmpLine->points.back() = to;
}

void DotBoard::TurnTo(float degrees, float seconds) {
    for (const Ref<Object>& part : {turned, sign->object}) Tween::Rotate(part, degrees, seconds, {.unscaled = true});
}

Routine DotBoard::TurnBack(float seconds) {
    // The start is read once, as the loop overwrites both values in each frame.
    const Vec2 scale(turned->scale);
    const float rotation = turned->rotation;
    for (float time = 0; time < seconds; time += Clock::FrameTime()) {
        const float share = SmoothStep(time / seconds);
        const float angle = Lerp(rotation, 0, share);
        for (const Ref<Object>& part : {turned, sign->object}) {
            part->scale = Vec3(Lerp(scale, Vec2(1), share), 1);
            part->rotation = angle;
        }
        // A square that stands on its corner needs more room.
        const float slant = std::abs(std::sin(glm::radians(2 * angle)));
        // The loop above has just set the scale anew, so the shrinking doesn't add up. The slant
        // is 1 at 45 degrees, for a scale of 0.8, and 0 at 0 and 90.
        turned->scale *= 1 - SLANTED_SHRINKING * slant;
        // Gone from a slant of 0.25 on, which is reached about 7 degrees from upright.
        cornerMark->color.a = std::max(1 - 4 * slant, 0.0f);
        co_await NextFrame();
    }
    // The loop ends before the share is exactly 1, so the last pose is set by hand.
    for (const Ref<Object>& part : {turned, sign->object}) {
        part->scale = Vec3(1);
        part->rotation = 0;
    }
    cornerMark->color.a = 1;
}

void DotBoard::Pulse(BoardDot dot, float seconds) {
    Disc(dot)->object->SetScale(1.45f);
    Tween::Scale(Disc(dot)->object, 1, seconds, {.ease = Ease::Out, .unscaled = mark->unscaled});
}

void DotBoard::Wake(int number, const DotTracing& tracing) {
    // ShowTracing calls this at each repaint; a line that is awake keeps its head where it is.
    if (faces[number]->object->IsShown()) return;
    const DotPattern::Line& line = tracing.pattern.lines[number];
    bodies[number]->width = pitch * BODY_SHARE;
    DrawStrip(bodies[number], line, 0, line.Links());

    // Remembered for AfterFrame, which lets the face follow this dot.
    heads[number] = Disc(tracing.LastDot(number))->object;
    heads[number]->size = Vec2(pitch * HEAD_SHARE);
    for (BoardDot end : {line.dots.front(), line.dots.back()}) Disc(end)->object->Find("Core")->Hide();
    // The face lies outside the grid and doesn't get its scale, so it is multiplied in: a head of
    // 60 on a grid of 2.1 gets a face of 60 * 2.1 * 1.4 = 176.
    faces[number]->object->size = heads[number]->size * grid->scale.x * FACE_PER_HEAD;
    faces[number]->object->Show();
}

void DotBoard::AfterFrame() {
    // One swell and ebb a second, on the real clock, so it goes on while the time scale is 0.
    const float throb = SmoothStep(2 * PingPong(Clock::RealNow(), 0.5f));
    for (BoardDot end : throbbing) Disc(end)->object->SetScale(1 + 0.45f * throb);
    for (size_t i = 0; i < faces.size(); ++i) {
        if (!faces[i]->object->IsShown()) continue;
        // Only place and scale are passed on, not the rotation, so faces stay upright on a turned
        // board.
        faces[i]->object->SetWorldPosition(heads[i]->WorldPosition());
        faces[i]->object->scale = heads[i]->scale;
    }
}

Routine DotBoard::ShowHowToDraw(DotPattern::Line line) {
    constexpr float SECONDS = 1.4f;
    constexpr float REST_SECONDS = 0.7f;
    const Vec2 from = PlaceOf(line.dots.front());
    const Vec2 to = PlaceOf(line.dots.back());
    hand->Show();
    bodies[0]->width = LINK_WIDTH;
    bodies[0]->color = line.lineColor.WithAlpha(0.5f);
    while (true) {
        for (float time = 0; time < SECONDS + REST_SECONDS; time += Clock::FrameTime()) {
            const Vec2 tip = Lerp(from, to, SmoothStep(time / SECONDS));
            bodies[0]->points = {from, tip};
            hand->SetWorldPosition(grid->ToWorld(Vec3(tip, 0)));
            co_await NextFrame();
        }
    }
}

void DotBoard::PutHandAway() {
    if (!hand->IsShown()) return;
    StopRoutines<&DotBoard::ShowHowToDraw>();
    hand->Hide();
    bodies[0]->points.clear();
}

// The tracing is taken by value, since the routine lives on over many frames after the call.
Routine DotBoard::RunAlong(DotTracing tracing) {
    constexpr float STEP_SECONDS = 0.09f;
    for (int i = 0; i < side * side; ++i) {
        if (!tracing.pattern.IsTaken({i % side, i / side})) Tween::Scale(discs[i]->object, 0.4f, 0.4f);
    }
    for (int i = 0; i < std::ssize(tracing.pattern.lines); ++i) Wake(i, tracing);
    bool runs = true;
    // Dot i of each line pulses in the same step. Lines of 3 and 5 dots give five steps, and a
    // sixth finds no dot and ends the loop.
    for (size_t i = 0; runs; ++i) {
        runs = false;
        for (const DotPattern::Line& line : tracing.pattern.lines) {
            if (i >= line.dots.size()) continue;
            Pulse(line.dots[i], 0.4f);
            runs = true;
        }
        co_await Seconds(STEP_SECONDS);
    }
}

void DotBoard::Cross(BoardDot dot) {
    mark->object->SetWorldPosition(Disc(dot)->object->WorldPosition());
    mark->Flash(false, 0.8f);
}

// Centred on the grid's origin: with 3 dots and a pitch of 90, they lie at -90, 0 and 90.
Vec2 DotBoard::PlaceOf(BoardDot dot) const { return (Vec2(dot) - static_cast<float>(side - 1) / 2) * pitch; }

void DotBoard::OnDragDown(Pointer pointer) {
    // Stored even when no dot is hit, as OnDrag measures its first way from here.
    finger = pointer.PositionIn(grid);
    if (const std::optional<BoardDot> dot = DotAt(finger)) pressed(*dot);
}

void DotBoard::OnDrag(Pointer pointer) {
    const Vec2 from = std::exchange(finger, pointer.PositionIn(grid));
    // A way of 40 gives 3 steps, and a still finger 1. The cap is applied before the cut to a
    // whole number, which an endless distance wouldn't survive.
    const int steps = Truncate(std::min(MOST_JUDGING_STEPS, glm::distance(from, finger) / JUDGING_STEP + 1));
    for (int step = 1; step <= steps; ++step) {
        const Vec2 place = Lerp(from, finger, Ratio(step, steps));
        const std::optional<BoardDot> dot = DotAt(place);
        // Stricter than a press, which counts in the dot's whole cell. On a diagonal at a pitch of
        // 68, the dots beside it are 48 away and stay untouched. The same dot may be reported
        // several times in a row, so listeners must bear repeats.
        if (dot && glm::distance(PlaceOf(*dot), place) <= DOT_REACH) reached(*dot);
    }
    // Comes last, because a listener of `reached` may call ShowTracing, which folds the band back
    // onto its dot.
    StretchBand(finger);
}

void DotBoard::LayOut(int dotsPerSide, Color color, float share) {
    // Comes before `side` changes, since the throbbing dots belong to the old layout and would be
    // looked up as other discs.
    StopThrobbing();
    side = dotsPerSide;
    pitch = ExtensionMethods::Fit(static_cast<float>(side), 3, 6, 90, 68);
    // Sides from 3 to 6 have a scale; `at` throws for others.
    grid->SetScale(GRID_SCALES.at(side - 3));
    for (int i = 0; i < MOST_DOTS; ++i) {
        discs[i]->color = color;
        discs[i]->object->Place({.at = PlaceOf({i % side, i / side}), .size = Vec2(pitch * share)});
        discs[i]->object->SetActive(i < side * side);
        discs[i]->object->Find("Core")->Hide();
    }
    // Covers bodies, links and the rubber band alike, as all of them are strips in the grid.
    for (const Ref<LineStrip>& strip : grid->All<LineStrip>()) strip->points.clear();
    RuleGrid();
    for (const Ref<Picture>& face : faces) face->object->Hide();
    hand->Hide();
    mark->object->Hide();
}

void DotBoard::RuleGrid() {
    const float length = pitch * static_cast<float>(side - 1);
    for (int i = 0; i < MOST_DOTS_PER_SIDE; ++i) {
        // A dot on the diagonal serves twice: its y places row i, and its x column i.
        const Vec2 place = PlaceOf({i, i});
        rows[i]->object->Place({.at = {0, place.y}, .size = {length, RULE_WIDTH}});
        columns[i]->object->Place({.at = {place.x, 0}, .size = {RULE_WIDTH, length}});
        for (const Ref<Picture>& rule : {rows[i], columns[i]}) rule->object->SetActive(i < side);
    }
}

void DotBoard::DrawStrip(Ref<LineStrip> strip, const DotPattern::Line& line, int first, int last) {
    strip->color = line.lineColor;
    strip->points.clear();
    // Both ends are included, so equal numbers leave a single point and no link.
    for (int i = first; i <= last; ++i) strip->points.push_back(PlaceOf(line.dots[i]));
}

std::optional<BoardDot> DotBoard::DotAt(Vec2 place) const {
    // Half the side moves the origin to the board's corner: with 3 dots, the middle gives 1.5 and
    // so cell 1.
    const Vec2 cell = glm::floor(place / pitch + static_cast<float>(side) / 2);
    if (std::min(cell.x, cell.y) < 0 || std::max(cell.x, cell.y) >= static_cast<float>(side)) return std::nullopt;
    return BoardDot(cell);
}

Ref<DotBoard> AddDotBoard(Ref<Object> parent, bool isPlayer, Placement placement, Vec2 signAt) {
    placement.size = Vec2(DotBoard::SIZE);
    auto whole = parent->AddChild(isPlayer ? "PlayerBoard" : "AnswerBoard", placement);
    whole->Add<OpacityGroup>();
    auto board = whole->Add<DotBoard>();
    const Color face = isPlayer ? Palette::Deep : Palette::White;
    const Color edge = isPlayer ? Palette::Deeper : LIGHT_BOARD_EDGE;
    const Color ink = isPlayer ? Palette::Sun : Palette::SunEdge;

    AddShape(whole, "Edge", edge, Measure::PANEL_RADIUS, {.at = {0, -12}, .size = placement.size});
    AddShape(whole, "Face", face, Measure::PANEL_RADIUS, Filling());
    // Only what hangs below this object turns; the edge, the face and the sign's plate stay still.
    board->turned = whole->AddChild("Turned");
    board->cornerMark = AddShape(board->turned, "CornerMark", ink, 0, {.at = {-288, 286}, .size = {76, 76}});
    board->cornerMark->image = "./art/sign.svg";
    board->grid = board->turned->AddChild("Grid");
    for (auto* rules : {&board->rows, &board->columns}) {
        for (auto& rule : *rules)
            rule = AddShape(board->grid, "Rule", isPlayer ? DARK_BOARD_RULE : LIGHT_BOARD_RULE, 0, {});
    }
    // The order of adding makes the layers: bodies, links, the rubber band, and the dots on top.
    for (auto& body : board->bodies) body = AddStrip(board->grid, "Body");
    for (auto& ends : board->strips) ends = {AddStrip(board->grid, "Links"), AddStrip(board->grid, "Links")};
    board->g_tmpLine = AddStrip(board->grid, "RubberBand");
    for (auto& disc : board->discs) {
        disc = AddPicture(board->grid, "Dot", "./art/dot.svg");
        AddShape(disc->object, "Core", Palette::Ink, Picture::ROUND, {.size = {18, 18}});
    }
    // Children of the whole board and not of the turned part, so that a mirrored board doesn't
    // mirror them.
    for (auto& head : board->faces) head = AddPicture(whole, "CaterpillarFace", "./art/face.svg", {.active = false});
    board->hand = AddTapHand(whole);
    board->hand->rotation = 0;
    board->mark = AddAnswerMark(whole, {.size = {80, 80}});

    auto plate = AddShape(whole, "Sign", face, Picture::ROUND, {.at = signAt, .size = {136, 136}})->object;
    plate->Add<OpacityGroup>();
    board->sign = AddShape(plate, "Flag", ink, 0, {.size = {108, 108}});

    // Lies on the whole board, so a finger is also followed beside the grid.
    auto touch = whole->Add<TouchArea>();
    touch->pressed += {board, &DotBoard::OnDragDown};
    touch->dragged += {board, &DotBoard::OnDrag};
    touch->released += {board, &DotBoard::OnDragUp};
    return board;
}
