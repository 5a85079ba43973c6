/*
 * Reads the canyon's stretches from text, chooses those for a level, and tests circles against
 * their rock. `Parse` turns down a malformed text as a whole, and `ReadLayout` then logs it and
 * puts in open space, so a level gets its full number of layouts. Cells are stored from the top
 * row down but measured from the bottom up, and `CentreOf` and `RockTouches` must agree on that
 * turn.
 */
#include "games/attention/orbitrax/canyon/canyon_layout.h"

#include <fmt/core.h>

#include <algorithm>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include "engine/core/log.h"
#include "engine/storage/resources.h"
#include "engine/text/strings.h"

namespace {

/// The packaged layouts from 1 on grow narrower up to the first tight one, and then only differ in their bends.
constexpr int FIRST_TIGHT_LAYOUT = 5;
constexpr int LAST_LAYOUT = 12;
constexpr std::string_view HEX_DIGITS = "0123456789ABCDEF";

bool IsDigits(const std::string& line, size_t count) {
    // The smaller of the two is the length of the leading run of digits, so a short line fails as
    // well as one with a wrong sign.
    return std::min(line.size(), line.find_first_not_of(HEX_DIGITS)) >= count;
}

int DigitValue(char digit) { return static_cast<int>(HEX_DIGITS.find(digit)); }

CanyonLayout ReadLayout(int number) {
    const std::string name = fmt::format("games/attention/orbitrax/layouts/layout_{}.txt", number);
    if (const auto layout = CanyonLayout::Parse(Resources::ReadText(name).value_or(""))) return *layout;
    Log::Error("Broken layout {}", name);
    CanyonLayout open;
    open.path.fill(CanyonLayout::TILE_SIZE / 2);
    return open;
}

}  // namespace

std::optional<CanyonLayout> CanyonLayout::Parse(std::string_view text) {
    const std::vector<std::string> lines = Strings::Lines(text);
    if (std::ssize(lines) <= TILE_SIZE || !IsDigits(lines[TILE_SIZE], TILE_SIZE)) return std::nullopt;
    CanyonLayout layout;
    for (int row = 0; row < TILE_SIZE; ++row) {
        if (!IsDigits(lines[row], 2 * TILE_SIZE)) return std::nullopt;
        for (int column = 0; column < TILE_SIZE; ++column) {
            const char marker = lines[row][2 * column];
            if (marker == '1') layout.turretCells.push_back(CentreOf(row, column));
            if (marker == '2') layout.pickupCells.push_back(CentreOf(row, column));
            layout.cells[row][column] = DigitValue(lines[row][2 * column + 1]);
        }
        // Kept in the text's order, from the bottom, unlike the cells.
        layout.path[row] = DigitValue(lines[TILE_SIZE][row]);
    }
    return layout;
}

std::vector<CanyonLayout> CanyonLayout::OfLevel(int level) {
    std::vector<CanyonLayout> layouts = {ReadLayout(0)};
    // Level 1 gets layouts 1 to 3, level 4 gets 2 to 8, and from level 7 on it is 5 to 12.
    const int first = std::clamp(level - 2, 1, FIRST_TIGHT_LAYOUT);
    const int last = std::clamp(2 * level, 3, LAST_LAYOUT);
    for (int number = first; number <= last; ++number) layouts.push_back(ReadLayout(number));
    return layouts;
}

// Row 15 has its centre at 192 and row 0 at 2112, which is above `SIDE`.
Vec2 CanyonLayout::CentreOf(int row, int column) { return (Vec2(column, TILE_SIZE - row) + 0.5f) * SUBTILE_SIZE; }

bool CanyonLayout::IsRockFace(int row, int column) const {
    const auto isFree = [&](int y, int x) {
        // Clamping makes a cell at the border its own neighbour, so the border itself never counts
        // as free space.
        return cells[std::clamp(y, 0, TILE_SIZE - 1)][std::clamp(x, 0, TILE_SIZE - 1)] < FIRST_ROCK;
    };
    return !isFree(row, column) &&
           (isFree(row - 1, column) || isFree(row + 1, column) || isFree(row, column - 1) || isFree(row, column + 1));
}

bool CanyonLayout::RockTouches(Vec2 centre, float radius) const {
    const glm::ivec2 first(glm::floor((centre - radius) / SUBTILE_SIZE));
    const glm::ivec2 last(glm::floor((centre + radius) / SUBTILE_SIZE));
    // Rows count downwards, so the highest point of the circle gives the first row. Cells outside
    // the grid are left out and count as free.
    for (int row = std::max(TILE_SIZE - last.y, 0); row <= std::min(TILE_SIZE - first.y, TILE_SIZE - 1); ++row) {
        for (int column = std::max(first.x, 0); column <= std::min(last.x, TILE_SIZE - 1); ++column) {
            // From the circle's centre to the nearest point of the cell, and 0 along an axis on
            // which the centre lies within it. Just touching at the radius is not a hit.
            const Vec2 gap = glm::max(glm::abs(centre - CentreOf(row, column)) - SUBTILE_SIZE / 2, 0.0f);
            if (cells[row][column] >= FIRST_ROCK && glm::length(gap) < radius) return true;
        }
    }
    return false;
}
