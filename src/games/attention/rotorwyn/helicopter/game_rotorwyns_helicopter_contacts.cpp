#include <cmath>

#include "engine/core/clock.h"
#include "engine/physics/body.h"
#include "engine/physics/body_shape.h"
#include "engine/world/world_view.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/helicopter/helicopter_figure.h"
#include "games/attention/rotorwyn/rescue_names.h"

namespace {

// Degrees of tilt: within which it lands without a spin, and within which it stands level.
constexpr float GENTLE_TILT = 5;
constexpr float LEVEL_TILT = 2;
constexpr float LANDING_SPIN = 60;
constexpr float LONGEST_ON_ONE_SKID = 2;
/// Its skids can be so far below a platform's slab and still get onto it.
constexpr float STEP = 0.2f;
/// With its middle so far inside a platform's end it stands firmly by itself.
constexpr float FIRM = 0.5f;

}  // namespace

void Game_Rotorwyns_Helicopter::BodyTouches(Contact contact) {
    if (contact.isTrigger) {
        if (RescueNames::IsOneOf(contact.other, {RescueNames::EXIT})) mainScript->BoundaryExit();
        return;
    }
    b_collideObj = true;
    if (RescueNames::IsOneOf(contact.other, {RescueNames::BOUNDARY})) {
        body->angularVelocity = 0;
        mainScript->BoundaryHit();
    } else if (RescueNames::IsOneOf(contact.other, {RescueNames::PAD}) && IsAbove(contact.other)) {
        platform = contact.other;
        body->Halt();
        if (std::abs(SignedTilt()) >= GENTLE_TILT)
            body->angularVelocity = c_dir == FaceDir::Right ? -LANDING_SPIN : LANDING_SPIN;
        b_moveEnabled = false;
        ResetAngle();
    } else {
        mainScript->Crash();
    }
}

void Game_Rotorwyns_Helicopter::BodyLeaves(Contact contact) {
    if (!contact.isTrigger) b_collideObj = false;
}

void Game_Rotorwyns_Helicopter::SkidTouches(bool left, bool touches, Contact contact) {
    if (!contact.isTrigger) (left ? b_heliLeft : b_heliRight) = touches;
}

void Game_Rotorwyns_Helicopter::TailTouches(Contact contact) {
    if (RescueNames::IsOneOf(contact.other, {RescueNames::KIT, RescueNames::EXIT, RescueNames::BOUNDARY})) return;
    if (!b_heliLeft && !b_heliRight) mainScript->Crash();
}

bool Game_Rotorwyns_Helicopter::IsAbove(Ref<Object> place) const {
    return object->at.y - SKID_DEPTH > place->at.y - place->size.y - STEP;
}

void Game_Rotorwyns_Helicopter::StandAtRim() {
    if (heli_state != Helicopter_state::STOP || !platform) return;
    if (std::abs(object->at.x - platform->at.x) <= platform->size.x / 2 - FIRM) return;
    object->at.y = platform->at.y + SKID_DEPTH;
    object->rotation = 0;
    body->angularVelocity = 0;
}

void Game_Rotorwyns_Helicopter::CheckSkids() {
    if (b_heliLeft == b_heliRight) return;
    if (std::abs(SignedTilt()) >= LEVEL_TILT) {
        object->rotation = 0;
    } else if ((oneSkidTime += Clock::FrameTime()) > LONGEST_ON_ONE_SKID) {
        b_heliLeft = b_heliRight = false;
        oneSkidTime = 0;
    }
}

Ref<Game_Rotorwyns_Helicopter> AddHelicopter(Ref<WorldView> view, Ref<Game_Rotorwyns> game) {
    using Helicopter = Game_Rotorwyns_Helicopter;
    auto object = view->world->AddChild("Helicopter", {.size = {4, 3}});
    auto helicopter = object->Add<Helicopter>();
    helicopter->mainScript = game;
    helicopter->playerCamera = view;
    // It is shown larger than it is, so that it gets past what it seems to graze.
    constexpr float LARGER = 1.35f;
    helicopter->figure =
        AddHelicopterFigure(object, {.at = {0, Helicopter::SKID_DEPTH * (LARGER - 1)},
                                     .scale = LARGER * Helicopter::SKID_DEPTH / HelicopterFigure::SKID_DEPTH});

    // With these it hovers calmly at about 6, although the drive changes only once a second.
    auto body = helicopter->body = object->Add<Body>();
    body->gravity = 3;
    body->linearDamping = 0.7f;
    body->angularDamping = 2;
    body->contacts.began += {helicopter, &Helicopter::BodyTouches};
    body->contacts.ended += {helicopter, &Helicopter::BodyLeaves};

    AddSolid(object, "HeliBody", {.at = {0, 0.35f}, .size = {3.6f, 2.6f}});
    for (bool left : {true, false}) {
        auto skid = AddSolid(
            object, left ? "HeliLeft" : "HeliRight",
            {.at = {left ? -0.85f : 0.85f, -Helicopter::SKID_DEPTH}, .size = {1.6f, 0.4f}, .pivot = Vec2(0.5f, 0)});
        // Not from the first touch, or a steep landing would be set level before it counts as a crash.
        skid->contacts.stayed += {helicopter, &Helicopter::SkidTouches, left, true};
        skid->contacts.ended += {helicopter, &Helicopter::SkidTouches, left, false};
    }
    AddTrigger(object, "Tail_Collider", {.at = {-2.8f, 0.5f}, .size = {2, 1.2f}})->contacts.began +=
        {helicopter, &Helicopter::TailTouches};
    return helicopter;
}
