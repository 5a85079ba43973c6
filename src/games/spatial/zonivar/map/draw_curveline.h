#pragma once

#include "engine/core/component.h"
#include "engine/math/vec.h"

class LineStrip;

/// A plane that draws its line from its object's place to another.
class DrawCurveline : public Component {
public:
    Ref<LineStrip> line;
    /// The plane, drawn pointing to the right.
    Ref<Object> endpoint;

    /// Flies to a place, given from where it starts.
    Routine UpdateWave(Vec2 endPoint, float maxTimer);
    void ClearMesh();
    /// In the parent's units.
    Vec2 GetPosition() const { return object->at + endpoint->at; }
};
