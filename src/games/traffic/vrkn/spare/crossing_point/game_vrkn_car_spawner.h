#pragma once

#include <array>

#include "engine/core/component.h"

/// Sends cars to a target, one for each 1 of a pattern that it draws at its start. At x = 0 it sends none.
class Game_VRKN_CarSpawner : public Component {
public:
    using Pattern = std::array<int, 12>;
    static constexpr Pattern pattern1{1, 1, 0, 0, 1, 0, 0, 1, 1, 0, 1, 0};
    static constexpr Pattern pattern2{1, 0, 1, 0, 1, 1, 0, 0, 1, 0, 0, 1};
    static constexpr Pattern pattern3{0, 1, 0, 1, 0, 1, 0, 1, 0, 1, 0, 1};

    /// Templates with a `Game_VRKN_Car`. Their parent is the view root.
    std::array<Ref<Object>, 2> cars;
    Ref<Object> spawnqueue;
    float car_speed = 0;
    Pattern spawnpattern{};

    void WhenStarted() override;

private:
    Routine SpawnCars();
};
