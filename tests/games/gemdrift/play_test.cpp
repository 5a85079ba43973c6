/*
 * Tests a flight game in three layers: the random course of gems and asteroids alone, single
 * contacts staged by hand, and a whole level flown by the simulated player. The staged tests sweep
 * away the level's own rows with Coast and put copies of the prefabs on the ship with Hit and
 * Catch, so that just the intended contacts happen. Time matters between hits, because the ship is
 * protected for a while after each. Positions are read either in the flying field's own units or
 * on the screen, which differ once the field is rotated.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <glm/geometric.hpp>
#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/score/score_panel.h"
#include "games/attention/gemdrift/game_gemdrift.h"
#include "games/attention/gemdrift/space/game_gemdrift_asteroid.h"
#include "games/attention/gemdrift/space/game_gemdrift_ship.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(GemdriftCourseTest, EveryCourseBringsAllItsGemsSoonAndLeavesTwoLanesFree) {
    for (int deal = 0; deal < 1000; ++deal) {
        GemCourse course;
        // Goes through 4, 6 and 8 lanes.
        course.numLanes = 4 + deal % 3 * 2;
        course.numPickups = 10;
        course.maxSegmentAsteroid = course.numLanes - 2;
        int gems = 0;
        for (int i = 0; i < 55; ++i) {
            const GemCourse::Row row = course.NextRow();
            gems += row.isGem;
            // A set drops duplicates, so an equal size proves that no lane is used twice in a row
            // of things. It also sorts, which makes its ends the outermost places.
            const std::set<float> places(row.places.begin(), row.places.end());
            ASSERT_EQ(places.size(), row.places.size());
            // With 4 lanes a row has at most 2 asteroids, which leaves 2 lanes to escape to. A gem
            // comes alone.
            ASSERT_LE(std::ssize(places), row.isGem ? 1 : course.numLanes - 2);
            ASSERT_GE(*places.begin(), -2.5f);
            ASSERT_LT(*places.rbegin(), 2.5f);
        }
        // Exactly 10 in 55 rows: none may be held back for later, and none may be added once all
        // have come.
        ASSERT_EQ(gems, 10);
    }
}

TEST(GemdriftCourseTest, AGemTellsNothingOfTheNextOnesLane) {
    int inTheSameLane = 0;
    for (int deal = 0; deal < 4000; ++deal) {
        GemCourse course;
        course.numPickups = 2;
        std::vector<float> lanes;
        while (lanes.size() < 2) {
            if (const GemCourse::Row row = course.NextRow(); row.isGem) lanes.push_back(row.places.front());
        }
        inTheSameLane += lanes[0] == lanes[1];
    }
    // With independent lanes, one pair in four matches: 4000 / 4 = 1000. Chance strays by about
    // 27, so a margin of 200 fails only if the lanes are linked.
    EXPECT_NEAR(inTheSameLane, 1000, 200);
}

TEST(GemdriftCourseTest, TheTurnsWidenWithTheLevel) {
    const std::map<int, std::set<int>> angles = {{1, {45}},          {2, {90}},          {4, {45, 90}},
                                                 {5, {45, 90, 135}}, {7, {45, 90, 135}}, {8, {45, 90, 135, 180}}};
    for (const auto& [level, expected] : angles) {
        std::set<int> drawn;
        // Many draws, because the sets must be equal: an angle that never turns up fails the test
        // just as a forbidden one does.
        for (int i = 0; i < 200; ++i) drawn.insert(GemCourse::DrawTurnAngle(level));
        EXPECT_EQ(drawn, expected) << level;
    }
}

class GemdriftTest : public GameFixture<Game_Gemdrift> {
protected:
    GemdriftTest() : GameFixture({25, "gemdrift"}) {}

    static Ref<Object> Ship() { return TheGame()->playerShip->object; }

    /// Lets time pass while the level's own rows are swept away.
    void Coast(float seconds) {
        // Sweeps before each frame, so that a new row is gone long before it reaches the ship.
        for (const float end = Clock::Now() + seconds; Clock::Now() < end; RunFrames())
            TheGame()->asteroidHolder->DestroyChildren();
    }

    Ref<Object> Put(Ref<Object> prefab, Vec2 place) {
        Ref<Object> thing = Copy(prefab);
        thing->at = place;
        // A contact is only noticed when a frame runs, so callers can check its effect as soon as
        // this returns.
        RunFrames();
        return thing;
    }

    void Hit() { Put(TheGame()->asteroidPrefabs[0], Ship()->at); }
    void Catch() { Put(TheGame()->itemPrefab[0], Ship()->at); }

    /// How far holding the button moves the rocket to the screen's right.
    float Steer(const char* button) {
        // Measured on the screen, not in the field, so the sign turns round when the field is
        // upside down.
        const float before = PlaceOf(Ship()).x;
        Press(PlaceOf(Shown(button)));
        RunFrames(2);
        Release();
        return PlaceOf(Ship()).x - before;
    }
};

TEST_F(GemdriftTest, TenGemsWithoutAHitScoreAHundred) {
    OpenLevel(1);
    Player::PlayLevel(*this, 1);
    // Ten gems at 70 points each.
    EXPECT_EQ(TheGame()->sessionScore, 700);
    EXPECT_EQ(TheGame()->levelScore, 100);
    EXPECT_EQ(TheGame()->c_spatialScore, 100);
    ExpectText("10/10");

    std::vector<int> order;
    for (const TrackEvent& event : TheGame()->gameEvent) order.push_back(static_cast<int>(event.c_event));
    // The events are compared in the order in which they were queued, so moving, adding or
    // dropping one breaks this list.
    EXPECT_THAT(order,
                ElementsAre(1, 101, 22, 19, 17, 23, 18, 20, 325, 326, 327, 328, 321, 322, 323, 324, 25, 24, 3, 4, 2));
    const Json row = BehaviourRow();
    // Without a collision, all turns of the flight come before one, and level 1 has only turns of
    // 45 degrees.
    EXPECT_EQ(row["Highest_Num_Of_Screen_Rotation_Before_Asteroid_Collision"].AsInt(),
              Values(NUM_OF_45_DEGREE_TURNS).at(0));
    EXPECT_EQ(row["Largest_Screen_Rotation_Angle"].AsInt(), 45);
    EXPECT_GT(row["Num_Of_Asteroids_Avoided"].AsInt(), 0);
}

TEST_F(GemdriftTest, TheSixthHitDestroysTheShipButNotWhileItIsProtected) {
    BeginLevel(1);
    for (int hit = 0; hit < 5; ++hit) {
        // Outlasts the protection that the hit before has given; a shorter wait would make the
        // next hit count for nothing.
        Coast(2.1f);
        Hit();
    }
    ExpectShown("Warning");
    Catch();
    Coast(1);
    Hit();
    // Five hits have used up the shield. This one comes 1 second after the fifth, while the ship
    // is still protected, and takes nothing.
    EXPECT_EQ(TheGame()->playerShip->shieldPower, 0);
    EXPECT_EQ(TheGame()->sessionScore, 70);

    // Together with the second above this makes 2.1 seconds, so the protection is over and the
    // next hit destroys the ship.
    Coast(1.1f);
    // Placed beside the ship and already past it, this is the one asteroid that counts as avoided.
    Put(TheGame()->asteroidPrefabs[0], {2, -1.6f});
    Hit();
    EXPECT_EQ(TheGame()->playerShip->shieldPower, -1);
    Play("until text Your rocket broke \n until shown ContinueButton \n wait 2");
    EXPECT_THAT(Shown("ContinueButton")->GetAbove<ScorePanel>()->object->All<Label>(),
                testing::Contains(testing::ResultOf([](Ref<Label> label) { return label->text; }, "6")));
    EXPECT_THAT(Values(LIVES_LOST_OVER_GIVEN), ElementsAre(1));
    EXPECT_THAT(Values(ROUNDSCORE), ElementsAre(60));
    // Seven hits were staged, but the one under protection is not counted.
    EXPECT_EQ(BehaviourRow()["Asteroid_Collisions"].AsInt(), 6);
    EXPECT_EQ(BehaviourRow()["Num_Of_Asteroids_Avoided"].AsInt(), 1);
    EXPECT_EQ(TheGame()->statistic2, 1);
}

TEST_F(GemdriftTest, AMissedGemCannotBeCaughtAndALostShieldPointLowersTheSpatialScore) {
    BeginLevel(2);
    Coast(18.5f);
    // Things come towards lower y, so a gem put here has already gone by. Moving it onto the ship
    // afterwards must not make it count.
    Ref<Object> missed = Put(TheGame()->itemPrefab[0], {2, -1.1f});
    missed->at = Ship()->at;
    RunFrames(2);
    ExpectText("GEMS: 0/12");
    ExpectText("420 points");
    // Six gems at 70 points make the goal of 420.
    for (int gem = 0; gem < 6; ++gem) Catch();
    ExpectText("Goal reached!");
    Hit();
    EXPECT_LT(glm::distance(PlaceOf(Shown("Points")), PlaceOf(Ship())), 100);
    ExpectText("420 points");
    for (int gem = 0; gem < 4; ++gem) Catch();
    ExpectText("GEMS: 10/12");
    // One of the 12 gems was missed, so 11 is the most that can be caught; the flight goes on at
    // 10 and ends with the next.
    EXPECT_FALSE(TheGame()->gameOver);
    Catch();
    UntilShown("ContinueButton");

    EXPECT_EQ(TheGame()->sessionScore, 750);
    // The missed gem is the one wrong. Eleven gems give 55 of 60 points and the one lost shield
    // point leaves 33.568 of 40, together 88.568.
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(1));
    EXPECT_THAT(Values(NUM_OF_90_DEGREE_TURNS), ElementsAre(1));
    // 60 × 11/12 + 40 × (5/6)^(50/52)
    EXPECT_NEAR(TheGame()->behaviourScore, 88.568f, 0.01f);
}

TEST_F(GemdriftTest, TheControlsKeepToTheRocketsOwnSidesAndItsLanes) {
    BeginLevel(1);
    EXPECT_NEAR(Steer("RightButton"), 40, 1);
    TheGame()->gameBox->rotation = 180;
    EXPECT_NEAR(Steer("RightButton"), -40, 1);

    HoldKey(Key::Left);
    Coast(1.5f);
    // Four lanes share a width of 5 and so lie 1.25 apart, from -2.5 to 1.25. The key is held
    // longer than the way takes, so the exact value shows that the ship stops at the outermost
    // lane.
    EXPECT_EQ(Ship()->at.x, -2.5f);
    HoldKey(Key::Right);
    Coast(1.5f);
    EXPECT_EQ(Ship()->at.x, 1.25f);
}

TEST_F(GemdriftTest, AKeySteersWhileItIsHeldFromBeforePlay) {
    OpenLevel(1);
    // The key goes down before the game listens, so steering must go by the key's state and not by
    // the moment of pressing.
    HoldKey(Key::Left);
    Player::BeginPlay(*this);
    Coast(1);
    EXPECT_EQ(Ship()->at.x, -2.5f);
}

TEST_F(GemdriftTest, AnArrowHeldThroughTheCountdownSteersFromTheStart) {
    OpenLevel(1);
    Player::GetReady(*this);
    const float before = Ship()->at.x;
    Press(PlaceOf(Shown("RightButton")));
    Wait(1);
    // The arrow is already held, but nothing may move before the flight begins.
    EXPECT_EQ(Ship()->at.x, before);
    WaitUntil([] { return TheGame()->IsFlying(); }, "play");
    Coast(1);
    EXPECT_EQ(Ship()->at.x, 1.25f);
}

TEST_F(GemdriftTest, OnASlowMachineThingsComeAsFastAsOnAnyOther) {
    BeginLevel(1);
    const auto comingUp = [] { return TheGame()->asteroidHolder->GetBelow<Game_Gemdrift_Asteroid>(); };
    WaitUntil([&] { return bool(comingUp()); }, "the first row");
    const Ref<Object> thing = comingUp()->object;
    const float start = thing->at.y;
    RunFrames(30);
    const float wayInASecond = start - thing->at.y;
    // Ten long frames of 0.1 seconds add up to one second, the same time as the 30 ordinary frames
    // above, so the way covered must double.
    for (int frame = 0; frame < 10; ++frame) Frame::Run(0.1f);
    EXPECT_GT(wayInASecond, 1);
    EXPECT_NEAR(start - thing->at.y, 2 * wayInASecond, 0.01f);
}

TEST_F(GemdriftTest, AWideFirstTurnTakesTheLineOutOfTheWay) {
    float angle = 0;
    // The first turn is drawn at random, so flights are repeated until one is wider than 100
    // degrees; the narrower ones on the way check that the line stays.
    for (int flight = 0; flight < 12 && angle < 100; ++flight) {
        BeginLevel(10);
        Coast(9.1f);
        angle = std::abs(TheGame()->gameBox->rotation);
        EXPECT_EQ(TheGame()->instruction->Get<OpacityGroup>()->alpha > 0, angle < 100) << angle;
    }
    // Without this the test could pass with no wide turn ever met.
    EXPECT_GT(angle, 100);
}

}  // namespace
