/*
 * Works out the scores of a level by hand, checks the measures of the town layouts, and then plays
 * the game. CrossingTally and LayoutPlan are tested as plain data; the rest goes through VrknTest,
 * whose helpers reach the running game's tally, roads, first car and crossing. They look these up
 * afresh on every call, so they can be used only once the town stands. Several tests overwrite
 * goals, points or the whole tally after the level has begun, to reach a certain state soon, and
 * then let time run.
 */
#include <gmock/gmock.h>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/sound/sound_source.h"
#include "games/traffic/vrkn/crossing_strip.h"
#include "games/traffic/vrkn/game_vrkn.h"
#include "games/traffic/vrkn/town/game_vrkn_traffic.h"
#include "games/traffic/vrkn/town/game_vrkz_car.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian.h"
#include "games/traffic/vrkn/town/game_vrkz_pedestrian_lane.h"
#include "games/traffic/vrkn/town/game_vrkz_road.h"
#include "games/traffic/vrkn/town/game_vrkz_road_setup.h"
#include "games/traffic/vrkn/town/road_plan.h"
#include "games/traffic/vrkn/town/town_measures.h"
#include "games/traffic/vrkn/town/waiting_bar.h"
#include "headband/eeg_handler.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(VrknTallyTest, ALevelWorkedOutByHand) {
    const TableRow decision("", {1, 0.3f, 0.15f, 0.15f, 0.2f, 0.05f, 0.15f});
    const TableRow multitasking("", {2, 0.2f, 0.4f, 0.5f});
    CrossingTally tally{.cars = {.goal = 20, .spawned = 8, .crossed = 5, .lightSwitches = 12, .waitTime = 4},
                        .pedestrians = {.goal = 6, .spawned = 4, .crossed = 3, .lightSwitches = 9, .waitTime = 8},
                        .LivesAtStart = 3,
                        .LivesDeducted = 2};
    tally.switches.i_ClickedCounter = 10;
    tally.switches.i_UselessClicks = 4;
    // Six of ten taps were useful, so the first term is 0.3 * 6 / 10 = 0.18; all terms together
    // give 0.455.
    EXPECT_NEAR(tally.Decision(decision), 0.18f - 0.15f + 0.075f + 0.15f + 0.05f + 0.15f, 1e-5f);
    // The pedestrians' 3 of 6 weigh 0.25 and the cars' 5 of 20 weigh 0.5. Each gives 0.125, so the
    // result is 0.2 + 0.4 * 0.25 = 0.3.
    EXPECT_NEAR(tally.Multitasking(multitasking), 0.2f + 0.4f * (0.25f * 3 / 6 + 0.5f * 5 / 20), 1e-5f);
    // Cars waited 4 / 8 = 0.5 s and pedestrians 8 / 4 = 2 s on average; the mean of the two is
    // 1.25.
    EXPECT_EQ(tally.AverageWait(), 1.25f);

    tally.LivesDeducted = 3;
    tally.cars.lightSwitches = 5;
    tally.pedestrians = {};
    EXPECT_NEAR(tally.Decision(decision), 0.18f + 0.15f + 0.15f + 0.05f + 0.05f, 1e-5f);
    // Without pedestrians the cars' part counts twice, which again gives 0.3, and the average wait
    // is that of the cars alone, 0.5. A tally without traffic yields 0 instead of dividing by
    // zero.
    EXPECT_NEAR(tally.Multitasking(multitasking), 0.2f + 0.4f * 2 * 0.5f * 5 / 20, 1e-5f);
    EXPECT_EQ(tally.AverageWait(), 0.5f);
    EXPECT_EQ(CrossingTally().AverageWait(), 0);
}

// Or the second would stand on the zebra. Streets that run up and down are too short for it.
TEST(VrknTownTest, TwoLorriesFitBetweenACrossingAndTheNextJunction) {
    constexpr float LORRIES = 2 * (TownMeasures::LORRY.x + TownMeasures::BUMPER);
    for (const LayoutPlan& plan : LayoutPlan::All()) {
        for (const CrossingPlan& crossing : plan.crossings) {
            const RoadPlan& street = plan.roads[crossing.road];
            for (const RoadPlan& other : plan.roads) {
                if (street.IsVertical() || !other.IsVertical()) continue;
                for (Vec2 heading : street.Headings()) {
                    // The signed distance from the crossing to the other road in the direction of
                    // travel. With offset 10, along 4 and heading.x -1 it is -6: that road lies
                    // behind and sets no limit. Otherwise half of both widths comes off, since the
                    // distance runs from middle to middle.
                    const float ahead = (other.offset - crossing.along) * heading.x;
                    EXPECT_TRUE(ahead < 0 || ahead - (TownMeasures::ZEBRA + other.Width()) / 2 >= LORRIES)
                        << &plan - LayoutPlan::All().data();
                }
            }
        }
    }
}

// A car that stands out of sight leaves, so a town that is seen from too near would be an easier one.
TEST(VrknTownTest, InASmallTownAThirdCarStillWaitsInSight) {
    constexpr float TO_THE_THIRD = 2 * TownMeasures::CAR.x + 3 * TownMeasures::BUMPER;
    int streets = 0;
    for (const LayoutPlan& plan : LayoutPlan::All()) {
        if (plan.closeness == 1) continue;
        const RoadPlan& across = plan.roads.at(0);
        const RoadPlan& street = plan.roads.at(1);
        for (Vec2 heading : street.Headings()) {
            ++streets;
            // The view is measured from its middle. Were 10 in view and the road across 4 wide at
            // offset 2, cars with heading.y 1 would have 10 + 2 - 2 = 10 to queue in, those with
            // -1 just 10 - 2 - 2 = 6.
            EXPECT_GT(plan.InView().y + across.offset * heading.y - across.Width() / 2, TO_THE_THIRD)
                << &plan - LayoutPlan::All().data();
        }
    }
    // Keeps the test from passing without a single check, should every layout have closeness 1.
    EXPECT_GT(streets, 0);
}

class VrknTest : public GameFixture<Game_VRKN> {
protected:
    VrknTest() : GameFixture({3, "vrkn"}) {}

    static const CrossingTally& Tally() { return TheGame()->tally; }
    static Ref<Game_VRKZ_Road> Road(int index) { return TheGame()->roadManager->currentRoads.at(index); }
    static Ref<Game_VRKZ_Car> FirstCar() { return Road(0)->lanes[0].SpawnPool[1]; }
    static Ref<Game_VRKZ_PedestrianLane> Crossing() { return TheGame()->roadManager->currentPedestrianLanes.at(0); }

    void BeginWithEndlessLives(int roadType) {
        OpenLevel(1);
        // The road type has to be set between opening the level and beginning play, so that the
        // wanted town is the one that gets built.
        TheGame()->TestRoadType = true;
        TheGame()->RoadTypeToTest = roadType;
        Player::BeginPlay(*this);
        RunFrames(2);
    }

    /// Only the first car of the horizontal road drives.
    static void LeaveOneCar() {
        // The next car of either lane is put off by 1000 s; the reset then clears the second road
        // of what it already has.
        for (int road : {0, 1}) Road(road)->lanes[0].nextSpawnTime = Clock::Now() + 1000;
        Road(1)->Reset();
    }
};

TEST_F(VrknTest, ABeginnersHandWaitsForACarAtTheLight) {
    BeginLevel(1);
    Play("expect hidden TapHand \n expect text Switch before a car \n until shown TapHand 30");
    EXPECT_TRUE(FirstCar()->isObstructed);
    UntilText("Tap the light", 1);
    Play("tap JunctionLight \n wait 1 \n expect hidden TapHand");
}

TEST_F(VrknTest, ACarAtRedCostsPointsThenALifeAndEarnsLessOnGreen) {
    BeginLevel(1);
    RunFrames(2);
    LeaveOneCar();
    FirstCar()->patience.waitingTime = 10;
    TheGame()->nextScore = 100;
    WaitUntil([] { return FirstCar()->isObstructed; }, "a car at the light");
    const float stopped = Clock::Now();
    // All times count from the one moment at which the car stopped, so the steps must be asked for
    // in the order in which they happen.
    const auto secondsUntil = [&](const std::function<bool()>& condition) {
        WaitUntil(condition, "the next step of the wait");
        return Clock::Now() - stopped;
    };
    const Ref<Label> count = FirstCar()->waitingBar->countDownText;
    // The wait costs 10 points at 5 s and 15 more at 8 s; at 9.5 s it costs a life but no points,
    // and at 11 s the waiting starts over.
    EXPECT_NEAR(secondsUntil([] { return TheGame()->sessionScore == 90; }), 5, 0.1f);
    EXPECT_NEAR(secondsUntil([&] { return count->object->IsShown(); }), 6.1f, 0.1f);
    EXPECT_EQ(count->text, "3");
    ExpectText("Someone has waited too long");
    Play("expect shown Alarm");
    EXPECT_NEAR(secondsUntil([] { return TheGame()->sessionScore == 75; }), 8, 0.1f);
    EXPECT_NEAR(secondsUntil([] { return Tally().LivesDeducted == 1; }), 9.5f, 0.1f);
    ExpectText("-1 Life");
    EXPECT_FALSE(ShowsText("-15"));
    EXPECT_NEAR(secondsUntil([] { return FirstCar()->patience.currentWaitingTime < 1; }), 11, 0.15f);
    RunFrames(1);
    EXPECT_THAT(FirstCar()->waitingBar->face->image, testing::EndsWith("face_calm.svg"));
    EXPECT_EQ(TheGame()->strip->hearts[4]->scale.x, 0);
    EXPECT_EQ(TheGame()->strip->hearts[3]->scale.x, 1);

    Play("tap JunctionLight \n wait 3 \n expect hidden Alarm");
    EXPECT_EQ(TheGame()->sessionScore, 75 + 30);
    EXPECT_EQ(TheGame()->strip->carsCountText->text, "19 to go");
    EXPECT_EQ(Tally().waitingPenalty, 2);
    ExpectText("Switch before a car");
}

TEST_F(VrknTest, FourUselessTapsOfTenAreSixtyPercent) {
    BeginLevel(1);
    // Of these quick taps the first counts as useful and the four that follow as useless. Each tap
    // of the second loop comes after a new crossing and is useful, so 6 of 10 are.
    for (int tap = 0; tap < 5; ++tap) Play("tap JunctionLight \n wait 0.1");
    for (int tap = 0; tap < 5; ++tap) {
        Wait(2);
        const int before = Tally().cars.crossed;
        Wait(4);
        WaitUntil([&] { return Tally().cars.crossed > before; }, "a crossing");
        Tap("JunctionLight");
    }
    const auto marks = [] { return EEGHandler::instance->grabInterestingGraphRound(1)->size(); };
    WaitUntil([] { return !TheGame()->gameOngoing; }, "the end", 200);
    const size_t marksAtEnd = marks();
    Play("until shown ContinueButton \n wait 2 \n expect text 60");
    EXPECT_EQ(marks(), marksAtEnd);
    EXPECT_EQ(BehaviourRow()["Pct_Of_Useful_Switches"].AsString(), "60.00");
    EXPECT_THAT(Values(TRAFFICLIGHTSWITCHES), ElementsAre(10));
}

TEST_F(VrknTest, OnceTheLevelIsWonNobodyHonks) {
    BeginLevel(1);
    TheGame()->tally.cars.goal = 1;
    WaitUntil([] { return !TheGame()->gameOngoing; }, "the end");
    // Clearing the list once the level has ended leaves just the sounds made until the button
    // appears.
    SoundSource::ForgetRecent();
    UntilShown("ContinueButton");
    for (const SoundSource::Played& sound : SoundSource::Recent()) EXPECT_FALSE(sound.clip.ends_with("horn.wav"));
}

TEST_F(VrknTest, AllLivesLostFailTheLevelInSpiteOfEnoughPoints) {
    BeginLevel(1);
    // With 2000 points the score cannot be what fails the level; the five lost lives are. No light
    // is tapped, so the share of useful switches must come out as 0.00 in spite of a count of
    // zero.
    TheGame()->nextScore = 2000;
    UntilText("No lives left", 120);
    UntilShown("ContinueButton");
    EXPECT_EQ(Progress().level, 1);
    EXPECT_EQ(Progress().levelCompleted, 0);
    EXPECT_THAT(Values(NUMLIVESLOST), ElementsAre(5));
    EXPECT_EQ(BehaviourRow()["Pct_Of_Useful_Switches"].AsString(), "0.00");
}

TEST_F(VrknTest, TheLastCrossingIsInTheResultAndTheRow) {
    BeginLevel(1);
    RunFrames(2);
    LeaveOneCar();
    Tap("JunctionLight");
    CrossingTally& tally = TheGame()->tally;
    // The tally is replaced after the tap, one car short of its goal, so the crossing that ends
    // the level must still be counted in the results. The click counters are set afterwards to
    // fixed numbers, because the tap itself may already have changed them.
    tally = {.cars = {.goal = 2, .spawned = 4, .crossed = 1, .lightSwitches = 6, .waitTime = 12},
             .pedestrians = {.goal = 3, .spawned = 2, .crossed = 3, .lightSwitches = 8, .waitTime = 10},
             .switches = tally.switches,
             .waitingPenalty = 5,
             .LivesAtStart = 5,
             .LivesDeducted = 4};
    tally.switches.i_ClickedCounter = 10;
    tally.switches.i_UselessClicks = 4;
    UntilShown("ContinueButton");
    EXPECT_EQ(TheGame()->sessionScore, 100);
    EXPECT_THAT(Values(GAMESCORE_EEG), ElementsAre(5));
    // 0.45 × 6 / 10 - 0.05 × 2 + 0.05 × 2 / 3 + 0.3 + 0.15, and 0.28 + 0.4 × (0.9⁵ + 0.9³)
    EXPECT_EQ(TheGame()->c_decisionScore, 65);
    // The two sums are about 0.653 and 0.808, and both become percentages without their fraction:
    // 65 and 80. Their mean of 72.5 likewise gives 72.
    EXPECT_EQ(TheGame()->c_multitaskScore, 80);
    EXPECT_EQ(TheGame()->behaviourScore, 72);

    const Json row = BehaviourRow();
    // Values are compared as JSON text, so those with inner quotes must be strings and the others
    // numbers. The average wait is (12 / 4 + 10 / 2) / 2 = 4.
    for (auto [column, value] : {std::pair("Vehicle_Crossings", "2"),
                                 {"Pedestrian_Crossings", "3"},
                                 {"Waiting_Penalty", "5"},
                                 {"Lives_Deducted", "4"},
                                 {"Pct_Of_Useful_Switches", "\"60.00\""},
                                 {"Average_Wait_Time", "\"4.00\""},
                                 {"Number_Of_Traffic_Light_Switches", "6"},
                                 {"Number_Of_Pedestrian_Light_Switches", "8"},
                                 {"Total_Wait_Time_For_Cars", "\"12.00\""},
                                 {"Total_Wait_Time_For_Pedestrians", "\"10.00\""},
                                 {"Number_Of_Traffic_Light", "1"}})
        EXPECT_EQ(row[column].ToText(), value) << column;
}

TEST_F(VrknTest, ACrossingThatWasHeldForLongRecovers) {
    BeginWithEndlessLives(1);
    TheGame()->levelParameters.pedSpawnRate = {2, 3};
    TheGame()->tally.cars.goal = 999;
    Play("tap CrossingLight \n wait 60");
    // With someone due every 2 to 3 s, a minute would bring twenty or more. Just ten stand there,
    // and the next line shows that nobody beyond them was spawned.
    EXPECT_EQ(std::ranges::count_if(Crossing()->spawnPool, [](auto person) { return person->IsWaiting(); }), 10);
    EXPECT_EQ(Tally().pedestrians.spawned, Tally().pedestrians.crossed + 10);

    const int before = Tally().pedestrians.crossed;
    Play("tap CrossingLight \n wait 3.7");
    EXPECT_GE(Tally().pedestrians.crossed, before + 10);
    Play("wait 10 \n tap JunctionLight \n wait 6");
    EXPECT_GE(Tally().pedestrians.crossed, before + 13);
    const auto hasPassed = [](auto car) {
        return car->object->IsShown() && car->object->at.x > Crossing()->object->at.x;
    };
    EXPECT_TRUE(std::ranges::none_of(Road(0)->lanes[0].SpawnPool, hasPassed));
    Play("tap CrossingLight \n wait 6");
    EXPECT_TRUE(std::ranges::any_of(Road(0)->lanes[0].SpawnPool, hasPassed));
}

TEST_F(VrknTest, InAJamNoFaceHidesAnotherOrACar) {
    BeginWithEndlessLives(9);
    TheGame()->tally.cars.goal = 999;
    Wait(30);
    std::vector<Rect> faces;
    std::vector<Rect> cars;
    for (const auto& road : TheGame()->roadManager->currentRoads) {
        for (const auto& car : road->object->All<Game_VRKZ_Car>()) {
            if (!car->waitingBar->object->IsShown()) continue;
            faces.push_back(car->waitingBar->face->object->WorldBounds());
            cars.push_back(car->body->object->WorldBounds());
        }
    }
    ASSERT_GE(faces.size(), 8u);
    for (const Rect& face : faces) {
        const auto meets = [&](const Rect& other) { return face.Overlaps(other); };
        // A face overlaps itself, so 1 means that it meets no other. For the cars the count has to
        // be 0, which includes the face's own car.
        EXPECT_EQ(std::ranges::count_if(faces, meets), 1);
        EXPECT_EQ(std::ranges::count_if(cars, meets), 0);
    }
}

TEST_F(VrknTest, SomeoneWhomACarTouchesNoLongerHoldsTheCars) {
    BeginWithEndlessLives(1);
    LeaveOneCar();
    Play("wait 1.2 \n tap CrossingLight");
    ASSERT_TRUE(Crossing()->HoldsCars());
    // The car is set right onto the crossing to force the contact. The count of crossed
    // pedestrians staying at 0 shows that whoever is touched does not pass for having crossed.
    FirstCar()->object->at = Crossing()->object->at;
    Wait(1);
    EXPECT_FALSE(Crossing()->HoldsCars());
    EXPECT_EQ(Tally().pedestrians.crossed, 0);
}

TEST_F(VrknTest, TheSliderSetsTheSpeedOfItsRoadAndALateCrossingWaitsItsTurn) {
    BeginLevel(6);
    ExpectText("Slider: fast cars");
    const auto drag = [&](float way) {
        // The handle is looked up again for every drag, because the one before has moved it: 20 to
        // the right gives 34 km/h, and 250 more give 60.
        const Vec2 bead = PlaceOf(Shown("SpeedSlider/Handle"));
        Swipe(bead, bead + Vec2(way, 0));
    };
    drag(20);
    ExpectText("34 km/h");
    drag(250);
    ExpectText("60 km/h");
    const float before = FirstCar()->object->at.x;
    Wait(1);
    // At 60 km/h a car covers 3 units in one second.
    EXPECT_NEAR(FirstCar()->object->at.x - before, 3, 0.01f);
    EXPECT_EQ(Tally().pedestrians.spawned, 1);
}

}  // namespace
