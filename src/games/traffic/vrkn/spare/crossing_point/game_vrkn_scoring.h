#pragma once

#include "engine/core/component.h"

class Game_VRKN;
class OverlapShape;

/// The goal of a crossing point. It reports who arrives and who was hit, and destroys whatever stays inside it.
class Game_VRKN_Scoring : public Component {
public:
    Ref<Game_VRKN> game;
    /// A pedestrian was hit.
    bool played = false;

    void WhenCreated() override;
    void WhenStarted() override { object->scale = object->Parent()->scale; }
    void EveryFrame() override;

private:
    void Enter(Ref<OverlapShape> other);
};
