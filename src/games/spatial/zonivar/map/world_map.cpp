/*
 * Builds a zoomed map of the world and plays the opening of a round on it. SetUp places the pins,
 * the night and the start of the flight, and AnimateCountryAtoB then shows the card and, on a
 * trip, flies the plane with the view following. The card and the stamps share one paper, which
 * fades as a whole. ShowJourney hides the card and nothing here shows it again, so it belongs
 * after the last round.
 */
#include "games/spatial/zonivar/map/world_map.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/animation/tween.h"
#include "engine/canvas/line_strip.h"
#include "engine/canvas/opacity_group.h"
#include "engine/world/world_view.h"
#include "games/spatial/zonivar/map/city_card.h"
#include "games/spatial/zonivar/map/draw_curveline.h"
#include "games/spatial/zonivar/map/sea_traveller.h"
#include "games/spatial/zonivar/map/travel_stamps.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

namespace {

/// Four units to a degree, with Greenwich at 0 and the tenth northern parallel in the middle.
constexpr Vec2 MAP_SIZE{1440, 560};
constexpr float MAP_ZOOM = 2;
constexpr Vec2 PIN_SIZE{64, 88};
constexpr float NAME_GAP = 32;
/// Below the pins further south, a name would cross the lower edge of the northernmost view.
constexpr float SOUTHERNMOST_NAME = -160;
/// The card lies below the city that is looked at.
constexpr Vec2 EYE_OFFSET{0, -30};
/// From further north, the map's upper edge would be seen.
constexpr float NORTHERNMOST_EYE = 40;
/// The middle of the night lies at half past twelve. An hour is 15 degrees, and so a minute one unit.
constexpr float MID_NIGHT = 30;
constexpr float NIGHT_WIDTH = 11 * 60;
constexpr float NIGHT_SECONDS = 2;
constexpr float LONG_FLIGHT = 350;
constexpr float CARD_SECONDS = 5;
constexpr float CARD_FADE = 0.3f;
constexpr Vec2 CARD_SIZE{608, 320};
constexpr Vec2 CARD_BELOW_PIN{0, -206};
constexpr Vec2 CARD_BESIDE_PIN{340, -184};
constexpr Vec2 PAGE_PLACE{0, 176};
constexpr float PAGE_SCALE = 1.5f;

// London, at a height of 166, would be looked at from 136, and so the limit of 40 holds instead.
Vec2 EyeFor(Vec2 place) { return {place.x + EYE_OFFSET.x, std::min(place.y + EYE_OFFSET.y, NORTHERNMOST_EYE)}; }

// The scale undoes the zoom of the view, so the pin and its name keep their own size while the
// place is in the map's units.
Ref<Object> AddPin(Ref<Object> world, std::string name) {
    auto pin = world->AddChild(std::move(name), {.scale = 1 / MAP_ZOOM});
    AddShape(pin, "Pin", Color::White, 0, {.size = PIN_SIZE, .pivot = Vec2(0.5f, 0)})->image = "./art/pin.svg";
    AddValue(pin, "Name", "", TypeStyle::Strong);
    return pin;
}

/// Darker by steps towards its middle.
Ref<Object> AddNight(Ref<Object> world) {
    constexpr float TWILIGHT = 28;
    auto night = world->AddChild("Night");
    for (float turns : {-1, 0, 1}) {
        // Each shade is 56 narrower than the last, at 660, 604 and 548, and where they overlap the
        // night is darkest.
        for (float step : {0, 1, 2}) {
            AddShape(night, "Shade", Palette::Deep.WithAlpha(0.08f), 0,
                     {.at = {turns * MAP_SIZE.x, 0}, .size = {NIGHT_WIDTH - 2 * step * TWILIGHT, 2 * MAP_SIZE.y}});
        }
    }
    return night;
}

void SetCountry(Ref<Object> pin, const City& city) {
    pin->at = city.place;
    auto name = pin->GetBelow<Label>();
    name->text = Localized(city.name);
    // A city at -180 has its name above the pin, at 120, and one at -35 has it below, at -32.
    name->object->at.y = city.place.y < SOUTHERNMOST_NAME ? PIN_SIZE.y + NAME_GAP : -NAME_GAP;
}

}  // namespace

// Has to run before AnimateCountryAtoB, whose flight starts wherever this puts the line. For a
// departure at 6:30 from x 0, the middle of the night comes to 30 - 390 = -360, six hours to the
// west.
void WorldMap::SetUp(const TimeQuestion& question) {
    SetCountry(countryA, question.from);
    SetCountry(countryB, question.to);
    countryB->SetActive(question.b_travelCountry);
    // It goes by the city's own clock, which may be an hour off the sun's.
    const float midNight =
        std::remainder(question.from.place.x + MID_NIGHT - static_cast<float>(question.departure), MAP_SIZE.x);
    // The shades repeat at every map width, so the night can jump by a whole one unseen and then
    // glide the short way. From 700 to a new middle of -700, it first jumps to -740 and moves only
    // 40.
    night->at.x = midNight + std::remainder(night->at.x - midNight, MAP_SIZE.x);
    Tween::Move(night, {midNight, 0}, NIGHT_SECONDS);
    drawLine->ClearMesh();
    drawLine->object->at = question.from.place;
    c_camera->LookAt(EyeFor(question.from.place));
}

// The question is taken by value, since the routine lives on across its waits and a reference
// might not.
Routine WorldMap::AnimateCountryAtoB(TimeQuestion question) {
    card->Show(question.from, question.b_travelCountry);
    card->ShowTime(question, question.departure);
    paper->at = CARD_BELOW_PIN;
    if (question.b_travelCountry) PlaceCard(question.from, question.to);
    Tween::Fade(paper, 1, CARD_FADE);
    co_await Seconds(CARD_SECONDS);

    if (question.b_travelCountry) {
        Tween::Fade(paper, 0, CARD_FADE);
        const Vec2 way = question.to.place - question.from.place;
        // The flight counts from the first city, so it is given the way and not the place. London
        // to Singapore is (415, -201), about 461 long, and so takes 4 seconds instead of 2.
        Run flight = StartRoutine(drawLine->UpdateWave(way, glm::length(way) > LONG_FLIGHT ? 4 : 2));
        while (flight.IsRunning()) {
            c_camera->LookAt(EyeFor(drawLine->GetPosition()));
            co_await NextFrame();
        }
        drawLine->endpoint->Hide();
        // Fires only on a trip, after the plane is hidden and before the card names the second
        // city.
        landed();
        // The paper faded out early in the flight, so the card changes unseen. No ShowTime
        // follows, and the question mark stays: this time is what the player must work out.
        card->Show(question.to, true);
        PlaceCard(question.to, question.from);
        Tween::Fade(paper, 1, CARD_FADE);
        co_await Seconds(CARD_SECONDS);
    }
    Tween::Fade(paper, 0, CARD_FADE);
    co_await Seconds(1);
}

void WorldMap::ShowJourney() {
    card->object->Hide();
    paper->at = PAGE_PLACE;
    paper->SetScale(PAGE_SCALE);
    Tween::Fade(paper, 1, CARD_FADE);
    // Runs on the stamps, so this call returns without waiting for the page to fill.
    stamps->StartRoutine(stamps->FillPage());
}

void WorldMap::PlaceCard(const City& city, const City& other) {
    paper->at = CARD_BESIDE_PIN;
    // The card goes to the side away from the other city: in London, with Singapore to the east,
    // it lies at -340. When both have the same x, it stays on the right.
    if (other.place.x > city.place.x) paper->at.x *= -1;
}

Ref<WorldMap> AddWorldMap(Ref<Object> playArea, int rounds) {
    auto sea = AddShape(playArea, "Map", Color::Hex(0x8FD0F3), 0, Filling())->object;
    auto map = sea->Add<WorldMap>();
    map->c_camera = AddWorldView(sea, "View", MAP_ZOOM);
    const Ref<Object> world = map->c_camera->world;
    // The world goes on past the date line.
    for (float turns : {-1, 0, 1}) {
        auto land = AddShape(world, "Land", Color::White, 0, {.at = {turns * MAP_SIZE.x, 0}, .size = MAP_SIZE});
        land->image = "./art/map.svg";
        AddSeaTravellers(land->object);
    }

    map->night = AddNight(world);
    map->drawLine = world->AddChild("Flight")->Add<DrawCurveline>();
    map->drawLine->line = map->drawLine->object->Add<LineStrip>();
    map->drawLine->line->width = 4;
    auto plane = AddShape(map->drawLine->object, "Plane", Color::White, 0, {.size = {56, 56}, .active = false});
    plane->image = "./art/plane.svg";
    map->drawLine->endpoint = plane->object;
    map->countryA = AddPin(world, "CountryA");
    map->countryB = AddPin(world, "CountryB");

    map->paper = AddPanel(sea, "Paper", {.size = CARD_SIZE}, {.enters = false}).object;
    // Starts clear, so the card and the stamps on it stay unseen until the first fade.
    map->paper->Add<OpacityGroup>()->alpha = 0;
    map->card = AddCityCard(map->paper, "Card", {0, 28}, 568);
    map->stamps = AddTravelStamps(map->paper, {0, -112}, rounds);
    return map;
}
