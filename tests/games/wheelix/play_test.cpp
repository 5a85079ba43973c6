/*
 * Tests a bicycle ride driven by attention values: first the dealing of tracks and the score on
 * their own, then whole levels as a player meets them. The played tests mostly set the simulated
 * headband's attention, begin a level, let frames run until the ride ends, and read the game's
 * fields, its recorded values or the texts on screen. An attention of 0 keeps the bicycle standing
 * while a test moves it or changes the game's state to reach a rare situation. Loops over several
 * rides return to the main scene after each, so the next ride starts afresh.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/canvas/label.h"
#include "engine/core/chance.h"
#include "engine/core/clock.h"
#include "engine/math/maths.h"
#include "engine/physics/body.h"
#include "engine/world/world_view.h"
#include "gameframework/feedback/instruction.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/pool/pool_manager.h"
#include "games/attention/wheelix/bicycle/game_wheelix_bicycle.h"
#include "games/attention/wheelix/game_wheelix.h"
#include "games/attention/wheelix/track/game_wheelix_object.h"
#include "games/attention/wheelix/track/ride_landscape.h"
#include "headband/mental_state_data_handler.h"
#include "tests/games/game_fixture.h"
#include "training/training_tracker.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;
using testing::IsEmpty;

// The 8 terrains and 7 distances (300 to 900) share no common factor, so deal % 8 and deal % 7
// meet in all 56 pairs, and 1600 deals try each pair at least 28 times.
TEST(WheelixTrackTest, EveryTrackHasItsTerrainWithinTheLimitsAndRoomForEachJump) {
    for (int deal = 0; deal < 1600; ++deal) {
        const RideTrack::Terrain terrain = RideTrack::TERRAINS[deal % 8];
        const auto distance = static_cast<float>(300 + deal % 7 * 100);
        const RideTrack track = RideTrack::Deal(terrain, distance);
        float steepest = 0;
        for (const std::vector<Vec2>& edge : track.stretches) {
            for (size_t i = 1; i < edge.size(); ++i) {
                const Vec2 step = edge[i] - edge[i - 1];
                // Asserting step.x > 0 first also protects the division in the next line.
                ASSERT_TRUE(step.x > 0 && edge[i].y >= 0 && edge[i].y <= 8.001f);
                steepest = std::max(steepest, Degrees(std::atan(std::abs(step.y) / step.x)));
            }
        }
        ASSERT_LE(steepest, 30);
        ASSERT_EQ(steepest > 0, terrain.hills);
        ASSERT_EQ(std::ranges::count(track.obstacles, true, &RideTrack::Obstacle::isGap) > 0, terrain.gaps);
        ASSERT_EQ(std::ranges::count(track.obstacles, false, &RideTrack::Obstacle::isGap) > 0, terrain.logs);
        // std::exchange hands back the previous obstacle's x while storing the current one. As
        // last starts at 0, the first obstacle must also lie at least 30 from the start.
        for (float last = 0; const auto& [place, isGap] : track.obstacles) {
            ASSERT_TRUE(place.x - std::exchange(last, place.x) >= 30 && place.x < distance - 10);
            // Run-up and landing are at exactly the obstacle's height. Later tests depend on this
            // when they set the bicycle down up to 15 units before an obstacle and only add the
            // wheel's radius.
            for (float offset : {-20.0f, -10.0f, 15.0f}) ASSERT_EQ(track.HeightAt(place.x + offset), place.y);
        }
        for (Vec2 coin : track.coins) ASSERT_TRUE(coin.x > 0 && coin.x < distance - 50);
        for (float offset : {-10.0f, 10.0f, 25.0f})
            ASSERT_NEAR(track.HeightAt(distance + offset), track.HeightAt(distance), 0.01f) << "beside the finish";
    }
}

TEST(WheelixScoreTest, TheAttentionScoreWeighsTimeAndTheLongestRun) {
    EXPECT_EQ(Game_Wheelix::AttentionScore(1, 20, 15, 12), 88);
    EXPECT_EQ(Game_Wheelix::AttentionScore(0.5f, 20, 15, 12), 44);
    EXPECT_EQ(Game_Wheelix::AttentionScore(1, 20, 1, 1), 0);
}

class WheelixTest : public GameFixture<Game_Wheelix> {
protected:
    // Tests take the first obstacle of these levels to be a log and a gap respectively, so both
    // numbers must follow if the levels' terrains change.
    static constexpr int LOG_LEVEL = 3;
    static constexpr int GAP_LEVEL = 4;

    WheelixTest() : GameFixture({20, "wheelix"}) {}

    void BeginWithAttention(int level, int attention) {
        Play("headband attention " + std::to_string(attention));
        BeginLevel(level);
    }

    static Ref<Game_Wheelix_Bicycle> Bicycle() { return TheGame()->bicycle; }
    static float X() { return Bicycle()->object->at.x; }

    // Ends on the finish, a fall or a log alike, so a caller that cares about the outcome has to
    // check it afterwards.
    void RideToTheEnd() {
        WaitUntil([] { return !TheGame()->IsRiding(); }, "the ride's end");
    }

    // Waits one Clock::STEP less than asked between pressing and releasing; the attention times
    // measured from it are compared to within 0.05 s.
    void HoldFor(Key key, float seconds) {
        HoldKey(key);
        Wait(seconds - Clock::STEP);
        ReleaseKey(key);
    }
};

TEST_F(WheelixTest, AttentionAboveTheThresholdRidesToTheFinishAndOpensTheNextLevel) {
    BeginWithAttention(1, 80);
    RideToTheEnd();
    const std::string marks = MentalStateDataHandler::instance->sessionEvents;
    // The closing '|' keeps "Percentage 10" from being found inside "Percentage 100".
    for (int percent = 10; percent <= 100; percent += 10)
        EXPECT_THAT(marks, testing::HasSubstr(fmt::format(",Percentage {}|", percent)));
    // The ten percentages account for ten marks, which leaves one for another event; a percentage
    // recorded twice would push the count past 11.
    EXPECT_EQ(std::ranges::count(marks, '|'), 11);

    Play("until shown ContinueButton \n expect text 300/300");
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(1));
    EXPECT_THAT(Values(DISTREQUIRED), ElementsAre(300));
    EXPECT_THAT(Values(ROUNDSTART), IsEmpty());
    EXPECT_EQ(TheGame()->sessionScore, 1400) << "without the coins that only a jump reaches";
    EXPECT_NEAR(TheGame()->levelScore, 53.8f, 0.1f);
    EXPECT_EQ(Progress().level, 2);
    EXPECT_LT(X(), 302);
}

TEST_F(WheelixTest, AttentionAtTheThresholdDoesNotDriveAndShiftStopsTheRide) {
    BeginLevel(7);
    HoldKey(Key::Space);
    Wait(3);
    HoldKey(Key::Shift);
    Wait(4);
    const float stop = X();
    EXPECT_GT(stop, 10);
    // 63 and 64 enclose the threshold of this level: 63 leaves the bicycle standing until the
    // dream notice appears, 64 sets it moving and takes the notice away.
    Play("headband attention 63 \n wait 6");
    EXPECT_NEAR(X(), stop, 0.01);
    Play("expect shown Daydream \n expect text You drifted off");
    Play("headband attention 64 \n wait 4 \n expect hidden Daydream");
    EXPECT_GT(X(), stop + 1);
}

TEST_F(WheelixTest, WhoeverDoesNotSetOffIsSeenToDream) {
    BeginWithAttention(1, 0);
    Play("expect hidden Daydream \n wait 7 \n expect shown Daydream \n expect text Focus to ride");
}

// Holding the key for 12 s and, after a pause, for 3 s makes a longest run of 12 and a total of
// 15. The pedal button then finishes the ride without adding to either.
TEST_F(WheelixTest, TheKeyEarnsAttentionTimeAndThePedalButtonOnlyRides) {
    BeginWithAttention(1, 0);
    ExpectHidden("PedalButton");
    HoldFor(Key::Right, 12);
    Wait(1);
    HoldFor(Key::Right, 3);
    Play("wait 2 \n headband off \n until shown ConnectionLostPopUp \n wait 1 \n tap OkButton \n wait 1");
    Play("tap ResumeButton \n wait 1");
    Press(PlaceOf(Shown("PedalButton")));
    // Catches a flyer directly instead of waiting for one to come by; the row below shows that
    // objectList[0] counts as a butterfly.
    TheGame()->CatchFlyer(PoolManager::Spawn(TheGame()->objectList[0]));
    RideToTheEnd();
    EXPECT_NEAR(TheGame()->f_timerMax, 12, 0.05);
    EXPECT_NEAR(TheGame()->f_timer, 15, 0.05);
    UntilShown("ContinueButton");
    EXPECT_EQ(TheGame()->c_attentionScore, 82);
    const Json row = BehaviourRow();
    const auto value = [&](const char* column) { return row[column].AsFloat(); };
    EXPECT_EQ(value("Distance_Covered"), 300);
    EXPECT_EQ(value("Coins_Collected"), 14);
    EXPECT_EQ(value("Butterflies_Clicked"), 1);
    EXPECT_EQ(value("Bees_Clicked"), 0);
    EXPECT_NEAR(value("Longest_Attention_Duration"), 12, 0.05);
    // 1500 / time is 100 * 15 / time, the share of the 15 s of attention in the whole ride.
    EXPECT_NEAR(value("Pct_Of_Total_Time_In_Attention"), 1500 / value("Time_Taken"), 0.5);
    EXPECT_NEAR(value("Time_Taken"), 37.7f, 0.5f);
    EXPECT_EQ(value("Attention_Threshold"), 50);
}

TEST_F(WheelixTest, WithoutFreshValuesTheDriveHoldsForTwoSeconds) {
    BeginWithAttention(1, 80);
    WaitUntil([] { return TheGame()->attentionLevel > 0; }, "a value");
    GameHeadband::ForgetStream();
    // The last value still counts at 1.9 s and is gone at 2.1 s, which encloses the two-second
    // limit.
    Wait(1.9f);
    EXPECT_GT(TheGame()->attentionLevel, 0);
    Wait(0.2f);
    EXPECT_EQ(TheGame()->attentionLevel, 0);
}

TEST_F(WheelixTest, AfterARestartALostConnectionIsStillTold) {
    BeginLevel(1);
    Play("tap PauseButton \n wait 1 \n tap RestartButton \n wait 2");
    Player::BeginPlay(*this);
    Play("headband off \n until shown ConnectionLostPopUp 5");
}

TEST_F(WheelixTest, TheBrakeHoldsOnASlope) {
    BeginWithAttention(2, 0);
    HoldKey(Key::Right);
    WaitUntil([] { return Bicycle()->object->rotation > 8; }, "a slope");
    ReleaseKey(Key::Right);
    Wait(2);
    const float stop = X();
    // Makes sure the bicycle came to rest on a slope; on level ground the ten seconds below would
    // prove nothing about the brake.
    ASSERT_GT(std::abs(Bicycle()->object->rotation), 3);
    Wait(10);
    EXPECT_NEAR(X(), stop, 0.1);
}

TEST_F(WheelixTest, RidingIntoALogIsStuckASecondLaterAndCountsOnlyTheCoinsPickedUp) {
    BeginWithAttention(LOG_LEVEL, 80);
    const float log = TheGame()->track.obstacles.at(0).place.x;
    WaitUntil([&] { return X() > log - 4; }, "the log");
    const float hit = Clock::Now();
    Wait(0.5f);
    ExpectText("You hit a log");
    // This jump comes too late: the ride still ends about a second after the hit, and JUMPBUTTON
    // stays at 0.
    Tap("JumpButton");
    RideToTheEnd();
    EXPECT_NEAR(Clock::Now() - hit, 1.05, 0.1);

    Play("until text Not quite. \n expect text You hit a log \n until shown ContinueButton");
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(1));
    EXPECT_THAT(Values(JUMPBUTTON), ElementsAre(0));
    EXPECT_THAT(Values(LOGAPPEAR), testing::Not(IsEmpty()));
    EXPECT_EQ(BehaviourRow()["Coins_Collected"].AsInt(), 4);
    EXPECT_EQ(Progress().level, LOG_LEVEL);
}

TEST_F(WheelixTest, ComingDownOnALogsFarSideIsStuckAtOnceAndATrackWithoutCoinsScoresNothing) {
    BeginWithAttention(LOG_LEVEL, 0);
    // Drops the bicycle from above, just past the log's middle. Unlike riding into the log, this
    // gives no second of grace: one frame after contact the ride is over.
    Bicycle()->object->at = TheGame()->track.obstacles.at(0).place + Vec2(2.3f, 3.6f);
    Bicycle()->StartMovement();
    WaitUntil([] { return Bicycle()->IsAtALog(); }, "the log");
    RunFrames();
    EXPECT_FALSE(TheGame()->IsRiding());

    // Emptied after the ride but before the result appears, so that a level score measured against
    // no coins must come out as 0 despite the 200 points.
    TheGame()->track.coins.clear();
    TheGame()->sessionScore = 200;
    Play("until text You hit a log \n until shown ContinueButton \n expect text You hit a log");
    EXPECT_EQ(TheGame()->levelScore, 0);
}

TEST_F(WheelixTest, RidingIntoAGapIsAFallWithItsTime) {
    BeginWithAttention(GAP_LEVEL, 80);
    Play("until text You fell \n until shown ContinueButton");
    EXPECT_THAT(TheGame()->instruction->label->text, testing::HasSubstr("<b>Jump</b>"));
    EXPECT_NEAR(X(), TheGame()->track.obstacles.at(0).place.x, 4);
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(1));
    EXPECT_THAT(Values(TIMEFALL), ElementsAre(testing::Lt(1000)));
}

TEST_F(WheelixTest, TheVerdictNamesWhatEndedTheRideHighInTheHillsToo) {
    // Tracks are dealt by chance, so the loop runs for at least 8 rides and then on until two gaps
    // higher than 5 have been met. The remainder below keeps the index within tracks that have
    // fewer obstacles.
    for (int obstacle = 0, highGaps = 0; obstacle < 8 || highGaps < 2; ++obstacle) {
        BeginWithAttention(10, 0);
        const auto& obstacles = TheGame()->track.obstacles;
        const auto [place, isGap] = obstacles[obstacle % obstacles.size()];
        SCOPED_TRACE(place.y);
        highGaps += isGap && place.y > 5;
        Bicycle()->object->at = place + Vec2(-15, Game_Wheelix_Bicycle::WHEEL_RADIUS);
        Play("headband attention 80");
        RideToTheEnd();
        Play(isGap ? "until text You fell" : "until text You hit a log");
        OpenScene("main");
    }
}

TEST_F(WheelixTest, WhoeverStopsOnAGapsEdgeHasFallenOrCanRideOnIntoIt) {
    for (float edge : {-1.75f, -1.5f, -1.25f, 0.0f, 1.75f}) {
        SCOPED_TRACE(edge);
        BeginWithAttention(GAP_LEVEL, 0);
        // edge counts from the gap's left rim, negative values lying before it. From 0 on, the
        // ride must be over within 5 s; before the rim either result is allowed, but renewed
        // attention must then bring the ride to an end instead of leaving the bicycle hanging.
        Bicycle()->object->at = TheGame()->track.obstacles.at(0).place + Vec2(edge - RideTrack::GAP_WIDTH / 2, 1.3f);
        Bicycle()->StartMovement();
        Wait(5);
        EXPECT_TRUE(edge < 0 || !TheGame()->IsRiding());
        Play("headband attention 80");
        RideToTheEnd();
        OpenScene("main");
    }
}

TEST_F(WheelixTest, AJumpAtItsMarkClearsEachObstacle) {
    for (int level = LOG_LEVEL; level <= 10; ++level) {
        SCOPED_TRACE(level);
        BeginWithAttention(level, 80);
        for (const RideTrack::Obstacle& obstacle : TheGame()->track.obstacles) {
            WaitUntil([&] { return X() >= obstacle.place.x - RideTrack::TAKE_OFF; }, "the mark");
            Tap("JumpButton");
        }
        RideToTheEnd();
        UntilShown("ContinueButton");
        EXPECT_TRUE(TheGame()->b_pass);
        OpenScene("main");
    }
}

TEST_F(WheelixTest, AJumpIsAskedForUpToTheObstacleAndTheViewRisesWithIt) {
    BeginWithAttention(LOG_LEVEL, 80);
    const Vec2 log = TheGame()->track.obstacles.at(0).place;
    WaitUntil([&] { return X() >= log.x - RideTrack::TAKE_OFF + 2; }, "the mark to pass");
    ExpectText("at the arrow");
    // Taken before the jump. The bicycle climbs more than 3 units in the world, yet its place on
    // screen may shift by no more than 12, so the view has to follow it.
    const float onScreen = PlaceOf(Bicycle()->object).y;
    Play("tap JumpButton \n wait 0.4");
    EXPECT_GT(Bicycle()->object->at.y, log.y + 3);
    EXPECT_NEAR(PlaceOf(Bicycle()->object).y, onScreen, 12);
}

TEST_F(WheelixTest, WhoeverStopsJustBeforeAnObstacleHasASecondToJumpIt) {
    for (int level : {LOG_LEVEL, GAP_LEVEL}) {
        for (float before : {6.0f, 7.0f, 9.0f, 11.0f}) {
            SCOPED_TRACE(testing::Message() << level << ", " << before);
            BeginWithAttention(level, 0);
            const Vec2 obstacle = TheGame()->track.obstacles.at(0).place;
            Bicycle()->object->at = obstacle + Vec2(-before, Game_Wheelix_Bicycle::WHEEL_RADIUS);
            Bicycle()->StartMovement();
            // Attention returns only after 3 s at rest, and the jump is timed from the first
            // movement, so each distance starts from a standstill.
            Play("wait 3 \n headband attention 80");
            WaitUntil([] { return Bicycle()->CheckIsMoving(); }, "the bicycle to roll");
            Play("wait 1 \n tap JumpButton \n wait 4");
            EXPECT_GT(X(), obstacle.x + 5);
            OpenScene("main");
        }
    }
}

TEST_F(WheelixTest, JumpsAndStopsOnOpenHillsAreNoFalls) {
    for (int ride = 0; ride < 12; ++ride) {
        BeginWithAttention(2, 80);
        // Low attention can leave the bicycle standing, so a ride that never finishes is given up
        // after 60 s. Attention is drawn anew about every 8 * 0.2 = 1.6 s.
        const float end = Clock::Now() + 60;
        while (TheGame()->IsRiding() && Clock::Now() < end) {
            Play(Chance::Hits(0.5f) ? "headband attention 80" : "headband attention 10");
            for (int chance = 0; chance < 8 && TheGame()->IsRiding(); ++chance) {
                if (Chance::Hits(0.3f)) Tap("JumpButton");
                Wait(0.2f);
            }
        }
        ASSERT_FALSE(Bicycle()->CheckForDeath()) << "at " << X();
        OpenScene("main");
    }
}

TEST_F(WheelixTest, WithoutObstaclesAJumpAtEachMarkReachesTheHighCoins) {
    // Each case gives level, whether to jump, and the least and greatest share of coins. Jumping
    // on level 1 must collect exactly all of them; riding level 2 without jumps gets only about
    // half.
    for (const auto& [level, jumps, least, most] :
         {std::tuple(1, true, 1.0f, 1.0f), {2, true, 0.85f, 1.0f}, {2, false, 0.4f, 0.6f}}) {
        SCOPED_TRACE(level);
        BeginWithAttention(level, 80);
        for (Vec2 mark : TheGame()->track.takeOffs) {
            WaitUntil([&] { return X() >= mark.x; }, "the mark");
            if (jumps) Tap("JumpButton");
        }
        RideToTheEnd();
        const float share =
            static_cast<float>(TheGame()->sessionScore) / 100 / static_cast<float>(TheGame()->track.coins.size());
        EXPECT_THAT(share, testing::AllOf(testing::Ge(least), testing::Le(most)));
        OpenScene("main");
    }
}

TEST_F(WheelixTest, EachLineStaysLongEnoughToBeRead) {
    for (int level : {1, 2, 3, 10}) {
        SCOPED_TRACE(level);
        BeginWithAttention(level, 80);
        const std::vector<Vec2>& marks = TheGame()->track.takeOffs;
        const Ref<Label> line = TheGame()->instruction->label;
        std::string last = line->text;
        float since = Clock::Now();
        // RunFrames stands in the loop's step so that the continue below still moves the game on;
        // otherwise an unchanged line would loop forever.
        for (auto mark = marks.begin(); mark != marks.end(); RunFrames()) {
            if (X() >= mark->x) {
                ASSERT_THAT(line->text, testing::HasSubstr("<b>Jump</b>"));
                Tap("JumpButton");
                ++mark;
            }
            if (last == line->text) continue;
            // Times the line that has just been replaced. The line still showing when the last
            // mark is passed is not timed.
            EXPECT_GT(Clock::Now() - since, 1.8f) << last;
            since = Clock::Now();
            last = line->text;
        }
        OpenScene("main");
    }
}

TEST_F(WheelixTest, ABicycleThatTipsOverHasFallen) {
    BeginWithAttention(1, 0);
    Bicycle()->object->rotation = -100;
    RunFrames(2);
    EXPECT_FALSE(TheGame()->IsRiding());
}

TEST_F(WheelixTest, FlyersComeInFromTheRightAndABeeCostsNoMoreThanTheScore) {
    BeginWithAttention(10, 0);
    int expected = 0;
    std::map<bool, size_t> caught;
    while (caught[true] < 2 || caught[false] < 2) {
        Ref<Game_Wheelix_Object> flyer;
        WaitUntil(
            [&] {
                for (const auto& one : TheGame()->ride->All<Game_Wheelix_Object>())
                    if (one->object->IsShown()) flyer = one;
                return bool(flyer);
            },
            "a flyer");
        // A flyer must first be seen beyond the right edge of the view; the next wait lets it come
        // in far enough to be tapped.
        EXPECT_GT(flyer->object->at.x, flyer->view->Seen().max.x);
        WaitUntil([&] { return flyer->object->at.x < flyer->view->Seen().max.x - 1 && CanTap(flyer->object); }, "it");
        Tap(flyer->object);
        ++caught[flyer->isButterfly];
        // The score stops at 0: a butterfly and then two bees give 200, 20 and 0, not -160.
        expected = std::max(expected + (flyer->isButterfly ? 200 : -180), 0);
        ASSERT_EQ(TheGame()->sessionScore, expected);
        RunFrames(2);
        if (!flyer->isButterfly) ExpectText("Tapping a bee costs points");
    }
    EXPECT_EQ(Values(BUTTERFLYDISAPPEAR).size(), caught[true]);
    EXPECT_EQ(Values(BEEDISAPPEAR).size(), caught[false]);
}

TEST_F(WheelixTest, FlyersStayAboveTheHills) {
    BeginWithAttention(2, 80);
    int sightings = 0;
    for (; TheGame()->IsRiding(); Wait(0.2f)) {
        for (const auto& flyer : TheGame()->ride->All<Game_Wheelix_Object>()) {
            if (!flyer->object->IsShown()) continue;
            const Vec2 place = flyer->object->at;
            // HeightAt needs TRACK_ORIGIN added before it can be compared with a flyer's height.
            ASSERT_GT(place.y, RideLandscape::TRACK_ORIGIN + TheGame()->track.HeightAt(place.x) + 2);
            ++sightings;
        }
    }
    // Without a single sighting the loop above would pass unchecked.
    EXPECT_GT(sightings, 0);
}

TEST_F(WheelixTest, ATrainingAsksForTheGameScoreToo) {
    // An attentive ride on level 1 without jumps scores about 53.8, so a requirement of 54 fails
    // and 53 passes. The brain score is set to 0 so that only the game score decides.
    for (const auto& [needed, passes] : {std::pair(54.0f, false), std::pair(53.0f, true)}) {
        BeginWithAttention(1, 80);
        const Ref<TrainingTracker> tracker = TrainingTracker::instance;
        tracker->trainingOnGoing = true;
        tracker->trainingBrainUnlockScore = 0;
        tracker->reqGameScore = needed;
        WaitUntil([] { return !TheGame()->gameOngoing; }, "the level's end");
        EXPECT_EQ(TheGame()->b_pass, passes);
        // The tracker is shared through its instance, so the training is switched off before
        // another level begins.
        tracker->trainingOnGoing = false;
        OpenScene("main");
    }
}

TEST_F(WheelixTest, TheTutorialWaitsForTheJumpAndTheButterflyAtEachShowing) {
    OpenLevel(1);
    for (int showing = 0; showing < 2; ++showing) {
        // The first tap comes before the tutorial asks for it and must not count: ten seconds
        // later the request still stands, and only the second tap moves on. The second showing
        // proves that reopening the help starts from the beginning.
        Play("until text Relax to stop \n tap TriedJump \n until text Try tapping on the button \n wait 10");
        Play("expect text Try tapping on the button \n tap TriedJump \n until text the correct one \n wait 4");
        Play("tap TriedBee \n until text the other one \n tap TriedButterfly \n until text Tap 'Done' \n wait 3");
        Play("tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
