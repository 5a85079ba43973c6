#include "games/attention/wheelix/track/ride_landscape.h"

#include <fmt/format.h>

#include "engine/canvas/flat_mesh.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/physics/body_shape.h"
#include "engine/world/visibility.h"
#include "engine/world/world_view.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/track/coin_pickup.h"
#include "shell/kit/kit.h"

namespace {

constexpr float TRACK_ZOOM = 30;
constexpr float GROUND_FOOT = -16;
constexpr float TURF = 1.3f;
constexpr float STONE_PITCH = 7;
/// Shares of their pictures by which the sky and the hills slide for each unit ridden.
constexpr float SKY_SLIDE = 0.0004f;
constexpr float HILLS_SLIDE = 0.002f;
/// The same for each second: the clouds also move while the bicycle stands.
constexpr float CLOUD_DRIFT = 0.003f;

/// Fills the room between an edge and what `footOf` gives below each of its points.
void FillBelow(Ref<FlatMesh> mesh, const std::vector<Vec2>& edge, Color color, auto footOf) {
    mesh->color = color;
    for (int i = 0; Vec2 point : edge) {
        mesh->vertices.emplace_back(point, 0);
        mesh->vertices.emplace_back(point.x, footOf(point), 0);
        if (i > 0) mesh->triangles.insert(mesh->triangles.end(), {i - 2, i - 1, i, i, i - 1, i + 1});
        i += 2;
    }
}

Ref<Object> CopyAt(Ref<Object> original, Vec2 place) {
    Ref<Object> copy = Copy(original);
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
    landscape->tree = AddProp(ground, "Tree", "", {.at = {0, -0.6f}, .size = {8, 11}, .pivot = FOOT});
    landscape->flag = AddProp(ground, "Flag", "./art/flag.svg", {.at = {0, -0.4f}, .size = {10, 10}, .pivot = FOOT});
    landscape->stone = AddShape(ground, "Stone", Color::White, Picture::ROUND, {.size = {1.5f, 0.7f}})->object;

    landscape->stretch = AddSolid(ground, "Ground", {}, BodyShape::Form::Chain)->object;
    landscape->stretch->Add<FlatMesh>();
    landscape->stretch->AddChild("Turf")->Add<FlatMesh>();

    landscape->gap = AddProp(ground, "Gap", "./art/ravine.svg", {.size = {7, 24}, .pivot = Vec2(0.5f, 1)});
    AddTrigger(landscape->gap, "Loophole", Filling({.top = 1.5f}))->contacts.began +=
        {game, &Game_Wheelix::AddFallEvent};

    landscape->log = AddSolid(ground, "Log", {.at = {0, 1}, .size = {1.8f, 1.8f}}, BodyShape::Form::Circle)->object;
    AddProp(landscape->log, "Picture", "./art/log.svg", {.size = {4, 4}});
    auto logInView = landscape->log->Add<Visibility>();
    logInView->becameVisible += {game, &Game_Wheelix::AddEventLog};
    logInView->becameInvisible += {game, &Game_Wheelix::AddEventLogDissappear};

    landscape->coin = AddProp(ground, "Coin", "./art/coin.svg", {.size = {2.2f, 2.2f}});
    auto pickup = landscape->coin->Add<CoinPickup>();
    pickup->collected += {game, &Game_Wheelix::CoinPickUp};
    pickup->reach = AddTrigger(landscape->coin, "Reach", Filling(), BodyShape::Form::Circle);
    pickup->reach->contacts.began += {pickup, &CoinPickup::Collect};

    landscape->jumpMark =
        AddProp(ground, "JumpMark", "./art/jump_mark.svg", {.size = {3.6f, 3.6f}, .pivot = Vec2(0.5f, 1)});
    for (const Ref<Object>& original : ground->Children()) original->SetAside();
}

}  // namespace

void RideLandscape::ShowSky(int index) { sky->image = fmt::format("./art/sky_{}.svg", index); }

void RideLandscape::Build(const RideTrack& track, float distance) {
    const Look look = Chance::OneOf(LOOKS);
    hills->color = Lerp(look.grass, Color::White, 0.62f);
    for (const RideTrack::Tree& planted : track.trees) {
        Ref<Object> copy = CopyAt(tree, planted.place);
        copy->Get<Picture>()->image = fmt::format("./art/tree_{}.svg", planted.kind);
        copy->scale.x = planted.mirrored ? -1 : 1;
    }
    CopyAt(flag, {distance, track.HeightAt(distance)});
    for (const RideTrack::Obstacle& obstacle : track.obstacles) CopyAt(obstacle.isGap ? gap : log, obstacle.place);
    for (const std::vector<Vec2>& edge : track.stretches) {
        BuildStretch(edge, look);
        for (float x = edge.front().x + 2; x < edge.back().x - 2; x += STONE_PITCH * Chance::Between(0.5f, 1.5f))
            CopyAt(stone, {x, track.HeightAt(x) - Chance::Between(2.6f, 7.0f)})->Get<Picture>()->color = look.stone;
    }
    for (Vec2 place : track.coins) CopyAt(coin, place);
}

void RideLandscape::MarkJumps(const RideTrack& track, float alpha) {
    for (const RideTrack::Obstacle& obstacle : track.obstacles)
        CopyAt(jumpMark, obstacle.place - Vec2(RideTrack::TAKE_OFF, 0))->Get<Picture>()->color.a = alpha;
}

void RideLandscape::BuildStretch(const std::vector<Vec2>& edge, const Look& look) {
    Ref<Object> copy = Copy(stretch);
    FillBelow(copy->Get<FlatMesh>(), edge, look.soil, [](Vec2) { return GROUND_FOOT; });
    FillBelow(copy->Find("Turf")->Get<FlatMesh>(), edge, look.grass, [](Vec2 point) { return point.y - TURF; });

    std::vector<Vec2>& outline = copy->Get<BodyShape>()->points;
    outline = {{edge.front().x, GROUND_FOOT}};
    outline.insert(outline.end(), edge.begin(), edge.end());
    outline.emplace_back(edge.back().x, GROUND_FOOT);
}

void RideLandscape::AfterFrame() {
    const Vec2 eye = view->PointOfView();
    sky->textureOffset.x = Repeat(eye.x * SKY_SLIDE, 1);
    clouds->textureOffset.x = Repeat(eye.x * SKY_SLIDE + Clock::Now() * CLOUD_DRIFT, 1);
    hills->textureOffset.x = Repeat(eye.x * HILLS_SLIDE, 1);
}

Ref<RideLandscape> AddRideLandscape(Ref<Object> playArea, Ref<Game_Wheelix> game) {
    auto landscape = playArea->AddChild("Landscape", Filling())->Add<RideLandscape>();
    landscape->sky = AddShape(landscape->object, "Sky", Color::White, 0, {.size = {2560, 960}});
    landscape->ShowSky(0);
    landscape->clouds =
        AddShape(landscape->object, "Clouds", Color::White, 0, {.size = {2560, 480}, .pivot = Vec2(0.5f, 0)});
    landscape->clouds->image = "./art/clouds.svg";
    landscape->hills =
        AddShape(landscape->object, "Hills", Color::White, 0, {.size = {2560, 440}, .anchors = Anchors::Bottom});
    landscape->hills->image = "./art/hills.svg";
    landscape->view = AddWorldView(landscape->object, "View", TRACK_ZOOM);
    landscape->ground =
        landscape->view->world->AddChild("Track", {.at = {0, RideLandscape::TRACK_ORIGIN}})->AddChild("Pieces");
    AddTrackTemplates(landscape, game);
    return landscape;
}
