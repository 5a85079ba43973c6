/*
 * Builds a small crossing by hand and watches the crossing-point components act together. The
 * fixture's constructor opens a level, closes its help and hangs a hidden scene beside the game
 * object: a spawner sends cars along y = 0 to a destroyer, and a walker goes along x = 0 past a
 * stopper and over the road to a goal. Tests set the light, hide the spawner or park a car before
 * they call root->Show(). The last one leaves that scene hidden and uses a junction of the game's
 * own town.
 */
#include <gmock/gmock.h>

#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_car.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_car_destroyer.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_car_spawner.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_orientation.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_particles.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_pedestrian.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_scoring.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkn_stopper.h"
#include "games/traffic/vrkn/spare/crossing_point/game_vrkz_junction_checker.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "tests/games/game_fixture.h"

namespace {

/// A road along x, and a footpath along y with a stopper before the road.
class VrknCrossingPointTest : public GameFixture<Game_VRKN> {
protected:
    VrknCrossingPointTest() : GameFixture({3, "vrkn"}) {
        OpenLevel(1);
        Play("wait 1 \n tap CloseHelpButton");
        root = TheGame()->object->Parent()->AddChild("CrossingPoint", {.active = false});
        root->Add<Game_VRKN_Orientation>();

        spawner = root->AddChild("Spawner", {.at = {-4, 0}})->Add<Game_VRKN_CarSpawner>();
        car = root->AddTemplate("PatternCar", {.size = {6, 4}});
        car->tag = "Car";
        car->Add<Game_VRKN_Car>();
        car->Add<OverlapShape>();
        // Both places hold the same template, so PoolManager::numActive(car) counts a car
        // whichever place it was taken from.
        spawner->cars = {car, car};
        spawner->car_speed = 4;
        spawner->spawnqueue = AddZone("End", {4, 0});
        spawner->spawnqueue->Add<Game_VRKN_CarDestroyer>();

        auto zone = AddZone("Stopper", {0, -2});
        zone->Add<Game_VRKN_Stopper>();
        light = zone->Add<Game_VRKN_Traffic>();
        light->sign = zone->Add<Picture>();

        auto body = root->AddChild("Start", {.at = {0, -4}})->AddChild("Walker", {.size = {0.4f, 0.4f}});
        body->tag = "Pedestrian";
        body->Add<Picture>();
        body->Add<OverlapShape>();
        walker = body->Add<Game_VRKN_Pedestrian>();
        walker->junction = root->AddChild("Junction", {.at = {0, 1}});
        walker->goal = AddZone("Goal", {0, 3})->Add<Game_VRKN_Scoring>();
        walker->goal->game = TheGame();
        walker->Dead = puff = root->AddTemplate("PatternPuff");
        // The burst lasts 0.5 s, so the effect can be back in its pool within the second that the
        // hit test waits.
        puff->Add<Animator>()->AddState("Burst", {.length = 0.5f});
        puff->Add<Game_VRKN_Particles>();
    }

    Ref<Object> AddZone(std::string name, Vec2 at) {
        auto zone = root->AddChild(std::move(name), {.at = at, .size = {1, 1}});
        zone->Add<OverlapShape>();
        return zone;
    }

    Ref<Object> root, car, puff;
    Ref<Game_VRKN_CarSpawner> spawner;
    Ref<Game_VRKN_Traffic> light;
    Ref<Game_VRKN_Pedestrian> walker;
};

TEST_F(VrknCrossingPointTest, TheThirdPatternSendsACarEveryThreeSeconds) {
    // With the light true the walker waits in the zone and stays off the road while the cars are
    // timed.
    light->toggle = true;
    root->Show();
    RunFrames();
    spawner->spawnpattern = Game_VRKN_CarSpawner::pattern3;
    const float start = Clock::Now();
    // The first car comes after half of the three seconds, the others three seconds apart. Each
    // must have left before the next is due, since the count has to fall to 0 in between.
    for (float due : {1.5f, 4.5f, 7.5f}) {
        WaitUntil([&] { return PoolManager::numActive(car) == 1; }, "a car");
        EXPECT_NEAR(Clock::Now() - start, due, 0.05f);
        WaitUntil([&] { return PoolManager::numActive(car) == 0; }, "the end of the road");
    }
}

TEST_F(VrknCrossingPointTest, APedestrianStandsInTheZoneWhileTheLightIsTrueAndThenReachesTheGoal) {
    spawner->object->Hide();
    light->toggle = true;
    root->Show();
    Wait(5);
    // The position is relative to Start at y = -4, so 1.3 means -2.7: the zone's near edge at
    // -2.5, less half the walker's size of 0.4. The walker thus stops where the two shapes first
    // touch.
    EXPECT_NEAR(walker->object->at.y, 1.3f, 0.1f);
    light->toggle = false;
    Wait(3);
    EXPECT_FALSE(walker);
    EXPECT_TRUE(TheGame()->Crossed);
    EXPECT_EQ(TheGame()->y, 3);
}

TEST_F(VrknCrossingPointTest, AHitCostsPointsAndLeavesAShortEffect) {
    spawner->object->Hide();
    AddZone("ParkedCar", {0, 0})->tag = "Car";
    root->Show();
    WaitUntil([&] { return !walker; }, "a hit");
    EXPECT_EQ(PoolManager::numActive(puff), 1);
    Wait(1);
    EXPECT_EQ(PoolManager::numActive(puff), 0);
    EXPECT_TRUE(TheGame()->HasCollided);
    EXPECT_EQ(TheGame()->score, -150);
}

TEST_F(VrknCrossingPointTest, ACheckerCountsACarIntoItsJunctionForGood) {
    Player::BeginPlay(*this);
    const auto junction = TheGame()->roadManager->currentJunctions[0];
    // The zone stays hidden until both components are on it. It is a child of the junction, so (0,
    // -3) counts from there.
    auto zone = junction->object->AddChild("Checker", {.at = {0, -3}, .size = {1, 1}, .active = false});
    zone->Add<OverlapShape>();
    zone->Add<Game_VRKZ_JunctionChecker>();
    zone->Show();
    WaitUntil([] { return TheGame()->tally.cars.crossed == 1; }, "a crossing");
    EXPECT_EQ(junction->verticalCars, 1);
}

}  // namespace
