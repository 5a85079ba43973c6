#pragma once

#include "engine/core/component.h"

class Picture;

/// The picture of a helicopter that faces right, 170 of its own units long.
class HelicopterFigure : public Component {
public:
    /// From its pivot down to the skids.
    static constexpr float SKID_DEPTH = 42;

    // Set in the scene
    Ref<Picture> hull;
    /// Looks out of the cabin's window.
    Ref<Picture> guest;
    Ref<Object> rotor, tailRotor, smoke;
    /// It moves while the time scale is 0: in the tutorial.
    bool unscaled = false;

    /// The rotors turn.
    bool b_move = false;

    /// Counted from 1.
    void SetKind(int number);
    /// One of the passengers' looks.
    void TakeAboard(int look);
    /// It leans on its nose, with a bent rotor, and smokes.
    void Break();

    void EveryFrame() override;

private:
    float spin = 0;
};

Ref<HelicopterFigure> AddHelicopterFigure(Ref<Object> parent, const Placement& placement);
