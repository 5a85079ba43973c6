#pragma once

#include <array>
#include <cstdint>
#include <deque>
#include <glm/vec2.hpp>
#include <vector>

/// The rooms of a maze and their links, grown from a start and an exit by weighted rules.
class MazeGraph {
public:
    enum class NodeType { TYPE_START, TYPE_END, TYPE_ROOM, TYPE_CORRIDOR, TYPE_CHEST, TYPE_MONSTER, TYPE_KEY };

    /// Columns and rows towards north, south, west and east. The side opposite to `side` is `side ^ 1`.
    static constexpr std::array<glm::ivec2, 4> SIDES = {{{0, -1}, {0, 1}, {-1, 0}, {1, 0}}};

    struct Node {
        NodeType Type;
        /// By side.
        std::array<Node*, 4> Exits{};
        /// Linked nodes are one step apart.
        glm::ivec2 position{};

        int Links() const;
    };

    /// The start is the first.
    std::vector<Node*> Nodes;

    MazeGraph() = default;
    MazeGraph(const MazeGraph&) = delete;
    MazeGraph& operator=(const MazeGraph&) = delete;

    /// Grows the empty graph, makes one room the key's and merges the nodes that share a position. It may fail, and is
    /// then of no further use.
    bool Grow(int numofroom);
    /// Without passing through the exit's room.
    bool CheckKeyReachable() const;
    /// For each node but the corridors.
    std::vector<int16_t> LinkCounts() const;

private:
    /// A node, and one of its sides that has a link.
    struct Link {
        Node* from;
        int side;
    };

    Node* Add(NodeType type);
    bool ApplyProduction();
    /// Gives none if the link's far end has no side left that suits.
    Node* Insert(NodeType type, Link link, bool bends);
    void ConvertToChest(Node* room);
    void PositionFrom(Node* node, const Node* parent);
    bool FlattenGraph();

    /// Owns every node that there has been.
    std::deque<Node> made;
};
