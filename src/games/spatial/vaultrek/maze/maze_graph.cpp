/*
 * Grows a random tree of rooms between a start and an exit, gives it coordinates and folds nodes
 * that landed on the same spot into one. `Grow` keeps a fixed order: productions, the choice of
 * the key's room, positions derived from the links, then the merge, which relies on all of these.
 * Links are pairs of pointers that `Join` sets at both ends, and merging may close them into
 * loops. A step that fails can leave the graph half changed.
 */
#include "games/spatial/vaultrek/maze/maze_graph.h"

#include <algorithm>

#include "engine/core/chance.h"

namespace {

using GraphNode = MazeGraph::Node;
using Kind = MazeGraph::NodeType;

constexpr float BEND_CHANCE = 0.7f;

/// A rule that puts a new node into a link, or, for a chest, in the place of a dead end.
struct MazeProduction {
    // Relative to the sum of the weights in play, which is 1.6 without a dead end and 2.1 with
    // one.
    float weight;
    Kind adds;
    bool bends = false;
    /// A further room is hung on the new one.
    bool branches = false;
};

constexpr std::array<MazeProduction, 5> PRODUCTIONS = {{
    {.weight = 0.3f, .adds = Kind::TYPE_ROOM, .bends = true},
    {.weight = 0.2f, .adds = Kind::TYPE_CORRIDOR, .bends = true},
    {.weight = 0.6f, .adds = Kind::TYPE_ROOM, .branches = true},
    {.weight = 0.5f, .adds = Kind::TYPE_CHEST},
    {.weight = 0.5f, .adds = Kind::TYPE_MONSTER},
}};

const MazeProduction& ChooseProduction(bool hasDeadEnd) {
    const auto weightOf = [&](const MazeProduction& rule) {
        return rule.adds != Kind::TYPE_CHEST || hasDeadEnd ? rule.weight : 0;
    };
    float total = 0;
    for (const MazeProduction& rule : PRODUCTIONS) total += weightOf(rule);
    // The weights are taken off until the draw is used up: 0.7 leaves 0.4, then 0.2, and falls
    // below zero at the third rule. A weight of 0 cannot take it below zero, which keeps chests
    // out.
    float drawn = Chance::Between(0.0f, total);
    for (const MazeProduction& rule : PRODUCTIONS) {
        if ((drawn -= weightOf(rule)) < 0) return rule;
    }
    // Reached when the draw equals the total or rounding leaves a rest.
    return PRODUCTIONS.front();
}

void Join(GraphNode* from, int side, GraphNode* to) {
    from->Exits[side] = to;
    to->Exits[side ^ 1] = from;
}

/// The sides through which the one could be joined to the other.
std::vector<int> FreeSides(const GraphNode* from, const GraphNode* to) {
    std::vector<int> sides;
    for (int side = 0; side < 4; ++side) {
        if (!from->Exits[side] && !to->Exits[side ^ 1]) sides.push_back(side);
    }
    return sides;
}

/// Of two nodes at one position the one of higher rank stays. Two of the highest cannot be merged.
enum Rank { PLAIN, FURNISHED, ESSENTIAL };

Rank RankOf(const GraphNode* node) {
    if (node->Type == Kind::TYPE_ROOM || node->Type == Kind::TYPE_CORRIDOR) return PLAIN;
    return node->Type == Kind::TYPE_CHEST || node->Type == Kind::TYPE_MONSTER ? FURNISHED : ESSENTIAL;
}

bool IsAmong(const std::vector<GraphNode*>& nodes, const GraphNode* node) {
    return std::ranges::count(nodes, node) > 0;
}

}  // namespace

int MazeGraph::Node::Links() const { return 4 - static_cast<int>(std::ranges::count(Exits, nullptr)); }

// `numofroom` bounds the growth and is no exact count: a dead end that becomes a chest uses up a
// turn without a new node, while a branching rule adds two, so there can be `numofroom + 2` nodes
// before the merge.
bool MazeGraph::Grow(int numofroom) {
    Node* start = Add(NodeType::TYPE_START);
    Join(start, Chance::Below(4), Add(NodeType::TYPE_END));
    for (int derivations = 1; derivations < numofroom && std::ssize(Nodes) <= numofroom; ++derivations) {
        if (!ApplyProduction()) return false;
    }

    std::vector<Node*> rooms = Nodes;
    std::erase_if(rooms, [](const Node* node) { return node->Type != NodeType::TYPE_ROOM; });
    if (rooms.empty()) return false;
    // Done before the merge, so that the key has the highest rank there and cannot give way to
    // another node.
    Chance::OneOf(rooms)->Type = NodeType::TYPE_KEY;
    PositionFrom(start, nullptr);
    return FlattenGraph();
}

bool MazeGraph::CheckKeyReachable() const {
    // Merging can close loops, so rooms already reached are remembered. The walk goes by index
    // because `push_back` may move the elements.
    std::vector<Node*> reached = {Nodes.front()};
    for (size_t i = 0; i < reached.size(); ++i) {
        if (reached[i]->Type == NodeType::TYPE_KEY) return true;
        for (Node* next : reached[i]->Exits) {
            if (next && next->Type != NodeType::TYPE_END && !IsAmong(reached, next)) reached.push_back(next);
        }
    }
    return false;
}

std::vector<int16_t> MazeGraph::LinkCounts() const {
    std::vector<int16_t> counts;
    for (const Node* node : Nodes) {
        if (node->Type != NodeType::TYPE_CORRIDOR) counts.push_back(static_cast<int16_t>(node->Links()));
    }
    return counts;
}

// A deque leaves its elements in place when it grows at the end, so the pointers in `Nodes` and
// `Exits` stay valid.
MazeGraph::Node* MazeGraph::Add(NodeType type) { return Nodes.emplace_back(&made.emplace_back(Node{type})); }

bool MazeGraph::ApplyProduction() {
    std::vector<Node*> deadEnds;
    std::vector<Link> links;
    for (Node* node : Nodes) {
        if (node->Type == NodeType::TYPE_ROOM && node->Links() <= 1) deadEnds.push_back(node);
        for (int side = 0; side < 4; ++side) {
            // Each link is listed from both ends, so the draw also decides which node `Insert`
            // treats as the first.
            if (node->Exits[side]) links.push_back({node, side});
        }
    }

    const MazeProduction& rule = ChooseProduction(!deadEnds.empty());
    if (rule.adds == NodeType::TYPE_CHEST) {
        ConvertToChest(Chance::OneOf(deadEnds));
        return true;
    }
    Node* inserted = Insert(rule.adds, Chance::OneOf(links), rule.bends);
    if (inserted && rule.branches) {
        Node* branch = Add(NodeType::TYPE_ROOM);
        Join(inserted, Chance::OneOf(FreeSides(inserted, branch)), branch);
    }
    return inserted != nullptr;
}

MazeGraph::Node* MazeGraph::Insert(NodeType type, Link link, bool bends) {
    Node* first = link.from;
    Node* second = first->Exits[link.side];
    first->Exits[link.side] = second->Exits[link.side ^ 1] = nullptr;

    Node* between = Add(type);
    const int firstSide = Chance::OneOf(FreeSides(first, between));
    Join(first, firstSide, between);

    // The new node's side towards `first` is taken, which rules out `firstSide` here. Nothing is
    // left if that was the only free side of `second`.
    std::vector<int> sides = FreeSides(second, between);
    if (sides.empty()) return nullptr;
    // Joining `second` by `firstSide ^ 1` would run straight on. If the new node lies east of
    // `first`, `firstSide` is 3, and dropping side 2 leaves a turn through 0 or 1. A lone side is
    // kept, or there would be none to draw.
    if (bends && Chance::Hits(BEND_CHANCE) && sides.size() >= 2) std::erase(sides, firstSide ^ 1);
    Join(second, Chance::OneOf(sides), between);
    return between;
}

void MazeGraph::ConvertToChest(Node* room) {
    room->Type = NodeType::TYPE_CHEST;
    // It counts as a new node, and the order decides merges.
    std::erase(Nodes, room);
    Nodes.push_back(room);
}

// Until it is flattened, the graph is a tree.
void MazeGraph::PositionFrom(Node* node, const Node* parent) {
    for (int side = 0; side < 4; ++side) {
        Node* next = node->Exits[side];
        if (!next || next == parent) continue;
        next->position = node->position + SIDES[side];
        PositionFrom(next, node);
    }
}

bool MazeGraph::FlattenGraph() {
    std::vector<Node*> merged;
    const auto rivalOf = [&](const Node* node) {
        const auto rival = std::ranges::find_if(Nodes, [&](const Node* other) {
            return other != node && other->position == node->position && !IsAmong(merged, other);
        });
        return rival == Nodes.end() ? nullptr : *rival;
    };

    for (Node* node : Nodes) {
        // Leaves one unmerged node at each position. On equal rank the earlier node goes and the
        // later one stays.
        while (!IsAmong(merged, node)) {
            Node* rival = rivalOf(node);
            if (!rival) break;
            if (RankOf(node) == ESSENTIAL && RankOf(rival) == ESSENTIAL) return false;
            merged.push_back(RankOf(node) > RankOf(rival) ? rival : node);
        }
    }
    for (Node* node : merged) {
        Node* heir = rivalOf(node);
        for (int side = 0; side < 4; ++side) {
            if (!node->Exits[side]) continue;
            // The heir has one exit for each side. Where that leads to a node that stays, the
            // other link has no place and the graph fails.
            if (heir->Exits[side] && !IsAmong(merged, heir->Exits[side])) return false;
            // Also points the neighbour back at the heir, so that a neighbour merged later hands
            // on an up-to-date link.
            Join(heir, side, node->Exits[side]);
        }
        std::erase(Nodes, node);
    }
    return true;
}
