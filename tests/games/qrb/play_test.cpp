/*
 * Checks the bus-stop game, from the dealing of route numbers to whole plays with scores, pauses
 * and sending of results. The played tests steer the street by writing to the game's rules:
 * passenger and vehicle intervals, the share of buses and the passengers a round needs.
 * BeginWithQueue sets up the people, SendBus brings one bus with a chosen number to the hilltop,
 * and WatchHalt follows it through its stop. Since a new round brings its own rules, EndRoundWith
 * sets them again each time.
 */
#include <gmock/gmock.h>

#include <glm/geometric.hpp>
#include <set>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/core/clock.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/people/game_nmra_character.h"
#include "gameframework/score/floating_points.h"
#include "gameframework/traffic/small_points.h"
#include "games/traffic/qrb/game_qrb.h"
#include "games/traffic/qrb/street/bus_rider.h"
#include "games/traffic/qrb/street/game_qrb_bus.h"
#include "games/traffic/qrb/street/game_qrb_passenger.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(QrbRoutesTest, OneRouteStaysUnwantedUntilAnotherIsServed) {
    int changes = 0;
    for (int deal = 0; deal < 2000; ++deal) {
        std::vector<int> numbers = {11, 22, 33, 44, 55};
        numbers.resize(deal % 4 + 2);
        BusRoutes routes(numbers);
        std::set<int> wanted;
        // A hundred draws give each wanted route ample chance to appear, so the set should lack
        // exactly one number: with four routes it holds three.
        for (int passenger = 0; passenger < 100; ++passenger) wanted.insert(routes.HandOut());
        ASSERT_EQ(wanted.size(), numbers.size() - 1);
        routes.Served(*wanted.begin());
        // One draw after serving may or may not give the formerly unwanted route, so only the
        // total over all deals is checked.
        changes += !wanted.contains(routes.HandOut());
    }
    EXPECT_GT(changes, 0);
}

TEST(QrbRoutesTest, NumbersAreSimilarByTheirHundredsAndHaveThreeDigitsFrom110) {
    EXPECT_EQ(BusRoutes({5, 250, 299, 200, 99}).finalSimilar(), 2);
    // 109 still counts as two digits, and the step to three comes at 110.
    EXPECT_EQ(BusRoutes({5, 109}).finaldigitNum(), 2);
    EXPECT_EQ(BusRoutes({5, 110}).finaldigitNum(), 3);
}

class QrbTest : public GameFixture<Game_QRB> {
protected:
    QrbTest() : GameFixture({15, "qrb"}) {}

    /// So many wait for the same bus, and nobody joins them. Gives its number. Only cars come until a bus is sent.
    int BeginWithQueue(size_t people) {
        BeginLevel(1);
        TheGame()->rules.f_busPercent = 0;
        // A short interval fills the queue quickly. It is then raised to 1000 seconds, so that the
        // queue keeps its size while the test runs.
        TheGame()->rules.f_PassengerTiming = 0.2f;
        WaitUntil([&] { return TheGame()->passengerList.size() == people; }, "the queue");
        TheGame()->rules.f_PassengerTiming = 1000;
        return TheGame()->passengerList[0]->i_busTaking;
    }

    /// Ends when it is on the hilltop and nothing is ahead of it.
    Ref<Game_QRB_Bus> SendBus(int number) {
        const Ref<Game_QRB> game = TheGame();
        const auto isNewBus = [&] {
            // Cars carry no positive number, and a bus already over the hill is an earlier one, so
            // only a bus that has just joined the end of the list matches.
            return !game->trafficList.empty() && game->trafficList.back()->i_busNum > 0 &&
                   !game->trafficList.back()->b_Hill;
        };
        game->rules.f_busPercent = 1;
        WaitUntil(isNewBus, "a bus");
        game->rules.f_busPercent = 0;
        const Ref<Game_QRB_Bus> bus = game->trafficList.back();
        // Replaced while the bus is still short of the hilltop, so the test decides which
        // passengers it concerns once it comes into play.
        bus->i_busNum = number;
        WaitUntil([&] { return bus->b_Hill && game->trafficList.front() == bus; }, "the hilltop");
        return bus;
    }

    /// Gives the seconds for which it stood.
    float WatchHalt(Ref<Game_QRB_Bus> bus) {
        WaitUntil([&] { return bus->b_reached; }, "a halt", 4);
        const float halted = Clock::Now();
        WaitUntil([&] { return !bus->b_reached; }, "the departure");
        return Clock::Now() - halted;
    }

    void StopBus(int number) {
        const auto bus = SendBus(number);
        Tap("StopButton");
        WatchHalt(bus);
    }

    /// Those who sit at the windows that show the free seats; whoever is hidden leaves one free.
    static std::vector<Ref<Object>> Seated(Ref<Game_QRB_Bus> bus) {
        return {bus->riders[0]->object, bus->riders[1]->object};
    }

    static Rect FaceOf(Ref<Game_QRB_Passenger> passenger) {
        Rect face = passenger->person->face->object->WorldBounds();
        // Keeps the middle half of the width and half of the height, taken from the full size
        // before either corner moves. A face from 0 to 100 shrinks to 25 to 75 across and 35 to 85
        // in y.
        const Vec2 size = face.Size();
        face.min += size * Vec2(0.25f, 0.35f);
        face.max -= size * Vec2(0.25f, 0.15f);
        return face;
    }

    /// At the first bus, which comes at once and which nobody wants. Ends when the next round is under way.
    void EndRoundWith(float levelScore) {
        const size_t round = Values(ROUNDNUM).size();
        // With no passengers required, a single halt is enough to end the round, even though
        // nobody boards.
        TheGame()->rules.f_passengerToNxtLvl = 0;
        TheGame()->rules.f_busPercent = 1;
        TheGame()->rules.f_busTiming = 0;
        WaitUntil([] { return !TheGame()->trafficList.empty(); }, "a bus");
        // Raised again as soon as one vehicle exists, so that no second one follows it.
        TheGame()->rules.f_busTiming = 1000;
        TheGame()->trafficList[0]->i_busNum = UNWANTED;
        Tap("StopButton");
        // Written after the ring but before the halt, so the cost of an empty stop comes off this
        // value.
        TheGame()->levelScore = levelScore;
        WaitUntil([&] { return Values(ROUNDNUM).size() > round; }, "the next round");
    }

    static constexpr int UNWANTED = 999;
};

TEST_F(QrbTest, ARequestOutlastsCarsAndAnEmptyStopCostsSeventyEvenWithoutPoints) {
    BeginWithQueue(1);
    // Each tap switches the request on or off, so three taps leave it on for the bus sent later.
    for (bool lit : {true, false, true}) {
        Tap("StopButton");
        EXPECT_EQ(TheGame()->stopButton->color == Color::White, lit);
    }
    Wait(16);
    EXPECT_NEAR(WatchHalt(SendBus(UNWANTED)), 1.03f, 0.04f);
    ExpectText("Nobody wanted bus 999");
    // The score stays at zero instead of going negative, while the goal shown at the end does
    // count the 70 lost.
    EXPECT_EQ(TheGame()->sessionScore, 0);
    EXPECT_FALSE(TheGame()->b_stopPress);
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(2, 2, 2));
    UntilText("Goal at the end: -70/700", 120);
}

TEST_F(QrbTest, APassengerMissedTwiceLeavesAndTheNextOneWalksInAfresh) {
    const int number = BeginWithQueue(1);
    // The two scores differ so that both effects of the second miss show: 100 drops by 50 to 50,
    // while 30 stops at 0. The first miss costs nothing.
    TheGame()->levelScore = 30;
    TheGame()->sessionScore = 100;
    SendBus(number);
    UntilText(std::to_string(number) + "!", 4);
    ExpectText("Missed!");
    // Too late for this one.
    Play("tap StopButton \n wait 1 \n expect hidden StopLamp \n tap StopButton");
    EXPECT_EQ(TheGame()->sessionScore, 100);

    const Ref<Game_QRB_Passenger> first = TheGame()->passengerList[0];
    // The last tap above has withdrawn the late request, so this bus drives past as well and makes
    // the second miss.
    SendBus(number);
    UntilText("!!!", 4);
    EXPECT_EQ(TheGame()->sessionScore, 50);
    EXPECT_EQ(TheGame()->levelScore, 0);
    EXPECT_THAT(Values(NUMOFPASSENGER), ElementsAre(1, 0, 1));
    EXPECT_EQ(Values(WRONGANS).size(), 2u);

    WaitUntil([&] { return !first->object->IsShown(); }, "the leaving", 3.2f);
    TheGame()->rules.f_PassengerTiming = 1;
    // The same object appearing again shows that passengers are reused. It must start from the
    // edge with its anger cleared, or the newcomer would leave after one miss.
    WaitUntil([&] { return first->object->IsShown(); }, "the pooled passenger");
    EXPECT_GT(first->object->at.x, 800);
    EXPECT_FALSE(first->b_angry);
}

TEST_F(QrbTest, WhoeverComesWhenTheirBusIsPassingIsAngryTooButCalledLate) {
    BeginWithQueue(1);
    const Ref<Game_QRB_Passenger> first = TheGame()->passengerList[0];
    // Gives the first passenger another bus than the one sent, so that only the latecomer can be
    // angered by it.
    first->i_busTaking = UNWANTED;
    const auto bus = SendBus(UNWANTED - 1);
    Wait(1.5f);
    TheGame()->rules.f_PassengerTiming = 0;
    WaitUntil([] { return TheGame()->passengerList.size() == 2; }, "the latecomer");
    TheGame()->rules.f_PassengerTiming = 1000;
    for (const auto& passenger : TheGame()->passengerList) {
        // The newcomer is found by being someone other than the first, without relying on its
        // place in the list.
        if (passenger != first) passenger->i_busTaking = bus->i_busNum;
    }
    UntilText("Someone came too late for bus 998", 2);
    for (const auto& passenger : TheGame()->passengerList) EXPECT_EQ(passenger->b_angry, passenger != first);
    EXPECT_EQ(Values(WRONGANS).size(), 1u);
}

TEST_F(QrbTest, TheBellSaysWhyItCannotRingWhileABusStandsAndRingsAfterwards) {
    const auto bus = SendBus(BeginWithQueue(2));
    Tap("StopButton");
    WaitUntil([&] { return bus->b_reached; }, "a halt");
    // A tap during the halt neither rings nor cancels the request, but it is still logged, which
    // is why three clicks are expected below.
    Play("wait 0.2 \n tap StopButton \n wait 0.1");
    ExpectText("Ring once this bus has left");
    EXPECT_TRUE(TheGame()->b_stopPress);
    WaitUntil([&] { return !bus->b_reached; }, "the departure");
    RunFrames(2);
    ExpectText("Ring when someone's bus is coming");
    Tap("StopButton");
    EXPECT_TRUE(TheGame()->b_stopPress);
    EXPECT_EQ(Values(CLICKDOWN_1).size(), 3u);
}

TEST_F(QrbTest, ThreeBoardAndEndTheRoundWhoseWaitAPauseHolds) {
    StopBus(BeginWithQueue(3));
    EXPECT_EQ(TheGame()->sessionScore, 210);
    EXPECT_EQ(Values(CORRECTANS).size(), 3u);
    ExpectText("3/3");

    Play("tap PauseButton \n wait 10");
    EXPECT_EQ(Clock::TimeScale(), 0);
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(1));
    Play("tap ResumeButton \n until text Round 2");
    EXPECT_THAT(Values(ROUNDNUM), ElementsAre(1, 2));
    Wait(4);
    EXPECT_EQ(TheGame()->passengerList.size(), 1u);
}

TEST_F(QrbTest, AFullBusTakesOneOrTwoAndTheRestWalkBack) {
    const int number = BeginWithQueue(4);
    TheGame()->rules.fullBuses = true;
    Wait(2);
    std::map<int, Vec2> places;
    // Taken after a pause that lets the queue settle, and keyed by starting point, since list
    // positions shift when passengers board.
    for (const auto& passenger : TheGame()->passengerList) places[passenger->i_startPointNum] = passenger->object->at;

    const auto bus = SendBus(number);
    Play("tap StopButton \n wait 0.1");
    EXPECT_TRUE(bus->stopLamp->object->IsShown());
    EXPECT_THAT(bus->stopLamp->image, testing::EndsWith("/lamp.svg"));
    // Counted before the halt, because boarding passengers fill the hidden seats. Afterwards both
    // seats must be taken.
    const auto freeSeats = std::ranges::count_if(Seated(bus), [](const auto& rider) { return !rider->IsActive(); });
    WaitUntil([&] { return bus->bubble->alpha == 1; }, "the full sign");
    ExpectText("This bus is full");
    WatchHalt(bus);
    RunFrames(2);
    const int boarded = 4 - static_cast<int>(TheGame()->passengerList.size());
    EXPECT_THAT(boarded, testing::AnyOf(1, 2));
    EXPECT_EQ(boarded, freeSeats);
    for (const Ref<Object>& rider : Seated(bus)) EXPECT_TRUE(rider->IsActive());
    EXPECT_EQ(TheGame()->sessionScore, 70 * boarded);
    for (const auto& passenger : TheGame()->passengerList)
        EXPECT_EQ(passenger->object->at, places[passenger->i_startPointNum]);
}

TEST_F(QrbTest, VehiclesQueueBehindAStandingBusAndLeaveTimeToRingOnceItHasLeft) {
    const int number = BeginWithQueue(8);
    TheGame()->rules.f_busTiming = 2.2f;
    const auto bus = SendBus(number);
    // Keeps the eight passengers who board from completing the round while the follower is still
    // being watched.
    TheGame()->rules.f_passengerToNxtLvl = 99;
    Tap("StopButton");
    WaitUntil([&] { return bus->b_reached; }, "a halt");
    Wait(3.8f);
    const auto follower = TheGame()->trafficList.at(1);
    ASSERT_TRUE(bus->b_reached);
    EXPECT_FALSE(follower->b_move);
    EXPECT_NEAR(glm::distance(follower->object->at, bus->object->at), 197, 4);

    WaitUntil([&] { return !bus->b_reached; }, "the departure");
    const float departure = Clock::Now();
    // Vehicles move towards smaller y, so once below this line the follower is past the window in
    // which ringing counts.
    const float tooLate = follower->lane.end.at.y - Game_QRB_Bus::STOP_WINDOW;
    WaitUntil([&] { return follower->object->at.y < tooLate; }, "the follower's passing", 4);
    EXPECT_GT(Clock::Now() - departure, 2.1f);
}

TEST_F(QrbTest, NobodyInAFullQueueHidesANumberOrAFaceAndAttentionRevealsTheNumbers) {
    BeginWithQueue(8);
    Wait(12);
    const auto queue = TheGame()->passengerList;
    for (const auto& one : queue) {
        EXPECT_EQ(one->bubble->alpha, 0);
        const Rect bubble = one->bubble->object->WorldBounds();
        for (const auto& other : queue) {
            // Each area is also compared with itself, where an overlap is expected. That shows the
            // rectangles are not empty, which would make the other comparisons pass for nothing.
            EXPECT_EQ(bubble.Overlaps(other->bubble->object->WorldBounds()), one == other);
            EXPECT_FALSE(bubble.Overlaps(FaceOf(other)));
            EXPECT_EQ(FaceOf(one).Overlaps(FaceOf(other)), one == other);
        }
    }
    TheGame()->EEG_active = true;
    TheGame()->EEG_attention = 0.5f;
    Wait(1);
    EXPECT_NEAR(queue[0]->bubble->alpha, 0.5f, 0.02f);
}

TEST_F(QrbTest, ThePointsThatALeaverCostsHideNobodysNumber) {
    BeginWithQueue(8);
    const auto queue = TheGame()->passengerList;
    const auto leaver = *std::ranges::find(queue, 5, [](const auto& passenger) { return passenger->i_startPointNum; });
    leaver->i_busTaking = UNWANTED;
    // Already angry, this passenger leaves at the next miss, so one passing bus is enough instead
    // of two.
    leaver->b_angry = true;
    SendBus(UNWANTED);
    WaitUntil([] { return TheGame()->passengerList.size() == 7; }, "the leaver", 4);
    const Ref<FloatingPoints> points = TheGame()->scoreTxt->pool.front().points;
    // Looks again at every frame until the points begin to fade, since they move while fully
    // visible.
    for (; points->Get<OpacityGroup>()->alpha == 1; RunFrames(1)) {
        for (const auto& other : TheGame()->passengerList)
            ASSERT_FALSE(points->object->WorldBounds().Overlaps(other->bubble->object->WorldBounds()));
    }
}

TEST_F(QrbTest, RingingForEveryBusFallsShortOfAHighLevelsMark) {
    constexpr int PLAYS = 2;
    float points = 0;
    for (int play = 0; play < PLAYS; ++play) {
        BeginLevel(8);
        for (const Ref<Game_QRB> game = TheGame(); game->gameOngoing; Wait(0.4f)) {
            // Rings only when no request is open, as a second tap would take it back.
            if (!game->b_stopPress) TapAt(PlaceOf(Shown("StopButton")));
        }
        // Makes sure that passengers really boarded, since a play without any would stay below the
        // mark anyway.
        ASSERT_GT(Values(NUMCORRECT).at(0), 0);
        points += TheGame()->levelScore;
    }
    EXPECT_LT(points / PLAYS, TheGame()->lvlUpScore);
}

TEST_F(QrbTest, FromTheNinthRoundOnTheMarkRaisesTheLevelWithinThePlay) {
    BeginLevel(1);
    // 5000 is far above the mark, yet eight such rounds leave the level at 1. Only the end of the
    // ninth raises it.
    for (int round = 1; round <= 8; ++round) EndRoundWith(5000);
    ExpectText("1-9");
    EndRoundWith(5000);
    ExpectText("2-1");
    EXPECT_EQ(TheGame()->levelScore, 0);
    EXPECT_EQ(TheGame()->lvlUpScore, 630);
    ExpectText("0/630");
}

TEST_F(QrbTest, BelowTheMarkALevelGoesOnPastItsRowsAndTheLastOneOnlyBeginsItsScoreAnew) {
    BeginLevel(10);
    for (int round = 1; round <= 10; ++round) EndRoundWith(500);
    // The last round began its halt with 500, and the unwanted stop at this level took 160,
    // leaving 340.
    EXPECT_EQ(TheGame()->levelScore, 500 - 160);
    EXPECT_EQ(TheGame()->rules.f_passengerToNxtLvl, 10);
    EndRoundWith(5000);
    EXPECT_EQ(TheGame()->levelScore, 0);
    // Eleven rounds have ended, so the twelfth is under way. The level stays at 10, as there is
    // none above it to reach.
    ExpectText("10-12");
}

TEST_F(QrbTest, TwoMinutesOfPlayWithoutTheBannersEndTheGameAndTheResultGoesOutFromTheMenu) {
    BeginLevel(1);
    Player::PlayLevel(*this, 1);
    const auto banners = static_cast<float>(Values(ROUNDNUM).size() - 1);
    ASSERT_GT(banners, 0);
    // The first round has no banner in this count. Each later one adds about 4.3 seconds to the
    // 120 of play, so three would put the last event near 132.9, give or take 0.6.
    EXPECT_NEAR(static_cast<float>(TheGame()->gameEvent.back().c_time) / 1000, 120 + 4.3f * banners, 0.2f * banners);
    EXPECT_EQ(TheGame()->sessionScore, 70 * Values(NUMCORRECT).at(0));
    EXPECT_EQ(Progress().score[0], TheGame()->sessionScore);
    EXPECT_EQ(Progress().level, 2);
    EXPECT_THAT(TrackingDataClass::savedFileGameName, testing::EndsWith("-015-01"));

    // Nothing is sent while the result is on screen. Going to the menu sends it, and the 30
    // seconds would reveal a second sending.
    EXPECT_TRUE(Posts().empty());
    Play("tap MainMenuButton \n until scene main \n wait 30");
    EXPECT_EQ(Posts().size(), 1u);
}

}  // namespace
