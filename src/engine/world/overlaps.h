#pragma once

#include <vector>

#include "engine/core/object.h"

class OverlapShape;

/// Tells the shown `OverlapShape`s whom they meet and leave: first all partings, then all meetings, each in the order
/// in which the shapes were shown. Handlers may show, hide and destroy; both sides are always told of both ends.
class Overlaps {
public:
    /// The shapes that now reach into a rectangle of that world.
    static std::vector<Ref<OverlapShape>> In(Ref<Object> world, const Rect& area);

    /// Once a frame, after `AfterFrame`.
    static void Step();

private:
    friend class OverlapShape;

    static void Add(Ref<OverlapShape> shape);
    static void Remove(Ref<OverlapShape> shape);
    static void Meet(Ref<OverlapShape> one, Ref<OverlapShape> other);
    static void Part(Ref<OverlapShape> one, Ref<OverlapShape> other);
};
