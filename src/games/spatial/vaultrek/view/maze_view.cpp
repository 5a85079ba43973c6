/*
 * Paints the maze as the walker sees it, from far to near, so that nearer things cover farther
 * ones. `Paint` places the eye, paints the clouds, lets `CellsInSight` pick the cells, sorts them
 * and hands each to `PaintCell`, which goes from floor to walls to contents. Walls and gates are
 * drawn in the flat coordinates of an `Upright`, which lifts them into space for the
 * `PerspectivePainter`. Lengths are in cells, and a cell's middle has whole coordinates. `Bump`
 * nudges the eye through `lean` over several frames.
 */
#include "games/spatial/vaultrek/view/maze_view.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "games/spatial/vaultrek/view/perspective_painter.h"
#include "games/spatial/vaultrek/view/room_look.h"
#include "shell/kit/palette.h"

namespace {

// Heights above the eye
constexpr float LAWN = -0.5f;
// From here to the coping the wall is stone; the bands below and above are green.
constexpr float WALL_FOOT = -0.42f;
constexpr float WALL_COPING = 0.3f;
constexpr float WALL_TOP = 0.37f;

/// The eye stands this far back in its cell, so that a wall straight ahead is still seen from foot to top.
constexpr float EYE_SETBACK = 0.4f;
/// Joints and flowers are painted up to this distance.
constexpr float DETAIL_RANGE = 9;
// Within it each wall costs 7 to 13 more discs, so the range weighs on how much is painted.
constexpr float IVY_RANGE = 5;
constexpr int COURSES = 4;
// Half the width of a joint, as it is taken off and added on either side of the line.
constexpr float JOINT = 0.005f;

constexpr std::array LAWN_COLORS = {Color::Hex(0x8AB83C), Color::Hex(0xB1D56E)};
/// Every other tile of a room's floor is that much paler.
constexpr float PALE_TILE = 0.4f;
constexpr float ORNAMENT_HEIGHT = 0.6f;
/// Of its picture, which takes in the ornament too.
constexpr float GUEST_HEIGHT = 0.84f;
/// Degrees a second
constexpr float CLOUD_DRIFT = 0.5f;

struct WallShade {
    Color stone;
    Color joint;
    Color green;
};

/// Of the walls that face north or south, and of the others.
constexpr std::array<WallShade, 2> WALL_SHADES = {{
    {Color::Hex(0xFFFFFF), Color::Hex(0xD9E4EA), Color::Hex(0x6A9322)},
    {Color::Hex(0xD2DFE6), Color::Hex(0xB4C7D2), Color::Hex(0x53791A)},
}};

constexpr Color BLOSSOM = Color::Hex(0xF67FA3);

/// A room's walls are paler than its floor, and a passage's are white.
WallShade ShadeOf(const Maze::Room* room, int facing) {
    // Even facings are south and north. In a room only the green comes from this table.
    const WallShade& shade = WALL_SHADES.at(facing % 2);
    if (!room) return shade;
    const Color stone = Lerp(Color::White, ROOM_LOOKS.at(room->look).floor, facing % 2 == 0 ? 0.5f : 0.85f);
    return {stone, Lerp(stone, Palette::Soft, 0.16f), shade.green};
}

/// What stands in the middle of a cell. None is higher than a wall.
struct MazeThing {
    Maze::MapType type;
    const char* image;
    // Height of the picture's centre. It goes with `height`: `middle - height / 2` is -0.55 for
    // all four, just under the lawn, so a change to one needs a change to the other.
    float middle;
    float height;
    bool breathes = false;
};

constexpr std::array<MazeThing, 4> MAZE_THINGS = {{
    {Maze::TYPE_KEY, "./art/key.svg", -0.2f, 0.7f},
    {Maze::TYPE_CHEST, "./art/chest.svg", -0.29f, 0.52f},
    {Maze::TYPE_MONSTER, "./art/monster.svg", -0.19f, 0.72f, true},
    {Maze::TYPE_END, "./art/exit.svg", -0.1f, 0.9f},
}};

/// How much whoever breathes grows, and how long a breath takes.
constexpr float BREATH = 0.02f;
constexpr float BREATH_SECONDS = 2.5f;

/// An upright plane one cell wide. A point on it is a distance from its middle line and a height.
struct Upright {
    // Held by reference, so an `Upright` must not outlive the painter it was made with.
    const PerspectivePainter& sight;
    Vec2 middle;
    // Has to be of length 1, or widths would no longer be in cells.
    Vec2 along;

    Vec3 At(Vec2 point) const { return {middle + along * point.x, point.y}; }

    void Box(Vec2 low, Vec2 high, Color color) const {
        sight.Fill(std::array{At(low), At({high.x, low.y}), At(high), At({low.x, high.y})}, color);
    }

    template <size_t CORNERS = 20>
    void Disc(Vec2 centre, float radius, Color color) const {
        std::array<Vec3, CORNERS> rim;
        // With 20 corners the steps are 18 degrees, from 18 up to 360.
        for (float degrees = 0; Vec3& point : rim)
            point = At(centre + radius * PerspectivePainter::Ahead(degrees += 360.0f / rim.size()));
        sight.Fill(rim, color);
    }
};

void PaintJoints(const Upright& wall, Color color) {
    constexpr float COURSE_HEIGHT = (WALL_COPING - WALL_FOOT) / COURSES;
    for (int course = 0; course < COURSES; ++course) {
        const float low = WALL_FOOT + static_cast<float>(course) * COURSE_HEIGHT;
        // The lowest course needs no line at its foot, where the green band ends.
        if (course > 0) wall.Box({-0.5f, low - JOINT}, {0.5f, low + JOINT}, color);
        // Blocks are half a cell wide, and every other course is shifted by a quarter. The pattern
        // runs on into the next wall: after -0.375 and 0.125 comes its first joint at 0.625.
        const float first = course % 2 == 0 ? -0.375f : -0.125f;
        for (float x : {first, first + 0.5f}) wall.Box({x - JOINT, low}, {x + JOINT, low + COURSE_HEIGHT}, color);
    }
}

/// Hangs over the coping.
void PaintIvy(const Upright& wall, Color leaves, int pattern) {
    constexpr size_t LEAF_CORNERS = 10;
    // Each is a distance from the middle line, a height and a radius.
    constexpr std::array<Vec3, 7> BUNCHES = {{{-0.43f, 0.3f, 0.065f},
                                              {-0.3f, 0.3f, 0.08f},
                                              {-0.15f, 0.3f, 0.055f},
                                              {-0.01f, 0.29f, 0.085f},
                                              {0.14f, 0.3f, 0.06f},
                                              {0.29f, 0.3f, 0.08f},
                                              {0.43f, 0.3f, 0.055f}}};
    // The pattern follows from the cell and the facing, so a wall keeps its ivy from frame to
    // frame. Odd patterns are mirrored.
    const float side = pattern % 2 == 0 ? 1 : -1;
    for (Vec3 bunch : BUNCHES) wall.Disc<LEAF_CORNERS>({side * bunch.x, bunch.y}, bunch.z, leaves);
    // One pattern in three goes on to trailing leaves and blossoms: 6 does, 7 and 8 do not.
    if (pattern % 3 != 0) return;
    for (Vec3 leaf : {Vec3(-0.22f, 0.2f, 0.05f), Vec3(-0.18f, 0.13f, 0.04f), Vec3(-0.21f, 0.07f, 0.025f)})
        wall.Disc<LEAF_CORNERS>({side * leaf.x, leaf.y}, leaf.z, leaves);
    for (Vec2 blossom : {Vec2(-0.24f, 0.24f), Vec2(-0.17f, 0.15f), Vec2(0.3f, 0.29f)})
        wall.Disc<LEAF_CORNERS>({side * blossom.x, blossom.y}, 0.018f, BLOSSOM);
}

void PaintWall(const Upright& wall, const WallShade& shade, bool isNear) {
    wall.Box({-0.5f, WALL_FOOT}, {0.5f, WALL_COPING}, shade.stone);
    if (isNear) PaintJoints(wall, shade.joint);
    wall.Box({-0.5f, LAWN}, {0.5f, WALL_FOOT}, shade.green);
    wall.Box({-0.5f, WALL_COPING}, {0.5f, WALL_TOP}, shade.green);
}

void PaintGate(const Upright& gate, float alpha) {
    const Color bars = Palette::Base.WithAlpha(alpha);
    const Color frame = Palette::BaseDark.WithAlpha(alpha);
    const Color keyhole = Palette::Deeper.WithAlpha(alpha);
    // Gives six bars, the last at 0.325. The bound is well clear of that and of the next step,
    // 0.455, so rounding cannot change the count.
    for (float x = -0.325f; x < 0.4f; x += 0.13f) gate.Box({x - 0.02f, -0.46f}, {x + 0.02f, 0.33f}, bars);
    for (float height : {-0.4f, -0.08f, 0.24f}) gate.Box({-0.5f, height - 0.025f}, {0.5f, height + 0.025f}, frame);
    for (float x : {-0.5f, 0.43f}) gate.Box({x, LAWN}, {x + 0.07f, WALL_TOP}, frame);
    gate.Disc({0, -0.08f}, 0.14f, Palette::Sun.WithAlpha(alpha));
    gate.Disc({0, -0.045f}, 0.042f, keyhole);
    gate.Box({-0.02f, -0.165f}, {0.02f, -0.06f}, keyhole);
}

/// The open cells that a ray of sight reaches before a wall, and those around them, so that no sliver is missed.
std::vector<Maze::Cell> CellsInSight(const Maze& maze, const PerspectivePainter& sight, Vec2 eye) {
    constexpr int RAYS_TO_A_SIDE = 80;
    constexpr float STEP = 0.25f;
    std::vector<Maze::Cell> reached;
    for (int ray = -RAYS_TO_A_SIDE; ray <= RAYS_TO_A_SIDE; ++ray) {
        const Vec2 step = STEP * sight.RayAt(Ratio(ray, RAYS_TO_A_SIDE));
        // Each ray ends at the first blank cell, and everything outside the grid counts as blank.
        // Doors and things do not stop it. If the eye itself were in a blank cell, no ray would
        // reach anything and no cell would be painted.
        for (Vec2 point = eye; maze.At(Maze::Cell(glm::round(point))) != Maze::TYPE_BLANK; point += step) {
            const Maze::Cell cell(glm::round(point));
            if (std::ranges::find(reached, cell) == reached.end()) reached.push_back(cell);
        }
    }
    std::vector<Maze::Cell> cells = maze.OpenCells();
    std::erase_if(cells, [&](Maze::Cell cell) {
        const auto isBeside = [&](Maze::Cell other) {
            return std::abs(cell.x - other.x) <= 1 && std::abs(cell.y - other.y) <= 1;
        };
        return !sight.MaySee(Vec2(cell)) || std::ranges::none_of(reached, isBeside);
    });
    return cells;
}

// Clouds are placed around the eye, ten cells away, so walking brings none nearer. At half a
// degree a second they go round it in 720 seconds.
void PaintClouds(const PerspectivePainter& sight, Vec2 eye) {
    // A heading, and a height at the distance of ten cells.
    for (Vec2 cloud : {Vec2(8, 4.1f), Vec2(62, 3), Vec2(101, 4.4f), Vec2(166, 3.4f), Vec2(215, 3.8f), Vec2(276, 3.1f),
                       Vec2(328, 3.3f)})
        sight.Stand("./art/cloud.svg",
                    {eye + 10.0f * PerspectivePainter::Ahead(cloud.x + CLOUD_DRIFT * Clock::Now()), cloud.y}, 1.1f);
}

Color FloorColor(const Maze::Room* room, Maze::Cell cell) {
    // Grid coordinates are not negative, so the remainder is 0 or 1 and fits the table.
    const int tile = (cell.x + cell.y) % 2;
    if (!room) return LAWN_COLORS.at(tile);
    return Lerp(ROOM_LOOKS.at(room->look).floor, Color::White, PALE_TILE * static_cast<float>(tile));
}

}  // namespace

Routine MazeView::Bump(Maze::Cell direction) {
    constexpr float SECONDS = 0.2f;
    // Begins with one frame's time, so the eye moves at once. Half a sine wave leads it out and
    // back, with the peak of 0.04 cells after 0.1 seconds.
    for (float time = Clock::FrameTime(); time < SECONDS; time += Clock::FrameTime()) {
        lean = Vec2(direction) * 0.04f * std::sin(PI * time / SECONDS);
        co_await NextFrame();
    }
    // The last frame seldom falls on the very end of the wave, so the rest is cleared here.
    lean = {};
}

void MazeView::Paint(Painter& painter, const Rect& bounds) const {
    // From the middle of a cell, 0.4 of setback and at most 0.04 of lean add up to 0.44. That is
    // under half a cell, so the eye stays in the walker's own cell, as `CellsInSight` needs.
    const Vec2 eye = place + lean - EYE_SETBACK * PerspectivePainter::Ahead(heading - glance);
    const PerspectivePainter sight(painter, bounds, eye, heading - glance);
    PaintClouds(sight, eye);

    // On a grid, a cell can only hide cells that are more steps away from the eye.
    std::vector<Maze::Cell> cells = CellsInSight(maze, sight, eye);
    // The eye's own cell has 0 steps and comes last. The sort is stable, so cells at equal steps
    // keep the row order of `OpenCells`.
    std::ranges::stable_sort(cells, std::greater(), [own = Maze::Cell(glm::round(eye))](Maze::Cell cell) {
        return std::abs(cell.x - own.x) + std::abs(cell.y - own.y);
    });
    for (Maze::Cell cell : cells) PaintCell(sight, cell, eye);
}

void MazeView::PaintCell(const PerspectivePainter& sight, Maze::Cell cell, Vec2 eye) const {
    const Vec2 middle(cell);
    const auto corner = [&](float x, float y) { return Vec3(middle + Vec2(x, y) / 2.0f, LAWN); };
    const Maze::Room* room = maze.RoomAt(cell);
    sight.Fill(std::array{corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)}, FloorColor(room, cell));

    // Measured from `place` and not from the eye, so setback and lean change neither the details
    // shown nor the fading.
    const float distance = glm::distance(middle, place);
    std::optional<Vec2> bush;
    for (int facing = 0; facing < 4; ++facing) {
        const Vec2 outward(Maze::Movements[facing]);
        // `outward` turned by a quarter: it points to the left of someone who faces the wall,
        // whichever way the wall faces.
        const Upright wall{sight, middle + outward / 2.0f, {outward.y, -outward.x}};
        // A wall stands only towards a blank cell and is painted only if the eye is on its inner
        // side. Such walls lie behind the middle of the cell, which is why they come before its
        // contents.
        if (maze.At(cell + Maze::Movements[facing]) != Maze::TYPE_BLANK || glm::dot(wall.middle - eye, outward) <= 0)
            continue;
        const WallShade shade = ShadeOf(room, facing);
        PaintWall(wall, shade, distance < DETAIL_RANGE);
        if (distance < IVY_RANGE) PaintIvy(wall, shade.green, cell.x + 2 * cell.y + facing);
        // The four facings give four different remainders, so a cell gets one bush at most. Cell
        // (2, 1) has 5 + `facing`, and only facing 3 makes a multiple of 4.
        if (distance < DETAIL_RANGE && (cell.x + 3 * cell.y + facing) % 4 == 0) bush = middle + 0.38f * outward;
    }
    const bool hasOrnament = room && room->HasCorner(cell);
    if (bush && !hasOrnament) sight.Stand("./art/bush.svg", {*bush, LAWN + 0.075f}, 0.18f);

    // What the walker steps into fades, or it would fill the view.
    const float alpha = InverseLerp(0.2f, 0.9f, distance);
    // At a distance of 0.55 the ornament is half faded, and so is its guest.
    if (hasOrnament) {
        const RoomLook& look = ROOM_LOOKS.at(room->look);
        sight.Stand(look.ornament, {middle, LAWN + ORNAMENT_HEIGHT / 2}, ORNAMENT_HEIGHT, alpha);
        // Only the upper half of the wave lifts the guest, so it rests for half of `hopSeconds`.
        const float hop = std::sin(2 * PI * Clock::Now() / look.hopSeconds);
        // Guests keep to two opposite corners, the north-west and the south-east.
        if (cell == room->first || cell == room->last)
            sight.Stand(look.guest, {middle, LAWN + GUEST_HEIGHT / 2 + look.hopHeight * std::max(hop, 0.0f)},
                        GUEST_HEIGHT, alpha);
    }
    if (maze.IsDoor(cell))
        PaintGate({sight, middle, maze.At(cell) == Maze::TYPE_DOOR_NS ? Vec2(1, 0) : Vec2(0, 1)}, alpha);
    for (const MazeThing& thing : MAZE_THINGS) {
        if (thing.type != maze.At(cell)) continue;
        // The middle rises by half the growth, which keeps the feet in place: at full breath the
        // monster is 0.74 high around -0.18, and its lower edge is still at -0.55.
        const float growth = thing.breathes ? BREATH * std::sin(2 * PI * Clock::Now() / BREATH_SECONDS) : 0;
        sight.Stand(thing.image, {middle, thing.middle + growth / 2}, thing.height + growth, alpha);
    }
}
