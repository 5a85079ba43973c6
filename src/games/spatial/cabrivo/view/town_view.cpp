/*
 * Shows a town from a pool of junctions and passengers that is built once, and animates what the
 * caller decides. Show copies the town into the streets, and the later calls take places and
 * passenger numbers from that copy, so it has to come first. Restore undoes what Take, Drive and
 * LetPassengersOut did to the objects, and keeps the faces. A tap goes from a junction's button
 * through OnClick to `clicked`; whether the taxi may go there is left to the listener.
 */
#include "games/spatial/cabrivo/view/town_view.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/controls/button.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "gameframework/feedback/tap_hand.h"
#include "gameframework/helpers/place_in_row.h"
#include "gameframework/people/face_resources.h"
#include "gameframework/people/game_nmra_character.h"
#include "games/spatial/cabrivo/view/taxi_seats.h"
#include "games/spatial/cabrivo/view/town_streets.h"
#include "shell/kit/kit.h"

namespace {

/// All on a junction is built for this pitch, and scaled to the town's.
constexpr float BUILT_PITCH = 160;
constexpr float DISC_SIZE = 92;
/// Of a passenger in the taxi.
constexpr float SEATED_SCALE = 0.72f;
constexpr float NO_ENTRY_DURATION = 1;
constexpr float TURN_SECONDS = 0.15f;
constexpr float BOARDING_SECONDS = 0.45f;
constexpr Color LAWN_GREEN = Color::Hex(0x8CE6D8);

/// By `Town::Kind`.
constexpr std::array JUNCTION_SIGNS = {"", "", "./art/pin.svg", "./art/fuel.svg", "./art/jam.svg"};
constexpr std::array JUNCTION_SOUNDS = {"", "./sounds/pickup.wav", "", "./sounds/fuel.wav", "./sounds/jam.wav"};

/// The turn of a picture that points north.
float TurnTowards(Town::Place direction) { return Degrees(std::atan2(-Vec2(direction).x, Vec2(direction).y)); }

Ref<Picture> AddArt(Ref<Object> parent, std::string name, std::string image, const Placement& placement) {
    auto picture = AddPicture(parent, std::move(name), std::move(image), placement);
    picture->takesTouches = false;
    return picture;
}

TownView::Junction AddJunction(Ref<Object> town, int index) {
    // The button covers a whole pitch, so the tap areas of neighbouring junctions meet without a
    // gap.
    TownView::Junction junction{town->AddChild("Junction" + std::to_string(index), {.size = Vec2(BUILT_PITCH)})};
    junction.object->Add<Button>();
    junction.Entity =
        AddShape(junction.object, "Entity", Palette::White, Picture::ROUND, {.size = Vec2(DISC_SIZE)})->object;
    junction.Entity->Add<Clip>()->radius = DISC_SIZE / 2;
    // Restore and ShowOverlay fetch this group without a test, so an entity can't do without it.
    junction.Entity->Add<OpacityGroup>();
    junction.sign = AddArt(junction.Entity, "Sign", "", {.size = {72, 72}});
    // A sibling of Entity and not its child, so that it doesn't fade or vanish along with what is
    // taken.
    junction.Overlay = junction.object->AddChild("arrow");
    AddShape(junction.Overlay, "Ring", Palette::Sun, Picture::ROUND, {.size = Vec2(DISC_SIZE + 12)})->stroke = 8;
    AddArt(junction.Overlay, "Chevron", "./art/chevron.svg", {.size = {48, 48}});
    return junction;
}

TownView::Passenger AddPassenger(Ref<Object> town) {
    TownView::Passenger passenger{town->AddChild("Passenger", {.size = Vec2(DISC_SIZE), .active = false})};
    // Added before the disc, which thus covers its lower end. The pivot on the lower edge makes it
    // swing from there.
    passenger.hand = AddArt(passenger.object, "Hand", "./art/hand.svg",
                            {.at = {40, 2}, .size = {48, 64}, .pivot = Vec2(0.5f, 0), .active = false});
    passenger.hand->object->Add<Animator>()->AddState(
        "Wave", {.loop = true, .tracks = {Track::Rotation({{0, 8}, {0.25f, -32}, {0.5f, 8}})}});
    passenger.disc = AddShape(passenger.object, "Disc", Palette::White, Picture::ROUND, Filling());
    passenger.disc->object->Add<Clip>()->radius = DISC_SIZE / 2;
    passenger.person = AddPerson(passenger.disc->object, "Person", {.at = {0, -14}, .scale = 0.27f});
    return passenger;
}

}  // namespace

// The kind is the index into the table, and `at` throws for one beyond its end.
const char* TownView::SoundOf(Town::Kind kind) { return JUNCTION_SOUNDS.at(kind); }

void TownView::Show(const Town& town) {
    // Has to be first: Pitch, PlaceOf and At read this copy.
    streets->town = town;
    streets->cheer = 0;
    // A town of 5 rows in a height of 600 has a pitch of 120, and so a scale of 0.75.
    const float scale = streets->Pitch() / BUILT_PITCH;
    // Those beyond the town's cells stay hidden for a larger town. The pool must hold at least one
    // for each cell, or At throws.
    for (int i = 0; i < std::ssize(junctions); ++i) junctions[i].object->SetActive(i < town.size.x * town.size.y);
    for (Town::Place place : town.Places()) {
        const Junction& junction = At(place);
        junction.object->at = streets->PlaceOf(place);
        junction.object->SetScale(scale);
        junction.sign->image = JUNCTION_SIGNS[town.KindAt(place)];
        junction.sign->object->SetActive(!junction.sign->image.empty());
    }
    for (size_t i = 0; i < people.size(); ++i) {
        const auto& [passenger, disc, person, hand] = people[i];
        // Restore indexes `people` by the town's passengers, so a town may not have more of them
        // than the pool.
        passenger->SetActive(i < town.PassengerNodes.size());
        if (!passenger->IsActive()) continue;
        // Faces are chosen here and not in Restore, so a town that is started again keeps its
        // people.
        const Face_resources& resources = Face_resources::Packaged();
        Chance::Hits(0.5f) ? resources.FemaleCharacterGeneration(person) : resources.MaleCharacterGeneration(person);
        hand->color = person->face->color;
    }
    if (seats) seats->Show(static_cast<int>(town.PassengerNodes.size()));
    Car->SetScale(scale);
    NoEntry->SetScale(scale);
    Restore();
}

void TownView::Restore() {
    const Town& town = streets->town;
    for (Town::Place place : town.Places()) {
        const Ref<Object> entity = At(place).Entity;
        // Tweens are stopped before the values are set, or one that still runs would overwrite
        // them in the next frame.
        Tween::StopAll(entity);
        entity->SetScale(1);
        entity->Get<OpacityGroup>()->alpha = 1;
        entity->SetActive(town.KindAt(place) != Town::TYPE_BLANK);
    }
    for (size_t i = 0; i < town.PassengerNodes.size(); ++i) {
        const auto& [passenger, disc, person, hand] = people[i];
        Tween::StopAll(passenger);
        Tween::StopAll(disc->object);
        disc->color = Palette::White;
        // The passenger may still belong to a seat. The parent is changed first, because place and
        // scale are relative to it.
        passenger->SetParent(object);
        passenger->at = streets->PlaceOf(town.PassengerNodes[i]);
        passenger->SetScale(streets->Pitch() / BUILT_PITCH);
        hand->object->Hide();
    }
    // Raised only after the passengers are back under the town, so that the taxi lies over them,
    // and the sign over the taxi.
    Car->BringToFront();
    NoEntry->BringToFront();
    Tween::StopAll(Car);
    Car->at = streets->PlaceOf(town.StartPos);
    Car->rotation = 0;
    NoEntry->Hide();
    HideOverlays();
}

// Adds to the arrows that are shown already; Drive and Restore are what clears them.
void TownView::FindJunctionOverlay(Town::Place position) {
    for (Town::Place next : streets->town.Exits(position)) ShowOverlay(position, next);
}

void TownView::ShowOverlay(Town::Place from, Town::Place to) {
    const Junction& junction = At(to);
    junction.Overlay->Show();
    junction.Overlay->SetScale(0.6f);
    Tween::Scale(junction.Overlay, 1, 0.25f, {.ease = Ease::Out, .unscaled = unscaled});
    junction.Overlay->rotation = TurnTowards(to - from);
    // Take fades an entity out but leaves it active, so only its alpha tells that the junction is
    // free.
    const bool isOccupied = junction.Entity->IsActive() && junction.Entity->Get<OpacityGroup>()->alpha > 0;
    // The overlay is turned as a whole, so a chevron 46 + 22 = 68 below its middle ends up on the
    // side from which the taxi comes. On a free junction it sits in the middle of the ring.
    junction.Overlay->Find("Chevron")->Place({.at = {0, isOccupied ? -DISC_SIZE / 2 - 22 : 0}, .size = Vec2(52)});
}

void TownView::HideOverlays() {
    for (const Junction& junction : junctions) junction.Overlay->Hide();
    tapHand->Hide();
}

void TownView::PointAt(Town::Place next) {
    tapHand->at = streets->PlaceOf(next) - Vec2(DISC_SIZE / 2, 0);
    // Restore raises the taxi and the sign, so the hand has to be raised again.
    tapHand->BringToFront();
    tapHand->Show();
}

void TownView::Drive(Town::Place from, Town::Place to, float seconds) {
    HideOverlays();
    // Brings the turn into the range from -180 to 180, so the taxi takes the shorter way. From 90
    // to -180, Repeat(-90, 360) is 270, and less 180 that is a turn of 90 instead of -270.
    const float turn = Repeat(TurnTowards(to - from) - Car->rotation + 180, 360) - 180;
    Tween::Rotate(Car, Car->rotation + turn, TURN_SECONDS, {.unscaled = unscaled});
    Tween::Move(Car, streets->PlaceOf(to), seconds, {.ease = Ease::Linear, .unscaled = unscaled});
}

// The town's list of passengers isn't shortened, so a passenger's index there stays the index in
// `people` and in the seats.
void TownView::Take(Town::Place place) {
    Tween::Scale(At(place).Entity, 1.5f, 0.3f, {.ease = Ease::Out, .unscaled = unscaled});
    Tween::Fade(At(place).Entity, 0, 0.3f, {.unscaled = unscaled});
    const auto& waiting = streets->town.PassengerNodes;
    const auto passenger = std::ranges::find(waiting, place);
    if (passenger != waiting.end()) SeatPassenger(static_cast<int>(passenger - waiting.begin()));
}

void TownView::SeatPassenger(int index) {
    const Ref<Object> passenger = people.at(index).object;
    if (seats) {
        // Keeping the world place leaves the passenger where it stands on screen, and the tween
        // then carries it over to the seat.
        passenger->SetParent(seats->seats.at(index), Object::Keep::WorldPlace);
        Tween::Move(passenger, {0, 4}, BOARDING_SECONDS);
        Tween::CrossFade(people[index].disc->object, Palette::BaseLight, BOARDING_SECONDS);
    }
    // Without seats, the passenger shrinks to nothing on its junction.
    Tween::Scale(passenger, seats ? SEATED_SCALE : 0, BOARDING_SECONDS, {.unscaled = unscaled});
}

void TownView::LetPassengersOut(Town::Place stop) {
    constexpr float DISTANCE = 0.66f;
    const int count = static_cast<int>(streets->town.PassengerNodes.size());
    const float halfRow = PlaceInRow(count - 1, count, DISTANCE);
    // Centres the row on the stop but keeps it within the outer junctions: 3 passengers in 5
    // columns have their middle between 0.66 and 3.34. The max keeps the upper limit from falling
    // below the lower, which std::clamp doesn't allow, when the row is longer than the town.
    const float middle = std::clamp(static_cast<float>(stop.x), halfRow,
                                    std::max(static_cast<float>(streets->town.size.x - 1) - halfRow, halfRow));
    // One side of the stop, except in row 0, where that side would lie outside the town.
    const float row = static_cast<float>(stop.y) + (stop.y == 0 ? DISTANCE : -DISTANCE);
    for (int i = 0; i < count; ++i) {
        const Ref<Object> passenger = people[i].object;
        passenger->SetParent(object, Object::Keep::WorldPlace);
        Tween::Move(passenger, streets->PlaceOf(Vec2(middle + PlaceInRow(i, count, DISTANCE), row)), BOARDING_SECONDS);
        Tween::Scale(passenger, streets->Pitch() / BUILT_PITCH, BOARDING_SECONDS);
        Tween::CrossFade(people[i].disc->object, Palette::White, BOARDING_SECONDS);
        people[i].hand->object->Show();
    }
}

void TownView::Nudge(Town::Place place) {
    const Ref<Object> entity = At(place).Entity;
    entity->SetScale(1.4f);
    Tween::Scale(entity, 1, 0.4f, {.unscaled = unscaled});
}

// Ends when the cheer reaches 1. Only Show sets it back to 0, so another call before that returns
// at once.
Routine TownView::Cheer(Town::Place stop) {
    streets->cheered = stop;
    for (float& cheer = streets->cheer; cheer < 1; cheer += Clock::FrameTime()) co_await NextFrame();
}

void TownView::ShowNoEntry(Town::Place from, Town::Place to) {
    // Made a Vec2 before it is halved, since whole numbers would lose the half: between (1, 2) and
    // (2, 2) lies (1.5, 2).
    NoEntry->at = streets->PlaceOf(Vec2(from + to) / 2.0f);
    NoEntry->Show();
    // An earlier countdown would hide the new sign too soon: started 0.8 seconds ago, it would
    // leave it just 0.2.
    StopRoutines<&TownView::FadeIcon>();
    StartRoutine(FadeIcon());
}

Routine TownView::FadeIcon() {
    co_await Seconds(NO_ENTRY_DURATION);
    NoEntry->Hide();
}

const TownView::Junction& TownView::At(Town::Place place) const { return junctions.at(streets->town.IndexOf(place)); }

// Relies on Places listing the junctions in the order of IndexOf, by which At finds them.
void TownView::OnClick(int index) { clicked(streets->town.Places().at(index)); }

Ref<TownView> AddTownView(Ref<Object> parent, const Placement& placement, int junctions, int passengers) {
    auto town = AddShape(parent, "Town", LAWN_GREEN, Measure::PANEL_RADIUS, placement)->object;
    auto view = town->Add<TownView>();
    // On the town object itself, so that PlaceOf gives places that suit the town's children.
    view->streets = town->Add<TownStreets>();
    for (int i = 0; i < junctions; ++i) {
        const TownView::Junction& junction = view->junctions.emplace_back(AddJunction(town, i));
        junction.object->Get<Button>()->clicked += {view, &TownView::OnClick, i};
        junction.object->Hide();
    }
    // Passengers are added after the junctions and before the taxi, which sets who covers whom.
    for (int i = 0; i < passengers; ++i) view->people.push_back(AddPassenger(town));
    view->Car = AddArt(town, "Car", "./art/taxi.svg", {.size = {60, 100}})->object;
    view->NoEntry = AddArt(town, "NoEntry", "./art/no_entry.svg", {.size = {72, 72}, .active = false})->object;
    view->tapHand = AddTapHand(town);
    return view;
}
