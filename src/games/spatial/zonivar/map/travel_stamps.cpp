/*
 * Keeps a row of places with hidden stamps and shows one more with each answer. Add dresses the
 * next stamp and moves the count on, and PressNewest and FillPage press only the stamps below that
 * count. FillPage moves, enlarges and tilts the places themselves, and nothing here puts them back
 * in their row.
 */
#include "games/spatial/zonivar/map/travel_stamps.h"

#include <fmt/core.h>

#include <iterator>

#include "engine/animation/tween.h"
#include "gameframework/helpers/place_in_row.h"
#include "games/spatial/zonivar/rules/time_question.h"
#include "shell/kit/kit.h"

namespace {

constexpr float PITCH = 56;
constexpr Vec2 PAGE_PITCH{114, 132};
constexpr float TILTS[] = {-8, 5, -3, 9, -6, 4, 8};

}  // namespace

void TravelStamps::Add(const City& city, int points) {
    const bool isExact = points == TimeQuestion::EXACT_POINTS;
    // Throws once the places are used up, so there may be no more calls than the rounds given to
    // AddTravelStamps.
    const Ref<Object> stamp = places.at(count++)->Find("Stamp");
    // Zero points or fewer give a cross, 100 the sun's colour and the rim, and 30 or 70 the base
    // colour.
    stamp->Get<Picture>()->color = points <= 0 ? Palette::Line : isExact ? Palette::Sun : Palette::BaseLight;
    stamp->Find("Icon")->Get<Picture>()->image =
        points <= 0 ? IconImage("close") : fmt::format("./art/stamp_{}.svg", city.skyline);
    stamp->Find("Rim")->SetActive(isExact);
    stamp->Show();
}

void TravelStamps::PressNewest() {
    if (count > 0) Press(count - 1, 0.6f);
}

void TravelStamps::Press(size_t round, float seconds) {
    const Ref<Object> stamp = places[round]->Find("Stamp");
    stamp->Show();
    stamp->SetScale(2);
    Tween::Scale(stamp, 1, seconds, {.ease = Ease::In});
}

Routine TravelStamps::FillPage() {
    object->at = {};
    // Six places give two rows of three, 66 above and 66 below the middle.
    const size_t columns = places.size() / 2;
    for (size_t round = 0; round < places.size(); ++round) {
        const float row = round < columns ? 0.5f : -0.5f;
        places[round]->at = PAGE_PITCH * Vec2(PlaceInRow(round % columns, columns, 1), row);
        places[round]->SetScale(2);
        places[round]->rotation = TILTS[round % std::size(TILTS)];
        // Hidden again, so that each stamp appears only when the loop below presses it.
        places[round]->Find("Stamp")->Hide();
    }
    // A press takes 0.25 seconds but the next starts after 0.06, so they overlap.
    for (size_t round = 0; round < count; ++round) {
        Press(round, 0.25f);
        co_await Seconds(0.06f);
    }
}

Ref<TravelStamps> AddTravelStamps(Ref<Object> parent, Vec2 at, int rounds) {
    auto row = parent->AddChild("Stamps", {.at = at})->Add<TravelStamps>();
    for (int round = 0; round < rounds; ++round) {
        auto place = AddShape(row->object, "Place", Palette::Mist, Picture::ROUND,
                              {.at = {PlaceInRow(round, rounds, PITCH), 0}, .size = Vec2(52)});
        auto stamp = AddShape(place->object, "Stamp", Color::White, Picture::ROUND, Filling());
        AddIcon(stamp->object, "Icon", "close", Palette::Ink, {.size = {36, 36}});
        AddShape(stamp->object, "Rim", Palette::SunEdge, Picture::ROUND, Filling())->stroke = 4;
        stamp->object->Hide();
        row->places.push_back(place->object);
    }
    return row;
}
