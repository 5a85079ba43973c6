#pragma once

#include <vector>

#include "engine/canvas/flat_mesh.h"

/// A chart around its object's pivot with a value for each side, clockwise from the top. A value of 1 reaches the
/// radius 1, so the object's scale is the chart's size.
class RoundChart : public FlatMesh {
public:
    int numSides = 5;
    /// From 0 to 1. One that is missing is 0.
    std::vector<float> values;

    /// Shows the present values.
    virtual void UpdateDisplay() { Rebuild(); }

    void WhenStarted() override { Rebuild(); }

protected:
    /// The direction that lies `part` of `whole` round the clock.
    static Vec2 Direction(int part, int whole);

    float ValueOf(int side) const { return side < std::ssize(values) ? values[side] : 0; }
    /// Where a side's value lies.
    Vec2 PointOf(int side) const { return ValueOf(side) * Direction(side, numSides); }

    void Clear();
    void Rebuild();
    /// Fills the empty mesh.
    virtual void Build() = 0;

    /// A fan of triangles from `centre` to each side of a closed outline.
    void AddFan(Vec3 centre, const std::vector<Vec2>& outline, Color tint);
    void AddDisc(Vec3 centre, float radius, int segments, Color tint);
    /// A band whose two edges take turns among the points.
    void AddBand(const std::vector<Vec2>& points, float z, Color tint);
};
