/*
 * Finds which shown shapes overlap and tells both sides when that begins or ends. Showing a shape
 * puts it on a shared list, and hiding it takes it off and parts it from all it touches. Each step
 * measures a copy of that list, sweeps it for overlapping pairs, parts those that no longer
 * overlap and then lets the others meet. Handlers run in the midst of this and may change the
 * list, so showing numbers reveal which measurements still hold.
 */
#include "engine/world/overlaps.h"

#include <algorithm>
#include <deque>
#include <glm/glm.hpp>
#include <utility>

#include "engine/world/overlap_shape.h"
#include "engine/world/world_view.h"

namespace {

using ShapeRef = Ref<OverlapShape>;

/// All points within `radius` of `core`: a box has no radius, and a circle's core is a point.
struct Figure {
    Rect core;
    float radius = 0;

    // The gap between the cores is taken per axis and is 0 where they overlap. A circle of radius
    // 5 at (0, 0) and a box whose nearest corner is (3, 4) have a gap of length 5, which is not
    // less than 5, so mere contact does not count. Two boxes need the separate test, since no
    // length is less than 0.
    bool Overlaps(const Figure& other) const {
        if (radius + other.radius == 0) return core.Overlaps(other.core);
        const Vec2 gap = glm::max(glm::max(core.min - other.core.max, other.core.min - core.max), 0.0f);
        return glm::length(gap) < radius + other.radius;
    }
};

/// Takes shapes into their worlds. Siblings, which mostly follow each other, share the walk up the tree.
class Surveyor {
public:
    // The matrix is kept until a shape with another parent comes, so a Surveyor must serve a
    // single pass only; after objects move, it would measure with old placements.
    Figure Measure(ShapeRef shape, Ref<Object> world) {
        if (Ref<Object> above = shape->object->Parent(); above != parent) Survey(above, world);
        const Rect bounds = shape->object->BoundsIn(parentBounds);
        const glm::mat4 matrix = toWorld * shape->object->LocalMatrix(parentBounds);
        const Vec2 centre(matrix * glm::vec4(bounds.Centre(), 0, 1));
        const Vec2 across = Vec2(matrix[0]) * bounds.Size().x / 2.0f;
        const Vec2 up = Vec2(matrix[1]) * bounds.Size().y / 2.0f;
        if (shape->form == OverlapShape::Form::Circle)
            return {{centre, centre}, std::min(glm::length(across), glm::length(up))};
        // The half sides, turned and scaled, add up on each axis: a 4 by 2 rectangle turned by 90
        // degrees has the half sides (0, 2) and (-1, 0) and reaches (1, 2).
        const Vec2 reach = glm::abs(across) + glm::abs(up);
        return {{centre - reach, centre + reach}};
    }

private:
    void Survey(Ref<Object> newParent, Ref<Object> world) {
        parent = newParent;
        parentBounds = parent->Bounds();
        toWorld = glm::mat4(1);
        // The walk stops below the world, whose own matrix is left out, so the view's zoom and
        // roll do not change what overlaps. Without a world it goes on to the root.
        for (Ref<Object> step = parent; step != world && step->Parent(); step = step->Parent())
            toWorld = step->LocalMatrix(step->Parent()->Bounds()) * toWorld;
    }

    Ref<Object> parent;
    Rect parentBounds;
    glm::mat4 toWorld;
};

struct OverlapNotice {
    ShapeRef to;
    ShapeRef about;
    bool entered;
};

// Stays sorted by showing number, since shapes are appended with growing numbers; the binary
// search in Step relies on it.
std::vector<ShapeRef> shownShapes;
int showings = 0;
std::deque<OverlapNotice> untold;

// A notice that a handler causes waits its turn, so that nobody hears of a parting before the meeting.
void TellBoth(ShapeRef one, ShapeRef other, bool entered) {
    // A notice is popped only after its handler returns, so a queue that is not empty means that
    // an outer call is still telling and will deliver these two as well.
    const bool isTelling = !untold.empty();
    untold.push_back({one, other, entered});
    untold.push_back({other, one, entered});
    if (isTelling) return;
    for (; !untold.empty(); untold.pop_front()) {
        const OverlapNotice notice = untold.front();
        if (notice.to) (notice.entered ? notice.to->entered : notice.to->left)(notice.about);
    }
}

/// By their indices, the lower first, in order.
std::vector<std::pair<int, int>> OverlappingPairs(const std::vector<Figure>& figures) {
    std::vector<std::pair<float, int>> leftEdges;
    for (int i = 0; i < std::ssize(figures); ++i) leftEdges.emplace_back(figures[i].core.min.x - figures[i].radius, i);
    std::ranges::sort(leftEdges);

    std::vector<std::pair<int, int>> pairs;
    // With the left edges sorted, a shape is compared only with later ones that begin before its
    // right edge. For spans 0 to 4, 3 to 6 and 5 to 8, the first is never compared with the third.
    for (auto one = leftEdges.begin(); one != leftEdges.end(); ++one) {
        const Figure& figure = figures[one->second];
        const float rightEdge = figure.core.max.x + figure.radius;
        for (auto other = one + 1; other != leftEdges.end() && other->first < rightEdge; ++other) {
            if (figure.Overlaps(figures[other->second])) pairs.push_back(std::minmax(one->second, other->second));
        }
    }
    std::ranges::sort(pairs);
    return pairs;
}

}  // namespace

void OverlapShape::WhenShown() {
    Ref<WorldView> view = object->GetAbove<WorldView>();
    world = view ? view->world : nullptr;
    Overlaps::Add(this);
}

void OverlapShape::WhenHidden() { Overlaps::Remove(this); }

void Overlaps::Add(ShapeRef shape) {
    shape->showing = ++showings;
    shownShapes.push_back(shape);
}

// The number and the list are changed before any handler runs, so a step in progress sees the
// shape as hidden. Each Part takes the front entry away, which ends the loop even if handlers
// alter `touching`.
void Overlaps::Remove(ShapeRef shape) {
    shape->showing = 0;
    std::erase(shownShapes, shape);
    while (!shape->touching.empty()) Part(shape, shape->touching.front());
}

void Overlaps::Meet(ShapeRef one, ShapeRef other) {
    // Step calls this for every overlapping pair each time, so a pair that already touches must
    // pass silently. Both lists are updated before either side is told.
    if (std::ranges::count(one->touching, other) > 0) return;
    one->touching.push_back(other);
    other->touching.push_back(one);
    TellBoth(one, other, true);
}

void Overlaps::Part(ShapeRef one, ShapeRef other) {
    if (std::erase(one->touching, other) == 0) return;
    std::erase(other->touching, one);
    TellBoth(one, other, false);
}

std::vector<ShapeRef> Overlaps::In(Ref<Object> world, const Rect& area) {
    Surveyor surveyor;
    std::vector<ShapeRef> found;
    for (const ShapeRef& shape : shownShapes) {
        if (shape->world == world && surveyor.Measure(shape, world).Overlaps({area})) found.push_back(shape);
    }
    return found;
}

void Overlaps::Step() {
    const std::vector<ShapeRef> shapes = shownShapes;
    Surveyor surveyor;
    std::vector<Figure> figures;
    std::vector<int> measuredShowings;
    for (const ShapeRef& shape : shapes) {
        figures.push_back(surveyor.Measure(shape, shape->world));
        measuredShowings.push_back(shape->showing);
    }
    std::vector<std::pair<int, int>> pairs = OverlappingPairs(figures);
    std::erase_if(pairs, [&](const auto& pair) {
        const ShapeRef one = shapes[pair.first];
        const ShapeRef other = shapes[pair.second];
        return one->world != other->world || one->Owner() == other->Owner();
    });

    for (int i = 0; i < std::ssize(shapes); ++i) {
        // Touching returns a copy, so Part can erase from the real list during the loop.
        for (const ShapeRef& other : shapes[i]->Touching()) {
            // A partner hidden by a handler has the number 0, which leads to index 0 and is
            // skipped; its parting was already told by Remove. Taking only i < j handles each pair
            // once.
            const auto j = std::ranges::lower_bound(measuredShowings, other->showing) - measuredShowings.begin();
            if (i < j && !std::ranges::binary_search(pairs, std::pair<int, int>(i, j))) Part(shapes[i], other);
        }
    }
    // A shape that a handler hid, or hid and showed again, has another number now and must not
    // meet anyone by its old measurement.
    const auto isAsMeasured = [&](int i) { return shapes[i]->showing == measuredShowings[i]; };
    for (const auto& [i, j] : pairs) {
        if (isAsMeasured(i) && isAsMeasured(j)) Meet(shapes[i], shapes[j]);
    }
}
