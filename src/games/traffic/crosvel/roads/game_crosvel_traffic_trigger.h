#pragma once

#include <utility>

#include "engine/core/component.h"
#include "games/traffic/crosvel/roads/game_crosvel_car.h"

/// A light's stop line, which holds one car of each of its lanes.
class Game_Crosvel_TrafficTrigger : public Component {
public:
    static constexpr int EVERY_GROUP = -2;

    /// The light is red.
    bool b_Trigger = true;
    /// So often it has turned green.
    int greens = 0;
    /// The last on which a car has passed, or will.
    int latestGreen = 0;
    int i_group = EVERY_GROUP;
    Ref<Game_Crosvel_Car> c_car;
    Ref<Game_Crosvel_Car> c_car2;

    bool AppliesTo(int group) const { return i_group == group || i_group == EVERY_GROUP; }
    void Hold(Ref<Game_Crosvel_Car> car) { (c_car ? c_car2 : c_car) = car; }

    void GreenLight() {
        ++greens;
        for (const auto& car : {std::exchange(c_car, nullptr), std::exchange(c_car2, nullptr)}) {
            if (car) car->StartMoving();
        }
    }
};
