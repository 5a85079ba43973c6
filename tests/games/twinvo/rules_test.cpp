/*
 * Deals mazes and questions over and over and checks what must hold however chance falls, without
 * running the game. Where a test sweeps the difficulty, turn % 20 + 1 gives each value from 1 to
 * 20 equally often. Inside these loops ASSERT ends a test at its first bad deal instead of
 * repeating the failure a thousand times. The last two tests compare TaskTally and TaskLoad with
 * sums done by hand.
 */
#include <gmock/gmock.h>

#include <set>

#include "games/traffic/twinvo/rules/odd_one_out.h"
#include "games/traffic/twinvo/rules/ordering.h"
#include "games/traffic/twinvo/rules/task_load.h"
#include "games/traffic/twinvo/rules/task_tally.h"
#include "games/traffic/twinvo/rules/three_choices.h"
#include "tests/players/twinvo_player.h"

namespace {

TEST(TwinvoRulesTest, AMazeIsATreeWithTwoGatesThatCanBeSolvedAndRetraced) {
    for (auto [difficulty, size] : {std::pair(3, 5), {12, 7}, {25, 8}}) {
        for (int deal = 0; deal < 300; ++deal) {
            MazeGrid grid = MazeGrid::Deal(difficulty);
            ASSERT_EQ(grid.MazeSize, size);
            int openSides = 0;
            for (int index = 0; index < size * size; ++index) {
                for (const auto& side : MazeGrid::SIDES) openSides += grid.IsOpen({index % size, index / size}, side);
            }
            // A tree of n cells has n - 1 passages, and each is open from both of its cells. The
            // two gates add one side each. For size 5 that makes 2 × 24 + 2 = 50.
            ASSERT_EQ(openSides, 2 * (size * size - 1) + 2);
            // Each remainder is zero in the first and the last column or row. Just one of the two
            // may be, so a gate lies at the edge but never in a corner.
            for (MazeGrid::Cell gate : {grid.StartPos, grid.EndPos})
                ASSERT_NE(gate.x % (size - 1) == 0, gate.y % (size - 1) == 0);

            // The cell outside the start gate is not part of the maze, so stepping there must
            // leave the path as it is.
            grid.Enter(grid.StartPos + grid.outward);
            ASSERT_EQ(grid.path.size(), 1u);
            const auto way = TwinvoMoves::WayOut(grid);
            for (MazeGrid::Cell cell : way) grid.Enter(cell);
            ASSERT_TRUE(grid.IsSolved());
            // Walking the same way back must shorten the path again until only the start is left,
            // instead of adding the cells a second time.
            for (auto cell = way.rbegin(); cell != way.rend(); ++cell) grid.Enter(*cell);
            ASSERT_EQ(grid.path.size(), 1u);
        }
    }
}

/// Black to purple, as the questions number them: the pairs that a red-green-blind player can't tell apart.
const std::set<std::set<int>> LIKE_COLORS{{2, 3}, {2, 5}, {3, 5}, {4, 5}, {6, 7}};

TEST(TwinvoRulesTest, OnlyTheOddShapeHasATraitOfItsOwnAndHalfOfManyShapesDifferInTheOthers) {
    std::map<int, std::set<size_t>> counts;
    for (int turn = 0; turn < 4000; ++turn) {
        const int difficulty = turn % 20 + 1;
        const OddShapes deal = OddShapes::Deal(difficulty);
        counts[difficulty].insert(deal.looks.size());
        for (int shape = 0; shape < std::ssize(deal.looks); ++shape) {
            int ownTraits = 0;
            for (int trait = 0; trait < OddShapes::TRAITS; ++trait) {
                const auto shares = [&](const auto& look) { return look[trait] == deal.looks[shape][trait]; };
                ownTraits += std::ranges::count_if(deal.looks, shares) == 1;
            }
            // The comparison counts as 1 or 0: the odd shape has exactly one trait that no other
            // shares, and the others have none.
            ASSERT_EQ(ownTraits, shape == deal.Answer);
        }

        const int half = std::ssize(deal.looks) / 2;
        int commonTraits = 0;
        for (int trait = 0; trait < OddShapes::TRAITS; ++trait) {
            std::map<int, int> shapes;
            for (const auto& look : deal.looks) ++shapes[look[trait]];
            // Takes the odd shape out of the count. A variant that it alone had must go entirely,
            // or its zero would stay as an entry and hide a common trait.
            if (--shapes[deal.looks[deal.Answer][trait]] == 0) shapes.erase(deal.looks[deal.Answer][trait]);
            commonTraits += shapes.size() == 1;
            // Where a trait splits the other shapes, no group may be so small that it looks odd
            // itself. With nine shapes half is 4, so each group has at least 3.
            for (const auto& [variant, count] : shapes) ASSERT_GE(count, half - 1);
        }
        ASSERT_EQ(commonTraits, deal.looks.size() > 5 ? deal.CommonTraits : 3);

        const auto colorOf = [](const auto& look) { return look[OddShapes::COLOR]; };
        const int odd = colorOf(deal.looks[deal.Answer]);
        // Another shape has the same color, so color is not what sets the odd one apart, and like
        // colors do no harm.
        if (std::ranges::count(deal.looks, odd, colorOf) > 1) continue;
        // The looks count colors from 0 and LIKE_COLORS from 1. The odd shape compared with itself
        // gives a set of one number, which is never among the pairs.
        for (const auto& look : deal.looks) ASSERT_FALSE(LIKE_COLORS.contains({odd + 1, colorOf(look) + 1}));
    }
    // Each difficulty has had 200 deals, enough for all its sizes to turn up. The set is sorted,
    // so they are listed in rising order.
    EXPECT_THAT(counts[3], testing::ElementsAre(4));
    EXPECT_THAT(counts[10], testing::ElementsAre(4, 5, 6, 7, 8));
    EXPECT_THAT(counts[20], testing::ElementsAre(4, 5, 6, 7, 8, 9));
}

TEST(TwinvoRulesTest, OnlyTheOddWordIsAloneInItsCategory) {
    // Gives the place of the category in the list and not its name, so two words are of one
    // category if these places are equal.
    const auto categoryOf = [](const std::string& key) {
        return std::ranges::find_if(OddWords::Words, [&](const auto& list) { return std::ranges::count(list, key); });
    };
    const auto categoryWith = [&](const OddWords& deal, const std::string& key) {
        return std::ranges::count(deal.keys, categoryOf(key), categoryOf) > 0;
    };
    for (int turn = 0; turn < 4000; ++turn) {
        const OddWords deal = OddWords::Deal(turn % 20 + 1);
        // These go together in some language, though they are of two categories.
        for (auto [word, other] :
             {std::pair("MOUSE", "DESK"), {"MONKEY", "BANANA"}, {"APPLE", "MARY"}, {"GREEN", "MARY"}, {"LEMON", "RED"}})
            ASSERT_FALSE(std::ranges::count(deal.keys, word) && categoryWith(deal, other)) << word;
        ASSERT_EQ(std::set(deal.keys.begin(), deal.keys.end()).size(), deal.keys.size());
        for (int word = 0; word < std::ssize(deal.keys); ++word) {
            // Among five words the odd one must find only itself in its category, and each of the
            // others must find four.
            ASSERT_EQ(std::ranges::count(deal.keys, categoryOf(deal.keys[word]), categoryOf),
                      word == deal.Answer ? 1 : std::ssize(deal.keys) - 1);
        }
    }
}

TEST(TwinvoRulesTest, ThreeDifferentChoicesHoldTheAnswer) {
    for (int turn = 0; turn < 4000; ++turn) {
        const ColorQuestion color = ColorQuestion::Deal();
        ASSERT_EQ(color.choices[color.Answer], color.asksMeaning ? color.word : color.ink);
        ASSERT_THAT(color.choices, testing::AllOf(testing::Contains(color.word), testing::Contains(color.ink)));
        // Matters only when the ink is asked for, because then the choices have to be told apart
        // from a color that is seen.
        for (int choice : color.choices) ASSERT_FALSE(!color.asksMeaning && LIKE_COLORS.contains({color.ink, choice}));

        const int difficulty = turn % 20 + 1;
        const SumQuestion sum = SumQuestion::Deal(difficulty);
        const int x = sum.left.value, y = sum.right.value, result = sum.choices[sum.Answer];
        // The operation is the index: 0 adds, 1 subtracts, 2 multiplies and 3 divides. Division is
        // checked as a product, so a quotient with a remainder fails too.
        ASSERT_TRUE((std::array{x + y == result, x - y == result, x * y == result, x == y * result}[sum.operation]));
        // Opens one more operation every five levels of difficulty: only addition up to 4,
        // subtraction from 5, multiplication from 10 and division from 15.
        ASSERT_LE(sum.operation, difficulty / 5);
        for (auto operand : {sum.left, sum.right})
            ASSERT_TRUE(!operand.asWord || (difficulty > 10 && operand.value <= 12));

        for (auto choices : {color.choices, sum.choices})
            ASSERT_EQ(std::set(choices.begin(), choices.end()).size(), 3u);
    }
}

TEST(TwinvoRulesTest, AnOrderingRunsStrictlyOneWay) {
    for (int turn = 0; turn < 1000; ++turn) {
        const Ordering deal = Ordering::Deal(turn % 20 + 1, 3, 10);
        ASSERT_THAT(deal.shown, testing::UnorderedElementsAreArray(deal.Items));
        ASSERT_THAT(deal.shown, testing::Each(testing::AllOf(testing::Ge(3), testing::Le(10))));
        // The sign turns a falling order into a rising one: 9, 7 gives -2 × -1 = 2. Two equal
        // numbers give 0 and fail.
        for (size_t i = 1; i < deal.Items.size(); ++i)
            ASSERT_GT((deal.Items[i] - deal.Items[i - 1]) * (deal.descending ? -1 : 1), 0);
    }
}

TEST(TwinvoRulesTest, OnlyAnswersCountAsSwitches) {
    TaskTally tally;
    tally.Add(TaskID::TOP, TaskResult::COMPLETED, 1);
    tally.Add(TaskID::BOTTOM, TaskResult::TIMEOUT, 1);
    tally.Add(TaskID::TOP, TaskResult::COMPLETED, 1);
    // The timeout at the bottom is passed over, so both answers are at the top. Without a switch
    // the whole score is 0, though two tasks were solved.
    EXPECT_EQ(tally.MultitaskScore(), 0);
    tally.Add(TaskID::BOTTOM, TaskResult::FAILED, 1);
    // Four tasks were dealt. The three answers have two steps between them, one of which is a
    // switch, and two of the four tasks were solved.
    EXPECT_FLOAT_EQ(tally.MultitaskScore(), 0.2f * 4 / 90 + 0.6f / 2 + 0.2f / 2);
}

TEST(TwinvoRulesTest, EachKindWeighsInByItsOwnMeasure) {
    // Fields that are not named keep their defaults. The empty load must give 0 although there is
    // no task to divide by. The two Stroop cases differ only in the level, 8 or 9, and show where
    // it raises the difficulty.
    const std::tuple<TaskLoad, int, float> cases[] = {
        {{}, 1, 0},
        {{.task_stroop = 2}, 8, 0.8f},
        {{.task_stroop = 2}, 9, 1},
        {{.task_semantic = 2, .word_amt = 8}, 9, 0.84f},
        {{.task_visual = 1, .commonTrait = 2, .shapeOdd_amt = 9}, 1, 0.6f},
        {{.task_lettersort = 2, .letter_amt = 9, .letter_decrease = 1}, 1, 0.7f},
        {{.task_numbersort = 1, .task_shapesort = 1, .num_amt = 4, .shape_amt = 5}, 1, 0.75f},
        {{.task_maze = 3, .task_math = 1, .maze_size = 6, .mathQtn = 3}, 1, 0.8125f},
        {{.task_shell = 1, .task_bubble = 1, .shell_numRotation = 3, .bubble_amt = 6}, 1, 0.625f},
    };
    // EXPECT lets the remaining cases run after one has failed, and the tolerance allows for float
    // rounding.
    for (const auto& [load, level, difficulty] : cases) EXPECT_NEAR(load.Difficulty(level), difficulty, 1e-5);
}

}  // namespace
