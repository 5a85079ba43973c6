#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "gameframework/intro/countdown_banner.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Keeps a light green for as long as its next cars will meet nobody. A mistake is a gap that goes by unused.
class CrosvelPlayer : public Player {
    using Car = Ref<Game_Crosvel_Car>;
    using Line = Ref<Game_Crosvel_TrafficTrigger>;

    /// From the car's middle to the line; below 0 for a car of another road, or one that has driven over it.
    static float WayTo(Line line, Car car) {
        if (line->c_car == car || line->c_car2 == car) return 0;
        const Vec2 way = line->object->at - car->object->at;
        const bool liesAcross = glm::dot(line->object->size, glm::abs(car->heading)) < 0.1f;
        const float ahead = glm::dot(way, car->heading);
        return liesAcross && !car->b_passTraffic && glm::length(way - car->heading * ahead) < 0.3f ? ahead : -1;
    }

    /// If both drive on from now.
    static bool WouldMeet(Car one, Car other) {
        if (glm::dot(one->heading, other->heading) != 0) return false;
        const auto atCrossing = [](Car car, Car across) {
            constexpr float REACH = 0.45f;
            const float way = glm::dot(across->object->at - car->object->at, car->heading);
            return Vec2(way - REACH, way + REACH) / (car->stands ? car->startSpeed : car->speed);
        };
        const Vec2 first = atCrossing(one, other);
        const Vec2 second = atCrossing(other, one);
        return std::min(first.y, second.y) > std::max({first.x, second.x, 0.0f});
    }

    static bool ShouldSwitch(Line line, const std::vector<Car>& cars, const std::vector<Line>& lines) {
        const auto drivesOn = [&](Car car) {
            return std::ranges::none_of(lines, [&](Line other) { return other->b_Trigger && WayTo(other, car) >= 0; });
        };
        // A green light cannot be taken back at once, so it has to suit the cars that are a little farther too.
        const float near = line->b_Trigger ? 0.75f : 0.45f;
        bool hasCar = false;
        for (const Car& car : cars) {
            if (const float way = WayTo(line, car); way < 0 || way > near * car->speed) continue;
            hasCar = true;
            if (std::ranges::any_of(cars, [&](Car other) { return WouldMeet(car, other) && drivesOn(other); }))
                return !line->b_Trigger;
        }
        return hasCar && line->b_Trigger;
    }

    void Move(Driver& driver) override {
        const Ref<Game_Crosvel> game = Scenes::Find<Game_Crosvel>();
        if (Clock::RealNow() < lastTouch + person.reachSeconds) return;
        if (!game->IsRoundOn()) {
            lastTouch = Clock::RealNow();
            if (!game->banner->done) driver.TapAt(driver.PlaceOf(game->banner->object));
            return;
        }
        const std::vector<Line> lines = game->countryside->object->All<Game_Crosvel_TrafficTrigger>();
        for (const auto& light : game->countryside->object->All<Game_Crosvel_Traffic>()) {
            if (!ShouldSwitch(light->g_trigger, game->Cars(), lines)) continue;
            lastTouch = Clock::RealNow();
            if (light->IsRed() && Errs({.steps = 1})) {
                lastTouch += 2;
                return;
            }
            return driver.TapAt(driver.PlaceOf(light->object));
        }
    }

    float lastTouch = Clock::RealNow();
};

const Player::Entry<CrosvelPlayer> CROSVEL("crosvel");

}  // namespace
