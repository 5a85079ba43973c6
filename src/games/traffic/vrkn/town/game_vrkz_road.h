#pragma once

#include <vector>

#include "engine/core/component.h"

class Game_VRKN;
class Game_VRKZ_Car;
class Label;
class Slider;

/// A straight road of one or two lanes, each of which releases the cars of its pool in turn.
class Game_VRKZ_Road : public Component {
public:
    enum class VRKZ_Direction { BottomToTop, TopToBottom };
    enum class VRKZ_Orientation { Vertical, Horizontal };
    struct Lane {
        VRKZ_Direction direction = VRKZ_Direction::BottomToTop;
        /// Its lower or left end, and the other.
        std::array<Vec2, 2> SpawnPoints;
        std::vector<Ref<Game_VRKZ_Car>> SpawnPool;
        int currentSpawnIndex = 0;
        float nextSpawnTime = 0;
    };
    /// The cars of a lane.
    static constexpr int numberOfSpawns = 8;

    // Set in the scene
    Ref<::Game_VRKN> Game_VRKN;
    VRKZ_Orientation RoadOrientation = VRKZ_Orientation::Vertical;
    std::vector<Lane> lanes;
    /// None unless the player sets this road's speed, which its signs then show too.
    Ref<Slider> speedSlider;
    Ref<Label> speedSliderText;
    std::vector<Ref<Label>> speedSigns;

    /// In km/h, for all its cars.
    float currentSpeedLimit = 0;

    bool IsHorizontal() const { return RoadOrientation == VRKZ_Orientation::Horizontal; }
    void InitRoad();
    void UpdateSpeedLimitSlider(float speed);
    void Reset();

    /// Takes the level's speed.
    void WhenShown() override;
    void EveryFrame() override;

private:
    void ReleaseCar(Lane& lane, bool isFirstLane);
    bool IsFull() const;
};
