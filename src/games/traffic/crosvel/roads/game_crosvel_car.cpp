/*
 * Drives one car along its lane, from Enter until its Clear trigger gives it back to the pool.
 * Contacts reported by the overlap shapes decide what happens: a stop line may hold the car, a
 * standing car ahead makes it queue, and the body of a car from another group can cause a crash.
 * Queued cars are linked by c_backcar, so each that starts wakes the one behind it. The game,
 * c_controller, is told of counts, crashes and lost points, and holds the data of each lane by
 * group number.
 */
#include "games/traffic/crosvel/roads/game_crosvel_car.h"

#include <fmt/format.h>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/flat_mesh.h"
#include "engine/canvas/picture.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/world/overlap_shape.h"
#include "gameframework/helpers/angle_of.h"
#include "gameframework/pool/pool_manager.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_clear_trigger.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"

namespace {

/// The share of the bar that a second fills. Once it is full, points are taken at intervals.
constexpr float f_waitingSpeed = 0.1f;
constexpr float f_deductmaxTimer = 0.5f;
constexpr int i_deductScore = 5;

/// A beam of length 1.
Ref<Object> AddHeadlights(Ref<Object> chassis) {
    const Ref<Object> headlights = chassis->AddChild("Headlights", {.anchors = Anchors::Right});
    const Ref<FlatMesh> beam = headlights->Add<FlatMesh>();
    const Color near = Color::Hex(0xFFF0A8).WithAlpha(0.8f);
    const Color far = near.WithAlpha(0.3f);
    beam->vertices = {{-0.1f, 0.08f, 0}, {-0.1f, -0.08f, 0}, {0.92f, -0.15f, 0}, {0.98f, -0.09f, 0},
                      {1, 0, 0},         {0.98f, 0.09f, 0},  {0.92f, 0.15f, 0}};
    beam->colors = {near, near, far, far, far, far, far};
    beam->triangles = {0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6};
    // Cars appear out of sight, where their beams could already be seen.
    AddEntrance(headlights, 0.4f);
    return headlights;
}

}  // namespace

void Game_Crosvel_Car::Enter(int group, const RoadMap::Lane& lane, Vec2 place, float firstSpeed) {
    i_group = group;
    heading = lane.heading;
    verges = {lane.verge, lane.otherVerge};
    speed = firstSpeed;
    if (startSpeed == 0) startSpeed = speed;
    object->at = place;
    body->object->rotation = AngleOf(heading);
    gauge->at = barwarning->at = lane.farSide * (RoadMap::TILE / 2);
    // The gauge lies along the road, while the warning stays upright.
    gauge->rotation = Countryside::ROLL + (heading.x == 0 ? 0.0f : 90.0f);
    headlights->SetActive(c_controller->spawnPtList.at(group).secondsToPass > 0);
    // Comes last, since it reads the group, heading, speed and place set above.
    ShineAhead();
}

void Game_Crosvel_Car::ResetCar() {
    PoolManager::Destroy(object);
    c_backcar = nullptr;
    // The object will be used again by a later Enter, which does not clear these flags.
    stands = crashed = b_passTraffic = isFirst = b_collide = b_waitToMove = false;
    for (const Ref<Object>& part : {g_barObj, crashExplosion, fright}) part->Hide();
}

void Game_Crosvel_Car::EveryFrame() {
    if (auto ahead = CarAhead(); ahead && ahead->stands && !stands) {
        // PrepareToMove may be cut off here before its end, so b_waitToMove is cleared by hand.
        // The link set on the car ahead is what will start this one again.
        StopAllRoutines();
        b_waitToMove = false;
        b_collide = true;
        ahead->c_backcar = this;
        Stop();
    }
    object->at += heading * Pace() * Clock::FrameTime();
    if (g_barObj->IsActive()) WaitingBar();
    if (headlights->IsActive()) ShineAhead();
}

void Game_Crosvel_Car::ShineAhead() {
    float reach = speed * c_controller->spawnPtList.at(i_group).secondsToPass;
    // A leader that has gone back to the pool may be inactive or already on another lane.
    if (leader && leader->object->IsActive() && leader->i_group == i_group) {
        const float room = glm::dot(leader->object->at - object->at, heading) - SIZE.x;
        if (room > 0) reach = std::min(reach, room);
    }
    headlights->scale.x = reach;
}

Ref<Game_Crosvel_Car> Game_Crosvel_Car::CarAhead() const {
    for (const auto& shape : body->Touching()) {
        const Ref<Game_Crosvel_Car> other = shape->Owner()->Get<Game_Crosvel_Car>();
        // Only the back of another car counts, so the one behind is never taken for the one ahead.
        if (other && other->i_group == i_group && shape == other->backCollider) return other;
    }
    return nullptr;
}

float Game_Crosvel_Car::Pace() const {
    if (stands) return 0;
    const Ref<Game_Crosvel_Car> ahead = CarAhead();
    return ahead ? std::min(speed, ahead->Pace()) : speed;
}

Vec3 Game_Crosvel_Car::PointsPlace() const {
    const auto beyond = [&](Vec2 verge) {
        // Points appear above their place and rise, so below a road they need more room. Up is the world's x axis.
        const Vec2 aside = verge + glm::sign(verge) * (verge.x < 0 ? 0.7f : 0.35f) - Vec2(0.15f, 0);
        // A verge at x = 0.5 gives 0.5 + 0.35 - 0.15 = 0.7, and one at -0.5 gives -0.5 - 0.7 -
        // 0.15 = -1.35.
        return object->ToWorld(Vec3(aside, 0));
    };
    const Vec3 place = beyond(verges[0]);
    // As far as they rise
    const Rect covered{Vec2(place) - Vec2(0.6f, 0), Vec2(place) + Vec2(0.6f, 0.9f)};
    return c_controller->countryside->HidesLight(covered) ? beyond(verges[1]) : place;
}

void Game_Crosvel_Car::Meet(Ref<OverlapShape> other) {
    if (auto line = other->Get<Game_Crosvel_TrafficTrigger>()) return MeetStopLine(line);
    if (auto car = other->Owner()->Get<Game_Crosvel_Car>()) return MeetCar(car, other);
    // Stop lines and cars are handled above even when no round is on; counting and clearing are
    // not.
    if (!c_controller->IsRoundOn()) return;
    if (other->object->name == "AddCount") return c_controller->CheckCarCount(i_group, PointsPlace(), look->image);
    if (auto end = other->Get<Game_Crosvel_ClearTrigger>(); end && end->i_group == i_group) {
        c_controller->ReduceCarCount();
        ResetCar();
    }
}

// Only a car without a light of its own takes another by surprise.
void Game_Crosvel_Car::Miss(Ref<OverlapShape> other) {
    const Ref<Game_Crosvel_Car> car = other->Owner()->Get<Game_Crosvel_Car>();
    if (!c_controller->IsRoundOn() || !car || other != car->body || car->i_group == i_group) return;
    if (c_controller->spawnPtList.at(i_group).hasLight) return;
    fright->Hide();
    fright->Show();
}

void Game_Crosvel_Car::MeetStopLine(Ref<Game_Crosvel_TrafficTrigger> line) {
    // The flag is set only if the line applies, and lets a car react to its line once per run.
    if (!line->AppliesTo(i_group) || std::exchange(b_passTraffic, true)) return;
    // At red the car belongs to the green still to come: with greens at 2 it records 3, so a car
    // that rolls through once greens is 3 does not count as the first.
    const int green = line->greens + (line->b_Trigger ? 1 : 0);
    headlights->Hide();
    isFirst = std::exchange(line->latestGreen, green) != green || line->b_Trigger;
    if (!line->b_Trigger) return;
    line->Hold(this);
    Stop();
}

void Game_Crosvel_Car::MeetCar(Ref<Game_Crosvel_Car> other, Ref<OverlapShape> part) {
    if (part == other->brakingRoom) return;
    if (other->i_group == i_group) {
        if (!stands && !other->stands) speed = startSpeed;
    } else if (part == other->body && !b_collide && !b_waitToMove) {
        // Spin sets b_collide on both cars, so the other's own report of this contact does not
        // reach Crash again.
        Spin();
        other->Spin();
        crashExplosion->at = (other->object->at - object->at) / 2.0f;
        crashExplosion->Show();
        crashExplosion->SetScale(0.2f);
        Tween::Scale(crashExplosion, 1, 0.4f, {.ease = Ease::Out});
        object->BringToFront();
        // What counts is the car that was let past a light: this one if it has passed its line, or
        // else the other.
        const bool isLetGo = c_controller->spawnPtList.at(i_group).hasLight && b_passTraffic;
        c_controller->Crash(object->WorldPosition(), isLetGo ? isFirst : other->isFirst);
    }
}

void Game_Crosvel_Car::Spin() {
    // A crashed car stays put, as StartMoving refuses it until ResetCar clears the flag.
    if (std::exchange(crashed, true)) return;
    StopAllRoutines();
    stands = b_collide = true;
    g_barObj->Hide();
    headlights->Hide();
    const float turn = Chance::Between(12.0f, 24.0f) * (Chance::Hits(0.5f) ? 1.0f : -1.0f);
    Tween::Rotate(body->object, body->object->rotation + turn, 0.4f, {.ease = Ease::Out});
}

void Game_Crosvel_Car::Stop() {
    stands = true;
    if (!c_controller->IsRoundOn()) return;
    f_waitFill = f_deductTimer = fillbar->fillAmount = 0;
    barwarning->Hide();
    g_barObj->Show();
}

void Game_Crosvel_Car::StartMoving() {
    if (crashed) return;
    stands = b_collide = false;
    speed = startSpeed;
    g_barObj->Hide();
    // The link is cleared as it is used, so the car behind is started once; each further one
    // follows 0.1 seconds later.
    if (auto behind = std::exchange(c_backcar, nullptr)) behind->StartRoutine(behind->PrepareToMove());
}

Routine Game_Crosvel_Car::PrepareToMove() {
    b_waitToMove = true;
    co_await Seconds(0.1f);
    StartMoving();
    // For this long after the start, b_waitToMove still keeps this car's MeetCar from reporting a
    // crash.
    co_await Seconds(0.1f);
    b_waitToMove = false;
}

void Game_Crosvel_Car::WaitingBar() {
    // At 0.1 a second the bar is full after 10 seconds; from then on 5 points go every 0.5
    // seconds.
    if (f_waitFill < 1) {
        f_waitFill = std::min(f_waitFill + f_waitingSpeed * Clock::FrameTime(), 1.0f);
        fillbar->fillAmount = f_waitFill;
        // Goes from green over (1, 0.5, 0) at one half to red when full.
        fillbar->color = {Clamp01(2 * f_waitFill), 1 - f_waitFill, 0};
        barwarning->SetActive(f_waitFill == 1);
        return;
    }
    f_deductTimer += Clock::FrameTime();
    if (f_deductTimer < f_deductmaxTimer) return;
    f_deductTimer = 0;
    c_controller->UpdateScoring(-i_deductScore, PointsPlace());
}

Ref<Object> AddCrosvelCar(Ref<Object> parent, Ref<Game_Crosvel> game, int number) {
    auto object = parent->AddTemplate(fmt::format("CrosvelCar{}", number));
    auto car = object->Add<Game_Crosvel_Car>();
    car->c_controller = game;

    auto chassis = object->AddChild("Body", {.size = Game_Crosvel_Car::SIZE});
    car->headlights = AddHeadlights(chassis);
    car->look = AddPicture(chassis, "Picture", fmt::format("gameframework/traffic/art/car_{}.svg", number),
                           {.size = {0.5f, 0.3f}});
    car->body = chassis->Add<OverlapShape>();
    car->body->entered += {car, &Game_Crosvel_Car::Meet};
    // It sticks out behind the chassis, so the following car's body touches it before the bodies
    // meet.
    car->backCollider =
        chassis->AddChild("BackCollider", {.size = {0.16f, 0.2f}, .anchors = Anchors::Left, .pivot = Vec2(1, 0.5f)})
            ->Add<OverlapShape>();
    car->brakingRoom =
        chassis
            ->AddChild("BrakingRoom",
                       {.size = {0.35f, Game_Crosvel_Car::SIZE.y}, .anchors = Anchors::Right, .pivot = Vec2(0, 0.5f)})
            ->Add<OverlapShape>();
    car->brakingRoom->left += {car, &Game_Crosvel_Car::Miss};
    // The shapes sit on the chassis, while the car component is on the object that Owner leads to.
    car->body->owner = car->backCollider->owner = car->brakingRoom->owner = object;

    // Outside the chassis, which alone is turned, so the gauge and the face do not turn with the
    // car.
    car->g_barObj = object->AddChild("BarObj", {.active = false});
    car->gauge =
        AddShape(car->g_barObj, "Gauge", Palette::Ink, Picture::ROUND, Countryside::Upright({}, {100, 26}))->object;
    AddShape(car->gauge, "Track", Palette::White, Picture::ROUND, Filling(Margins::All(3)));
    car->fillbar = AddShape(car->gauge, "Bar_Fill", Palette::Right, Picture::ROUND, Filling(Margins::All(6)));
    car->barwarning =
        AddPicture(car->g_barObj, "Bar_warning", "./art/warning.svg", Countryside::Upright({}, {44, 40}))->object;
    car->crashExplosion =
        AddPicture(object, "CarExplosion", "./art/dust.svg", {.size = {0.5f, 0.5f}, .active = false})->object;
    car->fright = object->AddChild("Fright", Countryside::Upright({}, {72, 72}));
    AddPicture(car->fright, "Face", "./art/startled.svg", Filling())
        ->object->Add<Animator>()
        ->AddState("Pop", {.tracks = {Track::Scale({{0, 0}, {0.15f, 1.2f}, {0.25f, 1}, {0.9f, 1}, {1, 0}})}});
    car->fright->Hide();

    return object;
}
