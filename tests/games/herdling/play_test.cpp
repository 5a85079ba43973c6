/*
 * Tests a memory game in which a herd changes from round to round and the player taps what is new,
 * swapped, hidden or one of its kind. The rules tests deal many fields without a scene and check
 * their layout and counts. The others play rounds through Search, which waits for the next set of
 * sought animals, and TapAnimal, which tells the points a tap brought. Some levels come from a
 * table of the tests' own, which must be loaded between opening the level and starting play.
 */
#include <gmock/gmock.h>

#include <glm/geometric.hpp>
#include <numeric>

#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "gameframework/score/score_panel.h"
#include "gameframework/tables/level_system.h"
#include "games/decision/herdling/field/game_herdling_button_index.h"
#include "games/decision/herdling/field/game_herdling_pool_manager.h"
#include "games/decision/herdling/field/rosettes.h"
#include "games/decision/herdling/game_herdling.h"
#include "records/rows/game_best_statistic.h"
#include "tests/games/game_fixture.h"

namespace {

using enum TrackEventType;
using testing::ElementsAre;

TEST(HerdlingRulesTest, ListCellsAreSplitAtZeros) {
    // The zeros part the cell into 1, 2, nothing and 2. Each number is lowered by one to count
    // from 0, so the empty piece between two zeros becomes -1.
    EXPECT_THAT(HerdlingLevel::ReadAnimalTypeDataInCSV("102002"), ElementsAre(0, 1, -1, 1));
    // Numbers may have two digits: 13 becomes 12.
    EXPECT_THAT(HerdlingLevel::ReadAnimalTypeDataInCSV("509013"), ElementsAre(4, 8, 12));
}

TEST(HerdlingRulesTest, CountsAreLoweredFromTheEndBeforeRoundsAreDropped) {
    std::vector<int> counts{1, 3, 3, 2};
    // The sum of 9 is brought to 7 by taking one from the last count and one from the count before
    // it.
    Pasture::CutCounts(counts, 7);
    EXPECT_THAT(counts, ElementsAre(1, 3, 2, 1));
    // From 7 to 3, the count of 3 falls to 2 and the last two rounds are dropped, as 1 + 2 = 3.
    Pasture::CutCounts(counts, 3);
    EXPECT_THAT(counts, ElementsAre(1, 2));
}

TEST(HerdlingRulesTest, EveryFieldHasTheAnimalsOfItsRoundsApartFromEachOther) {
    // The remainders run through many mixes of herd size, rounds, rule and number of shapes,
    // including a herd of 0 to begin with.
    for (int deal = 0; deal < 600; ++deal) {
        const HerdlingLevel level{.environmentSpawnCount = deal % 31,
                                  .f_MinRadius = 120,
                                  .control = 0.2f,
                                  .choose_control = deal % 4 == 0,
                                  .maxSpawnPerWave = 3,
                                  .numberOfRounds = deal % 30 + 1,
                                  .GameType = static_cast<HerdlingLevel::Type>(deal % 3),
                                  .i_MaxNumOfShapes = deal % 11 + 3,
                                  .animalSpawnTypes = {0, 3}};
        const Pasture pasture = Pasture::Deal(level);
        const auto& animals = pasture.animals;
        for (const Pasture::Thing& animal : animals) {
            // Animals are taken as circles as wide as their size, which may touch but not overlap.
            for (const Pasture::Thing& other : animals)
                ASSERT_TRUE(&animal == &other ||
                            glm::distance(animal.place, other.place) >= (animal.size.x + other.size.x) / 2);
        }
        const auto& counts = pasture.spawnNumberPerRound;
        // The rounds can ask for no more animals than the field holds, and for no more than 25.
        ASSERT_LE(std::reduce(counts.begin(), counts.end()), std::min<int>(animals.size(), 25));
        const auto likeTheFirst = std::ranges::count(animals, animals[0].kind, &Pasture::Thing::kind);
        // A swap needs two different kinds, so the herd may not be all of one.
        ASSERT_TRUE(level.GameType != HerdlingLevel::SWAPPED_PAIR || likeTheFirst < std::ssize(animals));
        const auto isAlone = [&](const Pasture::Thing& animal) {
            return std::ranges::count(animals, animal.kind, &Pasture::Thing::kind) == 1;
        };
        // The first animal must be the only one of its kind, and no other animal may be alone in
        // its kind, or the round would have two answers.
        ASSERT_TRUE(level.GameType != HerdlingLevel::ONE_OF_A_KIND ||
                    (likeTheFirst == 1 && std::ranges::count_if(animals, isAlone) == 1));
    }
}

TEST(HerdlingRulesTest, WhereThereIsRoomNoPictureCoversAnother) {
    int covered = 0;
    for (int deal = 0; deal < 100; ++deal) {
        const Pasture pasture = Pasture::Deal(
            {.environmentSpawnCount = 10, .maxSpawnPerWave = 2, .numberOfRounds = 7, .animalSpawnTypes = {0, 3}});
        std::vector<Pasture::Thing> seen = pasture.animals;
        // Pictures are drawn at another scale than the size used for spacing, so they are scaled
        // before they are compared.
        for (Pasture::Thing& animal : seen) animal.size *= Pasture::PICTURE_SCALE;
        seen.insert(seen.end(), pasture.props.begin(), pasture.props.end());
        for (size_t one = 0; one < pasture.animals.size(); ++one) {
            // Meets each pair of animals once and each animal with each prop. Props are not
            // compared with each other.
            for (size_t other = one + 1; other < seen.size(); ++other) {
                const Vec2 room =
                    glm::abs(seen[one].place - seen[other].place) - (seen[one].size + seen[other].size) / 2.0f;
                // Two boxes overlap only if they do so on both axes; a gap on one axis is enough
                // to keep them apart.
                covered += room.x < 0 && room.y < 0;
            }
        }
    }
    // A few covered pictures in 100 fields are allowed, since places are drawn by chance.
    EXPECT_LT(covered, 20);
}

class HerdlingTest : public GameFixture<Game_Herdling> {
protected:
    HerdlingTest() : GameFixture({24, "herdling"}) {}

    void BeginOtherLevel(int level) {
        OpenLevel(level);
        // The level system comes with the scene, so the table can be changed only after the level
        // is open, and it must be reloaded before play begins.
        TheGame()->levelSys->levelObj = "../tests/games/herdling/other_levels.csv";
        TheGame()->levelSys->ReloadTextData();
        Player::BeginPlay(*this);
    }

    std::vector<int> Search() {
        // Without this first wait, a call made while the last round is still closing would return
        // that round's animals again.
        WaitUntil([] { return TheGame()->sought.empty(); }, "the round's end");
        WaitUntil([] { return !TheGame()->sought.empty(); }, "the search");
        return TheGame()->sought;
    }

    /// Gives the points that it brought.
    int TapAnimal(int index) {
        const int before = TheGame()->sessionScore;
        Tap("Animal" + std::to_string(index));
        return TheGame()->sessionScore - before;
    }

    void Solve() {
        // Search returns a copy, so the loop is not disturbed when the game changes its own list
        // at each tap.
        for (int index : Search()) TapAnimal(index);
    }
};

TEST_F(HerdlingTest, AStreakEarnsABonusAndASecondTapOnAnAnimalIsWrong) {
    // The deal is random, so the level is opened again until its second round brings 3 animals,
    // which the numbers below depend on.
    do {
        OpenScene("main");
        BeginOtherLevel(1);
    } while (TheGame()->field->pasture.spawnNumberPerRound[1] != 3);
    Search();
    EXPECT_EQ(TapAnimal(0), 10);
    EXPECT_THAT(Search(), ElementsAre(1, 2, 3));
    Play("until text 3 new animals");
    EXPECT_EQ(TapAnimal(1), 20);
    Play("wait 2 \n expect text still to tap: 2 \n expect shown Animal1/AnswerMark");
    // Values in braces are worked out from left to right, so the taps fall in this order. The
    // second tap on animal 2 costs 10 and breaks the streak, which is why animal 3 brings 10 and
    // not 20.
    EXPECT_THAT((std::array{TapAnimal(2), TapAnimal(2), TapAnimal(3)}), ElementsAre(20, -10, 10));
    UntilShown("ContinueButton");

    // 50 of 70 points; the rounds' taps were right to 1 and 3/4, and the streak of 3 is short of the 4 animals.
    EXPECT_NEAR(TheGame()->levelScore, 71.43f, 0.01f);
    EXPECT_EQ(TheGame()->c_memoryScore, 73);
    EXPECT_THAT((std::array{TheGame()->statistic1, TheGame()->statistic2}), ElementsAre(87.5f, 100));
    // One entry for each tap, with 0 for the repeated one.
    EXPECT_THAT(Values(CLICKDOWN_1), ElementsAre(1, 1, 1, 0, 1));
    EXPECT_THAT(Values(TOTALCLICKS), ElementsAre(5));
}

TEST_F(HerdlingTest, TheRowTellsNewFromSwappedAndHiddenAnimalsAndRightFromWrong) {
    BeginOtherLevel(5);
    std::vector<Pasture::Thing>& animals = TheGame()->field->pasture.animals;
    // Gives the herd two kinds in turn, whatever was dealt, so that there is always a different
    // animal to swap with.
    for (size_t i = 0; i < animals.size(); ++i) animals[i].kind = static_cast<int>(i % 2);
    // Nine rounds with one answer each. The wrong taps come before the right one, so each round is
    // still solved.
    for (int wrongTaps : {0, 3, 1, 0, 0, 0, 0, 0, 0}) {
        const std::vector<int> answers = Search();
        for (int tap = 0; tap < wrongTaps; ++tap) TapAnimal(0);
        for (int index : answers) TapAnimal(index);
    }
    UntilShown("ContinueButton");
    const Json row = BehaviourRow();
    // Six new, two swapped and one hidden animal make the 9 to be tapped. The correct share is (7
    // + 1/4 + 1/2) / 9 = 86.11%, and the longest run of right taps is the one that ends round 3
    // and the six after it.
    for (auto [column, value] : {std::pair("New_Animals_Identified", 6.0f),
                                 {"Correct_Swaps_Identified", 2},
                                 {"Hidden_Animals_Found", 1},
                                 {"Incorrect_Animals_Chosen", 4},
                                 // Seven rounds without a wrong tap, 1 / 4 and 1 / 2.
                                 {"Pct_Of_Correct_Taps", 86.11f},
                                 {"Pct_Of_Time_Left_In_Timer", 0},
                                 {"Number_Of_Consecutive_Rights", 7},
                                 {"Number_Of_Consecutive_Wrongs", 2},
                                 {"Number_Of_Animals_To_Be_Tapped_In_Level", 9}})
        EXPECT_NEAR(std::stof(row[column].AsString()), value, 0.01f) << column;
}

TEST_F(HerdlingTest, ThreeMissesFailAnUntimedHideRoundAndTheNextRightTapEarnsPoints) {
    BeginLevel(1);
    for (int round = 1; round < 6; ++round) Solve();
    // The sixth round hides an animal. Its picture is kept here, because the test asks for it
    // again after the round has failed.
    const Ref<Picture> hidden = TheGame()->field->DisplayShapes_List[Search()[0]]->picture;
    EXPECT_FALSE(hidden->object->IsShown());
    const int before = TheGame()->sessionScore;
    // A corner with no animal in it. Each miss costs 10, and the third ends the round.
    for (int miss = 0; miss < 3; ++miss) TapAt({10, 1070});
    EXPECT_EQ(TheGame()->sessionScore, before - 30);

    const std::vector<int> next = Search();
    // A failed round must bring the hidden animal back.
    EXPECT_TRUE(hidden->object->IsShown());
    for (int index : next) EXPECT_GT(TapAnimal(index), 0);
    UntilShown("ContinueButton");
    // Six of the seven rounds were solved without fault, 85.71%, which the opening page shows as
    // 85%.
    EXPECT_NEAR(TheGame()->statistic1, 600.0f / 7, 0.01f);
    EXPECT_EQ(TheGame()->myscorePanel->stat2Value->text, "100%");

    OpenScene("main");
    OpenLevel(1);
    Play("until shown PlayButton \n wait 1 \n expect text 85% \n expect text 100%");
}

TEST_F(HerdlingTest, AMissCostsTheGoldOfThePrizeAndIsShownAsAWrongTapButCostsNoMemoryScore) {
    BeginLevel(1);
    for (int round = 1; round < 6; ++round) Solve();
    const int hidden = Search()[0];
    TapAt({10, 1070});
    TapAnimal(hidden);
    Wait(0.5f);
    int golden = 0;
    for (const Ref<Picture>& prize : TheGame()->rosettes->object->All<Picture>())
        golden += prize->image.ends_with("gold.svg");
    // Five rounds without fault earned gold; the sixth, with its miss, did not.
    EXPECT_EQ(golden, 5);

    Solve();
    UntilShown("ContinueButton");
    // Six full rounds and one at half, for one right touch out of two: 650 / 7 = 92.86. The stored
    // share stays at 100, because a miss is no tap on an animal.
    EXPECT_NEAR(TheGame()->statistic1, 650.0f / 7, 0.01f);
    EXPECT_EQ(BehaviourRow()["Pct_Of_Correct_Taps"].AsString(), "100.00");
    EXPECT_THAT(Values(NUMOFCOMBOWRONG), ElementsAre(0));
    EXPECT_EQ(TheGame()->c_memoryScore, 100);
}

TEST_F(HerdlingTest, AWrongTapInARoundThatTimesOutCostsThatRoundsShareAndNoTapNone) {
    BeginLevel(4);
    Solve();
    Search();
    TapAnimal(0);
    Play("until text Time's up");
    // Waits for the third round to open, so that the next "Time's up" is that round's and not
    // still the second's.
    Search();
    Play("until text Time's up");
    for (int round = 4; round <= TheGame()->MAX_ROUND(); ++round) Solve();
    UntilShown("ContinueButton");
    // Of nine rounds seven were solved. The round without a tap is left out here, so 7 / 8 = 87.5,
    // while the stored share counts it and gives 7 / 9 = 77.78.
    EXPECT_EQ(TheGame()->statistic1, 87.5f);
    EXPECT_EQ(BehaviourRow()["Pct_Of_Correct_Taps"].AsString(), "77.78");
    EXPECT_THAT(Values(NUMOFCOMBOWRONG), ElementsAre(1));
}

TEST_F(HerdlingTest, AnOldAnimalIsGoneWhenNewOnesHaveCome) {
    BeginLevel(6);
    // Takes chance out of it: from round 4 on, an old animal is certain to go.
    TheGame()->rules.disappearProbability = 100;
    TheGame()->rules.roundSpawnThreshold = 4;
    for (int round = 1; round < 4; ++round) Solve();
    // The animal is still there 2 seconds into the round and may be missing only when the search
    // begins, or its going would give the new ones away.
    Play("until text Round 4 \n wait 2 \n expect shown Animal0");
    Search();
    ExpectHidden("Animal0");
}

TEST_F(HerdlingTest, AHintWorksOnlyDuringTheSearchAndShowsTheHiddenAnimal) {
    BeginLevel(1);
    for (int round = 1; round < 6; ++round) Solve();
    Play("until text One animal will hide \n wait 3");
    // Touched while the animal is still about to hide, when the button must do nothing: the count
    // stays at 3.
    TapAt(PlaceOf(Shown("HintButton")));
    ExpectText("Hints: 3");
    const Ref<Picture> hidden = TheGame()->field->DisplayShapes_List[Search()[0]]->picture;
    // During the search the same button works, uses up one hint and shows the hidden picture.
    Play("tap HintButton \n expect text Hints: 2");
    EXPECT_TRUE(hidden->object->IsShown());
    Play("wait 4 \n expect text in the circle \n expect shown Animal" + std::to_string(TheGame()->sought[0]) + "/Ring");
}

TEST_F(HerdlingTest, AHerdOfOneKindGetsNoSwapAndTwentyFiveAnimalsAreWorth630) {
    BeginOtherLevel(4);
    // With a single kind in the herd a swap could not be seen, so each round must bring a new
    // animal instead.
    for (Pasture::Thing& animal : TheGame()->field->pasture.animals) animal.kind = 0;
    for (int round = 0; round < 25; ++round) {
        ASSERT_THAT(Search(), ElementsAre(round));
        TapAnimal(round);
    }
    // The first tap in a streak brings 10 points, the second to tenth 20 each, and those from the
    // eleventh on 30 each.
    EXPECT_EQ(TheGame()->sessionScore, 10 + 9 * 20 + 15 * 30);
    // Set to half of 630 before the result is worked out, so that the level score must be 50.
    TheGame()->sessionScore = 315;
    UntilShown("ContinueButton");
    EXPECT_EQ(TheGame()->maxGameScore, 630);
    EXPECT_EQ(TheGame()->levelScore, 50);
    EXPECT_EQ(TheGame()->statistic1, 100);
    EXPECT_EQ(TheGame()->myscorePanel->stat2Value->text, "-");
    // This level has no time left to measure, so no best value may be stored for it, just as the
    // panel shows a dash.
    EXPECT_FALSE(DatabaseHandler::instance->QueryGameBestStatistic(24, 4, "TimeLeftPercentage"));
}

TEST_F(HerdlingTest, TheVerdictStandsForTwoAndAHalfSecondsAndThenUntilATap) {
    BeginOtherLevel(1);
    for (int round = 0; round < 2; ++round) Solve();
    UntilText("Well done");
    Wait(2);
    // Comes 2 seconds after the verdict, too early to count. The check after the next wait, 4.2
    // seconds in, shows both that this tap was ignored and that the verdict does not leave by
    // itself.
    TapAt({10, 1070});
    Wait(2.2f);
    ExpectHidden("ContinueButton");
    TapAt({10, 1070});
    Wait(1.2f);
    Shown("ContinueButton");
}

TEST_F(HerdlingTest, InANewHerdBothSwappedAnimalsSolveTheRound) {
    BeginOtherLevel(2);
    for (int points : {10, 20}) {
        const std::vector<int> pair = Search();
        // The first tap of a pair brings nothing; the points come when the second completes it, 10
        // and then 20 as the streak grows. The braces keep the taps in order.
        EXPECT_THAT((std::array{TapAnimal(pair[0]), TapAnimal(pair[1])}), ElementsAre(0, points));
    }
    UntilShown("ContinueButton");
    EXPECT_EQ(TheGame()->levelScore, 0);
}

TEST_F(HerdlingTest, FifteenSecondsWithoutATapEndTheSearchForTheOneOfItsKind) {
    BeginOtherLevel(3);
    Search();
    EXPECT_EQ(TapAnimal(0), 10);
    Search();
    // The limit lies between this check at 14.5 seconds and the next at 16, counted from the start
    // of the second search.
    Wait(14.5f);
    EXPECT_TRUE(TheGame()->gameOngoing);
    Wait(1.5f);
    EXPECT_FALSE(TheGame()->gameOngoing);
}

}  // namespace
