/*
 * Lays out a round's pale places in a grid and sends each counted car from where it was to the
 * next free one. Empty has to come before Park, since it sets how many are needed and which places
 * show.
 */
#include "games/traffic/crosvel/parked_cars.h"

#include <algorithm>

#include "engine/animation/tween.h"
#include "engine/canvas/picture.h"
#include "gameframework/helpers/place_in_row.h"
#include "shell/kit/kit.h"

namespace {

constexpr Vec2 CAR{80, 48};
constexpr int LONGEST_ROW = 8;

}  // namespace

void ParkedCars::Empty(int count) {
    needed = count;
    parked = 0;
    const int rows = count > LONGEST_ROW ? 2 : 1;
    // Rounds up, so 9 cars give 2 rows of 5 columns; the count must be at least 1, as columns is a
    // divisor below.
    const int columns = (count + rows - 1) / rows;
    const Vec2 room = object->size / Vec2(columns, rows);
    const float scale = std::min(0.92f * room.x / CAR.x, 0.92f * room.y / CAR.y);
    for (int i = 0; i < std::ssize(places); ++i) {
        const Ref<Object> place = places[i]->object;
        place->SetActive(i < count);
        place->at = {PlaceInRow(i % columns, columns, room.x), -PlaceInRow(i / columns, rows, room.y)};
        place->SetScale(scale);
        place->Find("Car")->Hide();
    }
}

void ParkedCars::Park(const std::string& look, Vec3 from) {
    if (Missing() == 0) return;
    const Ref<Object> car = places[parked++]->object->Find("Car");
    car->Get<Picture>()->image = look;
    // The start is turned into the place's own coordinates, so the tween ends at zero, on the pale
    // car.
    car->at = Vec2(car->Parent()->FromWorld(from));
    car->Show();
    Tween::Move(car, {}, 0.8f);
}

Ref<ParkedCars> AddParkedCars(Ref<Object> parent, const Placement& placement) {
    auto cars = parent->AddChild("ParkedCars", placement)->Add<ParkedCars>();
    for (int i = 0; i < ParkedCars::MOST; ++i) {
        cars->places.push_back(AddPicture(cars->object, "MissingCar", "./art/missing_car.svg", {.size = CAR}));
        // On its way a car may pass over a light.
        AddPicture(cars->places.back()->object, "Car", "", {.size = CAR, .active = false})->takesTouches = false;
    }
    return cars;
}
