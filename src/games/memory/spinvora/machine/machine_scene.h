#pragma once

#include "engine/core/object.h"

class SlotGame;
struct GameScene;

/// Fills the play area with the machine and binds it to the game. The left of its `buttonGroup` is free.
void AddSlotMachine(const GameScene& kit, Ref<SlotGame> game);
/// The yellow housing with its awning, bulbs and the reels' window, which fills `cabinet` at any width.
void AddCabinetBody(Ref<Object> cabinet);
