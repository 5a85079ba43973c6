/*
 * Deals the lines a player has to remember and answers questions about their shape. Deal cuts one
 * long walk over the board into consecutive pieces, one for each line, and if there are several it
 * lets them creep over free dots. Teaching takes a ready-made line instead. Both return a complete
 * DotPattern, whose links and turns are worked out from the order of the dots.
 */
#include "games/spatial/lumbrel/pattern/dot_pattern.h"

#include <algorithm>
#include <array>
#include <numeric>
#include <ranges>

#include "engine/core/chance.h"

namespace {

constexpr std::array LINE_COLORS = {Color::Hex(0xF26C82), Color::Hex(0x448CCB), Color::Hex(0xACD373),
                                    Color::Hex(0xA864A8)};
constexpr int WALK_ATTEMPTS = 1000;
constexpr int CREEP_PASSES = 5;
constexpr int CREEP_STEPS = 5;

// Draws random walks until one has enough dots. The fallback runs along the rows in alternate
// directions, on side 3 from (0, 0) to (2, 0) and then from (2, 1) back to (0, 1), so it holds all
// side * side dots.
DotChain LongWalk(int side, int dots) {
    for (int attempt = 0; attempt < WALK_ATTEMPTS; ++attempt) {
        DotChain walk = DotAlgorithm::DotAlgorithmGenerate(side);
        if (std::ssize(walk) >= dots) return walk;
    }
    DotChain toAndFro;
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) toAndFro.emplace_back(y % 2 == 0 ? x : side - 1 - x, y);
    }
    return toAndFro;
}

}  // namespace

DotPattern DotPattern::Deal(int side, const std::vector<int>& links) {
    static const DotChain SPIRAL = {{0, 0}, {1, 0}, {2, 0}, {2, 1}, {2, 2}, {1, 2}, {0, 2}, {0, 1}, {1, 1}};
    const bool several = links.size() > 1;
    // A line has one dot more than it has links, so the sum starts from the number of lines: links
    // {2, 3} need 2 + 2 + 3 = 7 dots.
    const int dots = std::accumulate(links.begin(), links.end(), static_cast<int>(links.size()));
    const DotChain walk = several && side == 3 ? SPIRAL : LongWalk(side, dots);
    const std::vector<int> colors = Chance::Order(LINE_COLORS.size());

    DotPattern pattern{.side = side};
    for (auto first = walk.begin(); int count : links) {
        pattern.lines.push_back({DotChain(first, first + count + 1), LINE_COLORS[colors.at(pattern.lines.size())]});
        first += count + 1;
    }
    for (int pass = 0; several && pass < CREEP_PASSES; ++pass) {
        // The unused rest of the walk begins behind the last line, so that line moves first and
        // makes room for the ones before it.
        for (Line& line : pattern.lines | std::views::reverse) pattern.Creep(line.dots);
    }
    return pattern;
}

DotPattern DotPattern::Teaching(int round, int side, int links) {
    static const std::array<std::vector<DotChain>, TEACHING_ROUNDS> CHOICES = {{
        {{{1, 0}, {1, 1}, {1, 2}}},
        {{{0, 0}, {1, 0}, {2, 0}}, {{0, 0}, {0, 1}, {0, 2}}, {{2, 2}, {1, 2}, {0, 2}}, {{2, 2}, {2, 1}, {2, 0}}},
        {{{0, 0}, {1, 0}, {2, 0}, {2, 1}, {2, 2}}, {{0, 0}, {0, 1}, {0, 2}, {1, 2}, {2, 2}}},
    }};
    DotChain dots = Chance::OneOf(CHOICES.at(round - 1));
    // This can only shorten: three links cut a choice of five dots to four, while a larger number
    // leaves it whole.
    dots.resize(std::min<size_t>(dots.size(), links + 1));
    return {side, {{dots, Chance::OneOf(LINE_COLORS)}}};
}

int DotPattern::Links() const {
    int links = 0;
    for (const Line& line : lines) links += line.Links();
    return links;
}

int DotPattern::Turns(int anticlockwise) const {
    int turns = 0;
    for (const Line& line : lines) {
        for (int i = 1; i < line.Links(); ++i) {
            const BoardDot in = line.dots[i] - line.dots[i - 1];
            const BoardDot out = line.dots[i + 1] - line.dots[i];
            // The cross product tells the turn. Steps (1, 0) and then (0, 1) give 1 * 1 - 0 * 0 =
            // 1, which LeftTurns counts; the reverse order gives -1, and going straight on gives
            // 0.
            turns += in.x * out.y - in.y * out.x == anticlockwise;
        }
    }
    return turns;
}

bool DotPattern::IsTaken(BoardDot dot) const {
    return std::ranges::any_of(lines, [&](const Line& line) { return std::ranges::count(line.dots, dot) > 0; });
}

void DotPattern::Creep(DotChain& dots) {
    bool headIsLast = Chance::Hits(0.5f);
    for (int step = 0; step < CREEP_STEPS; ++step) {
        DotChain free = DotAlgorithm::Neighbours(headIsLast ? dots.back() : dots.front(), side);
        // The line's own dots count as taken too, so it cannot step onto itself.
        std::erase_if(free, [&](BoardDot dot) { return IsTaken(dot); });
        if (free.empty()) {
            // A blocked end uses up the step and hands over to the other end. Otherwise one dot is
            // dropped at the tail for the one added at the head, which keeps the number of links.
            headIsLast = !headIsLast;
        } else if (headIsLast) {
            dots.erase(dots.begin());
            dots.push_back(Chance::OneOf(free));
        } else {
            dots.pop_back();
            dots.insert(dots.begin(), Chance::OneOf(free));
        }
    }
}
