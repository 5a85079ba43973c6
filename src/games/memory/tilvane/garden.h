#pragma once

#include <vector>

#include "engine/core/ref.h"

class Animator;
struct GameScene;

/// The place where the tiles lie: lanterns sway, the water drifts, and now and then a petal falls. Gives the lanterns,
/// which can "Swing".
std::vector<Ref<Animator>> AddGarden(const GameScene& kit);
