/*
 * Drives a helicopter rescue game through whole levels and checks what the player sees, which
 * events are tracked and what is stored. Two plain tests look at the dealt maps and the attention
 * score without running a level; the others share a fixture whose FlyTo and LandAt leave the
 * steering to a scripted player. Scripts given to Play, one step between line breaks, tap, wait
 * and compare texts, while direct access to the helicopter's place, tilt and speed sets up
 * situations that steering would reach less exactly. The flying tests begin or open a level before
 * they ask TheGame() for the helicopter or the next stop.
 */
#include <gmock/gmock.h>

#include "engine/core/clock.h"
#include "engine/physics/body.h"
#include "engine/world/world_view.h"
#include "gameframework/pool/pool_manager.h"
#include "gameframework/tables/game_table.h"
#include "games/attention/rotorwyn/game_rotorwyns.h"
#include "games/attention/rotorwyn/helicopter/game_rotorwyns_helicopter.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_helipad.h"
#include "games/attention/rotorwyn/world/game_rotorwyns_kit.h"
#include "games/attention/rotorwyn/world/rescue_land.h"
#include "games/attention/rotorwyn/world/rescue_map.h"
#include "tests/games/game_fixture.h"
#include "tests/players/rotorwyn_player.h"
#include "training/training_tracker.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;
using Flying = Game_Rotorwyns_Helicopter::Helicopter_state;

TEST(RotorwynMapTest, EveryRowPlacesAllItsPassengersApartAndOnItsOwnBuildings) {
    using enum RotorwynRow::Column;
    // Each row of the table is dealt 500 times, so that a spacing broken by just a few deals has
    // many chances to show.
    for (const TableRow& row : GameTable::ReadNumbers("games/attention/rotorwyn/levels.csv")) {
        const auto type = static_cast<TerrainResource::PlatformType>(row.Whole(GROUND));
        for (int deal = 0; deal < 500; ++deal) {
            const auto map = RescueMap::Deal(row.Whole(PASSENGERS), row.Whole(TILES), type, row.Whole(BUILDING_HEIGHT));
            ASSERT_EQ(std::ssize(map.pads), row.Whole(PASSENGERS));
            // std::exchange gives the previous place and stores the new one, so each pad is
            // measured against the one before it, and the first against the base. Pads at 20 and
            // 40 beyond the base leave gaps of 20 and 20, both above 16. The pads therefore have
            // to come ordered from left to right: a pad listed out of order would give a negative
            // gap and fail.
            for (float last = RescueMap::BASE_X; const auto& [x, kind] : map.pads) {
                ASSERT_TRUE(x - std::exchange(last, x) > 16 && x < map.RightBoundary() - 15);
                ASSERT_TRUE(kind.type == type && kind.i_buildingHeight <= row.Whole(BUILDING_HEIGHT));
            }
        }
    }
    // Three passengers are asked for on 11 tiles, but one pad comes back: where the map is too
    // short, passengers are left out instead of being crowded together.
    EXPECT_THAT(RescueMap::Deal(3, 11, {}, 1).pads, SizeIs(1));
}

TEST(RotorwynScoreTest, TheAttentionScoreWeighsTimeAndRunsAndShortFlightsLess) {
    // Compare the rows with this first one. Raising just the last argument from 20 to 60 halves
    // the score from 78 to 39, and raising just the third from 20 to 50 lifts it to 92. The last
    // row makes sure that zeros give 0.
    EXPECT_EQ(Game_Rotorwyns::AttentionScore(30, 60, 20, 20), 78);
    EXPECT_EQ(Game_Rotorwyns::AttentionScore(30, 60, 20, 60), 39);
    EXPECT_EQ(Game_Rotorwyns::AttentionScore(30, 60, 50, 20), 92);
    EXPECT_EQ(Game_Rotorwyns::AttentionScore(0, 60, 0, 20), 0);
}

class RotorwynTest : public GameFixture<Game_Rotorwyns> {
protected:
    // The tests for this level drop kits. In level 2 the KitButton is expected to be hidden.
    static constexpr int DELIVERY_LEVEL = 3;
    static constexpr int BUILDING_LEVEL = 4;
    // A place along x with no pad beneath it: sinking here is a crash, and a kit dropped here
    // supplies nobody.
    static constexpr float OPEN_GROUND = -8;
    static constexpr float HIGHEST_ROOF = 0.5f;

    RotorwynTest() : GameFixture({21, "rotorwyn"}) {}

    // Asks the game anew at every call, so that no reference is kept across the scenes that some
    // tests open in a loop.
    static Ref<Game_Rotorwyns_Helicopter> Helicopter() { return TheGame()->helicopter; }
    void FlyTo(float x) { RotorwynPlayer::FlyTo(*this, x); }

    void LandAt(float x) {
        FlyTo(x);
        RotorwynPlayer::Land(*this);
    }
};

TEST_F(RotorwynTest, BothPadsAndThenTheBaseGiveFullPointsButTheBaseEarlierEndsNothing) {
    BeginLevel(2);
    ExpectHidden("KitButton");
    // Kept in a variable, because NextStop() moves on to the other pad once this passenger is
    // aboard.
    const float firstPad = TheGame()->NextStop();
    LandAt(firstPad);
    // The second landing on the same pad must not count again, hence 1 / 2 below.
    LandAt(firstPad);
    ExpectText("Rescued: 1 / 2");
    // One passenger is still waiting, so this landing is tracked like others but must not end the
    // flight.
    LandAt(RescueMap::BASE_X);
    EXPECT_THAT(Values(LANDINGPAD), testing::Not(IsEmpty()));
    ASSERT_TRUE(TheGame()->IsFlying());

    LandAt(TheGame()->NextStop());
    UntilShown("ReturnToBase");
    LandAt(RescueMap::BASE_X);
    Play("until shown ContinueButton \n expect text 2/2 \n expect text Yes");
    // One rescue is worth 70 in the crash test further down. Two make 140, and the final return
    // brings the other 70; the early landing at the base adds nothing.
    EXPECT_EQ(TheGame()->sessionScore, 210);
    EXPECT_EQ(TheGame()->levelScore, 100);
    EXPECT_THAT(Values(SUCCESSMISSION), SizeIs(1));
    EXPECT_THAT(Values(NUMOFPASSENGER), ElementsAre(2));
    EXPECT_EQ(TheGame()->c_attentionScore, 83);
    const Json row = BehaviourRow();
    const auto value = [&](const char* column) { return row[column].AsFloat(); };
    EXPECT_EQ(value("Packages_Delivered_Or_Survivors_Rescued"), 2);
    EXPECT_EQ(value("Return_To_Base"), 1);
    EXPECT_NEAR(value("Longest_Attention_Duration"), TheGame()->statistic1, 0.01);
    // The stored share is worked out again from the timer and the stored time: 60 seconds of
    // attention in 80 would be 75 percent. Half a point is allowed for rounding.
    EXPECT_NEAR(value("Pct_Of_Total_Time_In_Attention"), 100 * TheGame()->f_timer / value("Time_Taken"), 0.5);
    EXPECT_NEAR(value("Time_Taken"), 80, 3);
    EXPECT_EQ(value("Attention_Threshold"), 52);
    EXPECT_EQ(Progress().level, 3);
}

TEST_F(RotorwynTest, TheHelicopterStaysInTheMiddleOfTheScreen) {
    BeginLevel(1);
    for (float place : {RescueMap::BASE_X, TheGame()->NextStop()}) {
        FlyTo(place);
        EXPECT_NEAR(Helicopter()->playerCamera->Seen().Centre().x, Helicopter()->object->at.x, 0.1f);
    }
}

TEST_F(RotorwynTest, SinkingBesideThePadsIsACrashEvenOnTheWayHome) {
    for (int level : {1, BUILDING_LEVEL}) {
        BeginLevel(level);
        LandAt(TheGame()->NextStop());
        FlyTo(OPEN_GROUND);
        // Holding Shift makes the helicopter sink, and it stays held until the level is over, so
        // nothing halts the descent.
        HoldKey(Key::Shift);
        UntilText("Sinking");
        // The warning has to come more than 5 above the height of a landing on a building, while
        // there is still room to climb.
        EXPECT_GT(Helicopter()->object->at.y, RescueMap::f_position_build + 5);
        Play("until text Relax only over \n until shown ContinueButton");
        ReleaseKey(Key::Shift);
        EXPECT_THAT(Values(HELICRASH), SizeIs(1));
        // The 70 points of the passenger rescued before the crash are kept, although the level is
        // not passed.
        EXPECT_EQ(TheGame()->sessionScore, 70);
        EXPECT_FALSE(TheGame()->b_pass);
        // The second pass again expects exactly one crash and 70 points, so nothing of this play
        // may carry over into it.
        OpenScene("main");
    }
}

TEST_F(RotorwynTest, WhoLetsGoWhenToldAndRelaxesLandsAtThePassenger) {
    BeginLevel(1);
    HoldKey(Key::Space);
    UntilText("right");
    Press(PlaceOf(Shown("RightButton")));
    // The button is let go 0.4 seconds after the advice, so the advice has to come early enough
    // for a player who reacts a little late.
    Play("until text Let go \n wait 0.4");
    Release();
    ReleaseKey(Key::Space);
    RotorwynPlayer::Land(*this);
    ExpectText("Rescued: 1 / 1");
}

TEST_F(RotorwynTest, WhoComesDownOverARimIsToldToLandStandsThereAndThePassengerMakesRoom) {
    constexpr float OVER_THE_RIM = 6;
    constexpr float BESIDE_THE_MIDDLE = 0.5f;
    constexpr float FLIGHT_TILT = -7;
    for (float side : {-OVER_THE_RIM, BESIDE_THE_MIDDLE, OVER_THE_RIM}) {
        BeginLevel(1);
        const float pad = TheGame()->NextStop();
        FlyTo(pad);
        // Place, tilt and speed are set by hand, so that each descent starts in the same state
        // whatever FlyTo left behind. An offset of 6 to either side is over a rim of the pad, 0.5
        // is just beside its middle.
        Helicopter()->object->at.x = pad + side;
        Helicopter()->object->rotation = FLIGHT_TILT;
        Helicopter()->body->velocity = {};
        HoldKey(Key::Shift);
        UntilText("Relax to land");
        // Looks every 0.1 seconds until the passenger is counted. The assertion on IsFlying() also
        // ends the test after a crash; without it the loop would wait for a count that can no
        // longer rise.
        while (TheGame()->i_c_hostage == 0) {
            ASSERT_TRUE(TheGame()->IsFlying());
            ExpectText("Relax to land");
            Wait(0.1f);
        }
        const float landed = Helicopter()->object->at.x;
        // Shift is still held during these five seconds, so a helicopter that slid off the rim or
        // sank through it would be noticed.
        Wait(5);
        EXPECT_TRUE(TheGame()->IsFlying());
        EXPECT_NEAR(Helicopter()->object->at.x, landed, 0.05f);
        ReleaseKey(Key::Shift);
        // The passenger has waited on the right, and only leaves it for a helicopter that comes down there.
        EXPECT_EQ(TheGame()->land->helipads[0]->passenger->at.x < 0, side == OVER_THE_RIM);
        OpenScene("main");
    }
}

TEST_F(RotorwynTest, FlyingIntoARoofsEdgeIsACrashAndNoLanding) {
    BeginLevel(BUILDING_LEVEL);
    FlyTo(OPEN_GROUND);
    const Ref<Object> pad = TheGame()->land->helipads[0]->object;
    // Starting 8 to the left at the pad's own height with a speed of 10, it would be over the
    // middle after 0.8 seconds, so the one second below is enough to meet the edge from the side.
    Helicopter()->object->at = pad->at - Vec2(8, 0);
    Helicopter()->body->velocity = {10, 0};
    Wait(1);
    EXPECT_THAT(Values(HELICRASH), SizeIs(1));
    EXPECT_EQ(TheGame()->i_c_hostage, 0);
}

TEST_F(RotorwynTest, AnArrowHeldFromTheTapThatStartsTheCountdownSteersFromTheStart) {
    for (bool training : {false, true}) {
        OpenLevel(1);
        TrainingTracker::instance->trainingOnGoing = training;
        // The training flag was set after OpenLevel, so the scene is opened once more to start
        // with it.
        if (training) OpenScene("rotorwyn");
        Player::GetReady(*this);
        EXPECT_EQ(IsShown("RulesButton"), training);
        // Pressed before the flight begins and held until the end of the pass. The helicopter must
        // still stand exactly at the base when flying starts, then move right without a second
        // press.
        Press(PlaceOf(Shown("RightButton")));
        WaitUntil([] { return TheGame()->IsFlying(); }, "play");
        EXPECT_EQ(Helicopter()->object->at.x, RescueMap::BASE_X);
        HoldKey(Key::Space);
        Wait(5);
        EXPECT_GT(Helicopter()->object->at.x, RescueMap::BASE_X + 5);
        EXPECT_THAT(Values(RIGHTBTNDOWN), SizeIs(1));
        ReleaseKey(Key::Space);
        Release();
    }
}

TEST_F(RotorwynTest, SteeringIsAdvisedOnlyAboveTheRoofs) {
    BeginLevel(10);
    HoldKey(Key::Space);
    UntilText("arrow");
    // The height of the skids counts here, not the middle of the helicopter, so SKID_DEPTH is
    // taken off before comparing with the roofs.
    EXPECT_GT(Helicopter()->object->at.y - Game_Rotorwyns_Helicopter::SKID_DEPTH, HIGHEST_ROOF);
}

TEST_F(RotorwynTest, TheLastKitOnOpenGroundFailsTheLevelFourAndAHalfSecondsAfterItLands) {
    BeginLevel(DELIVERY_LEVEL);
    FlyTo(OPEN_GROUND);
    for (int kit = 0; kit < 5; ++kit) Play("tap KitButton \n wait 7");
    Play("tap KitButton \n tap KitButton");
    // Five kits were dropped with seven seconds after each, then two quick taps followed. A single
    // active kit shows both that the earlier ones are gone and that the last tap released nothing.
    ASSERT_EQ(PoolManager::numActive(TheGame()->kitObj), 1);
    const auto kit = TheGame()->flight->GetBelow<Game_Rotorwyns_Kit>();
    WaitUntil([&] { return kit->b_landed; }, "the kit to land");
    const float landed = Clock::Now();
    // Hovering over a waiting passenger would normally bring the advice to drop a kit. With none
    // left, the player has to be told that instead, and the level still fails on time.
    Helicopter()->object->at.x = TheGame()->NextStop();
    Play("wait 0.4 \n expect text No kits left");
    WaitUntil([] { return !TheGame()->IsFlying(); }, "the level's end");
    EXPECT_NEAR(Clock::Now() - landed, 4.5, 0.05);
    Play("until text 0/3 \n expect text No kits left");
}

TEST_F(RotorwynTest, InADeliveryALandingSuppliesNobodyTwoKitsSupplyOnceAndOneOverTheRimDoes) {
    BeginLevel(DELIVERY_LEVEL);
    const float pad = TheGame()->NextStop();
    LandAt(pad);
    // In a delivery level, coming down on the pad leaves the count at 0; a kit has to do it.
    EXPECT_EQ(TheGame()->i_c_hostage, 0);
    FlyTo(pad);
    Play("expect text Drop a kit here \n tap KitButton \n wait 0.4 \n expect text The kit is on its way");
    // The second kit is dropped while the first is still falling. Both come down at the same pad,
    // yet the count goes to 1 and one event is tracked.
    Play("tap KitButton \n wait 5 \n expect text Delivered: 1 / 3");
    EXPECT_THAT(Values(RESCUEPASSENGER), SizeIs(1));

    constexpr float OVER_THE_RIM = 6.5f;
    Helicopter()->object->at.x = TheGame()->NextStop() + OVER_THE_RIM;
    Play("tap KitButton \n wait 5 \n expect text Delivered: 2 / 3");
}

TEST_F(RotorwynTest, WithBothButtonsHeldLeftWinsUpToTheBoundaryWhichDoesNoHarm) {
    BeginLevel(1);
    FlyTo(RescueMap::BASE_X);
    Press(PlaceOf(Shown("RightButton")), 1);
    // The numbers 1 and 2 tell two fingers apart. Left is pressed while right stays down, and left
    // wins.
    Press(PlaceOf(Shown("LeftButton")), 2);
    Wait(2);
    EXPECT_EQ(Helicopter()->heli_state, Flying::MOVELEFTFASTER);
    EXPECT_EQ(Helicopter()->object->scale.x, -1);
    Play("until shown WrongWay \n wait 2");
    Release(1);
    Release(2);
    EXPECT_TRUE(TheGame()->IsFlying());
    // Left was pressed while right was held, and that press leaves no event, whereas letting go of
    // it does.
    EXPECT_THAT(Values(LEFTBTNDOWN), IsEmpty());
    EXPECT_THAT(Values(LEFTBTNUP), SizeIs(1));
    FlyTo(RescueMap::BASE_X);
    ExpectHidden("WrongWay");
}

TEST_F(RotorwynTest, TheKeyLiftsToTheCeilingAndRisingStopsWithTheDrive) {
    // With the attention at 0, the Up key is the sole source of lift. That makes the timer at the
    // end predictable: 1 second and then 9 seconds of holding give 10.
    Play("headband attention 0");
    BeginLevel(1);
    Play("wait 3");
    EXPECT_NEAR(Helicopter()->object->at.y, RescueMap::f_position_flat, 0.05);
    Play("key down Up \n wait 1 \n key up Up");
    EXPECT_LE(Helicopter()->body->velocity.y, 0);
    Play("key down Up \n wait 9");
    EXPECT_NEAR(Helicopter()->object->at.y, 18, 0.1);
    EXPECT_NEAR(TheGame()->f_timer, 10, 0.1);
}

TEST_F(RotorwynTest, ALandingIsACrashOnlyWhenSteeplyTilted) {
    Play("headband attention 0");
    BeginLevel(1);
    // The harmless tilt comes first, because the crash ends the flight. The flag is compared with
    // the number of crash events, so false stands for 0 and true for 1.
    for (const auto& [tilt, crashes] : {std::pair(-10.0f, false), std::pair(-45.0f, true)}) {
        Play("key down Up \n wait 1 \n key up Up");
        Helicopter()->object->rotation = tilt;
        Wait(5);
        EXPECT_EQ(Values(HELICRASH).size(), crashes);
    }
}

TEST_F(RotorwynTest, AFlockCrossesTheScreenWithoutHarm) {
    Play("headband attention 0");
    BeginLevel(1);
    Wait(20);
    EXPECT_EQ(PoolManager::numActive(TheGame()->birdObj), 0);
    // Stopped and lowered by 7.5, the helicopter stands in the way of the flock. Collisions are
    // expected below, and the flight must go on in spite of them.
    Helicopter()->StopAllMovement();
    Helicopter()->object->at.y -= 7.5f;
    TheGame()->SpawnBird();
    EXPECT_THAT(PoolManager::numActive(TheGame()->birdObj), testing::AllOf(testing::Ge(4), testing::Le(6)));
    Wait(30);
    EXPECT_EQ(PoolManager::numActive(TheGame()->birdObj), 0);
    // The whole flock of four to six birds leaves a single event, not one for each bird.
    EXPECT_THAT(Values(DISTRACTORDISAPP), SizeIs(1));
    EXPECT_THAT(Values(COLLIDEWITHBIRD), testing::Not(IsEmpty()));
    EXPECT_TRUE(TheGame()->IsFlying());
}

TEST_F(RotorwynTest, TheTutorialGoesOnOnlyForTheRightButtonAtEachShowing) {
    OpenLevel(1);
    for (int showing = 0; showing < 2; ++showing) {
        UntilText("Tap Left or Right", 90);
        // The first tap brings up the request for the right button, and five seconds of waiting do
        // not get past it: TriedLeft is still answered as the wrong button. The tutorial then asks
        // again and goes on after TriedRight.
        Play("tap TriedRight \n until text the right button! \n wait 5 \n tap TriedLeft \n until text wrong button");
        Play(
            "until text the right button! \n tap TriedRight \n until text Return to base when \n until text Tap "
            "'Done'");
        Play("wait 3 \n tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
