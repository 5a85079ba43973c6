#pragma once

#include <vector>

#include "engine/core/component.h"
#include "gameframework/game_scene.h"

class Picture;

/// The room around the calendar. The higher the level, the later in the day it is, and what is seen through the window
/// follows the months.
class Study : public Component {
public:
    Ref<Picture> sky;
    Ref<Picture> sun;
    Ref<Object> stars;
    Ref<Picture> land;
    /// Holds the land and the flakes.
    Ref<Object> season;
    /// They fall past the window: snow, petals, seeds or leaves.
    std::vector<Ref<Picture>> flakes;
    Ref<Object> hourHand;
    /// Open while the cat watches something.
    Ref<Object> catsEyes;
    /// Lies over the room, but not over the board.
    Ref<Picture> dusk;
    Ref<Object> lamplight;

    void ShowLevel(int level);
    void ShowMonth(int month);
    /// Leaves only the sky in the window, since a season would mislead whoever learns a date of another.
    void HideSeason();
};

Ref<Study> AddStudy(const GameScene& kit);
