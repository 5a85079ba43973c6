/*
 * Turns a RideTrack into visible and solid pieces by copying templates that are prepared once,
 * with their events already tied to the game. Build places the copies, and the ground is shaped
 * point by point from the track's edges. The arrows start hidden and come up through
 * ShowJumpMarks, so Build has to run before it. After each frame the backdrop is slid to the
 * view's place.
 */
#include "games/attention/wheelix/track/ride_landscape.h"

#include <fmt/format.h>

#include "engine/animation/tween.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/core/chance.h"
#include "engine/physics/body_shape.h"
#include "engine/world/visibility.h"
#include "engine/world/world_view.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/track/coin_pickup.h"
#include "games/attention/wheelix/track/ride_backdrop.h"
#include "games/attention/wheelix/track/roadside_bird.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TRACK_ZOOM = 30;
// A height in the track's coordinates, down to which both the visible soil and the solid outline
// reach.
constexpr float GROUND_FOOT = -16;
// The thickness of the grass, measured down from the edge.
constexpr float TURF = 1.3f;
// The mean distance. The real steps are 3.5 to 10.5.
constexpr float STONE_PITCH = 7;
constexpr int BIRDS_IN_A_FLOCK = 3;
/// From the screen's right edge, with half an arrow.
constexpr float JUMP_BUTTON_REACH = 10;

/// Fills the room between an edge and what `footOf` gives below each of its points.
void FillBelow(Ref<FlatMesh> mesh, const std::vector<Vec2>& edge, Color color, auto footOf) {
    mesh->color = color;
    // Counts vertices, two for each point, and starts at 0, so the mesh must be empty. An edge of
    // 3 points gives 6 vertices and 4 triangles.
    for (int i = 0; Vec2 point : edge) {
        mesh->vertices.emplace_back(point, 0);
        mesh->vertices.emplace_back(point.x, footOf(point), 0);
        if (i > 0) mesh->triangles.insert(mesh->triangles.end(), {i - 2, i - 1, i, i, i - 1, i + 1});
        i += 2;
    }
}

Ref<Object> CopyAt(Ref<Object> original, Vec2 place) {
    Ref<Object> copy = Copy(original);
    // Adds to the template's own offset instead of replacing it. A log, whose template is at (0,
    // 1), comes to (50, 3) for the place (50, 2).
    copy->at += place;
    return copy;
}

Ref<Object> AddProp(Ref<Object> ground, std::string name, std::string image, const Placement& placement) {
    auto prop = AddShape(ground, std::move(name), Color::White, 0, placement);
    prop->image = std::move(image);
    return prop->object;
}

void AddTrackTemplates(Ref<RideLandscape> landscape, Ref<Game_Wheelix> game) {
    constexpr Vec2 FOOT{0.5f, 0};
    const Ref<Object> ground = landscape->ground;
    // The offset sinks the foot a little, so that a tree doesn't hover over sloping ground.
    landscape->tree = AddProp(ground, "Tree", "", {.at = {0, -0.6f}, .size = {8, 11}, .pivot = FOOT});
    landscape->bird = AddBirdTemplate(ground, game);
    landscape->stone = AddShape(ground, "Stone", Color::White, Picture::ROUND, {.size = {1.5f, 0.7f}})->object;

    // Its outline and both its meshes are still empty. BuildStretch fills them in each copy.
    landscape->stretch = AddSolid(ground, "Ground", {}, BodyShape::Form::Chain)->object;
    landscape->stretch->Add<FlatMesh>();
    landscape->stretch->AddChild("Turf")->Add<FlatMesh>();

    // The pivot is at the top, so the ravine hangs down from the obstacle's place.
    landscape->gap = AddProp(ground, "Gap", "./art/ravine.svg", {.size = {7, 24}, .pivot = Vec2(0.5f, 1)});
    // Begins 1.5 below the edge, so a bicycle that merely passes over the gap at the height of the
    // ground doesn't count as fallen.
    AddTrigger(landscape->gap, "Loophole", Filling({.top = 1.5f}))->contacts.began +=
        {game, &Game_Wheelix::AddFallEvent};

    // The solid circle is much smaller than the picture of 4 by 4 on it, so only the log's middle
    // stops the bicycle.
    landscape->log = AddSolid(ground, "Log", {.at = {0, 1}, .size = {1.8f, 1.8f}}, BodyShape::Form::Circle)->object;
    AddProp(landscape->log, "Picture", "./art/log.svg", {.size = {4, 4}});
    auto logInView = landscape->log->Add<Visibility>();
    logInView->becameVisible += {game, &Game_Wheelix::AddEventLog};
    logInView->becameInvisible += {game, &Game_Wheelix::AddEventLogDissappear};

    landscape->coin = AddProp(ground, "Coin", "./art/coin.svg", {.size = {2.2f, 2.2f}});
    auto pickup = landscape->coin->Add<CoinPickup>();
    pickup->collected += {game, &Game_Wheelix::CoinPickUp};
    // A child of its own, which Collect hides at the first touch. The coin can then fly off in
    // sight without being counted again.
    pickup->reach = AddTrigger(landscape->coin, "Reach", Filling(), BodyShape::Form::Circle);
    pickup->reach->contacts.began += {pickup, &CoinPickup::Collect};

    landscape->jumpMark =
        AddProp(ground, "JumpMark", "./art/jump_mark.svg", {.size = {3.6f, 3.6f}, .pivot = Vec2(0.5f, 1)});
    // Has to come after the last template and before the first copy, as it sets aside whatever the
    // ground holds at this moment.
    for (const Ref<Object>& original : ground->Children()) original->SetAside();
}

}  // namespace

// Only adds pieces and removes none, so it expects a landscape that has not been built yet.
void RideLandscape::Build(const RideTrack& track, int skyNumber) {
    // One look is drawn for the whole ride and tinted by the season's light, so that all stretches
    // match.
    const Look look = Chance::OneOf(LOOKS).In(RideBackdrop::SEASONS.at(skyNumber).light);
    backdrop->Show(skyNumber, look.grass);
    Plant(track.trees, skyNumber);
    for (const RideTrack::Obstacle& obstacle : track.obstacles) CopyAt(obstacle.isGap ? gap : log, obstacle.place);
    for (const std::vector<Vec2>& edge : track.stretches) {
        BuildStretch(edge, look);
        // Stays 2 away from both ends, so no stone sticks out into a gap. A stretch of 4 or less
        // gets none. The stones lie at least 2.6 deep, below the turf.
        for (float x = edge.front().x + 2; x < edge.back().x - 2; x += STONE_PITCH * Chance::Between(0.5f, 1.5f))
            CopyAt(stone, {x, track.HeightAt(x) - Chance::Between(2.6f, 7.0f)})->Get<Picture>()->color = look.stone;
    }
    for (Vec2 place : track.takeOffs) {
        jumpMarks.push_back(CopyAt(jumpMark, place));
        jumpMarks.back()->Hide();
    }
    for (Vec2 place : track.coins) CopyAt(coin, place);
    ScatterBirds(track);
}

void RideLandscape::ShowJumpMarks() {
    // If the view ends at 60, arrows up to 50 come up. The others wait for a later call, when the
    // view has moved on.
    const float upTo = view->Seen().max.x - JUMP_BUTTON_REACH;
    for (const Ref<Object>& mark : jumpMarks) {
        // An arrow that is already up is skipped, or its growing would start over with each call.
        if (mark->at.x > upTo || mark->IsActive()) continue;
        mark->Show();
        mark->SetScale(0.1f);
        Tween::Scale(mark, 1, 0.4f, {.ease = Ease::Overshoot});
    }
}

void RideLandscape::Plant(const std::vector<RideTrack::Tree>& trees, int skyNumber) {
    const auto& [leafy, light] = RideBackdrop::SEASONS.at(skyNumber);
    for (const RideTrack::Tree& planted : trees) {
        Ref<Object> copy = CopyAt(tree, planted.place);
        // Pines keep the plain picture in all seasons, while the other kinds take the season's
        // name.
        const char* name = planted.kind == RideTrack::PINE ? "tree" : leafy;
        copy->Get<Picture>()->image = fmt::format("./art/{}_{}.svg", name, planted.kind);
        copy->Get<Picture>()->color = light;
        // Flips around the pivot in the middle of the foot, so the tree stays in its place.
        copy->scale.x = planted.mirrored ? -1 : 1;
    }
}

void RideLandscape::ScatterBirds(const RideTrack& track) {
    // Needs at least one stretch with a point in it. The track goes on for MARGIN behind the
    // finish.
    const float finish = track.stretches.back().back().x - RideTrack::MARGIN;
    // Leaves the start and the last 25 units before the finish without birds. With the finish at
    // 200, a flock begins before 175.
    for (float x = Chance::Between(30.0f, 45.0f); x < finish - 25; x += Chance::Between(30.0f, 60.0f)) {
        // The step to the next place is still taken, so a flock near an obstacle is dropped and
        // not moved.
        if (track.IsNearAnObstacle(x, 14)) continue;
        for (int i = 0; i < BIRDS_IN_A_FLOCK; ++i) {
            // Neighbours are 2.2 apart, give or take 1 at most, so they never come closer than
            // 1.2.
            const float place = x + 2.2f * static_cast<float>(i) + Chance::Between(-0.5f, 0.5f);
            CopyAt(bird, {place, track.HeightAt(place)});
        }
    }
}

void RideLandscape::BuildStretch(const std::vector<Vec2>& edge, const Look& look) {
    // A plain copy without a place, because the edge's points already hold the track's
    // coordinates.
    Ref<Object> copy = Copy(stretch);
    // The soil goes down to one level foot, whereas the turf below follows the edge and keeps its
    // thickness on slopes.
    FillBelow(copy->Get<FlatMesh>(), edge, look.soil, [](Vec2) { return GROUND_FOOT; });
    FillBelow(copy->Find("Turf")->Get<FlatMesh>(), edge, look.grass, [](Vec2 point) { return point.y - TURF; });

    std::vector<Vec2>& outline = copy->Get<BodyShape>()->points;
    // The outline runs from the left foot up, along the edge and down to the right foot, so the
    // walls of a gap are solid as well. An edge of 10 points gives 12.
    outline = {{edge.front().x, GROUND_FOOT}};
    outline.insert(outline.end(), edge.begin(), edge.end());
    outline.emplace_back(edge.back().x, GROUND_FOOT);
}

void RideLandscape::AfterFrame() { backdrop->SlideTo(view->PointOfView().x); }

Ref<RideLandscape> AddRideLandscape(Ref<Object> playArea, Ref<Game_Wheelix> game) {
    auto landscape = playArea->AddChild("Landscape", Filling())->Add<RideLandscape>();
    landscape->backdrop = AddRideBackdrop(landscape->object);
    landscape->view = AddWorldView(landscape->object, "View", TRACK_ZOOM);
    // Two levels: the outer one carries the shift and can take the bicycle and the finish, the
    // inner one holds just the pieces of the ground.
    landscape->ground =
        landscape->view->world->AddChild("Track", {.at = {0, RideLandscape::TRACK_ORIGIN}})->AddChild("Pieces");
    // Needs the ground, which is set above, as the parent of all templates.
    AddTrackTemplates(landscape, game);
    return landscape;
}
