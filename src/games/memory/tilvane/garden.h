#pragma once

struct GameScene;

/// The place where the tiles lie: lanterns sway, the water drifts, and now and then a petal falls.
void AddGarden(const GameScene& kit);
