/*
 * Deals adult rounds in bulk and checks what a single deal must satisfy, and also what turns up
 * over all of them, such as the sets of angles, digits and places. The last two tests use fixed
 * rounds instead and check the scoring and the solution.
 */
#include "assessment/adult/questions/rounds.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <set>

TEST(AdultRounds, TheAlteredBoardDiffersInItsDarkestAndLightestTileAlone) {
    int onTheLeft = 0;
    std::set<int> angles;
    for (int i = 0; i < 1000; ++i) {
        const RotationRound round = RotationRound::Deal();
        ASSERT_EQ(std::set(round.model.begin(), round.model.end()).size(), 16u);
        for (int tile = 0; tile < 16; ++tile) {
            const int level = round.model[tile];
            ASSERT_EQ(round.altered[tile], level == 0 ? 15 : level == 15 ? 0 : level);
        }
        onTheLeft += round.LeftIsCorrect;
        angles.insert(round.angle);
    }
    // A fair choice strays by about 16 in 1000 deals, so 60 leaves almost four times that.
    EXPECT_NEAR(onTheLeft, 500, 60);
    EXPECT_THAT(angles, testing::ElementsAre(-90, 90, 180));
}

TEST(AdultRounds, EveryBoardHasFiveMirroredDigitsAndNeverInItsLastTwoPlaces) {
    std::set<int> digits;
    std::set<int> places;
    for (int i = 0; i < 2000; ++i) {
        const MirrorRound round = MirrorRound::Deal();
        ASSERT_EQ(std::ranges::count(round.tiles, true, &MirrorRound::Tile::mirrored), 5);
        for (int place = 0; place < 10; ++place) {
            digits.insert(round.tiles[place].digit);
            if (round.tiles[place].mirrored) places.insert(place);
        }
    }
    EXPECT_THAT(digits, testing::ElementsAre(1, 2, 3, 4, 5, 6, 7));
    EXPECT_THAT(places, testing::ElementsAre(0, 1, 2, 3, 4, 5, 6, 7));
}

TEST(AdultRounds, OnlyTheFirstRowOfDigitsCanHoldANineAndItHasFour) {
    std::string first;
    std::string later;
    for (int i = 0; i < 100; ++i) {
        first += DigitRound::Deal(true, 6, false).digits;
        later += DigitRound::Deal(false, 6, false).digits;
    }
    // These are 100 deals of four digits, although 6 is passed for both rows.
    EXPECT_EQ(first.size(), 400u);
    EXPECT_EQ(later.size(), 600u);
    EXPECT_EQ(std::ranges::max(first), '9');
    EXPECT_EQ(std::ranges::max(later), '8');
}

TEST(AdultRounds, ADigitCountsOnlyInItsPlace) {
    // "4791" has only the 4 and the 7 in place, and "719" has none, since nothing is shifted to
    // fit. Reversed, "4719" has to be typed as "9174". Digits beyond the fourth are ignored.
    const struct {
        bool reversed;
        const char* typed;
        int points;
    } cases[] = {{false, "4791", 2}, {false, "47", 2},  {false, "471900", 4},
                 {false, "719", 0},  {true, "9174", 4}, {true, "4719", 0}};
    for (const auto& one : cases)
        EXPECT_EQ((DigitRound{"4719", one.reversed}.DigitsInPlace(one.typed)), one.points) << one.typed;
}

TEST(AdultRounds, ASumFromTenOnTakesTwoSymbols) {
    // Digit n has the symbol 10 + n, so 9 + 9 = 18 is written with the symbols 11 and 18.
    CodingRound round{.key = {10, 11, 12, 13, 14, 15, 16, 17, 18, 19}};
    const std::pair<std::array<int, 2>, std::vector<int>> cases[] = {
        {{0, 0}, {10}}, {{4, 5}, {19}}, {{5, 5}, {11, 10}}, {{9, 9}, {11, 18}}};
    for (const auto& [operands, solution] : cases) {
        round.operands = operands;
        EXPECT_EQ(round.Solution(), solution);
    }
}
