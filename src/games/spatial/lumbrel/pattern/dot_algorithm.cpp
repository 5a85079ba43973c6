/*
 * Grows a random chain of dots by stepping from neighbour to neighbour. Each step gathers the free
 * neighbours and, after the first step, thins them out by preferences before chance picks one. The
 * walk ends at its length limit or when it is boxed in, so a chain can be shorter than the limit.
 */
#include "games/spatial/lumbrel/pattern/dot_algorithm.h"

#include <algorithm>

#include "engine/core/chance.h"

namespace {

/// Drops the candidates that fail the test, unless all do.
template <class Test>
void Prefer(DotChain& candidates, Test test) {
    // The check comes first, so a preference can't leave the list empty.
    if (std::ranges::any_of(candidates, test)) std::erase_if(candidates, [&](BoardDot dot) { return !test(dot); });
}

}  // namespace

DotChain DotAlgorithm::DotAlgorithmGenerate(int boardSize) {
    DotAlgorithm walker(boardSize);
    walker.walk = {BoardDot{Chance::Below(boardSize), Chance::Below(boardSize)}};
    // On a side of 3 the walk stops at 7 dots.
    while (std::ssize(walker.walk) < boardSize * boardSize - 2) {
        const std::optional<BoardDot> next = walker.PickAnotherPosition();
        if (!next) break;
        walker.walk.push_back(*next);
    }
    return walker.walk;
}

DotChain DotAlgorithm::Neighbours(BoardDot dot, int boardSize) {
    DotChain neighbours;
    for (BoardDot step : {BoardDot(-1, 0), BoardDot(1, 0), BoardDot(0, -1), BoardDot(0, 1)}) {
        const BoardDot next = dot + step;
        if (std::min(next.x, next.y) >= 0 && std::max(next.x, next.y) < boardSize) neighbours.push_back(next);
    }
    return neighbours;
}

std::optional<BoardDot> DotAlgorithm::PickAnotherPosition() const {
    const BoardDot current = walk.back();
    DotChain candidates = FreeNeighbours(current);
    if (candidates.empty()) return std::nullopt;
    if (walk.size() == 1) return Chance::OneOf(candidates);

    // After a step from (1, 1) to (2, 1), straight on is (3, 1).
    const BoardDot straightOn = 2 * current - walk[walk.size() - 2];
    const auto leadsOn = [&](BoardDot dot) { return !FreeNeighbours(dot).empty(); };
    const auto isOnEdge = [&](BoardDot dot) { return Neighbours(dot, boardSize).size() < 4; };
    // Each preference sees only what the earlier ones left, so turning outweighs avoiding a dead
    // end.
    Prefer(candidates, [&](BoardDot dot) { return dot != straightOn; });
    Prefer(candidates, leadsOn);
    if (boardSize >= 4) Prefer(candidates, [&](BoardDot dot) { return leadsOn(dot) && isOnEdge(dot); });
    return Chance::OneOf(candidates);
}

DotChain DotAlgorithm::FreeNeighbours(BoardDot dot) const {
    DotChain free = Neighbours(dot, boardSize);
    std::erase_if(free, [&](BoardDot next) { return std::ranges::count(walk, next) > 0; });
    return free;
}
