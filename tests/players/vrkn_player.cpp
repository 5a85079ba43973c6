/*
 * Gives each junction and pedestrian light an urge to be switched, and taps the one with the
 * highest. The urge grows with the longest wait on the side that is held up, and is 0 where
 * switching would stop someone who should go first. CarsBefore supplies the car side of both sums.
 * After a mistake nothing is tapped until looksAwayUntil has passed.
 */
#include <glm/geometric.hpp>

#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "tests/driver/driver.h"
#include "tests/players/player.h"

namespace {

/// Switches the light at which the wait is most pressing. A mistake is to look away for a while instead.
class VrknPlayer : public Player {
    /// The cars before a light.
    struct Approach {
        /// 0 without a car, and the more the less patience is left.
        float urgency = 0;
        bool isAboutToEnter = false;
    };

    // Looks at the shown cars on roads of one direction and keeps the longest wait among those
    // close before the place.
    static Approach CarsBefore(Ref<Object> place, bool horizontal) {
        Approach approach;
        for (const auto& road : Scenes::Find<Game_VRKZ_RoadSetup>()->currentRoads) {
            if (road->IsHorizontal() != horizontal) continue;
            for (const auto& car : road->object->All<Game_VRKZ_Car>()) {
                const Vec2 heading = glm::normalize(car->moveTarget - car->spawnPoint);
                const Vec2 way = place->at - car->object->at;
                // The way to the light is split into a part along the car's heading and a part
                // across it. With heading (1, 0) and way (2, 0.3), the car is 2 ahead and 0.3 off
                // the line, so it counts, and it is about to enter as well.
                const float ahead = glm::dot(way, heading);
                if (!car->object->IsShown() || glm::length(way - heading * ahead) > 0.5f || ahead < 0.9f ||
                    ahead > 3.4f)
                    continue;
                // The 1 sets a car that has only just come apart from no car at all.
                approach.urgency = std::max(approach.urgency, 1 + car->patience.currentWaitingTime);
                approach.isAboutToEnter |= ahead < 2.4f;
            }
        }
        return approach;
    }

    static float UrgeToSwitch(Ref<Game_VRKZ_JunctionCollider> junction) {
        const bool horizontal = junction->trafficLight->toggle;
        const Approach open = CarsBefore(junction->object, horizontal);
        const Approach closed = CarsBefore(junction->object, !horizontal);
        // A car about to enter on the open side holds the light unless the closed side is more
        // pressing by 4: with 2 on the open side, 5 gives 0 but 6 gives 6.
        return open.isAboutToEnter && closed.urgency < open.urgency + 4 ? 0 : closed.urgency;
    }

    static float UrgeToSwitch(Ref<Game_VRKZ_PedestrianLane> lane) {
        float people = 0;
        // Here person is a pedestrian and hides the player's own person.
        for (const auto& person : lane->spawnPool) {
            if (person->IsWaiting()) people = std::max(people, 1 + person->patience.currentWaitingTime);
        }
        const Approach cars = CarsBefore(lane->object, lane->object->rotation != 0);
        if (!lane->pedestrianLight->toggle) return people > 0 ? 0 : cars.urgency;
        // Approaching cars go first until someone has waited 3 seconds, which with the 1 added
        // makes 4.
        return cars.urgency > 0 && people < 4 ? 0 : people;
    }

    void Move(Driver& driver) override {
        const Ref<Game_VRKZ_RoadSetup> town = Scenes::Find<Game_VRKZ_RoadSetup>();
        Ref<Game_VRKN_Traffic> choice;
        float most = 0;
        const auto consider = [&](Ref<Game_VRKN_Traffic> light, float urge) {
            // An urge of 0 never wins, and in a tie the light considered first stays, so junctions
            // come before lanes.
            if (urge <= most) return;
            most = urge;
            choice = light;
        };
        if (Clock::Now() < looksAwayUntil) return;
        for (const auto& junction : town->currentJunctions) consider(junction->trafficLight, UrgeToSwitch(junction));
        for (const auto& lane : town->currentPedestrianLanes) consider(lane->pedestrianLight, UrgeToSwitch(lane));
        if (!choice) return driver.Wait(0.1f);
        if (Errs({.steps = 1})) {
            looksAwayUntil = Clock::Now() + 2;
            return;
        }
        driver.Wait(person.reachSeconds);
        // The light may have become untappable while the finger was on its way.
        if (driver.CanTap(choice->object)) driver.Tap(choice->object);
    }

    float looksAwayUntil = 0;
};

const Player::Entry<VrknPlayer> VRKN("vrkn");

}  // namespace
