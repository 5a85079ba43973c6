#pragma once

#include <array>

#include "engine/core/component.h"

class FlatMesh;

/// The finish: people who cheer, a flag that waves, and a ribbon between its pole and a post before the track.
class RideFinish : public Component {
public:
    // Set in the scene
    Ref<FlatMesh> cloth;
    /// Holds what a rider passes behind.
    Ref<Object> front;
    /// The ribbon's halves, each fastened at its left or at its right end.
    std::array<Ref<Object>, 2> ribbon;

    void StandAt(Vec2 place);
    void BreakRibbon();

    void EveryFrame() override;
};

/// The ribbon is broken by a rider who is at the place where it stands.
Ref<RideFinish> AddRideFinish(Ref<Object> track);
