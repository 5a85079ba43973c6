#pragma once

#include <string>

#include "engine/core/component.h"

class Picture;

/// How a tile is drawn, on the board and in the tutorial.
class TileLook : public Component {
public:
    static constexpr Vec2 SIZE{150, 186};
    /// What the edge, the shadow or the ring of a raised tile add on any side at most.
    static constexpr float FRINGE = 26;

    enum class State { Free, Covered, Selected };

    Ref<Picture> shadow;
    /// Holds the rest, and is raised while the tile is selected.
    Ref<Object> body;
    Ref<Picture> ring;
    Ref<Picture> edge;
    Ref<Picture> face;
    Ref<Picture> symbol;

    void SetState(State state);
    /// Each layer has an edge of its own colour.
    void SetLayer(int layer);
};

/// A free tile without a symbol. Its object has a `Button`.
Ref<TileLook> AddTile(Ref<Object> parent, std::string name, Vec2 at = {});

/// The direction in which a matched tile at that place leaves the board.
Vec3 TileFlightDirection(Vec3 place);
