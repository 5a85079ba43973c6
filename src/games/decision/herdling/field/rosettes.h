#pragma once

#include "engine/core/component.h"

/// The prizes of a level, side by side on the fence: one for each round that was solved.
class Rosettes : public Component {
public:
    Ref<Object> prizeTemplate;

    /// A round's prize flies to its place from where it was won. It is golden if no tap was wrong.
    void Award(int round, int rounds, Vec3 from, bool faultless);
};

Ref<Rosettes> AddRosettes(Ref<Object> parent, Vec2 at);
