#pragma once

#include <array>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/input/pointer.h"

struct GameScene;

/// The pond in its meadow. Its water drifts, and every touch spreads a ring on it.
class PondWater : public Component {
public:
    /// They are used in turn.
    std::array<Ref<Object>, 4> rings;
    Event<> touched;

    void Ripple(const Pointer& pointer);

private:
    size_t touches = 0;
};

Ref<PondWater> AddPondWater(const GameScene& kit);
