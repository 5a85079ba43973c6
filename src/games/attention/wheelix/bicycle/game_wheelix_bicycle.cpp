/*
 * Drives a bicycle made of a physics body with two wheels without friction. BicycleUpdate turns
 * pedalling into c_speed and watches for logs and falls; AfterFrame turns c_speed into a force
 * along the ground. Contacts with logs set b_check, which halts jumping until the bicycle has come
 * free. A ride's end is only reported through b_fall and b_levelEnd.
 */
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/input/input.h"
#include "engine/math/maths.h"
#include "engine/physics/body.h"
#include "engine/physics/body_shape.h"
#include "engine/world/world_view.h"
#include "games/attention/wheelix/bicycle/rider_figure.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/track/ride_landscape.h"

namespace {

// Added to c_speed per second while driven, and taken off again while not.
constexpr float ACCSPD = 30;
// A drive of 0.5 speeds up as fast as a pressed key.
constexpr float EEG_MULTIPLY = 2;
constexpr float FALL_CHECK_INTERVAL = 1;
// Grows with speed and so sets the top speed: on the flat, a c_speed of 3 balances the drag at 3 /
// 1.5 = 2 units per second.
constexpr float ROLLING_DRAG = 1.5f;
/// It has not moved if it is no farther than this from where it was.
constexpr float STANDSTILL = 0.25f;
/// Steeper than any slope: a bicycle that stands so has its front wheel in a gap.
constexpr float HANGING_TILT = 32;
/// A bicycle that comes down so near to an obstacle's middle has not cleared it.
constexpr float OBSTACLE_REACH = 5.6f;
/// From a halt so near to an obstacle it creeps, which leaves time to jump.
constexpr float CREEP_DISTANCE = 12;
// A limit for c_speed, which is a push and not a velocity.
constexpr float CREEP_SPD = 3;
/// The view's middle lies so far ahead, and on a very narrow screen less, to keep the bicycle in sight.
constexpr Vec2 VIEW_LEAD{20, 7};
constexpr float ROOM_BEHIND = 4;

/// It bursts out of its foot and fades.
void Flash(Ref<Object> picture, float seconds) {
    picture->Show();
    picture->SetScale(0.2f);
    picture->Get<Picture>()->color.a = 1;
    Tween::Scale(picture, 1, seconds / 2, {.ease = Ease::Out});
    Tween::Fade(picture, 0, seconds, {.ease = Ease::In});
}

}  // namespace

// Jumps only from the ground, when rolling and clear of a log. It may also correct the forward
// speed, so that the bicycle doesn't come down on an obstacle.
void Game_Wheelix_Bicycle::JumpButton() {
    // The last place on the ground is sampled once a second, and a creeping bicycle stays near it for a while.
    const bool isUnderWay = creeps || object->at.x - oldGroundPos.x > 0.2f;
    const bool rollsFreely = IsOnGround(wback) && Rpm() > 5 && isUnderWay && !b_check;
    if (!rollsFreely || Clock::Now() - jumpTime < JUMP_COOLDOWN) return;
    myRigidBody->AddImpulse(Vec2(0.02f, 1) * f_jumpForce);
    // A reference into the body: writing to it replaces the forward speed, including what the
    // impulse has just added.
    float& speed = myRigidBody->velocity.x;
    const float fullSpeed = MAX_SPD / ROLLING_DRAG;
    // Whoever has slowed down just before an obstacle has no room to gather speed.
    if (creeps) {
        // Covers the way to the obstacle plus TAKE_OFF within the time in the air, so it lands
        // that far beyond the obstacle's place.
        speed = (mainScript->track.ToNextObstacle(object->at.x) + RideTrack::TAKE_OFF) / AirTime();
    } else if (c_speed > 0 && LandsOnAnObstacle(speed) && !LandsOnAnObstacle(fullSpeed)) {
        // Only for a rider who still pushes, and only where full speed would land clear; otherwise
        // the speed is left alone.
        speed = fullSpeed;
    }
    mainScript->Jump();
    jumpTime = Clock::Now();
}

// The time until it is back at the height of the jump, taking the impulse as the upward speed: 10
// with a gravity of 20 gives 1 s. On sloping ground it is an estimate.
float Game_Wheelix_Bicycle::AirTime() const { return 2 * f_jumpForce / myRigidBody->gravity; }

bool Game_Wheelix_Bicycle::LandsOnAnObstacle(float speed) const {
    return mainScript->track.IsNearAnObstacle(object->at.x + speed * AirTime(), OBSTACLE_REACH);
}

// The log is checked before the fall, because WatchForFall renews oldPos, with which WatchForLog
// still has to compare.
void Game_Wheelix_Bicycle::BicycleUpdate(float drive) {
    UpdateDrive(drive);
    WatchForLog();
    WatchForFall();
    UpdateCameraPosition();
}

void Game_Wheelix_Bicycle::UpdateDrive(float drive) {
    const bool pedalled = Input::KeyHeld(Key::Right) || b_EEGButton_press;
    const bool canBePedalled = IsOnGround(wback) || myRigidBody->kind != Body::Kind::Dynamic;
    // A positive drive takes precedence over the key and works in the air too. Pedalling needs the
    // back wheel on the ground, except before the start, when the body is still kinematic.
    // Otherwise c_speed runs down.
    const float rate = drive > 0 ? drive * EEG_MULTIPLY : pedalled && canBePedalled ? 1 : -1;
    if (rate > 0) StartMovement();
    const bool hasHalted = c_speed == 0 && !CheckIsMoving();
    // Creeping begins with a halt near an obstacle and lasts, even once it rolls again, until the
    // next obstacle is 12 or more away.
    creeps = (creeps || hasHalted) && mainScript->track.ToNextObstacle(object->at.x) < CREEP_DISTANCE;
    c_speed = std::clamp(c_speed + ACCSPD * rate * Clock::FrameTime(), 0.0f, creeps ? CREEP_SPD : MAX_SPD);
}

// Gives the bicycle a second to get free of a log. If it is then still where it last touched the
// log, the level ends.
void Game_Wheelix_Bicycle::WatchForLog() {
    if (!b_check) return;
    f_checkTimer += Clock::FrameTime();
    if (f_checkTimer <= 1) return;
    if (std::abs(object->at.x - f_checkPosX) <= STANDSTILL) b_levelEnd = true;
    // Clearing the timer as well lets HitSomething count the next hit.
    if (std::abs(object->at.x - oldPos.x) > STANDSTILL) {
        b_check = false;
        f_checkTimer = 0;
    }
}

void Game_Wheelix_Bicycle::WatchForFall() {
    const Vec2 place = object->at;
    const bool onGround = IsOnGround(wback);
    // Below the ground or facing backwards is a fall at once, without waiting for the next sample.
    if (place.y < -1 || Forward().x < 0) b_fall = true;
    if (Clock::Now() - fallCheckTime >= FALL_CHECK_INTERVAL) {
        // Only after a whole second, or whoever jumps down a slope would have fallen too.
        if (!onGround && std::abs(place.x - oldPos.x) <= STANDSTILL && place.y < oldGroundPos.y - 1) b_fall = true;
        const bool stoodStill = glm::distance(place, oldPos) <= STANDSTILL;
        // Sin 32° is about 0.53, so the nose has to point down more steeply than that, and the
        // bicycle has to have stood for the whole interval.
        if (stoodStill && Forward().y < -std::sin(Radians(HANGING_TILT))) b_fall = true;
        fallCheckTime = Clock::Now();
        oldPos = place;
        // Left as it was in the air, so it stays the last sampled place on the ground, for the
        // fall check above and for JumpButton.
        if (onGround) oldGroundPos = place;
    }

    const bool isAirborne = myRigidBody->kind == Body::Kind::Dynamic && !onGround && !IsOnGround(wfront);
    // The exchange reports a change only once, at take-off and at landing, and not in each frame.
    if (std::exchange(airborne, isAirborne) != isAirborne)
        isAirborne ? mainScript->FallDownStart() : mainScript->ResetFall();
}

void Game_Wheelix_Bicycle::UpdateCameraPosition() {
    // With a view 40 wide the lead is 20 - 4 = 16 instead of 20, which keeps the bicycle 4 inside
    // the left edge.
    const float lead = std::min(VIEW_LEAD.x, playerCamera->Seen().Size().x / 2 - ROOM_BEHIND);
    // The bicycle's place is relative to the track, so the track's own place is added.
    playerCamera->LookAt(object->Parent()->at + object->at + Vec2(lead, VIEW_LEAD.y));
}

void Game_Wheelix_Bicycle::StartMovement() { myRigidBody->kind = Body::Kind::Dynamic; }

void Game_Wheelix_Bicycle::StopMovement() {
    myRigidBody->kind = Body::Kind::Kinematic;
    myRigidBody->Halt();
}

// The strong brake takes effect in AfterFrame, and only while c_speed stays 0. After 1.5 s the
// body is frozen, whatever speed is left.
Routine Game_Wheelix_Bicycle::SlowToStop() {
    brake = 100;
    c_speed = 0;
    co_await Seconds(1.5f);
    StopMovement();
}

void Game_Wheelix_Bicycle::ShowDaydream(bool on) {
    // Without this, a repeated call would start the growing anew each time.
    if (daydream->IsActive() == on) return;
    daydream->SetActive(on);
    // Cancels the bicycle's tilt at this moment, so the picture appears upright.
    daydream->rotation = -object->rotation;
    daydream->SetScale(0.1f);
    Tween::Scale(daydream, 1, 0.4f, {.ease = Ease::Overshoot});
}

void Game_Wheelix_Bicycle::TipOver() {
    constexpr float DEGREES = 35;
    constexpr float SECONDS = 0.4f;
    const float reach = wfront->object->at.x;
    // Turning about the figure's own origin would move the front axle, so the figure is shifted by
    // just that much: for a reach of 1 by 0.18 forward and 0.57 up. At the end the axle is where
    // it was. Only the picture tips; the body keeps its place.
    const Vec2 lifted = reach * Vec2(1 - std::cos(Radians(DEGREES)), std::sin(Radians(DEGREES)));
    Tween::Move(figure->object, lifted, SECONDS, {.ease = Ease::In});
    Tween::Rotate(figure->object, -DEGREES, SECONDS, {.ease = Ease::In});
}

// Expects the gap's place relative to the track, as the bicycle, water and splash all lie on it.
// The bicycle levels out while it sinks 0.8 below the surface.
void Game_Wheelix_Bicycle::SplashInto(Vec2 gap) {
    constexpr float SECONDS = 0.4f;
    constexpr float DRAUGHT = 0.8f;
    const Vec2 surface = gap - Vec2(0, RideLandscape::WATER_DEPTH);
    Tween::Move(object, surface - Vec2(0, DRAUGHT), SECONDS, {.ease = Ease::In});
    Tween::Rotate(object, 0, SECONDS);
    water->at = gap;
    water->Show();
    splash->at = surface;
    Flash(splash, 1.2f);
}

float Game_Wheelix_Bicycle::DistanceTravel() const { return std::trunc(object->at.x); }

// Leaning on a log counts as not moving, even if the wheels still have speed.
bool Game_Wheelix_Bicycle::CheckIsMoving() const { return Rpm() > 1 && !b_check; }

// A timer other than 0 means that an earlier hit is still being watched, so one collision isn't
// reported twice.
void Game_Wheelix_Bicycle::HitSomething(Contact contact) {
    if (contact.isTrigger || contact.other->name != "Log(Clone)" || f_checkTimer != 0) return;
    LeanOnSomething(contact);
    mainScript->Collide();
    Flash(burst, 0.6f);
    // The contact's point includes the track's place and the log's doesn't, so both are
    // subtracted. A touch above and beyond the log's middle ends the level at once.
    const Vec2 fromCentre = contact.point - object->Parent()->at - contact.other->at;
    if (fromCentre.x > 0 && fromCentre.y > 0) b_levelEnd = true;
}

// Runs for lasting contacts too and renews the place each time, so WatchForLog compares with the
// last touch and not the first.
void Game_Wheelix_Bicycle::LeanOnSomething(Contact contact) {
    if (contact.isTrigger || contact.other->name != "Log(Clone)") return;
    f_checkPosX = object->at.x;
    b_check = true;
}

// The wheels have no friction: what they do to the ground is worked out here.
void Game_Wheelix_Bicycle::AfterFrame() {
    const float frameTime = Clock::FrameTime();
    // Speed divided by radius is the turn in radians per second, here made into degrees for this
    // frame.
    if (CheckIsMoving()) figure->Roll(Degrees(Speed() / WHEEL_RADIUS) * frameTime);
    // In the air neither drive, drag nor brake has any hold.
    if (!IsOnGround(wback) && !IsOnGround(wfront)) return;
    const float downhill = -myRigidBody->gravity * Forward().y;
    // Holds the bicycle on a slope and takes off as much speed as brake allows. At a speed of 2
    // and 0.02 s per frame, a full stop needs 100; the drag of 3 is added below, so 97 is asked
    // for here. The clamp keeps the brake from exceeding its strength either way.
    const float braking = -downhill - std::clamp(Ratio(Speed(), frameTime) - ROLLING_DRAG * Speed(), -brake, brake);
    myRigidBody->AddForce(Forward() * ((c_speed > 0 ? c_speed : braking) - ROLLING_DRAG * Speed()));
}

// A cliff's wall is no ground.
bool Game_Wheelix_Bicycle::IsOnGround(Ref<BodyShape> wheel) const {
    // The wheel's offset turns with the bicycle, so its axle is higher or lower than the body by
    // the tilt. A contact counts only if it is more than half a radius below the axle.
    const float axleHeight = object->Parent()->at.y + object->at.y + Forward().y * wheel->object->at.x;
    return std::ranges::any_of(wheel->Touching(), [&](const Contact& contact) {
        return !contact.isTrigger && contact.point.y < axleHeight - WHEEL_RADIUS / 2;
    });
}

Vec2 Game_Wheelix_Bicycle::Forward() const {
    return {std::cos(Radians(object->rotation)), std::sin(Radians(object->rotation))};
}

// Measured along the bicycle, so it is negative when it rolls backwards.
float Game_Wheelix_Bicycle::Speed() const { return glm::dot(myRigidBody->velocity, Forward()); }

float Game_Wheelix_Bicycle::Rpm() const { return Speed() / (2 * PI * WHEEL_RADIUS) * 60; }

// Builds the bicycle at the start of the track, with its wheels just touching the ground, and
// links it to the game and the view above it.
Ref<Game_Wheelix_Bicycle> AddBicycle(Ref<Object> track, Ref<Game_Wheelix> game) {
    using Bicycle = Game_Wheelix_Bicycle;
    // Scales the drawn figure so that its wheels match the solid ones; the wheelbase below uses
    // the same factor.
    constexpr float FIGURE_SCALE = Bicycle::WHEEL_RADIUS / RiderFigure::WHEEL_RADIUS;
    auto object = track->AddChild("Bicycle", {.at = {0, RideTrack::START_HEIGHT + Bicycle::WHEEL_RADIUS}});
    auto bicycle = object->Add<Bicycle>();
    bicycle->mainScript = game;
    bicycle->playerCamera = track->GetAbove<WorldView>();
    bicycle->figure = AddRiderFigure(object, {.scale = FIGURE_SCALE});
    bicycle->burst = AddPicture(object, "Burst", "gameframework/feedback/art/burst.svg",
                                {.at = {3, 0}, .size = Vec2(4), .active = false})
                         ->object;
    auto daydream = AddPicture(object, "Daydream", "./art/daydream.svg",
                               {.at = {1.4f, 4.6f}, .size = {8.4f, 7.25f}, .pivot = Vec2(0.05f), .active = false});
    daydream->takesTouches = false;
    bicycle->daydream = daydream->object;
    bicycle->daydream->Add<Animator>()->AddState(
        "Float", {.loop = true, .tracks = {Track::Offset({{0, {}}, {1.2f, {0, 0.35f}}, {2.4f, {}}})}});
    // Water and splash belong to the track and not to the bicycle, or they would sink and turn
    // with it.
    bicycle->water = AddPicture(track, "Water", "./art/ravine.svg",
                                {.size = {RideTrack::GAP_WIDTH, 24}, .pivot = Vec2(0.5f, 1), .active = false})
                         ->object;
    bicycle->splash =
        AddPicture(track, "Splash", "./art/splash.svg", {.size = {7, 4.5f}, .pivot = Vec2(0.5f, 0), .active = false})
            ->object;

    auto body = bicycle->myRigidBody = object->Add<Body>();
    // Stays put until UpdateDrive first gets a positive rate and calls StartMovement.
    body->kind = Body::Kind::Kinematic;
    body->gravity = 20;
    body->angularDamping = 4;
    body->contacts.began += {bicycle, &Bicycle::HitSomething};
    body->contacts.stayed += {bicycle, &Bicycle::LeanOnSomething};

    const auto addWheel = [&](const char* name, float side) {
        auto wheel = AddSolid(
            object, name,
            {.at = {side * RiderFigure::HALF_WHEELBASE * FIGURE_SCALE, 0}, .size = Vec2(2 * Bicycle::WHEEL_RADIUS)},
            BodyShape::Form::Circle);
        wheel->friction = 0;
        return wheel;
    };
    // WatchForFall and UpdateDrive ask these two for ground, and TipOver takes the front one's
    // place as its pivot.
    bicycle->wback = addWheel("BackWheel", -1);
    bicycle->wfront = addWheel("FrontWheel", 1);
    AddTrigger(object, "CoinCatcher", {.at = {0, 2.2f}, .size = {3, 4.4f}});
    return bicycle;
}
