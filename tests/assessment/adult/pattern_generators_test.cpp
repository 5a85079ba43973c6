/*
 * Checks generated picture puzzles by solving them a second time. A `PatternRule` pairs a
 * generator with a solver, which works out the ninth cell from cells 0 to 7, counted row by row,
 * and the test compares the result with the answer marked as correct. Solvers may also put
 * expectations on the shown cells, so a puzzle that contradicts its own rule fails even where the
 * answer agrees.
 */
#include "assessment/adult/patterns/pattern_generators.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <bitset>
#include <functional>
#include <set>

namespace {

/// Each of these finds the missing figure as a person would, from the eight cells that are shown.
struct Solver {
    using Question = PatternQuestion;
    using Figure = Question::Figure;
    static constexpr int BLANK = 5;

    template <class Kind>
    static Kind At(const Question& question, int cell) {
        return std::get<Kind>(question.cells.at(cell));
    }

    // The part number / 7 is shared along the row and number % 7 along the diagonal, so the
    // missing cell has the remainder of cell 4. With 15 in cell 6 and 3 in cell 4 the answer is 14
    // + 3 = 17.
    static Figure Dots(const Question& q) {
        const auto number = [&](int cell) { return At<Question::Sprite>(q, cell).number; };
        EXPECT_EQ(number(1) % 7, (number(0) + 1) % 7);
        EXPECT_EQ(number(3) % 7, number(2) % 7);
        EXPECT_EQ(number(7) % 7, number(2) % 7);
        EXPECT_NE(number(6) / 7, number(3) / 7);
        return Question::Sprite{Question::Sprite::ITEMS, number(6) / 7 * 7 + number(4) % 7, 0};
    }

    // Continues the last row by repeating its step: picture 3 at angle 40 and picture 4 at 100
    // give picture 5 at 160. In a series of five that would fail the range check, since its
    // numbers end at 4.
    static Figure Turned(const Question& q) {
        const auto left = At<Question::Sprite>(q, 6);
        const auto middle = At<Question::Sprite>(q, 7);
        const Question::Sprite next{left.set, 2 * middle.number - left.number, 2 * middle.angle - left.angle};
        EXPECT_EQ(std::abs(next.number - left.number), 2);
        EXPECT_THAT(next.number,
                    testing::AllOf(testing::Ge(0), testing::Lt(left.set == Question::Sprite::SERIES_OF_FIVE ? 5 : 8)));
        EXPECT_EQ(next.angle, 160);
        return next;
    }

    static std::bitset<20> Bits(const Question& q, int cell) {
        return std::bitset<20>(At<Question::Parts>(q, cell).pattern);
    }

    // A bitset of 20 prints 20 characters, so the zeros in front are cut off to the length of the
    // first cell's pattern: for a length of 4, the last 4 remain. This needs patterns of at most
    // 20 characters.
    static Figure Like(const Question& q, std::bitset<20> bits) {
        const auto sample = At<Question::Parts>(q, 0);
        EXPECT_TRUE(bits.any());
        return Question::Parts{sample.figure, bits.to_string().substr(20 - sample.pattern.size())};
    }

    template <class Operation>
    static Figure Combined(const Question& q) {
        for (int first : {0, 3}) EXPECT_EQ(Bits(q, first + 2), Operation()(Bits(q, first), Bits(q, first + 1)));
        return Like(q, Operation()(Bits(q, 6), Bits(q, 7)));
    }

    // The missing cell has the parts of cell 6, which starts its row, and those that cells 2 and 5
    // above it share: 00100 with 01010 and 01001 gives 01100.
    static Figure RowAndColumn(const Question& q) {
        EXPECT_EQ((Bits(q, 0) | Bits(q, 4) | Bits(q, 6) | Bits(q, 2)).count(), 5u);
        return Like(q, Bits(q, 6) | (Bits(q, 2) & Bits(q, 5)));
    }

    /// Every place of the cell before goes to `moved(place)`, where its picture is `changed(picture)`.
    static Figure NextGrid(const Question& q, const std::function<int(int)>& moved,
                           const std::function<int(int)>& changed) {
        // `moved` has to send the nine places to nine different ones, or some place of the new
        // grid would never be filled.
        const auto after = [&](int cell) {
            Question::MiniGrid next;
            for (int place = 0; place < 9; ++place)
                next.pictures[moved(place)] = changed(At<Question::MiniGrid>(q, cell).pictures[place]);
            return Figure(next);
        };
        // Cells 2 and 5 end their rows, so no step is expected from them to the next cell.
        for (int cell : {0, 1, 3, 4, 6}) EXPECT_TRUE(after(cell) == q.cells[cell + 1]) << cell;
        return after(7);
    }
    // Adding 7 modulo 9 goes back by two with wrap-around: place 2 goes to 0 and place 0 to 7.
    static Figure TwoBack(const Question& q) {
        EXPECT_EQ(std::ranges::count(At<Question::MiniGrid>(q, 7).pictures, BLANK), 7);
        return NextGrid(q, [](int place) { return (place + 7) % 9; }, std::identity());
    }
    // The top right place 2 goes to 0, and 0 goes to 6. The centre, place 4, stays where it is and
    // must hold one of the two marks.
    static Figure QuarterTurnLeft(const Question& q) {
        EXPECT_EQ(std::ranges::count(At<Question::MiniGrid>(q, 7).pictures, BLANK), 7);
        EXPECT_NE(At<Question::MiniGrid>(q, 7).pictures[4], BLANK);
        return NextGrid(q, [](int place) { return 3 * (2 - place % 3) + place / 3; }, std::identity());
    }
    // The first two grids have to differ, because pictures that rise by 7 from place to place, as
    // 0, 7, 14, 0, would come out of this step unchanged.
    static Figure Advancing(const Question& q) {
        EXPECT_FALSE(q.cells[0] == q.cells[1]);
        return NextGrid(q, [](int place) { return (place + 1) % 9; }, [](int picture) { return (picture + 7) % 21; });
    }

    // Takes the last row to hold the same three figures as the first, so the first row's sum less
    // the two shown leaves the third: 1 + 4 + 6 - 6 - 1 = 4.
    static Figure EachOnce(const Question& q) {
        Question::Nested rest{};
        for (int cell : {0, 1, 2, 6, 7}) {
            rest.outer += (cell < 3 ? 1 : -1) * At<Question::Nested>(q, cell).outer;
            rest.inner += (cell < 3 ? 1 : -1) * At<Question::Nested>(q, cell).inner;
        }
        for (int above : {2, 5}) {
            EXPECT_NE(At<Question::Nested>(q, above).outer, rest.outer);
            EXPECT_NE(At<Question::Nested>(q, above).inner, rest.inner);
        }
        return rest;
    }

    static Figure TurningParts(const Question& q) {
        auto figure = At<Question::Turning>(q, 7);
        for (int& variant : figure.variants) variant = (variant + 1) % 4;
        return figure;
    }

    static Figure CrossedLines(const Question& q) {
        return Question::Lines{At<Question::Lines>(q, 2).at(0), At<Question::Lines>(q, 6).at(1)};
    }

    // Adds a third line as far from the second as that is from the first: offsets 10 and 30 call
    // for 50.
    static Figure ParallelLines(const Question& q) {
        Question::Lines lines = At<Question::Lines>(q, 5);
        lines.push_back({lines.at(0).vertical, 2 * lines.at(1).offset - lines[0].offset});
        return lines;
    }
};

struct PatternRule {
    std::string name;
    std::function<PatternQuestion()> make;
    PatternQuestion::Figure (*solve)(const PatternQuestion&);
    /// No two answers are alike.
    bool answersDiffer = true;
};

// GoogleTest finds this function by its name and takes the test names from it too, so each rule
// needs a unique name of letters and digits.
void PrintTo(const PatternRule& rule, std::ostream* out) { *out << rule.name; }

std::vector<PatternRule> PatternRules() {
    using Make = PatternGenerators;
    const auto question = [](int number) { return [=] { return Make::OfSequence(number); }; };
    const auto exclusive = Solver::Combined<std::bit_xor<>>;
    const auto inclusive = Solver::Combined<std::bit_or<>>;
    return {
        {"Dots", question(1), Solver::Dots},
        {"Sticks", question(2), exclusive, false},
        {"Turned", question(3), Solver::Turned},
        {"Compound", question(4), Solver::RowAndColumn},
        {"DotsAndLines", question(5), inclusive},
        {"TwoMarks", question(6), Solver::TwoBack},
        {"Nested", question(7), Solver::EachOnce},
        {"CirclingMark", question(8), Solver::QuarterTurnLeft},
        {"Arrows", question(9), exclusive},
        {"Symbols", question(10), Solver::Advancing, false},
        {"LongSeries", [] { return Make::rotatePattern(PatternQuestion::Sprite::SERIES_OF_EIGHT); }, Solver::Turned},
        {"Curves", [] { return Make::curveTemplateQ(template_diagram::XOR, 0); }, exclusive},
        {"Cube", Make::cubeTemplateQ, inclusive},
        {"TurningParts", [] { return Make::rotateTemplateQ(1); }, Solver::TurningParts, false},
        {"CrossedLines", [] { return Make::linePattern(true, 156); }, Solver::CrossedLines, false},
        {"ParallelLines", [] { return Make::linePattern(false, 156); }, Solver::ParallelLines, false}};
}

class PatternRuleTest : public testing::TestWithParam<PatternRule> {};

}  // namespace

TEST_P(PatternRuleTest, TheRightAnswerIsWhatTheShownCellsDemandAndStandsAnywhere) {
    std::set<int> places;
    for (int i = 0; i < 1000 && !HasFailure(); ++i) {
        const PatternQuestion question = GetParam().make();
        EXPECT_TRUE(question.answers.at(question.correctAnsIdx) == GetParam().solve(question));
        places.insert(question.correctAnsIdx);
        for (const auto& answer : question.answers) {
            EXPECT_EQ(answer.index(), question.cells[0].index());
            EXPECT_TRUE(!GetParam().answersDiffer || std::ranges::count(question.answers, answer) == 1);
        }
    }
    // With equally likely places, 1000 puzzles make it practically certain that each of the eight
    // turns up.
    EXPECT_EQ(places.size(), 8u);
}

INSTANTIATE_TEST_SUITE_P(Of, PatternRuleTest, testing::ValuesIn(PatternRules()), testing::PrintToStringParamName());

TEST(PatternAnswers, NoneOfTheDotsAndLinesIsBlank) {
    for (int i = 0; i < 1000; ++i) {
        for (const auto& answer : PatternGenerators::OfSequence(5).answers)
            ASSERT_THAT(std::get<PatternQuestion::Parts>(answer).pattern, testing::HasSubstr("1"));
    }
}

TEST(PatternAlgebra, KeepsTheLowestBitsAndRefusesUnequalLengths) {
    EXPECT_EQ(template_diagram::ToBin(13, 4), "1101");
    EXPECT_EQ(template_diagram::ToBin(13, 2), "01");
    EXPECT_EQ(template_diagram::patternOprand("0101", "001", template_diagram::OR), std::nullopt);
}
