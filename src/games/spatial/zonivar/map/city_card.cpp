/*
 * Writes a city and a minute of the day into the labels and the picture that AddCityCard makes.
 * Show resets the time to a question mark and hides the sky, so ShowTime has to come after it, or
 * the time is lost again.
 */
#include "games/spatial/zonivar/map/city_card.h"

#include <vector>

#include "engine/text/strings.h"
#include "shell/kit/kit.h"
#include "shell/localization/localized.h"

void CityCard::Show(const City& city, bool withZone) {
    // Only the parts that exist are collected, so the dot stands between two of them and nowhere
    // else: a city without a country shows its zone alone, and without either the line is empty.
    std::vector<std::string> details;
    if (!city.country.empty()) details.push_back(Localized(city.country));
    if (withZone) details.push_back("<b>" + city.ZoneText() + "</b>");
    cityText->text = Localized(city.name);
    countryText->text = Strings::Join(details, " · ");
    timeText->text = "?";
    sky->object->Hide();
}

void CityCard::ShowTime(const TimeQuestion& question, int time) {
    timeText->text = question.TextOf(time);
    sky->image = TimeQuestion::IsByDay(time) ? "./art/by_day.svg" : "./art/by_night.svg";
    sky->object->Show();
}

Ref<CityCard> AddCityCard(Ref<Object> parent, std::string name, Vec2 at, float width) {
    auto card = parent->AddChild(std::move(name), {.at = at})->Add<CityCard>();
    auto title = AddRow(card->object, "Title", {.at = {0, 70}}, {.spacing = 16});
    card->sky = AddShape(title, "Sky", Color::White, 0, {.size = {52, 52}});
    card->cityText = AddValue(title, "City", "", TypeStyle::Strong.Sized(42));
    card->countryText =
        AddValue(card->object, "Country", "", TypeStyle::Caption.Sized(32), {.at = {0, 24}, .size = {width, 50}});
    card->timeText = AddValue(card->object, "Time", "", TypeStyle::Heading.Sized(64).In(Palette::BaseDark),
                              {.at = {0, -42}, .size = {width, 100}});
    return card;
}
