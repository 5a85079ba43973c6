#pragma once

#include "engine/core/object.h"

class Game_VRKN;
struct LayoutPlan;

/// Builds a town in `world`, and its slider if it has one in `screen`. Both are hidden, and handed to the game's road
/// set-up as its next road type.
void AddTownLayout(Ref<Object> world, Ref<Object> screen, Ref<Game_VRKN> game, const LayoutPlan& plan);
