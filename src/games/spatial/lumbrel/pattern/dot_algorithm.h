#pragma once

#include <glm/vec2.hpp>
#include <optional>
#include <vector>

/// A dot's column and row, from the board's lower left corner.
using BoardDot = glm::ivec2;
/// A chain of neighbouring dots.
using DotChain = std::vector<BoardDot>;

/// A random walk over a board that meets no dot twice. It turns wherever it can, and shuns dead ends.
class DotAlgorithm {
public:
    /// With at most two dots fewer than the board has.
    static DotChain DotAlgorithmGenerate(int boardSize);
    /// Those on the board: left, right, below, above.
    static DotChain Neighbours(BoardDot dot, int boardSize);

private:
    explicit DotAlgorithm(int side) : boardSize(side) {}

    std::optional<BoardDot> PickAnotherPosition() const;
    DotChain FreeNeighbours(BoardDot dot) const;

    int boardSize;
    DotChain walk;
};
