/*
 * Tests a taxi puzzle first as a model, checking route search and randomly dealt towns without a
 * scene, and then by tapping junctions in the running game. Several played tests swap in one small
 * fixed town, so that each fuel reading can be worked out by hand: a move costs 1, a jam 1 more,
 * and a fuel spot gives 2 once. Reaching the destination clears a stage only with the passenger
 * aboard, but it may use the last of the fuel.
 */
#include <gmock/gmock.h>

#include <set>

#include "engine/canvas/picture.h"
#include "gameframework/tables/game_table.h"
#include "games/spatial/cabrivo/cabrivo_row.h"
#include "games/spatial/cabrivo/game_cabrivo.h"
#include "games/spatial/cabrivo/town/route_search.h"
#include "games/spatial/cabrivo/view/taxi_seats.h"
#include "games/spatial/cabrivo/view/town_view.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

Town Street(const std::vector<Town::Kind>& kinds) {
    Town town({static_cast<int>(kinds.size()), 1});
    for (int x = 0; Town::Kind kind : kinds) town.Put(kind, {x++, 0});
    return town;
}

TEST(CabrivoRouteTest, ARouteNeedsThePeakOfItsSpentFuel) {
    using enum Town::Kind;
    // Entering the jam costs 2, so the first street needs 3. In the second, 2 moves reach the fuel
    // spot, whose 2 cover the last move. In the third, 2 spent, 2 regained and 3 more moves peak
    // at 3; a second gift on the way back would make it 2.
    const std::pair<std::vector<Town::Kind>, int> cases[] = {
        {{TYPE_BLANK, TYPE_JAM, TYPE_DESTINATION}, 3},
        {{TYPE_BLANK, TYPE_BLANK, TYPE_FUEL, TYPE_DESTINATION}, 2},
        // There and back: the fuel spot gives only once.
        {{TYPE_BLANK, TYPE_DESTINATION, TYPE_FUEL, TYPE_PASSENGER}, 3}};
    for (const auto& [kinds, fuel] : cases) {
        const Town town = Street(kinds);
        const RouteSearch search(town);
        EXPECT_EQ(search.PathCost(search.ShortestRoute({town.StartPos}, town.destination, town.PassengerNodes)), fuel);
    }
}

TEST(CabrivoRouteTest, ProximitiesCountTheMovesFromFirstToLastAndFromEachToTheNext) {
    Town town({6, 1});
    for (int x : {1, 3, 4}) town.Put(Town::TYPE_PASSENGER, {x, 0});
    EXPECT_THAT(RouteSearch(town).Proximities(), ElementsAre(3, 2, 1));
    // The passengers at 1, 3 and 4 can still reach one another, yet with the first road closed
    // every distance is -1.
    town.SetRoad({0, 0}, {1, 0}, false);
    EXPECT_THAT(RouteSearch(town).Proximities(), ElementsAre(-1, -1, -1));
}

void ExpectRouteCanBeDrivenOnTheBudget(const TaxiStage& stage, int extraFuel) {
    TaxiRide ride = TaxiRide::Begin(stage);
    // The route begins with the start, so moves begin at index 1. If it ran out before the ride
    // was cleared, at() would throw.
    for (size_t i = 1; !ride.IsCleared(); ++i) {
        ASSERT_GT(ride.Fuel, 0);
        ASSERT_TRUE(stage.town.Leads(ride.PlayerPos, stage.route.at(i)));
        ride.Depart();
        ride.Arrive(stage.route[i]);
    }
    // Without a fuel spot the whole cost is spent and just the extra remains. With one, the budget
    // covers only the peak, so more can be left.
    const bool refuelled =
        std::ranges::any_of(stage.route, [&](Town::Place at) { return stage.town.KindAt(at) == Town::TYPE_FUEL; });
    ASSERT_TRUE(refuelled || ride.Fuel == extraFuel);
}

TEST(CabrivoRouteTest, EveryRowsRouteTakesAllPassengersAndCanBeDrivenOnItsBudget) {
    std::set<std::vector<int>> tried;
    for (const TableRow& row : GameTable::ReadNumbers("games/spatial/cabrivo/levels.csv", CabrivoRow::Check)) {
        std::vector<int> plan;
        for (int column = CabrivoRow::WORLD_SIZE; column < CabrivoRow::POINTS; ++column)
            plan.push_back(row.Whole(column));
        // Rows with equal plan columns are tried once, and each plan 200 times because deals are
        // random.
        if (!tried.insert(plan).second) continue;

        for (int deal = 0; deal < 200; ++deal) {
            // A failed ASSERT in the helper only leaves the helper. This macro passes the failure
            // on and ends the test.
            ASSERT_NO_FATAL_FAILURE(
                ExpectRouteCanBeDrivenOnTheBudget(TaxiStage::Deal(row), row.Whole(CabrivoRow::EXTRA_FUEL)));
        }
    }
}

TEST(CabrivoRouteTest, ARowThatLeavesNoRoadGivesATownWithFewerClosed) {
    // A town of 3 by 3 has 12 roads, and so 24 exits.
    const TaxiStage stage = TaxiStage::Deal(TableRow("roadless", {1, 3, 12, 24, 2, 1, 0, 70, 210}));
    // The row asks for more closed ways than a passable town allows, so dealing tries over 100
    // towns before it settles for fewer.
    EXPECT_GT(stage.attempts.size(), 100u);
    ExpectRouteCanBeDrivenOnTheBudget(stage, 1);
}

class CabrivoTest : public GameFixture<Game_Cabrivo> {
protected:
    CabrivoTest() : GameFixture({10, "cabrivo"}) {}

    /// Swaps the first stage's town for one of 3 by 3 that starts in the south-west, with a jam and a fuel spot to the
    /// east, a passenger to the north and the destination beyond, from which the road leads one way only.
    void BeginInSmallTown(int fuel) {
        BeginLevel(1);
        Town town({3, 3});
        town.Put(Town::TYPE_JAM, {1, 0});
        town.Put(Town::TYPE_FUEL, {2, 0});
        town.Put(Town::TYPE_PASSENGER, {0, 1});
        town.Put(Town::TYPE_DESTINATION, {0, 2});
        town.SetExit({0, 1}, {1, 1}, false);
        // Stage, ride and view are replaced together, since the dealt town would otherwise live on
        // in one of them.
        TheGame()->stage = {.town = town, .StartFuel = fuel};
        TheGame()->ride = TaxiRide::Begin(TheGame()->stage);
        TheGame()->view->Show(town);
    }

    /// The first passenger.
    static bool IsSeated() {
        const Ref<TownView> view = TheGame()->view;
        return view->people[0].object->IsWithin(view->seats->object);
    }

    void DriveTo(const Town::Route& junctions) {
        for (Town::Place junction : junctions) {
            Tap(TheGame()->view->At(junction).object);
            Wait(0.6f);
        }
    }
};

TEST_F(CabrivoTest, ATapAgainstAOneWayRoadShowsItsSignForASecondAndCostsNothing) {
    BeginInSmallTown(5);
    // From the start, (2, 2) is out of reach and moves nothing, (0, 1) costs 1, and the exit to
    // (1, 1) is closed. So 5 falls to 4 only.
    DriveTo({{2, 2}, {0, 1}, {1, 1}});
    ExpectShown("NoEntry");
    Wait(0.5f);
    ExpectHidden("NoEntry");
    ExpectText("Fuel:\n4");
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(2, 2));
}

TEST_F(CabrivoTest, AResetDuringAMoveBringsAllBackAndAClearOnTheLastDropCounts) {
    BeginInSmallTown(2);
    DriveTo({{0, 1}});
    EXPECT_TRUE(IsSeated());
    Tap(TheGame()->view->At({0, 0}).object);
    // Counted after the tap, while the move is still under way: the reset must drop that move
    // without recording it.
    const size_t events = TheGame()->gameEvent.size();
    Play("tap ResetButton \n wait 0.5 \n expect text Round 2 \n wait 1.5 \n expect shown Passenger");
    ExpectText("Fuel:\n2");
    EXPECT_FALSE(IsSeated());
    EXPECT_EQ(TheGame()->gameEvent.size(), events);

    DriveTo({{0, 1}, {0, 2}});
    Play("expect text Stage clear \n until text Round 3");
    EXPECT_EQ(TheGame()->sessionScore, 70);
    EXPECT_EQ(Values(ROUNDNUM).back(), 3);
    EXPECT_EQ(Values(EXTRAFUELS).size(), 1u);
}

TEST_F(CabrivoTest, TheLegendOfOneWayRoadsComesWithThem) {
    BeginLevel(1);
    ExpectHidden("OneWayLegend");
    OpenScene("main");
    BeginLevel(10);
    ExpectShown("OneWayLegend");
}

TEST_F(CabrivoTest, TheDestinationSendsATaxiWithoutItsPassengerOn) {
    BeginInSmallTown(9);
    // This way round avoids the passenger at (0, 1) and reaches the destination without them. The
    // second drive goes down for them and back.
    DriveTo({{1, 0}, {1, 1}, {1, 2}, {0, 2}});
    Play("wait 0.3 \n expect text every passenger first");
    EXPECT_EQ(TheGame()->sessionScore, 0);
    DriveTo({{0, 1}, {0, 2}});
    EXPECT_EQ(TheGame()->sessionScore, 70);
}

TEST_F(CabrivoTest, AFuelSpotGivesOnceAndAJamTakesEveryTime) {
    BeginInSmallTown(3);
    // 3 - 2 for the jam - 1 for the move + 2 from the spot = 2. The next two moves use that up, as
    // the spot gives nothing the second time, and the level ends at 0.
    DriveTo({{1, 0}, {2, 0}});
    ExpectText("Fuel:\n2");
    DriveTo({{2, 1}, {2, 0}});
    EXPECT_FALSE(TheGame()->gameOngoing);

    OpenScene("main");
    BeginInSmallTown(4);
    // 4 - 2 - 1 - 2 = -1: a jam can take the fuel below zero.
    DriveTo({{1, 0}, {0, 0}, {1, 0}});
    ExpectText("Fuel:\n-1");
    UntilShown("ContinueButton");
    EXPECT_EQ(Progress().levelCompleted, 0);
}

TEST_F(CabrivoTest, APassedLevelIsFiledUnderTheLevelPlayed) {
    BeginLevel(1);
    Player::PlayLevel(*this, 1);
    ASSERT_EQ(Plays(1).size(), 1u);
    EXPECT_THAT(Plays(1)[0].Date, testing::AllOf(testing::EndsWith("Z"), testing::Lt(Plays(1)[0].completionDate)));
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(3));
    EXPECT_EQ(Progress().level, 2);
}

TEST_F(CabrivoTest, EveryLevelTellsHowItEndsAndHowManyTownsTheGoalAsksFor) {
    BeginLevel(2);
    ExpectShown("HowItEnds");
    const auto litPins = [&] {
        return std::ranges::count_if(TheGame()->goalPins,
                                     [](Ref<Picture> pin) { return pin->object->IsShown() && pin->color.a == 1; });
    };
    EXPECT_EQ(litPins(), 0);
    while (!ShowsText("Goal reached") && TheGame()->gameOngoing) Player::PlayLevel(*this, 1, 1);
    EXPECT_EQ(litPins(), 3);
    ExpectText("you see your result");
}

TEST_F(CabrivoTest, ARejectedTownRepeatsTheEventsOfItsRound) {
    BeginLevel(10);
    // With the goal out of reach, play goes on until the loop finds a town open to taps that took
    // more than one attempt, after at least one clear.
    TheGame()->lvlUpScore = 10000;
    while (TheGame()->gameOngoing &&
           (TheGame()->sessionScore == 0 || !TheGame()->TakesTaps() || TheGame()->stage.attempts.size() == 1))
        Player::PlayLevel(*this, 1, 0.1f);

    // Each attempt at a town records its round number. Rounds of 1, 2, 3, 3 would go with 4
    // proximities, 3 matrix sizes and 2 extra fuels, one for each finished round.
    const std::vector<int> rounds = Values(ROUNDNUM);
    EXPECT_GT(std::ranges::count(rounds, rounds.back()), 1);
    EXPECT_EQ(Values(PROXIMITYOFNEIGH).size(), rounds.size());
    EXPECT_EQ(Values(MATRIXSIZE).size(), rounds.size() - 1);
    EXPECT_EQ(std::ssize(Values(EXTRAFUELS)), rounds.back() - 1);
}

TEST_F(CabrivoTest, TheTutorialRepeatsItsPuzzleUntilItIsSolvedAtEachShowing) {
    OpenLevel(1);
    const auto drive = [&](std::initializer_list<int> junctions) {
        for (int junction : junctions) Play("tap Lesson/Town/Junction" + std::to_string(junction) + "\n wait 3.2");
    };
    // Closing and reopening the help has to start the whole lesson again from its first hint.
    for (int showing = 0; showing < 2; ++showing) {
        UntilText("Tap here to move");
        drive({3, 2, 3, 5});
        Play("until text you lose a fuel \n expect text 3 \n until text Go ahead");
        drive({2, 3});
        Play("expect text used up \n until text Go ahead");
        drive({2, 4, 5, 3, 5});
        Play("until text Press done \n tap CloseHelpButton \n wait 1 \n tap HelpButton");
    }
}

}  // namespace
