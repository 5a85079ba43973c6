/*
 * Builds random matrices of three by three figures, together with eight answers for the last cell.
 * OfSequence maps a question number to a generator with fixed settings. A generator makes its
 * random choices first, then hands two functions to Compose or ComposeAtAnyPlace: one computes a
 * cell from its row and column, the other supplies answers. Rules that combine two figures go
 * through ComposeCombinations, with patterns as texts of ones and zeros. The composing functions
 * put the true figure among the answers and note its index.
 */
#include "assessment/adult/patterns/pattern_generators.h"

#include <algorithm>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/core/chance.h"

namespace {

using Sprite = PatternQuestion::Sprite;
using Parts = PatternQuestion::Parts;
using MiniGrid = PatternQuestion::MiniGrid;
using Lines = PatternQuestion::Lines;
using Diagram = template_diagram;

/// Of the matrix and of a mini-grid.
constexpr int SIDE = 3;
constexpr int CELLS = PatternQuestion::CELLS;
constexpr int ANSWERS = PatternQuestion::ANSWERS;
/// The items and the mini-grids' pictures are three families of seven.
constexpr int FAMILY = 7;
constexpr int TURN_PER_STEP = 40;
constexpr int NESTED_SHAPES = 6;
constexpr int BLANK_PICTURE = 5;
constexpr std::array MARK_PICTURES = {2, 15, 16, 17};
/// The outer places of a mini-grid, clockwise.
constexpr std::array OUTER_PLACES = {0, 1, 2, 5, 8, 7, 6, 3};
constexpr int CENTRE_PLACE = 4;
constexpr int MOST_DRAWS = 50;

// In C++ `%` keeps the sign of the dividend, so a negative value needs the added `count`:
// Wrapped(-1, 3) is (-1 + 3) % 3 = 2.
int Wrapped(int value, int count) { return (value % count + count) % count; }

/// Fills the cells in reading order with `cell(row, column)` and the answers with `answer(index)`. The last answer that
/// equals the missing cell is the right one; where none does, any one is made to.
PatternQuestion Compose(auto cell, auto answer) {
    PatternQuestion question;
    for (int n = 0; n < CELLS; ++n) question.cells[n] = cell(n / SIDE, n % SIDE);
    question.correctAnsIdx = Chance::Below(ANSWERS);
    for (int k = 0; k < ANSWERS; ++k) {
        question.answers[k] = answer(k);
        if (question.answers[k] == question.cells.back()) question.correctAnsIdx = k;
    }
    // After a match this changes nothing. Without one it overwrites the answer at the place drawn
    // above, so the missing figure is on offer in either case.
    question.answers[question.correctAnsIdx] = question.cells.back();
    return question;
}

/// The same, but the right answer's place is drawn without a look at the others.
PatternQuestion ComposeAtAnyPlace(auto cell, auto wrongAnswer) {
    PatternQuestion question;
    for (int n = 0; n < CELLS; ++n) question.cells[n] = cell(n / SIDE, n % SIDE);
    for (PatternQuestion::Figure& answer : question.answers) answer = wrongAnswer();
    question.correctAnsIdx = Chance::Below(ANSWERS);
    question.answers[question.correctAnsIdx] = question.cells.back();
    return question;
}

std::string Combined(const std::string& a, const std::string& b, Diagram::Operation operation) {
    return Diagram::patternOprand(a, b, operation).value();
}

/// Each row takes the next two of `given` and combines them.
PatternQuestion ComposeCombinations(Parts::Template figure, const Diagram::Patterns& given,
                                    Diagram::Operation operation, auto answerPattern) {
    // Row 2 reads given[4] and given[5], so `given` needs at least six patterns, all of one
    // length, or Combined throws.
    const auto cell = [&](int row, int column) {
        return Parts{figure,
                     column < 2 ? given[2 * row + column] : Combined(given[2 * row], given[2 * row + 1], operation)};
    };
    return Compose(cell, [&](int k) { return Parts{figure, answerPattern(k)}; });
}

Diagram::Patterns Shuffled(Diagram::Patterns patterns) {
    Chance::Shuffle(patterns);
    return patterns;
}

/// Whether the two full rows show what becomes of a part that both of their given figures have, and of one that only
/// the first or only the second has. Rows that don't would fit another rule too, whose answer may be on offer.
bool RowsTellTheRule(const Diagram::Patterns& given) {
    // Rows 0 and 1 are joined, as they count together. With firsts 1100 and seconds 0011 no part
    // is in both, so XOR and OR alike give 1111 and the rule stays open; 0110 and 0011 show all
    // cases.
    const std::string first = given[0] + given[2];
    const std::string second = given[1] + given[3];
    // A part that neither figure has stays off under both operations, so the rows need not show
    // that case.
    std::set<std::pair<char, char>> seen = {{'0', '0'}};
    for (size_t part = 0; part < first.size(); ++part) seen.emplace(first[part], second[part]);
    return seen.size() == 4;
}

/// Shuffled until the rows tell the rule, which more than half of all orders do. The last draw stands in any case.
Diagram::Patterns ShuffledIntoRows(Diagram::Patterns patterns) {
    Chance::Shuffle(patterns);
    for (int draw = 1; draw < MOST_DRAWS && !RowsTellTheRule(patterns); ++draw) Chance::Shuffle(patterns);
    return patterns;
}

/// Those of `count` numbers from `first` on, in any order.
Diagram::Patterns NumberPatterns(int first, int count, int parts) {
    Diagram::Patterns patterns;
    for (int number : Chance::Order(count)) patterns.push_back(Diagram::ToBin(first + number, parts));
    return patterns;
}

/// In each step every symbol becomes the next of its three, and moves on by one place.
MiniGrid Advanced(const MiniGrid& start, int steps) {
    // Adding 7 modulo 21 changes the family and keeps the place within it: picture 3 at place 8
    // becomes picture 10 at place 0 after one step. After three steps a symbol is itself again,
    // three places on.
    MiniGrid grid;
    for (int place = 0; place < CELLS; ++place)
        grid.pictures[(place + steps) % CELLS] = (start.pictures[place] + FAMILY * steps) % (SIDE * FAMILY);
    return grid;
}

}  // namespace

PatternQuestion PatternGenerators::OfSequence(int qNo) {
    switch (qNo) {
        case 1:
            return simplePattern();
        case 2:
            return stickTemplateQ(Diagram::XOR);
        case 3:
            return rotatePattern(Sprite::SERIES_OF_FIVE);
        case 4:
            return compoTemplateQ();
        case 5:
            return curveTemplateQ(Diagram::OR, 2);
        case 6:
            return gridQ2(MarkPath::InReadingOrder, -2);
        case 7:
            return innerOuterTemplateQ();
        case 8:
            return gridQ2(MarkPath::AroundTheCentre, -2);
        case 9:
            return arrowTemplateQ(Diagram::XOR);
        case 10:
            return gridQ();
        default:
            throw std::out_of_range("The pattern test has no question " + std::to_string(qNo));
    }
}

PatternQuestion PatternGenerators::simplePattern() {
    const int family = Chance::Below(SIDE);
    const int step = Chance::Below(FAMILY);
    const std::vector<int> offered = Chance::Order(SIDE * FAMILY);
    // With `family` 1 and `step` 5 the first row is 12, 13, 7, as the count wraps within its
    // seven, and the second is 14, 19, 20. The missing item is then 5.
    const auto cell = [&](int row, int column) {
        return Sprite{Sprite::ITEMS, FAMILY * ((family + row) % SIDE) + (step + Wrapped(column - row, SIDE)) % FAMILY,
                      0};
    };
    return Compose(cell, [&](int k) { return Sprite{Sprite::ITEMS, offered[k], 0}; });
}

PatternQuestion PatternGenerators::rotatePattern(Sprite::Set set) {
    const bool isShort = set == Sprite::SERIES_OF_FIVE;
    const int length = isShort ? 5 : 8;
    const int direction = Chance::Hits(0.5f) ? 1 : -1;
    // Leaves room for two more steps: of five pictures, a start from 0 to 2 going up, or from 4 to
    // 2 going down, stays within 0 to 4.
    const int fromEnd = Chance::Below(isShort ? 3 : 5);
    const int start = direction > 0 ? fromEnd : length - 1 - fromEnd;
    const auto cell = [&](int row, int column) {
        return Sprite{set, start + direction * column, TURN_PER_STEP * (row + column)};
    };

    const int pick = cell(2, 2).number;
    const int previous = Wrapped(pick - 1, length);
    const int next = Wrapped(pick + 1, length);
    // The missing figure is turned by 40 * (2 + 2) = 160 degrees, an angle no wrong answer has.
    // Its neighbours wrap around the series: after picture 4 of five comes 0.
    std::vector<Sprite> offered = {{set, previous, 40}, {set, previous, 80}, {set, previous, 120}, {set, next, 40},
                                   {set, next, 80},     {set, pick, 40},     {set, pick, 120},     cell(2, 2)};
    Chance::Shuffle(offered);
    return Compose(cell, [&](int k) { return offered[k]; });
}

PatternQuestion PatternGenerators::compoTemplateQ() {
    constexpr int PARTS = 6;
    const std::vector<int> parts = Chance::Order(PARTS);
    const Diagram::Patterns offered = Diagram::getRandComponent(ANSWERS, PARTS);
    const auto cell = [&](int row, int column) {
        // parts[0] to parts[2] belong to the rows, parts[3] and parts[4] to columns 1 and 2. The
        // first column adds none, so its figures have one part; the missing one has two, like all
        // of `offered`.
        const int ofColumn = column == 0 ? 0 : 1 << parts[2 + column];
        return Parts{Parts::COMPOUND, Diagram::ToBin(1 << parts[row] | ofColumn, PARTS)};
    };
    return Compose(cell, [&](int k) { return Parts{Parts::COMPOUND, offered[k]}; });
}

PatternQuestion PatternGenerators::innerOuterTemplateQ() {
    using Nested = PatternQuestion::Nested;
    const std::vector<int> shapes = Chance::Order(NESTED_SHAPES);
    const std::vector<int> pairs = Chance::Order(NESTED_SHAPES * NESTED_SHAPES);
    const auto cell = [&](int row, int column) {
        // The outer index follows row + column and the inner one column - row, so each pairing of
        // the three outer with the three inner shapes occurs once. The two triples share no shape.
        return Nested{shapes[(row + column) % SIDE], shapes[SIDE + Wrapped(column - row, SIDE)]};
    };
    // A number below 36 encodes a pair: 20 is outer 3 and inner 2. Different numbers give
    // different answers.
    return Compose(cell, [&](int k) { return Nested{pairs[k] / NESTED_SHAPES, pairs[k] % NESTED_SHAPES}; });
}

PatternQuestion PatternGenerators::gridQ2(MarkPath mode, int step) {
    const int mark = Chance::OneOf(MARK_PICTURES);
    const auto marked = [&](int first, int second) {
        MiniGrid grid;
        grid.pictures.fill(BLANK_PICTURE);
        grid.pictures[first] = grid.pictures[second] = mark;
        return grid;
    };
    const std::vector<int> starts = Chance::Order(CELLS);
    const int ringStart = Chance::Below(OUTER_PLACES.size());
    const auto cell = [&](int row, int column) {
        if (mode == MarkPath::AroundTheCentre) {
            // With `ringStart` 3 and `step` -2 the cells visit ring indices 1, 7, 5, 3 and then 1
            // again, so the ninth cell looks like the first.
            const int onRing = Wrapped(ringStart + step * (SIDE * row + column + 1), OUTER_PLACES.size());
            return marked(CENTRE_PLACE, OUTER_PLACES[onRing]);
        }
        // A row has two starts of its own, which differ and move alike, so its marks never meet:
        // from 1 and 4, a step of -2 leads to 8 and 2, then to 6 and 0.
        return marked(Wrapped(starts[2 * row] + step * column, CELLS),
                      Wrapped(starts[2 * row + 1] + step * column, CELLS));
    };
    const std::vector<int> offered = Chance::Order(CELLS);
    // Neighbours in a random order of nine places make eight pairs, no two of them the same.
    return Compose(cell, [&](int k) { return marked(offered[k], offered[k + 1]); });
}

PatternQuestion PatternGenerators::gridQ() {
    const int first = Chance::Below(FAMILY);
    const auto anyGrid = [&] {
        MiniGrid grid;
        for (int row = 0; row < SIDE; ++row) {
            const std::vector<int> symbols = Chance::Order(SIDE);
            for (int column = 0; column < SIDE; ++column)
                grid.pictures[SIDE * row + column] = first + FAMILY * symbols[column];
        }
        return grid;
    };
    // A grid that a step leaves as it is would fill all nine cells alike. With two symbols exchanged it no longer is.
    MiniGrid start = anyGrid();
    for (int draw = 1; draw < MOST_DRAWS && Advanced(start, 1) == start; ++draw) start = anyGrid();
    if (Advanced(start, 1) == start) std::swap(start.pictures[0], start.pictures[1]);
    return ComposeAtAnyPlace([&](int row, int column) { return Advanced(start, SIDE * row + column); }, anyGrid);
}

PatternQuestion PatternGenerators::stickTemplateQ(Operation operation) {
    const Diagram::Patterns sticks = ShuffledIntoRows(Diagram::getPattern_stickTemplate());
    return ComposeCombinations(Parts::STICKS, sticks, operation, [&](int k) {
        const auto draw = [&] {
            const Operation any = Chance::Hits(0.5f) ? Diagram::OR : Diagram::XOR;
            return Combined(sticks[k], Chance::OneOf(sticks), any);
        };
        const std::string answer = draw();
        // A pattern combined with itself by XOR is blank, so a second draw takes its place.
        return Diagram::isZeroPattern(answer) ? draw() : answer;
    });
}

PatternQuestion PatternGenerators::curveTemplateQ(Operation operation, int set) {
    const Parts::Template figure = set == 0 ? Parts::CURVES_16 : set == 1 ? Parts::CURVES_8 : Parts::DOTS_AND_LINES;
    const Diagram::Patterns bases = Shuffled(Diagram::getGoodPatterns(set));
    Diagram::Patterns offered;
    for (int k = 0; k < ANSWERS; ++k) {
        // The partner lies at most three places on, so the last answer may reach index 10, and a
        // table needs at least 11 patterns.
        std::string answer = Combined(bases[k], bases[k + Chance::Between(1, 3)], Diagram::XOR);
        // There are more partners than answers, so one of them gives a new figure.
        for (const std::string& partner : Shuffled(bases)) {
            // Replaces the answer as long as it repeats an earlier one; once it is new, the
            // remaining partners leave it alone. Of 11 patterns 10 are partners, and at most 7
            // figures are taken.
            if (partner != bases[k] && std::ranges::count(offered, answer) > 0)
                answer = Combined(bases[k], partner, Diagram::XOR);
        }
        offered.push_back(answer);
    }
    return ComposeCombinations(figure, ShuffledIntoRows(bases), operation, [&](int k) { return offered[k]; });
}

PatternQuestion PatternGenerators::arrowTemplateQ(Operation operation) {
    // 1 to 14 leaves out the blank 0000 and the full 1111. Where the true figure is 1111, as for
    // 0011 XOR 1100, Compose writes it in.
    const Diagram::Patterns offered = NumberPatterns(1, 14, 4);
    return ComposeCombinations(Parts::ARROWS, ShuffledIntoRows(NumberPatterns(1, 12, 4)), operation,
                               [&](int k) { return offered[k]; });
}

PatternQuestion PatternGenerators::cubeTemplateQ() {
    // From 256 to 455 the highest of the nine bits is set, so the first part shows in every
    // figure, and OR keeps it.
    const Diagram::Patterns offered = NumberPatterns(256, 200, 9);
    return ComposeCombinations(Parts::CUBE, NumberPatterns(256, 100, 9), Diagram::OR,
                               [&](int k) { return offered[k]; });
}

PatternQuestion PatternGenerators::rotateTemplateQ(int quarters) {
    const auto anyFigure = [](int = 0) {
        PatternQuestion::Turning figure;
        for (int& variant : figure.variants) variant = Chance::Below(4);
        return figure;
    };
    const std::array firstOfRow = {anyFigure(), anyFigure(), anyFigure()};
    const auto cell = [&](int row, int column) {
        PatternQuestion::Turning figure = firstOfRow[row];
        // With `quarters` 1 a part that starts at 3 goes on to 0 and 1.
        for (int& variant : figure.variants) variant = Wrapped(variant + quarters * column, 4);
        return figure;
    };
    return Compose(cell, anyFigure);
}

PatternQuestion PatternGenerators::linePattern(bool crossed, int blockSide) {
    const int third = blockSide / SIDE;
    const bool vertical = Chance::Hits(0.5f);
    const std::vector<int> places = Chance::Order(SIDE);
    const auto cell = [&](int row, int column) {
        if (crossed) return Lines{{true, third * (1 - places[column])}, {false, third * (1 - places[row])}};
        Lines lines;
        for (int n = 0; n <= row; ++n) {
            // Lines in the outer columns stack inward, those in the middle one around the centre.
            // For a `blockSide` of 90 and vertical lines, the third row has -30, -24, -18, then 0,
            // 6, -6, then 30, 24, 18.
            const std::array byColumn = {(vertical ? 6 : 5) * n - third, n > 1 ? -6 : 6 * n, third - 6 * n};
            lines.push_back({vertical, byColumn[column]});
        }
        return lines;
    };
    return ComposeAtAnyPlace(cell, [&] {
        Lines lines(crossed ? 2 : Chance::Between(1, 4));
        for (PatternQuestion::Line& line : lines) line = {Chance::Hits(0.5f), Chance::Between(-third, third)};
        return lines;
    });
}
