/*
 * Checks the garden game from its dealt plans up to whole played levels. A round has three stages
 * that the helpers follow in order: the marks are shown and must be read at once, the seeds are
 * planted by matching soils, and the marked plots are watered from memory. The helpers find their
 * way by the pictures and numbers on the screen, as a player would, and can make a set number of
 * mistakes. Tests that count on exact totals play a level table of their own or write packets and
 * plots into the plan before planting begins.
 */
#include <gmock/gmock.h>

#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "gameframework/tables/level_system.h"
#include "games/decision/petalune/game_petalune.h"
#include "games/decision/petalune/garden/flower_bed.h"
#include "games/decision/petalune/garden/game_petalune_flower.h"
#include "games/decision/petalune/garden/game_petalune_soil.h"
#include "games/decision/petalune/petalune_row.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(PetalunePlanTest, EveryDealHasASeedForEachPlotAndAllCanBePlantedRightly) {
    // Orders written by hand are dealt along with those of the level table, 40 times each.
    std::vector<GardenPlan::Order> orders = {{2, 2, 4, 4, 4, 2, 2}, {6, 6, 6, 6, 0, 2, 2}, {3, 2, 1, 6, 1, 1, 1}};
    for (const TableRow& row : GameTable::ReadNumbers("games/decision/petalune/levels.csv"))
        orders.push_back(PetaluneRow::OrderOf(row));
    for (size_t deal = 0; deal < 40 * orders.size(); ++deal) {
        const GardenPlan::Order& order = orders[deal % orders.size()];
        GardenPlan plan = GardenPlan::Deal(order);
        ASSERT_EQ(std::ssize(plan.packets), order.i_flowerType);
        ASSERT_EQ(std::ranges::count(plan.plots, true, &GardenPlan::Plot::b_water), order.i_waterNeeded);
        // With more than one soil allowed, at most four packets may be content with a single soil.
        ASSERT_TRUE(order.i_maxSoil == 1 || std::ranges::count(plan.packets, 1, &SeedPacket::soilLength) <= 4);
        // Each plot is planted from the packet that claimed it in the deal. Planting uses up
        // seeds, so the zeros checked afterwards show that there is exactly one seed for each
        // plot.
        for (int plot = 0; plot < order.Plots(); ++plot) ASSERT_TRUE(plan.Plant(plan.plots[plot].claimedBy, plot));
        ASSERT_THAT(plan.packets, testing::Each(testing::Field(&SeedPacket::seeds, 0)));
    }
}

class PetaluneTest : public GameFixture<Game_Petalune> {
protected:
    PetaluneTest() : GameFixture({12, "petalune"}) {}

    void BeginOwnLevel(int level) {
        OpenLevel(level);
        // The table has to be swapped after the level is opened and before play begins, so that
        // the first round is already dealt from it. The numbers expected by the tests then do not
        // depend on the game's own levels.
        TheGame()->levelSys->levelObj = "../tests/games/petalune/levels.csv";
        TheGame()->levelSys->ReloadTextData();
        Player::BeginPlay(*this);
    }

    static Ref<Game_Petalune_Soil> Plot(int index) { return TheGame()->bed->soilList[index]; }

    /// The plots on which a drop can be seen.
    static std::vector<int> Drops() {
        std::vector<int> drops;
        for (int plot = 0; plot < TheGame()->plan.order.Plots(); ++plot) {
            // The water may be shown while the soil still covers it, so the soil must be fully
            // transparent too. During a fade the plot does not count.
            if (Plot(plot)->water->IsShown() && Plot(plot)->soilImage->color.a == 0) drops.push_back(plot);
        }
        return drops;
    }

    /// By the pictures on packets and plots, for flowers of one soil. Wrong seeds go first, while there is a choice.
    void PlantAll(int wrongSeeds = 0) {
        UntilShown("SeedTool");
        // The first pass plants only on soil that does not match and stops doing so after
        // wrongSeeds seeds. The second plants what is left on matching soil. In the other order no
        // free plots would remain for the mistakes.
        for (const bool right : {false, true}) {
            for (const auto& packet : TheGame()->flowerButton) {
                for (int plot = 0; plot < TheGame()->plan.order.Plots() && packet->object->IsShown(); ++plot) {
                    // A seed may be gone or a plot taken since the loop began, so both are read
                    // from the screen again at each step.
                    if (packet->number->text == "0" || Plot(plot)->IsSprouting()) continue;
                    if ((Plot(plot)->soilImage->image == packet->soil1->image) != right) continue;
                    if (!right && wrongSeeds-- <= 0) continue;
                    Tap(packet->object);
                    Tap(Plot(plot)->object);
                    // An impatient tap costs nothing, not even on the last plot.
                    if (right) TapAt(PlaceOf(Plot(plot)->object));
                }
            }
        }
        UntilShown("WaterTool");
    }

    /// A wrong watering is a second one of the first mark.
    void PlayRound(int wrongSeeds = 0, int wrongWater = 0) {
        UntilText("Remember where");
        // The drops must be noted before planting, because they are hidden by then. There must be
        // at least one, since the next line reads drops[0].
        std::vector<int> drops = Drops();
        // Overwrites from the back: with marks on plots 1 and 3 and one mistake, the taps become 1
        // and 1, and plot 3 is missed.
        std::fill_n(drops.rbegin(), wrongWater, drops[0]);
        PlantAll(wrongSeeds);
        for (int plot : drops) Tap(Plot(plot)->object);
    }
};

TEST_F(PetaluneTest, AFaultlessRoundOfFourPlotsAndAMarkGives350AndFourFlowers) {
    BeginLevel(1);
    PlayRound();
    // Four seeds and one watering at 70 points each.
    EXPECT_EQ(TheGame()->sessionScore, 350);
    const auto flowers = [] {
        return std::ranges::count_if(TheGame()->bed->soilList,
                                     [](auto plot) { return plot->flower->object->IsShown(); });
    };
    // Right after the last watering only one flower is open, and the others follow with time.
    EXPECT_EQ(flowers(), 1);
    WaitUntil([&] { return flowers() > 1; }, "the others");
    EXPECT_EQ(flowers(), 4);
    UntilText("Perfect round");
    EXPECT_EQ(Values(CORRECTANS).size(), 4u);
}

TEST_F(PetaluneTest, FiveMarksShowForFiveSeconds) {
    BeginLevel(7);
    // The marks are still there at 4.9 seconds and gone at 5.2, so a change of the showing time by
    // more than a moment fails.
    Wait(4.9f);
    EXPECT_EQ(Drops().size(), 5u);
    Wait(0.3f);
    EXPECT_THAT(Drops(), ElementsAre());
}

TEST_F(PetaluneTest, ASecondWateringIsWrongAndTheMissedMarkShowsAgain) {
    BeginOwnLevel(1);
    const std::vector<int> drops = Drops();
    PlantAll();
    // Four seeds and a right watering make 350, and the repeated one costs 50. The third tap
    // changes nothing, since the two waterings of the round are used up.
    for (int points : {350, 300, 300}) {
        Tap(Plot(drops.at(0))->object);
        EXPECT_EQ(TheGame()->sessionScore, points);
    }
    UntilText("Round finished");
    EXPECT_THAT(Drops(), ElementsAre(drops.at(1)));
    // The missed plot keeps its sprout and does not bloom.
    EXPECT_TRUE(Plot(drops[1])->IsSprouting());
}

TEST_F(PetaluneTest, TheRowKeepsTheSeedsAsAFractionAndTheWateringsInPerCent) {
    BeginOwnLevel(1);
    for (int round = 0; round < 4; ++round) PlayRound();
    // The fifth round has four wrong seeds and one wrong watering. Of 20 seeds 16 are right, and
    // of 10 waterings 9.
    PlayRound(4, 1);
    UntilShown("ContinueButton");
    const Json row = BehaviourRow();
    for (auto [column, value] : {std::pair("Seeds_Planted_Correctly", "16"),
                                 {"Soil_Plots_Watered_Correctly", "9"},
                                 {"Perfect_Rounds", "4"},
                                 {"Total_Seeds_In_Level", "20"},
                                 {"Pct_Of_Seeds_Correctly_Planted", "0.80"},
                                 {"Max_Rounds", "5"},
                                 {"Flowers_Bloomed", "16"},
                                 {"Accuracy_Of_Watering_Pct", "90.00"},
                                 {"Highest_Num_Of_Soil_Plots_In_A_Level", "4"},
                                 {"Highest_Num_Of_Soil_Types_In_A_Level", "2"},
                                 {"Highest_Num_Of_Flower_Types_In_A_Level", "3"},
                                 {"Total_Num_Of_Seeds_With_2_Soil_Types", "0"},
                                 {"Total_Num_Of_Seeds_With_1_Soil_Type", "20"},
                                 {"Highest_Number_Of_Flowers_Bloomed_In_A_Round", "4"}})
        EXPECT_EQ(row[column].AsString(), value) << column;
    // Seeds and waterings are counted together: 16 + 9 right and 4 + 1 wrong.
    EXPECT_THAT(Values(NUMCORRECT), ElementsAre(25));
    EXPECT_THAT(Values(NUMWRONG), ElementsAre(5));
    EXPECT_EQ(std::ranges::count(Values(CLICKDOWN_2), 0), 1);
    // The last round's memory is 5.4 / 10.4, and its decision 0.
    EXPECT_EQ(TheGame()->c_memoryScore, 90);
    // Four rounds at 1 and one at 0 give 80. In the same way the memory is (4 + 0.52) / 5, which
    // shows as 90.
    EXPECT_EQ(TheGame()->c_decisionScore, 80);
}

TEST_F(PetaluneTest, FourFullRoundsAndAHalfScoreNinety) {
    BeginOwnLevel(2);
    for (int round = 0; round < 4; ++round) PlayRound();
    PlayRound(7);
    UntilShown("ContinueButton");
    // Each of the five rounds is worth 20, and the last one, with seven wrong seeds, brings half
    // of that.
    EXPECT_FLOAT_EQ(TheGame()->gameScore, 90);
}

TEST_F(PetaluneTest, APacketWithoutSeedsShowsZeroAndStrandedSeedsCanBeUsedUp) {
    using enum SoilType;
    BeginLevel(1);
    PlayRound();
    UntilText("Remember where");
    GardenPlan& plan = TheGame()->plan;
    // The plan is replaced before the packets come up, so they are drawn from these values. Lilac
    // has no seeds, lily grows in both its soils, and rose takes only the first of its two, loam.
    plan.packets = {{"lilac", {CHALK, LOAM}, 1, 0}, {"lily", {LOAM, CHALK}, 2, 3}, {"rose", {LOAM, CLAY}, 1, 1}};
    plan.plots = {{LOAM}, {CHALK}, {CHALK}, {CHALK}};
    UntilShown("SeedTool");
    EXPECT_EQ(Shown("Packet0")->Get<Game_Petalune_Flower>()->number->text, "0");
    // The empty Packet0 plants nothing. Lily stays chosen for all three plots, and the second tap
    // on Plot0 costs nothing.
    Play("tap Packet0 \n tap Plot1 \n tap Packet1 \n tap Plot0 \n tap Plot0 \n tap Plot1 \n tap Plot2");
    // Only chalk is left for the rose, so its seed can be planted at a loss of 50. Without that
    // the watering would not be reached.
    Play("until text No soil suits \n tap Packet2 \n tap Plot3 \n until shown WaterTool");
    EXPECT_EQ(TheGame()->roundScore, 3 * 70 - 50);
}

TEST_F(PetaluneTest, TheLineTellsOfATapWithoutASeedAndOfALostSeed) {
    using enum SoilType;
    BeginLevel(1);
    GardenPlan& plan = TheGame()->plan;
    plan.packets = {{"lilac", {CHALK, LOAM}, 1, 1}, {"lily", {LOAM, CHALK}, 1, 3}};
    plan.plots = {{CHALK}, {LOAM}, {LOAM}, {LOAM}};
    Play("until shown SeedTool \n tap Plot0 \n until text First tap a packet");
    // Lilac takes chalk only and Plot1 is loam. Its one seed is lost, the packet is no longer
    // chosen, and the next plot tapped asks for a packet again.
    Play("tap Packet0 \n until text then the soil \n tap Plot1 \n until text seed is lost");
    Play("expect hidden Packet0/Body/Ring \n tap Plot2 \n until text First tap a packet");
    EXPECT_EQ(plan.SeedsLeft(), 3);
    EXPECT_THAT(Values(CLICKDOWN_2), ElementsAre(1));
}

TEST_F(PetaluneTest, TheTutorialCanBePlantedAfterItWasLeftInItsCloseUp) {
    OpenLevel(1);
    UntilText("The soil each flower", 120);
    Wait(4.4f);
    const auto ring = Shown("BlinkingRing")->Get<OpacityGroup>();
    EXPECT_GT(ring->alpha, 0);
    // The ring has to lie on the swatches of the lilac, within one unit.
    EXPECT_LT(glm::distance(PlaceOf(ring->object), PlaceOf(Shown("Lilac/Body/Swatches"))), 1);
    // The tutorial is closed while the ring is showing. On the next opening the ring must be gone,
    // or it would be left over in the part about planting.
    Play("tap CloseHelpButton \n wait 1 \n tap HelpButton \n until text about planting \n wait 0.2");
    EXPECT_EQ(ring->alpha, 0);
    UntilText("Each type of flower", 120);
    Play("expect shown Lily \n expect shown Lilac/Body/Swatches \n tap Lily \n until text try planting");
    // The tap on Lily came before the invitation to try planting, so it must not have chosen the
    // packet.
    Play("tap DemoPlot0 \n expect hidden Flower \n until text First tap a packet");
    // Lily has a single seed for DemoPlot0, and a further tap on it only brings the message. Lilac
    // fills the other three plots.
    Play("tap Lily \n tap DemoPlot0 \n tap Lily \n until text no more seeds");
    for (int plot = 1; plot < 4; ++plot) Play("tap Lilac \n tap DemoPlot" + std::to_string(plot));
    UntilText("Press done");
}

}  // namespace
