#pragma once

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "games/spatial/zonivar/rules/time_question.h"

class CityCard;
class DrawCurveline;
class TravelStamps;
class WorldView;

/// The map on which a round opens: the first city with its time, and the flight to the second.
class WorldMap : public Component {
public:
    Ref<WorldView> c_camera;
    /// The pins, each with its city's name.
    Ref<Object> countryA;
    Ref<Object> countryB;
    Ref<DrawCurveline> drawLine;
    /// Shades the part of the world where it is night.
    Ref<Object> night;
    /// Fades with the card on it.
    Ref<Object> paper;
    Ref<CityCard> card;
    Ref<TravelStamps> stamps;
    /// The plane has reached the second city.
    Event<> landed;

    /// Shows the first city, without its card.
    void SetUp(const TimeQuestion& question);
    Routine AnimateCountryAtoB(TimeQuestion question);
    /// The stamps of all rounds, like a page of a passport.
    void ShowJourney();

private:
    /// Beside the pin, where it hides nothing of the way.
    void PlaceCard(const City& city, const City& other);
};

Ref<WorldMap> AddWorldMap(Ref<Object> playArea, int rounds);
