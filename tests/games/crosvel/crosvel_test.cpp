/*
 * Checks the crossing game from its random maps up to what is stored after a session. The map
 * tests examine thousands of deals. The scene tests mostly clear the generated traffic with
 * KeepLane, put single cars on the road with Send and tap the light, so that a meeting at the
 * junction depends on distances the test has chosen. Some tests keep the real traffic and act like
 * a person with a reaction time, and these judge by totals over many maps. Lanes are numbered in
 * the order of the map's lights, which LaneWith, KeepLane and Send rely on.
 */
#include <gmock/gmock.h>

#include <glm/geometric.hpp>
#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "engine/world/world_view.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/hud/score_text.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/traffic/small_points.h"
#include "games/traffic/crosvel/game_crosvel.h"
#include "games/traffic/crosvel/roads/countryside.h"
#include "games/traffic/crosvel/roads/game_crosvel_car.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic.h"
#include "games/traffic/crosvel/roads/game_crosvel_traffic_trigger.h"
#include "tests/games/game_fixture.h"

namespace {

/// They would cross a road that never stops before they come to their light.
bool HasCarsThatNothingKeepsApart(const RoadMap& map) {
    const auto crossFirst = [](const RoadMap::TrafficLight& light, const RoadMap::TrafficLight& free) {
        // Measured along the light's heading, a result below minus one tile puts the free road
        // more than a tile before the light's junction, where its cars arrive first.
        const Vec2 way = free.lanes[0].through - light.junction.area.Centre();
        return glm::dot(way, light.heading) < -RoadMap::TILE;
    };
    return std::ranges::any_of(map.lights, [&](const auto& light) {
        return std::ranges::any_of(map.lights, [&](const auto& free) {
            return !free.works && light.IsVertical() != free.IsVertical() && (!light.works || crossFirst(light, free));
        });
    });
}

TEST(CrosvelMapTest, EveryRoadLineHasOneLaneAnyRoadCanHaveNoLightAndOneHas) {
    struct Maps {
        int level;
        std::set<int> lanes;
        std::set<int> workingLights;
    };
    // For each level, the lane totals and the numbers of working lights. The sets are compared
    // whole, so each listed number must turn up in the 3,000 deals and no other may.
    for (const auto& [level, lanes, workingLights] :
         {Maps{1, {2}, {1}}, {6, {3}, {1, 2}}, {11, {3}, {1, 2}}, {12, {4, 5}, {1, 2, 3, 4}}}) {
        std::set<int> laneCounts;
        std::set<int> lightCounts;
        std::set<bool> waysWithoutLight;
        for (int deal = 0; deal < 3000; ++deal) {
            const RoadMap map = RoadMap::MapGeneration(CrosvelDifficulty(level));
            std::vector<int> columns;
            std::vector<int> rows;
            for (const RoadMap::TrafficLight& light : map.lights) {
                for (const RoadMap::Lane& lane : light.lanes) {
                    // Turns the lane's crossing point into tiles from cell 0, 0. A vertical road
                    // is then known by its column and any other by its row.
                    const Vec2 cell = (lane.through - RoadMap::PlaceOf({0, 0})) / RoadMap::TILE;
                    light.IsVertical() ? columns.push_back(RoundToEven(cell.x)) : rows.push_back(RoundToEven(cell.y));
                    // Behind a working light the lanes run in the light's direction; only a road
                    // without one may have a lane the other way.
                    ASSERT_TRUE(lane.heading == light.heading || !light.works);
                }
                if (!light.works) waysWithoutLight.insert(light.IsVertical());
                for (const RoadMap::TrafficLight& other : map.lights)
                    ASSERT_TRUE(&other == &light || glm::distance(other.Place(), light.Place()) > 0.5f);
            }
            // Compares with repetition, so a line with two lanes fails as well as one with none.
            ASSERT_THAT(columns, testing::UnorderedElementsAreArray(map.columns));
            ASSERT_THAT(rows, testing::UnorderedElementsAreArray(map.rows));
            ASSERT_FALSE(std::ranges::all_of(map.lights, &RoadMap::TrafficLight::works));
            ASSERT_FALSE(std::ranges::none_of(map.lights, &RoadMap::TrafficLight::works));
            ASSERT_FALSE(HasCarsThatNothingKeepsApart(map));
            laneCounts.insert(static_cast<int>(columns.size() + rows.size()));
            lightCounts.insert(static_cast<int>(std::ranges::count_if(map.lights, &RoadMap::TrafficLight::works)));
        }
        EXPECT_EQ(laneCounts, lanes) << level;
        EXPECT_EQ(lightCounts, workingLights) << level;
        // Over the deals, both the vertical and the horizontal road must have been the one without
        // a light.
        EXPECT_EQ(waysWithoutLight.size(), 2u) << level;
    }
}

class CrosvelTest : public GameFixture<Game_Crosvel> {
protected:
    using Car = Ref<Game_Crosvel_Car>;

    CrosvelTest() : GameFixture({27, "crosvel"}) {}

    /// The first lane of a road with a working light, or of one without.
    static int LaneWith(bool light) {
        int group = 0;
        for (const RoadMap::TrafficLight& road : TheGame()->map.lights) {
            if (road.works == light) break;
            group += static_cast<int>(road.lanes.size());
        }
        return group;
    }

    /// Empties the map, and stops every lane but that one.
    static void KeepLane(int group = -1) {
        for (const Car& car : TheGame()->Cars()) car->ResetCar();
        for (int i = 0; auto& spawn : TheGame()->spawnPtList) {
            // The last car of this lane has just been reset and must not count as one still ahead.
            spawn.pre_car = nullptr;
            spawn.f_spawnTimer = 0;
            spawn.f_spawnCar = i++ == group ? 0.0f : 1000.0f;
        }
    }

    /// So far before the middle of the junction.
    static Car Send(int group, float distance, float speed = 1) {
        const RoadMap::Lane lane = TheGame()->spawnPtList.at(group).lane;
        const Car car = PoolManager::Spawn(TheGame()->g_carPrefabList[0])->Get<Game_Crosvel_Car>();
        car->startSpeed = speed;
        car->Enter(group, lane, lane.through - lane.heading * distance, speed);
        return car;
    }

    /// The villages, ponds and so on of the map.
    static std::vector<Ref<Object>> Places() {
        std::vector<Ref<Object>> places;
        for (const auto& picture : TheGame()->countryside->object->All<Picture>()) {
            // The countryside has other pictures too, and places that the present map does not use
            // are hidden.
            if (picture->object->name == "Place" && picture->object->IsShown()) places.push_back(picture->object);
        }
        return places;
    }

    /// No headlights reach the road before the car at that line.
    static bool IsDark(Ref<Game_Crosvel_TrafficTrigger> line) {
        const Vec2 heading = line->c_car->heading;
        const Vec2 half = line->object->size / 2.0f;
        const Vec2 end = line->object->at + heading * 9.0f;
        // The stretch that the waiting car will cross: 9 units ahead of the line and as wide as
        // the line itself. Min and max keep the rectangle valid for headings that point to
        // negative values.
        const Rect road{glm::min(line->object->at, end) - half, glm::max(line->object->at, end) + half};
        return std::ranges::none_of(TheGame()->Cars(), [&](const Car& car) {
            if (!car->headlights->IsActive()) return false;
            // The lit stretch begins at the car's tail, so a car whose lights are already past the
            // road but whose body is not still counts.
            const Vec2 back = car->object->at - car->heading * (Game_Crosvel_Car::SIZE.x / 2);
            const Vec2 tip = back + car->heading * (Game_Crosvel_Car::SIZE.x + car->headlights->scale.x);
            return road.Overlaps({glm::min(back, tip), glm::max(back, tip)});
        });
    }

    void BeginWithACarAtRed(int points) {
        BeginLevel(1);
        KeepLane();
        // Comes after the map has been emptied, so no passing car adds to the score that the test
        // starts from.
        TheGame()->UpdateScoring(points, {});
        const Car car = Send(LaneWith(true), 1);
        WaitUntil([&] { return car->stands; }, "a car at the light");
    }

    void BeginNextRound() {
        UntilText("Round " + std::to_string(TheGame()->i_round + 1));
        Wait(1);
        // The tap in the middle of the screen answers the announcement, and the round is not on
        // until then.
        TapAt({960, 540});
        WaitUntil([] { return TheGame()->IsRoundOn(); }, "the next round");
    }

    void CompleteRound() {
        // Only the road with the light goes on spawning, so nothing can crash while the light
        // stays green.
        KeepLane(LaneWith(true));
        Tap(TheGame()->countryside->lights[0]->object);
        UntilText("Round complete!", 90);
    }

    void EndSession() {
        KeepLane();
        // Leaves a tenth of a second of play, so the session ends in the game's own way.
        TheGame()->f_timer = 0.1f;
        UntilShown("ContinueButton");
    }
};

TEST_F(CrosvelTest, TwelveCarsGive550PointsAndANewMapAtTheNextLevel) {
    BeginLevel(1);
    CompleteRound();
    ExpectText("Cars cleared: 12/12");
    const float timeLeft = TheGame()->f_timer;
    BeginNextRound();
    ExpectText("Cars cleared: 0/14");
    // 550 is 11 times the 50 points of a car, so the twelfth, which completes the round, adds
    // none.
    EXPECT_EQ(TheGame()->sessionScore, 550);
    EXPECT_EQ(Game::level, 2);
    // The clock must stand still during the announcement between two rounds.
    EXPECT_NEAR(TheGame()->f_timer, timeLeft, 0.05f);

    KeepLane();
    TheGame()->f_timer = 0.1f;
    Play("until text Rounds completed: 1 \n until shown ContinueButton \n expect text Rounds completed");
    // The session ended at level 2, but the restart goes back to 1-1, where it began.
    Play("wait 1 \n tap RestartButton \n wait 1");
    Player::GetReady(*this);
    ExpectText("1-1");
}

TEST_F(CrosvelTest, ACrashEndsTheRoundAtTheSameLevelAndLeavesNothingBehind) {
    BeginWithACarAtRed(0);
    // b_passTraffic lets the car ignore the red light, as one does that was past it when it
    // changed. It then meets the car from the free road.
    Send(LaneWith(true), 0.2f)->b_passTraffic = true;
    Send(LaneWith(false), 0.6f);
    Play("wait 1 \n expect text Round End! \n expect text Red came too late \n expect shown CarExplosion");
    BeginNextRound();
    EXPECT_EQ(Game::level, 1);
    ExpectHidden("CarExplosion");

    // The car that the old light held is now on the road that has none.
    KeepLane();
    // Pooled cars are used again, so the one that the light held is expected among these three.
    std::vector<Car> cars;
    for (float distance : {0.8f, 1.6f, 2.4f}) cars.push_back(Send(LaneWith(false), distance));
    // Set by hand, since nothing on this road would stop them. If the light still knew its old
    // car, the tap below would start it.
    for (const Car& car : cars) car->stands = true;
    Play("tap TrafficController \n wait 1");
    EXPECT_TRUE(std::ranges::all_of(cars, [](const Car& car) { return car->stands; }));
}

TEST_F(CrosvelTest, ACrashAfterTheRoundsEndShowsButChangesNothing) {
    BeginLevel(1);
    CompleteRound();
    KeepLane();
    std::vector<Car> cars;
    for (bool light : {true, false}) cars.push_back(Send(LaneWith(light), 0.6f));
    // Both start 0.6 before the same junction, so once the red light is ignored they arrive
    // together.
    for (const Car& car : cars) car->b_passTraffic = true;
    Play("wait 1.5 \n expect shown CarExplosion \n expect text Round complete!");
    EXPECT_EQ(Game::level, 2);
}

TEST_F(CrosvelTest, ADriverIsFrightenedByACarThatJustGetsAwayAndDoesNotHonk) {
    // The first car starts 0.2 before the middle. A second one at 1.05 just misses it and gives a
    // fright; at 2.2 it is too far away for that.
    for (const auto& [distance, isNarrow] : {std::pair{1.05f, true}, {2.2f, false}}) {
        BeginLevel(1);
        KeepLane();
        Send(LaneWith(true), 0.2f)->b_passTraffic = true;
        Send(LaneWith(false), distance);
        SoundSource::ForgetRecent();
        WaitUntil([] { return TheGame()->sessionScore == 50; }, "the car that gets away");
        EXPECT_EQ(IsShown("Fright"), isNarrow);
        for (const SoundSource::Played& sound : SoundSource::Recent()) EXPECT_FALSE(sound.clip.ends_with("horn.wav"));
        Play("wait 1.5 \n expect hidden CarExplosion");
        OpenScene("main");
    }
}

// Cars that cross a second road after their junction take longer than can be foreseen.
TEST_F(CrosvelTest, WhoSeesNoCarAndNoHeadlightsHasTheTimeToLetOneGo) {
    // The second number is how many of 20 maps may end in a crash: none at levels 1 and 4.
    for (const auto& [level, most] : {std::pair{1, 0}, {4, 0}, {10, 6}}) {
        int crashed = 0;
        for (int map = 0; map < 20; ++map) {
            BeginLevel(level);
            KeepLane();
            const CrosvelDifficulty difficulty(level);
            // The slowest car waits and the fastest one comes, which leaves the least time to get
            // across.
            const Car waiting = Send(LaneWith(true), 1, difficulty.f_mincarSpeed);
            WaitUntil([&] { return waiting->stands; }, "a car at the light");
            const int group = LaneWith(false);
            const auto& spawn = TheGame()->spawnPtList.at(group);
            // It has just come, or its headlights end at the edge of the view.
            const Rect view = TheGame()->countryside->view->Seen();
            // From the crossing point to where the lane enters the view. The clamp moves the spawn
            // marker to the edge of the view, or leaves it if it is inside.
            const float toEdge = glm::distance(glm::clamp(spawn.marker, view.min, view.max), spawn.lane.through);
            // From the middle of the car to the tip of its headlights, which reach as far as a car
            // of this speed drives in secondsToPass.
            const float toTip = Game_Crosvel_Car::SIZE.x / 2 + spawn.secondsToPass * difficulty.f_maxcarSpeed;
            // The nearest place at which the player cannot yet see the car or its light, but no
            // farther away than the spawn marker.
            const float distance = std::min(toEdge + toTip, glm::distance(spawn.marker, spawn.lane.through));
            Send(group, distance, difficulty.f_maxcarSpeed);
            // The time a person takes to react to an empty road. The car comes closer meanwhile.
            Wait(0.7f);
            Tap(TheGame()->countryside->lights[0]->object);
            Wait(3);
            // The round can only have ended by a crash: one car cannot complete it, and the wait
            // is too short to cost it.
            crashed += !TheGame()->IsRoundOn();
            OpenScene("main");
        }
        EXPECT_LE(crashed, most) << level;
    }
}

TEST_F(CrosvelTest, WhoLetsACarGoWhileNoHeadlightsReachItsRoadGetsItAcross) {
    int through = 0;
    for (int map = 0; map < 40; ++map) {
        BeginLevel(std::array{1, 6, 10, 12}[map % 4]);
        const float end = Clock::Now() + 30;
        while (Clock::Now() < end && TheGame()->IsRoundOn()) {
            // Filled up in each frame, so that the cost of waiting cannot end the round before a
            // dark moment comes.
            TheGame()->sessionScore = 1000;
            RunFrames();
            const auto& lights = TheGame()->countryside->lights;
            // A light qualifies when a car waits at it and no headlights reach the road before it.
            // Without one the loop tries again in the next frame.
            const auto light = std::ranges::find_if(
                lights, [&](const auto& one) { return one->g_trigger->c_car && IsDark(one->g_trigger); });
            if (light == lights.end()) continue;
            Wait(0.2f);
            // The first tap gives green. The second, 0.3 seconds later, gives red again behind the
            // car, and the 1.8 seconds after it let the car get across.
            for (float seconds : {0.3f, 1.8f}) {
                // The car may complete the round, and a tap after that would no longer be for the
                // light.
                if (TheGame()->IsRoundOn()) Tap((*light)->object);
                Wait(seconds);
                ASSERT_FALSE(ShowsText("Crash!")) << TheGame()->level;
            }
            ++through;
        }
        OpenScene("main");
    }
    // Without enough crossings the check above would prove little. More than 80 means over two for
    // each map on average.
    EXPECT_GT(through, 80);
}

TEST_F(CrosvelTest, AGapThatAPersonCanUseComesEveryFewSeconds) {
    constexpr float PLAY = 24;
    constexpr float REACTION = 0.7f;
    for (int level : {1, 4}) {
        // Counted over 5 maps of 24 seconds, so 10 gaps are one in 12 seconds.
        int gaps = 0;
        for (int map = 0; map < 5; ++map) {
            BeginLevel(level);
            const float end = Clock::Now() + PLAY;
            float dark = 0;
            while (Clock::Now() < end) {
                TheGame()->sessionScore = 1000;
                RunFrames();
                const bool isDark = std::ranges::any_of(TheGame()->countryside->lights, [](const auto& light) {
                    return light->g_trigger->c_car && IsDark(light->g_trigger);
                });
                // Adds the frame to the dark time, or sets it back to 0 as soon as a light reaches
                // the road.
                const float before = std::exchange(dark, isDark ? dark + Clock::FrameTime() : 0);
                // Counts a gap once, in the frame that crosses the limit: from 0.69 to 0.71
                // seconds counts, from 0.71 to 0.73 no longer.
                gaps += before < REACTION && dark >= REACTION;
            }
            OpenScene("main");
        }
        EXPECT_GE(gaps, 10) << level;
    }
}

TEST_F(CrosvelTest, ACarThatIsLetGoStartsAtOnceAndMeetsWhoeverIsStillThere) {
    // Where the other car is when the light turns green: 0.3 before the middle or just past it, it
    // is still hit; half a unit beyond, it has gone.
    for (const auto& [distance, crashes] : {std::pair{0.3f, true}, {-0.05f, true}, {-0.5f, false}}) {
        BeginWithACarAtRed(0);
        Send(LaneWith(false), distance);
        Tap(TheGame()->countryside->lights[0]->object);
        Play("wait 1.5");
        EXPECT_EQ(TheGame()->IsRoundOn(), !crashes) << distance;
        EXPECT_EQ(ShowsText("Green came too early"), crashes) << distance;
        OpenScene("main");
    }
}

TEST_F(CrosvelTest, AFullBarCostsTenPointsASecond) {
    BeginWithACarAtRed(100);
    // After 9.9 seconds nothing is lost. By 12.25 seconds two deductions of 10 have brought 100
    // down to 80.
    Play("wait 9.9 \n expect hidden Bar_warning \n wait 2.35 \n expect shown Bar_warning");
    EXPECT_EQ(TheGame()->sessionScore, 80);
    Play("tap TrafficController \n wait 2 \n expect hidden BarObj");
    // The released car brings its usual 50, and its bar goes with it.
    EXPECT_EQ(TheGame()->sessionScore, 130);
}

TEST_F(CrosvelTest, FromNothingTheThirdDeductionEndsTheRoundAndTheHudStaysAtZero) {
    BeginWithACarAtRed(0);
    Wait(11.3f);
    EXPECT_TRUE(TheGame()->IsRoundOn());
    Play("wait 1.5 \n expect text Round End! \n expect text waited too long");
    // Three deductions came to 15 here, against 10 for each when there were points to lose. The
    // score itself goes below zero and only its display does not.
    EXPECT_EQ(TheGame()->sessionScore, -15);
    EXPECT_THAT(TheGame()->topUI->scoreText->scoreText->text, testing::Not(testing::HasSubstr("-")));
}

TEST_F(CrosvelTest, AFasterCarIsHeldBehindASlowerOneQueuesWithItAndFollowsOnGreen) {
    BeginLevel(1);
    KeepLane();
    // The fast car starts 0.8 behind at four times the speed, so it has to catch up before the
    // light.
    const Car slow = Send(LaneWith(true), 1.6f, 0.5f);
    const Car fast = Send(LaneWith(true), 2.4f, 2);
    Wait(4);
    EXPECT_TRUE(slow->stands && fast->stands && fast->g_barObj->IsShown());
    // The gap along the road from middle to middle. Less would be an overlap, and more a queue
    // that has not closed up.
    EXPECT_NEAR(glm::dot(slow->object->at - fast->object->at, slow->heading), 0.63f, 0.05f);
    Play("tap TrafficController \n wait 6");
    ExpectText("Cars cleared: 2/12");
}

TEST_F(CrosvelTest, PointsHideNeitherALightNorTheCarsOfTheCrossingRoad) {
    // Pills that show nothing have an alpha of 0, so this finds the one for the car that has just
    // passed.
    const auto isSeen = [](const SmallPoints::Pill& pill) { return pill.points->Get<OpacityGroup>()->alpha > 0; };
    for (int map = 0; map < 16; ++map) {
        BeginLevel(1);
        KeepLane();
        Tap(TheGame()->countryside->lights[0]->object);
        Send(LaneWith(true), 0.5f);
        WaitUntil([] { return TheGame()->sessionScore == Game_Crosvel::SCORE_INCREMENT; }, "a car");
        Wait(0.3f);
        const Rect points = std::ranges::find_if(TheGame()->earnedPoints->pool, isSeen)->points->object->WorldBounds();
        EXPECT_FALSE(TheGame()->countryside->HidesLight(points));
        // The screen's width is the world's y axis, the other way round.
        const auto roadSide = [](float side) {
            const Vec2 edge = TheGame()->spawnPtList[0].lane.through - Vec2(0, side * RoadMap::TILE / 2);
            return TheGame()->countryside->cars->ToWorld(Vec3(edge, 0)).x;
        };
        // Wholly to the left or wholly to the right of the road, so that its cars stay in view.
        EXPECT_TRUE(points.max.x < roadSide(-1) || points.min.x > roadSide(1));
        OpenScene("main");
    }
}

TEST_F(CrosvelTest, ALightThatTurnsRedBehindACarStopsOnlyTheNext) {
    BeginWithACarAtRed(0);
    const Car second = Send(LaneWith(true), 1.8f);
    // The first tap lets the waiting car go. The second comes 0.3 seconds later, when that car is
    // past the light but the second one is not.
    Play("wait 2 \n expect shown TapHand \n tap TrafficController \n wait 0.3 \n expect text Tap again before");
    ExpectHidden("TapHand");
    Play("tap TrafficController \n wait 4 \n expect text Now tap the light");
    ExpectText("Cars cleared: 1/12");
    EXPECT_TRUE(second->stands);
}

TEST_F(CrosvelTest, NoLightCoversAnotherOrTheMiddleOfALane) {
    BeginLevel(1);
    const Ref<Countryside> countryside = TheGame()->countryside;
    for (int deal = 0; deal < 200; ++deal) {
        // Takes turns between a level with three lanes and one with four or five.
        const RoadMap map = RoadMap::MapGeneration(CrosvelDifficulty(deal % 2 ? 6 : 12));
        std::vector<Rect> taken;
        for (const RoadMap::TrafficLight& light : map.lights) {
            // The lanes go in first, as strips 0.13 wide on either side of their middle line. A
            // light may overlap the road but not this strip.
            for (const RoadMap::Lane& lane : light.lanes)
                taken.push_back(
                    {glm::min(lane.End(-1), lane.End(1)) - 0.13f, glm::max(lane.End(-1), lane.End(1)) + 0.13f});
        }
        countryside->Show(map, 1);
        for (const auto& light : countryside->lights) {
            const Ref<Object> housing = light->i_image->object;
            // World and screen axes are swapped, so a housing without rotation has its height
            // along x. Dividing by ZOOM turns picture units into those of the world.
            const Vec2 size = housing->rotation == 0 ? Vec2(housing->size.y, housing->size.x) : housing->size;
            const Vec2 half = size * housing->scale.x / (2 * Countryside::ZOOM);
            const Rect place{light->object->at - half, light->object->at + half};
            ASSERT_TRUE(std::ranges::none_of(taken, [&](const Rect& other) { return other.Overlaps(place); }));
            // Each light that fits joins the list, so the next ones are checked against it too.
            taken.push_back(place);
        }
    }
}

// A few of the largest maps have a light in each corner.
TEST_F(CrosvelTest, OnANarrowScreenTheCardsHideNoLight) {
    SetSize(1440, 1080);
    BeginLevel(1);
    const Ref<Countryside> countryside = TheGame()->countryside;
    const Ref<Object> instruction = TheGame()->instruction->object;
    const Ref<Object> count = TheGame()->countCard;
    int moved = 0;
    int hidden = 0;
    for (int deal = 0; deal < 600; ++deal) {
        const int level = std::array{1, 10, 12}[deal % 3];
        countryside->Show(RoadMap::MapGeneration(CrosvelDifficulty(level)), level);
        // The order counts: the instruction is placed first and the counter after it, and the two
        // must not meet.
        countryside->KeepOffLights(instruction, 0);
        countryside->KeepOffLights(count, 1);
        ASSERT_FALSE(instruction->WorldBounds().Overlaps(count->WorldBounds()));
        for (const Ref<Object>& card : {instruction, count}) {
            // Counts the cards that had to move away from their edge. If none ever did, the test
            // would not have tried the case it is for.
            moved += card->at.y > 0;
            for (const auto& light : countryside->lights) {
                const bool hides = light->i_image->object->WorldBounds().Overlaps(card->WorldBounds());
                // Below level 12 no light may be hidden at all. The largest maps are allowed a few
                // in 600 deals.
                ASSERT_FALSE(hides && level < 12);
                hidden += hides;
            }
        }
    }
    EXPECT_GT(moved, 0);
    EXPECT_LT(hidden, 5);
}

TEST_F(CrosvelTest, EveryMapHasPlacesThatHideNoRoadLightOrCard) {
    SetSize(1440, 1080);
    BeginLevel(1);
    const Ref<Countryside> countryside = TheGame()->countryside;
    const Ref<Object> count = TheGame()->countCard;
    for (int deal = 0; deal < 90; ++deal) {
        const int level = std::array{1, 6, 12}[deal % 3];
        const RoadMap map = RoadMap::MapGeneration(CrosvelDifficulty(level));
        countryside->Show(map, level);
        countryside->KeepOffLights(count, 1);
        // The counter has its place by now, because Furnish has to leave it free.
        countryside->Furnish(map, {count});
        const std::vector<Ref<Object>> places = Places();
        for (const Ref<Object>& place : places) {
            // The screen's height is the world's x axis.
            const Vec2 reach = Vec2(place->size.y, place->size.x) * place->scale.x / 2.0f;
            // The middle line of a road must be farther from the place than half the place's size,
            // so no picture reaches it.
            for (int line : map.columns) ASSERT_GT(std::abs(RoadMap::PlaceOf({line, 0}).x - place->at.x), reach.x);
            for (int line : map.rows) ASSERT_GT(std::abs(RoadMap::PlaceOf({0, line}).y - place->at.y), reach.y);
            // The world is tilted by a degree.
            const Rect bounds = place->WorldBounds();
            // The bounds of a tilted picture are larger than the picture. Without taking 3 percent
            // off each side, the empty corners would count as hiding something.
            const Vec2 tilt = bounds.Size() * 0.03f;
            const Rect seen{bounds.min + tilt, bounds.max - tilt};
            ASSERT_FALSE(countryside->HidesLight(seen) || count->WorldBounds().Overlaps(seen));
        }
        // The larger maps leave less land, so one place is enough there.
        ASSERT_GE(places.size(), level < 12 ? 3 : 1);
    }
}

TEST_F(CrosvelTest, OnAWideScreenEachPlaceIsWholeFromTheFirstPictureOn) {
    SetSize(1680, 720);
    for (int start = 0; start < 4; ++start) {
        BeginLevel(1);
        // The restart builds the scene anew at this size, which is the case where places could be
        // chosen before the view is known.
        Play("tap PauseButton \n wait 1 \n tap RestartButton \n wait 1");
        Player::GetReady(*this);
        const Rect land = TheGame()->countryside->object->WorldBounds();
        for (const Ref<Object>& place : Places()) {
            // The tilt may hide a corner.
            const Rect bounds = place->WorldBounds();
            // Checks two points 15 percent in from opposite corners instead of the corners
            // themselves.
            EXPECT_TRUE(land.Contains(bounds.At(Vec2(0.15f))) && land.Contains(bounds.At(Vec2(0.85f))));
        }
        OpenScene("main");
    }
}

TEST_F(CrosvelTest, ARestartGoesBackToTheLevelAtWhichTheSessionBegan) {
    BeginLevel(10);
    CompleteRound();
    BeginNextRound();
    // Makes sure that the level has really risen, or the restart would have nothing to take back.
    ASSERT_EQ(Game::level, 11);
    Play("tap PauseButton \n wait 1 \n tap RestartButton \n wait 1");
    Player::GetReady(*this);
    ExpectText("10-1");
    ExpectText("Cars cleared: 0/32");
}

TEST_F(CrosvelTest, EachCarCountsEarnsAndIsHeardAndThreeMustPassALight) {
    // The three cars from the light come either first or last of the 31. The order must not change
    // the count.
    for (int firstFromLight : {0, 28}) {
        BeginLevel(10);
        KeepLane();
        SoundSource::ForgetRecent();
        for (int car = 0; car < 31; ++car) {
            const bool light = car >= firstFromLight && car < firstFromLight + Game_Crosvel::LIGHT_CARS;
            // Reports the cars directly, since only the counting is tested and not the drive.
            TheGame()->CheckCarCount(LaneWith(light), {}, {});
        }
        ExpectText("Cars cleared: 31/32");
        EXPECT_EQ(TheGame()->sessionScore, 31 * Game_Crosvel::SCORE_INCREMENT);
        // One sound for each car, also when many pass in the same frame.
        EXPECT_EQ(std::ranges::count(SoundSource::Recent(), "gameframework/traffic/sounds/drive_by.wav",
                                     &SoundSource::Played::clip),
                  31);
        for (const auto& car : TheGame()->lightCars) EXPECT_TRUE(car->object->IsShown());
        OpenScene("main");
    }
}

TEST_F(CrosvelTest, ABeginnersHandWaitsForAGapAndComesSoonerForASlowFingerWhoseRedIsTooLate) {
    struct Round {
        /// Than in the round before.
        bool comesSooner;
        float untilTap;
        bool greenCameTooEarly;
    };
    BeginLevel(1);
    float latestWay = 0;
    // Only the second round follows a slow finger (1 second) with a red that was too late, so only
    // there the hand comes sooner. The third follows a green that was too early and the fourth a
    // quick finger.
    for (const Round& round :
         {Round{false, 1, false}, Round{true, 1, true}, Round{false, 0.5f, false}, Round{false, 1, false}}) {
        KeepLane();
        const Car waiting = Send(LaneWith(true), 1);
        WaitUntil([&] { return waiting->stands; }, "a car at the light");
        const Car crossing = Send(LaneWith(false), 1.8f);
        Play("wait 0.5 \n expect hidden TapHand \n until shown TapHand 3");
        // How far the crossing car is past the junction when the hand appears. A smaller value
        // than in the round before means a hand that comes sooner.
        const Vec2 beyond = crossing->object->at - TheGame()->spawnPtList[crossing->i_group].lane.through;
        const float way = glm::dot(beyond, crossing->heading);
        // The margin of 0.1 keeps differences of a frame from counting as sooner.
        EXPECT_EQ(way < latestWay - 0.1f, round.comesSooner);
        latestWay = way;
        Wait(round.untilTap);
        ExpectText("Now tap the light");
        // Ends the round with a chosen cause, which the hand of the next round takes into account.
        TheGame()->Crash({}, round.greenCameTooEarly);
        BeginNextRound();
    }
}

// A gap is as rare as the traffic makes it, so both hold for most hands and not for each.
TEST_F(CrosvelTest, WhoFollowsABeginnersHandGetsThroughAndSeldomWaitsUntilItCostsPoints) {
    int hands = 0;
    int crashes = 0;
    float waited = 0;
    for (int map = 0; map < 60; ++map) {
        BeginLevel(map % 2 + 1);
        const auto light = TheGame()->countryside->lights[0];
        const auto isOver = [] { return !TheGame()->IsRoundOn(); };
        while (true) {
            TheGame()->sessionScore = 1000;
            const float start = Clock::Now();
            // The last hand has to go first, or the same gap would be counted twice.
            WaitUntil([&] { return isOver() || !light->hand->IsActive(); }, "the end of a gap");
            WaitUntil([&] { return isOver() || light->hand->IsActive(); }, "the hand", 60);
            if (isOver()) break;
            waited += Clock::Now() - start;
            // The fingers react after 0.3, 0.6 and 0.9 seconds in turn. The second tap, 0.9
            // seconds after the first, gives red again; hands++ counts and picks in one step.
            for (float seconds : {std::array{0.3f, 0.6f, 0.9f}[hands++ % 3], 0.9f}) {
                Wait(seconds);
                if (!isOver()) Tap(light->object);
            }
            const float through = Clock::Now() + 2;
            // Lets the car that was released get across, or crash, before the next hand is
            // awaited.
            WaitUntil([&] { return isOver() || Clock::Now() > through; }, "the last car");
        }
        // Tells a round that ended in a crash from one that was completed.
        crashes += TheGame()->banner->countdownText->text.find("Crash!") != std::string::npos;
        OpenScene("main");
    }
    EXPECT_GT(hands, 100);
    // Fewer than one crash in 20 hands, and a wait below 8 seconds on average.
    EXPECT_LT(crashes, hands / 20);
    EXPECT_LT(waited / static_cast<float>(hands), 8);
}

// There a line could be wrong, and who obeys it would lose.
TEST_F(CrosvelTest, OnlyTheFirstTwoLevelsSayWhenToTap) {
    for (const auto& [level, isTold] : {std::pair{2, true}, {3, false}, {5, false}}) {
        BeginLevel(level);
        KeepLane();
        // Looks once at red and once at green, since the instruction has a text for either.
        for (int tap = 0; tap < 2; ++tap) {
            Wait(1);
            EXPECT_EQ(TheGame()->instruction->Get<OpacityGroup>()->alpha, isTold) << level;
            Tap(TheGame()->countryside->lights[0]->object);
        }
        OpenScene("main");
    }
}

TEST_F(CrosvelTest, AHandGoesWhenTheTimeIsUp) {
    BeginWithACarAtRed(0);
    WaitUntil([] { return TheGame()->countryside->lights[0]->hand->IsActive(); }, "the hand");
    // The car is still waiting and the hand still shown, so only the end of the time can take it
    // away.
    TheGame()->f_timer = 0.1f;
    Play("wait 0.2 \n expect hidden TapHand");
}

TEST_F(CrosvelTest, WhoOnlyLooksOnEarnsPointsButCompletesNothing) {
    BeginLevel(1);
    KeepLane(LaneWith(false));
    WaitUntil([] { return TheGame()->sessionScore == 11 * 50; }, "11 cars", 60);
    // Eleven cars passed and were paid, but the counter stops at 9: the last three of the 12
    // places are kept for cars from the light.
    Play("expect text Cars cleared: 9/12 \n expect text The rest must pass your light \n expect hidden Points");
    EndSession();
    ExpectText("Rounds completed: 0");
    EXPECT_EQ(Progress().levelCompleted, 0);
    EXPECT_EQ(Progress().level, 1);
}

TEST_F(CrosvelTest, WhoLeavesAfterALongWaitForTheNextRoundHasPlayedOnlyTheFirst) {
    BeginLevel(1);
    CompleteRound();
    // The part of the session used in the first round, which is all that may be stored.
    const float roundSeconds = Game_Crosvel::MAX_TIME - TheGame()->f_timer;
    UntilText("Round 2");
    // The wait of 900 seconds falls into the announcement, before the second round has begun.
    Play("wait 900 \n tap PauseButton \n wait 1 \n tap QuitButton \n wait 1");
    EXPECT_NEAR(Progress().timeSpent, roundSeconds, 1);
}

class CrosvelTopLevelTest : public CrosvelTest, public testing::WithParamInterface<int> {};

TEST_P(CrosvelTopLevelTest, IsStoredAsLevelTenWithoutAnEventFile) {
    BeginLevel(GetParam());
    // From level 9 one round is completed and leads to 10; from level 10 two rounds lead to 12.
    for (int round = 8; round < GetParam(); ++round) {
        CompleteRound();
        BeginNextRound();
    }
    EXPECT_EQ(Game::level, GetParam() == 9 ? 10 : 12);
    // The start time must move along with the breaks between rounds, so that the time since then
    // is the time played.
    EXPECT_NEAR(Clock::Now() - TheGame()->c_startTime, Game_Crosvel::MAX_TIME - TheGame()->f_timer, 0.1f);
    EndSession();
    // Levels above 10 exist only within a session, so even one that reached 12 is stored under 10.
    EXPECT_EQ(Progress().levelCompleted, 10);
    EXPECT_EQ(Progress().level, 10);
    ASSERT_EQ(Plays(10).size(), 1u);
    EXPECT_EQ(Plays(10)[0].fileName, "");
}

INSTANTIATE_TEST_SUITE_P(From, CrosvelTopLevelTest, testing::Values(9, 10));

}  // namespace
