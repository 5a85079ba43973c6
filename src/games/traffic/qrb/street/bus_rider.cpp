/*
 * Shows a person in a bus window by copying a face onto a figure that belongs to the window. The
 * window object is hidden while its seat is free, and Appear is what shows it. A wave lasts until
 * the next Appear hides the hand again.
 */
#include "games/traffic/qrb/street/bus_rider.h"

#include "engine/animation/animator.h"
#include "engine/canvas/clip.h"
#include "engine/core/chance.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "shell/kit/kit.h"

void BusRider::Appear(Ref<Game_NMRA_Character> passenger) {
    Face_resources::CloneCharacter(passenger, person, true);
    // The hand takes its colour from the copied body, so the copying has to come first.
    hand->color = person->body->color;
    hand->object->Hide();
    object->Show();
}

void BusRider::AppearAsStranger() {
    const Face_resources& looks = Face_resources::Packaged();
    Chance::Hits(0.5f) ? looks.FemaleCharacterGeneration(person) : looks.MaleCharacterGeneration(person);
    person->pos->at.x = 0;
    // The stranger was generated on the window's own figure, so this call is there for the hand
    // and for showing the window.
    Appear(person);
}

void BusRider::Wave() { hand->object->Show(); }

Ref<BusRider> AddBusRider(Ref<Object> bus, const Placement& window) {
    constexpr Color GLASS = Color::Hex(0xD6EDFA);
    auto object = AddShape(bus, "Rider", GLASS, 14, window)->object;
    // The figure is larger than the glass, and the clip cuts it off at the rounded edge.
    object->Add<Clip>()->radius = 14;
    auto rider = object->Add<BusRider>();
    rider->person = AddPerson(object, "Person", {.at = {-11, -13}, .scale = 0.29f});
    rider->hand =
        AddPicture(object, "Hand", "./art/wave.svg", {.at = {20, -46}, .size = {33, 51}, .pivot = Vec2(0.5f, 0)});
    rider->hand->object->Add<Animator>()->AddState(
        "Wave", {.loop = true, .tracks = {Track::Rotation({{0, 0}, {0.25f, -30}, {0.5f, 0}})}});
    return rider;
}
