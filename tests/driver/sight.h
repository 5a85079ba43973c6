#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/object.h"

class Label;

/// What a person in front of the screen can see and reach. Positions are pixels from the lower left corner.
class Sight {
public:
    /// The shown objects on all canvases, from back to front.
    static std::vector<Ref<Object>> Objects();
    /// What the opacity groups on and above it leave of it.
    static float Opacity(Ref<Object> object);
    /// The labels with a text that are on the screen and neither faded out nor clipped away.
    static std::vector<Ref<Label>> Labels();
    /// Whether it is the text of an input field, which may be longer than its window.
    static bool Scrolls(Ref<Label> label);

    static Vec2 MiddleOf(Ref<Object> object);
    /// Where a finger reaches the object: in its middle if it can, else wherever a part of it lies open.
    static std::optional<Vec2> TapPoint(Ref<Object> object);
    /// Why no finger reaches it.
    static std::string Obstacle(Ref<Object> object);
    /// The nearest object, from this one up, whose handlers want presses, clicks or drags.
    static Ref<Object> ControlOf(Ref<Object> object);
};
