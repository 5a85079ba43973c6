#pragma once

#include "engine/canvas/graphic.h"
#include "games/spatial/cabrivo/town/town.h"

/// A town's roads with their markings, and the blocks between them.
class TownStreets : public Graphic {
public:
    Town town;
    /// From 0 to 1 the blocks gain colour and jump, those round `cheered` first.
    float cheer = 0;
    Town::Place cheered{};

    /// From one junction to the next. Half of it is left round the outer ones.
    float Pitch() const { return object->size.y / static_cast<float>(town.size.y); }
    /// Of a junction, or of a point between junctions.
    Vec2 PlaceOf(Vec2 place) const { return (place + 0.5f - Vec2(town.size) / 2.0f) * Pitch(); }
    Vec2 PlaceOf(Town::Place place) const { return PlaceOf(Vec2(place)); }

    void Paint(Painter& painter, const Rect& bounds) const override;

private:
    void PaintBlocks(Painter& painter) const;
    void PaintMarking(Painter& painter, Town::Place from, Town::Place to) const;
};
