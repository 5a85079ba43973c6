#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "games/spatial/nocturo/rules/night_sky.h"

class Game_Nocturo_Star;
class Lanterns;
class LineStrip;
class OpacityGroup;

/// Shows a `NightSky`: its stars, its planets, its shooting stars, and the marks of the guesses.
class StarField : public Component {
public:
    static constexpr float SHOOTING_STARS_SHOW_TIME = 0.5f;

    Ref<Object> Grid;
    Ref<Object> BGStars;
    Ref<Lanterns> lanterns;
    /// Holds all that is copied from the templates.
    Ref<Object> content;
    Ref<OpacityGroup> PlanetsContainer;
    /// Joins the stars that have been found.
    Ref<LineStrip> constellation;
    // Templates
    Ref<Object> Star;
    Ref<Object> Planet;
    Ref<Object> ShootingStar;
    Ref<Object> CrossIndicator;

    /// In the order of the sky's.
    std::vector<Ref<Game_Nocturo_Star>> stars;

    static std::string PlanetImage(int kind);

    void Show(const NightSky& sky);
    /// Lets the first `count` stars swell for a moment.
    void PointOut(int count);
    /// Of the stars from `first` on.
    void SetStarsAlpha(float alpha, int first = 0);
    /// One every `interval` seconds; it ends with the last flight.
    Routine MoveShootingStars(std::vector<NightSky::ShootingStar> flights, float interval);
    /// Leaves the field dark.
    void HideSky();
    void Reveal(int star, bool missed);
    /// Draws a line through the first `count` stars, from the one furthest left always to the nearest.
    Routine JoinStars(int count);
    void AddCross(Vec2 place);
    void ClearStars();

private:
    Routine Fly(NightSky::ShootingStar flight);
};

/// Its object has a `TouchArea`.
Ref<StarField> AddStarField(Ref<Object> parent, Vec2 at);
