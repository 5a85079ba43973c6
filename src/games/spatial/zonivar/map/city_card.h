#pragma once

#include <string>

#include "engine/core/component.h"
#include "games/spatial/zonivar/rules/city.h"

class Label;

/// A city's name and country, its time, and perhaps its zone.
class CityCard : public Component {
public:
    Ref<Label> cityText;
    Ref<Label> countryText;
    Ref<Label> timeText;

    void Show(const City& city, const std::string& time, bool withZone);
};

/// Its three lines, 200 high, without a ground.
Ref<CityCard> AddCityCard(Ref<Object> parent, std::string name, Vec2 at, float width);
