/*
 * Picks the layout to play and answers questions about its traffic as a whole. ShowLayout must
 * come first, as it collects the roads, crossings and junctions that the other methods go through.
 * InitializeRoadParameters then fills their pools, and startRoad lets them run. The queries change
 * nothing: they read the pools, the bumpers and the lights as they are at that moment.
 */
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"

#include <algorithm>

#include "engine/world/world_view.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_front_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_junction_collider.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/waiting_bar.h"

namespace {

// Serves cars and people alike, as both have a waitingBar and a patience.
template <class User>
bool IsImpatient(const Ref<User>& user) {
    // The mood alone is not enough: a person who starts to walk keeps the mood of the wait, and
    // just the bar is hidden.
    return user->waitingBar->object->IsShown() && user->patience.mood != Patience::Mood::Calm;
}

}  // namespace

void Game_VRKZ_RoadSetup::ShowLayout(int roadIndex) {
    const Ref<Object> layout = RoadLayouts.at(roadIndex);
    currentRoads = layout->All<Game_VRKZ_Road>();
    currentPedestrianLanes = layout->All<Game_VRKZ_PedestrianLane>();
    currentJunctions = layout->All<Game_VRKZ_JunctionCollider>();
    // The index means the same town in LayoutPlan and in RoadLayouts, so both lists must keep one
    // order. A closeness of 1.25 enlarges by a quarter and leaves 0.8 of the width in view.
    Get<WorldView>()->SetZoom(TownMeasures::ZOOM * LayoutPlan::All().at(roadIndex).closeness);
    layout->Show();
    // The list needs an entry for each layout, null where there is no UI, since this access does
    // not check the index.
    if (RoadLayoutUI[roadIndex]) RoadLayoutUI[roadIndex]->Show();
}

void Game_VRKZ_RoadSetup::InitializeRoadParameters() {
    for (const auto& road : currentRoads) road->InitRoad();
    for (const auto& lane : currentPedestrianLanes) lane->Init();
}

void Game_VRKZ_RoadSetup::Reset() {
    startRoad = false;
    for (const auto& road : currentRoads) road->Reset();
    for (const auto& lane : currentPedestrianLanes) lane->Reset();
}

bool Game_VRKZ_RoadSetup::HasTrafficAtLights() const {
    for (const auto& road : currentRoads) {
        for (const Game_VRKZ_Road::Lane& lane : road->lanes) {
            for (const auto& car : lane.SpawnPool) {
                // Cars that stand at a red light do not count, so a junction with nothing but a
                // queue is no traffic.
                if (car->bumper->currentJunction && !car->isObstructed) return true;
            }
        }
    }
    for (const auto& lane : currentPedestrianLanes) {
        for (const auto& person : lane->spawnPool) {
            if (person->IsWaiting() || person->isCrossing) return true;
        }
    }
    return false;
}

bool Game_VRKZ_RoadSetup::HoldsCars(Ref<Game_VRKZ_JunctionCollider> junction) const {
    return std::ranges::any_of(currentRoads, [&](const auto& road) {
        return !junction->IsOpenTo(road) && std::ranges::any_of(road->lanes.front().SpawnPool, [&](const auto& car) {
            // Cars further back in a queue are obstructed as well, so the bumper must also have
            // reached this very junction.
            return car->isObstructed && car->bumper->currentJunction == junction;
        });
    });
}

bool Game_VRKZ_RoadSetup::IsSomeoneImpatient() const {
    for (const auto& road : currentRoads) {
        for (const Game_VRKZ_Road::Lane& lane : road->lanes) {
            if (std::ranges::any_of(lane.SpawnPool, IsImpatient<Game_VRKZ_Car>)) return true;
        }
    }
    return std::ranges::any_of(currentPedestrianLanes, [](const auto& lane) {
        return std::ranges::any_of(lane->spawnPool, IsImpatient<Game_VRKZ_Pedestrian>);
    });
}

bool Game_VRKZ_RoadSetup::HoldsSomeoneImpatient(Ref<Game_VRKN_Traffic> light) const {
    for (const auto& road : currentRoads) {
        for (const Game_VRKZ_Road::Lane& lane : road->lanes) {
            for (const auto& car : lane.SpawnPool) {
                // RedLight gives null for a car that waits for something else, so the light passed
                // in must not be null, or such cars would match.
                if (IsImpatient(car) && car->bumper->RedLight() == light) return true;
            }
        }
    }
    return std::ranges::any_of(currentPedestrianLanes, [&](const auto& lane) {
        // While toggle is on, the cars have their turn and the people are held. Once it is off,
        // they wait for a car to clear the crossing, and switching would not help them.
        return lane->pedestrianLight == light && light->toggle &&
               std::ranges::any_of(lane->spawnPool, IsImpatient<Game_VRKZ_Pedestrian>);
    });
}
