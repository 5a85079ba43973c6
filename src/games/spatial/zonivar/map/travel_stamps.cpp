#include "games/spatial/zonivar/map/travel_stamps.h"

#include <fmt/core.h>

#include "engine/animation/tween.h"
#include "gameframework/helpers/place_in_row.h"
#include "games/spatial/zonivar/rules/time_question.h"
#include "shell/kit/kit.h"

namespace {

constexpr float PITCH = 56;

}  // namespace

void TravelStamps::Add(const City& city, int points) {
    const bool isExact = points == TimeQuestion::EXACT_POINTS;
    const Ref<Object> stamp = places.at(count++)->Find("Stamp");
    stamp->Get<Picture>()->color = points <= 0 ? Palette::Line : isExact ? Palette::Sun : Palette::BaseLight;
    stamp->Find("Icon")->Get<Picture>()->image =
        points <= 0 ? IconImage("close") : fmt::format("./art/stamp_{}.svg", city.skyline);
    stamp->Find("Rim")->SetActive(isExact);
    stamp->Show();
}

void TravelStamps::PressNewest() {
    if (count == 0) return;
    const Ref<Object> stamp = places[count - 1]->Find("Stamp");
    stamp->SetScale(2.4f);
    Tween::Scale(stamp, 1, 0.6f, {.ease = Ease::In});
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
