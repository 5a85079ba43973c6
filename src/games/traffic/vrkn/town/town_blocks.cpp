/*
 * Covers the ground between the roads with lawns, footpaths and pictures of houses and landmarks.
 * AddBlocks cuts both axes into stretches between the pavements, and each pair of stretches makes
 * a block for the one BlockBuilder. The builder's list of taken places starts with the areas to
 * keep clear and gains each lot that is built, so that nothing is put on top of another. Its place
 * in the landmarks and the order of the houses carry over from block to block, so what stands
 * where depends on the order of the blocks.
 */
#include "games/traffic/vrkn/town/town_blocks.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <string_view>

#include "engine/animation/animator.h"
#include "engine/canvas/picture.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "shell/kit/kit.h"

namespace {

// Added to each side of a road before the blocks begin.
constexpr float PAVEMENT = 0.45f;
constexpr float USUAL_ROW = 1.7f;
// Caps the houses. A landmark may be higher, since it spans two rows.
constexpr float TALLEST_LOT = 1.6f;
/// Between two lots of a row.
constexpr float GARDEN = 0.3f;
constexpr float FOOTPATH = 0.16f;
/// How far a lot is moved on where it has no room.
constexpr float LOT_STEP = 0.1f;

/// A picture of "art/lots/", and its width over its height.
struct Lot {
    const char* image;
    float shape;
};

// Each is built once at most in a town, in this order.
constexpr std::array<Lot, 4> LANDMARKS{{{"park", 1.31f}, {"town_hall", 1.13f}, {"market", 1.19f}, {"pitch", 1.25f}}};
constexpr std::array<Lot, 13> HOUSES{{{"cottage", 0.88f},
                                      {"shop", 1.06f},
                                      {"terrace", 1.5f},
                                      {"grove", 0.81f},
                                      {"villa", 1.19f},
                                      {"gabled", 0.69f},
                                      {"playground", 1.19f},
                                      {"flats", 1},
                                      {"cafe", 1.31f},
                                      {"trees", 0.44f},
                                      {"pool_house", 1.38f},
                                      {"allotment", 0.94f},
                                      {"firs", 0.38f}}};

/// They swim to and fro on its pond.
void AddDucks(Ref<Object> park) {
    auto ducks = AddPicture(park, "Ducks", "./art/ducks.svg", {.anchors = {{0.33f, 0.44f}, {0.56f, 0.61f}}});
    // A share of the park's width, so the path grows with the lot. The last key equals the first,
    // so the loop has no jump.
    const Vec2 reach(0.035f * park->size.x, 0);
    ducks->object->Add<Animator>()->AddState(
        "Swim", {.loop = true, .tracks = {Track::Offset({{0, -reach}, {8, reach}, {16, -reach}})}});
}

/// It rolls over the pitch from one player to the next.
void AddBall(Ref<Object> pitch) {
    auto ball = AddPicture(pitch, "Ball", "./art/ball.svg", {.anchors = {{0.61f, 0.35f}, {0.65f, 0.4f}}});
    // Shares of the pitch's size become offsets from the ball's first place. Two neighbouring keys
    // with the same offset, as at 3 and 4, let the ball rest for a second.
    const auto to = [&](float x, float y) { return Vec2(x, y) * pitch->size; };
    ball->object->Add<Animator>()->AddState("Roll", {.loop = true,
                                                     .tracks = {Track::Offset({{0, {}},
                                                                               {3, to(-0.3f, 0.25f)},
                                                                               {4, to(-0.3f, 0.25f)},
                                                                               {7, to(-0.18f, -0.12f)},
                                                                               {8, to(-0.18f, -0.12f)},
                                                                               {11, to(0.14f, 0.2f)},
                                                                               {12, to(0.14f, 0.2f)},
                                                                               {14, {}},
                                                                               {15, {}}})}});
}

/// A ring widens in the market's fountain.
void AddRipple(Ref<Object> market) {
    auto ripple =
        AddShape(market, "Ripple", Palette::White, Picture::ROUND, {.anchors = {{0.39f, 0.29f}, {0.61f, 0.56f}}});
    ripple->stroke = 0.03f;
    // The ring has faded out by the time it is widest, so its jump back to the small size is not
    // seen.
    ripple->object->Add<Animator>()->AddState(
        "Widen",
        {.loop = true, .tracks = {Track::Stretch({{0, Vec2(0.4f)}, {4, Vec2(1)}}), Track::Alpha({{0, 1}, {4, 0}})}});
}

void AddSwing(Ref<Object> playground) {
    constexpr float REACH = 12;
    AddPicture(playground, "Swing", "./art/swing.svg",
               {.anchors = {{0.274f, 0.425f}, {0.474f, 0.725f}}, .pivot = Vec2(0.5f, 0.96f)})
        ->object->Add<Animator>()
        ->AddState("Swing", {.loop = true, .tracks = {Track::Rotation({{0, -REACH}, {1.4f, REACH}, {2.8f, -REACH}})}});
}

/// What moves on a lot, by its image.
constexpr std::pair<const char*, void (*)(Ref<Object>)> LIFE[] = {
    {"park", AddDucks}, {"pitch", AddBall}, {"market", AddRipple}, {"playground", AddSwing}};

/// From and to, for each stretch of one axis that lies between pavements.
std::vector<Vec2> StretchesAlong(const LayoutPlan& plan, bool isX) {
    const float reach = isX ? plan.InView().x : plan.InView().y;
    std::vector<float> edges{-reach, reach};
    for (const RoadPlan& road : plan.roads) {
        // Vertical roads cut the x axis, horizontal ones the y axis.
        if (road.IsVertical() != isX) continue;
        for (float side : {-1.0f, 1.0f}) edges.push_back(road.offset + side * (road.Width() / 2 + PAVEMENT));
    }
    // Sorted, the edges pair up as start and end, provided that parallel roads with their
    // pavements stay apart and inside the view. A reach of 8 and a road 2 wide at 0 give -8,
    // -1.45, 1.45, 8, and so the stretches -8 to -1.45 and 1.45 to 8.
    std::ranges::sort(edges);
    std::vector<Vec2> stretches;
    for (size_t i = 0; i < edges.size(); i += 2) stretches.emplace_back(edges[i], edges[i + 1]);
    return stretches;
}

/// Builds on a town's blocks. It takes the lots in turn, so that neighbours differ.
class BlockBuilder {
public:
    BlockBuilder(Ref<Object> ground, float halfHeight, std::vector<Rect> keepClear)
        : parent(ground), inView(halfHeight), taken(std::move(keepClear)) {}

    void Build(const Rect& block) {
        AddLawn(block);
        // A height of 5 gives 2.94, so 3 rows of about 1.67. A height of 0.8 would round to 0,
        // hence the minimum of one.
        const int rows = std::max(1, static_cast<int>(std::round(block.Size().y / USUAL_ROW)));
        const float pitch = block.Size().y / static_cast<float>(rows);
        const auto rowsFrom = [&](int row, float count) {
            const float foot = block.min.y + pitch * static_cast<float>(row);
            // Rows above the lowest begin half a footpath higher, as the path is centred on the
            // line between two rows.
            return Rect{{block.min.x, foot + (row > 0 ? FOOTPATH / 2 : 0)}, {block.max.x, foot + pitch * count}};
        };
        for (int row = 1; row < rows; ++row) {
            AddShape(parent, "Footpath", Color::Hex(0xF5EBD3), 0,
                     {.at = {block.Centre().x, rowsFrom(row - 1, 1).max.y}, .size = {block.Size().x, FOOTPATH}});
        }
        // The landmark goes first, while its two rows are still free of houses.
        if (rows > 1) AddLandmark(rowsFrom(0, 2));
        for (int row = 0; row < rows; ++row) AddHouses(rowsFrom(row, 1));
    }

private:
    /// Its corners are round, except where it runs out of the view.
    void AddLawn(Rect lawn) {
        // The corners have a radius of 0.3, so one more unit puts them well out of sight.
        if (lawn.min.y <= -inView) lawn.min.y -= 1;
        if (lawn.max.y >= inView) lawn.max.y += 1;
        AddShape(parent, "Lawn", Color::Hex(0xD3EBC6), 0.3f, {.at = lawn.Centre(), .size = lawn.Size()});
    }

    /// Some way in from the strip's inner end, which is left to houses.
    void AddLandmark(const Rect& strip) {
        if (landmarks == LANDMARKS.size()) return;
        const Lot& lot = LANDMARKS[landmarks];
        // On strips wider than 8 the first and the fourth landmark start further in than the
        // others, so that they do not all keep the same distance. On narrower strips the search
        // starts at the end.
        const float setBack = landmarks % 3 == 0 ? 2.2f : 0.9f;
        for (float in = strip.Size().x > 8 ? setBack : 0; in < strip.Size().x; in += LOT_STEP) {
            // If it fits nowhere, the landmark is not used up and the next block tries it again.
            if (!TryLot(lot, strip, in, strip.Size().y)) continue;
            ++landmarks;
            return;
        }
    }

    void AddHouses(const Rect& strip) {
        const float height = std::min(strip.Size().y, TALLEST_LOT);
        for (float in = 0; in < strip.Size().x; in += LOT_STEP) {
            // TryLot builds when it succeeds, and find_if stops at that first success, so one lot
            // is built at a time. Lots too wide for the gap are passed over but keep their place
            // in front.
            const auto built =
                std::ranges::find_if(houses, [&](const Lot& lot) { return TryLot(lot, strip, in, height); });
            // No house fits here, perhaps because of a landmark or a clear area, so the search
            // moves on by one step.
            if (built == houses.end()) continue;
            in += built->shape * height + GARDEN;
            // Must follow the step along the strip, because afterwards built points at another
            // lot. The loop adds its own step too: a cottage 1.6 high is 1.408 wide, and the next
            // try is at 1.408 + 0.3 + 0.1 = 1.808.
            std::rotate(built, built + 1, houses.end());
        }
    }

    /// On the strip's lower edge, so far `in` from its end that is nearer to the town's middle.
    bool TryLot(const Lot& lot, const Rect& strip, float in, float height) {
        const Vec2 size(lot.shape * height, height);
        if (in + size.x > strip.Size().x) return false;
        // Left of the middle, the distance is taken from the right end. On a strip from -8 to
        // -1.45, a lot 1.6 wide at distance 0 has its left edge at -3.05.
        const Vec2 corner(strip.Centre().x < 0 ? strip.max.x - in - size.x : strip.min.x + in, strip.min.y);
        // Slightly smaller than the picture, so that lots which merely touch do not count as
        // overlapping.
        const Rect place{corner + 0.05f, corner + size - 0.05f};
        if (std::ranges::any_of(taken, [&](const Rect& other) { return other.Overlaps(place); })) return false;
        taken.push_back(place);
        auto built = AddPicture(parent, "Lot", fmt::format("./art/lots/{}.svg", lot.image),
                                {.at = place.Centre(), .size = size});
        for (const auto& [image, enliven] : LIFE) {
            // The string_view makes this compare the letters. Two plain pointers would be compared
            // by address.
            if (lot.image == std::string_view(image)) enliven(built->object);
        }
        return true;
    }

    Ref<Object> parent;
    /// Half the height that is seen.
    float inView;
    std::vector<Rect> taken;
    size_t landmarks = 0;
    /// The one that was built longest ago comes first.
    std::array<Lot, HOUSES.size()> houses = HOUSES;
};

}  // namespace

void AddBlocks(Ref<Object> parent, const LayoutPlan& plan, std::vector<Rect> keepClear) {
    BlockBuilder builder(parent, plan.InView().y, std::move(keepClear));
    // Goes from the lowest row of blocks upwards and from left to right, so the first landmarks go
    // to the lower blocks if these have room.
    for (Vec2 y : StretchesAlong(plan, false)) {
        for (Vec2 x : StretchesAlong(plan, true)) builder.Build({{x[0], y[0]}, {x[1], y[1]}});
    }
}
