#pragma once

#include "engine/core/component.h"
#include "games/spatial/zonivar/rules/time_question.h"

class Label;
class Picture;

/// A city's name and country, perhaps its zone, and its time with the sun or the moon.
class CityCard : public Component {
public:
    Ref<Picture> sky;
    Ref<Label> cityText;
    Ref<Label> countryText;
    Ref<Label> timeText;

    /// With a question mark for its time.
    void Show(const City& city, bool withZone);
    void ShowTime(const TimeQuestion& question, int time);
};

/// Its three lines, 200 high, without a ground.
Ref<CityCard> AddCityCard(Ref<Object> parent, std::string name, Vec2 at, float width);
