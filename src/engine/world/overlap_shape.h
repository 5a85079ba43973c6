#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"

/// Lets `Overlaps` follow its object while that is shown. It is measured in the world of the `WorldView` above it, and
/// meets only shapes of the same world.
class OverlapShape : public Component {
public:
    /// The upright box around the object's rectangle, or the largest circle in the middle of that rectangle.
    enum class Form { Box, Circle };

    Form form = Form::Box;
    /// Shapes of one owner ignore each other. Unless set, it is the shape's own object.
    Ref<Object> owner;
    /// Each is told once a meeting, with the other shape.
    Event<Ref<OverlapShape>> entered;
    Event<Ref<OverlapShape>> left;

    Ref<Object> Owner() const { return owner ? owner : object; }
    /// As of the last step, in the order of meeting.
    std::vector<Ref<OverlapShape>> Touching() const { return touching; }

    void WhenShown() override;
    void WhenHidden() override;

private:
    friend class Overlaps;

    /// None outside a view.
    Ref<Object> world;
    std::vector<Ref<OverlapShape>> touching;
    /// It tells one showing of a pooled copy from the next; 0 while hidden.
    int showing = 0;
};
