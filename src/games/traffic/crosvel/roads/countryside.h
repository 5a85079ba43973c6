#pragma once

#include "engine/core/component.h"
#include "games/traffic/crosvel/map/road_map.h"

class Game_Crosvel;
class Game_Crosvel_Traffic;
class Picture;
class WorldView;

/// Makes the objects of a road map. They are new for each map, so that nothing of one round is left in the next.
class Countryside : public Component {
public:
    /// Canvas units to one of the world, and the eye's roll: the map's columns run across the screen.
    static constexpr float ZOOM = 220;
    static constexpr float ROLL = 270;

    // Set in the scene
    Ref<WorldView> view;
    Ref<Picture> g_ground;
    /// The layer that the pool's cars lie in.
    Ref<Object> cars;
    Ref<Object> lightTemplate;

    /// The working ones of the map on show.
    std::vector<Ref<Game_Crosvel_Traffic>> lights;

    /// For something in the world that is measured in canvas units and seen upright.
    static Placement Upright(Vec2 at, Vec2 size) {
        return {.at = at, .size = size, .scale = 1 / ZOOM, .rotation = ROLL};
    }

    /// In place of the map before. Each level has another land than the one before it.
    void Show(const RoadMap& map, int level);
    /// Fills the land with what lies under none of the cards.
    void Furnish(const RoadMap& map, const std::vector<Ref<Object>>& cards);
    /// All animals hop, so many times.
    void Rejoice(int hops) const;
    /// Whether a light would lie under something at that place, which is one of the canvas's world.
    bool HidesLight(const Rect& place) const;
    /// Moves a card up into the corner on that side (0 is left, 1 is right), or on into the next ones if it would hide
    /// a light.
    void KeepOffLights(Ref<Object> card, float side) const;
    void AfterFrame() override { ChooseView(); }

private:
    /// From close by on a screen so wide that it would show the roads' ends.
    void ChooseView();
    void AddLight(const RoadMap& map, const RoadMap::TrafficLight& light, int firstGroup);
    void AddLaneTriggers(const RoadMap& map, const RoadMap::Lane& lane, int group);

    Ref<Object> g_terrainObj;
    int land = 1;
    /// It holds all points from which on cars should be seen.
    Rect lookout;
    Rect junctions;
};

Ref<Countryside> AddCountryside(Ref<Object> parent, Ref<Game_Crosvel> game);
