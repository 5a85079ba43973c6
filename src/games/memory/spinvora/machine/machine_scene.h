#pragma once

#include <vector>

#include "engine/core/object.h"

class Picture;
class SlotGame;
struct GameScene;

/// Fills the play area with the machine and binds it to the game. The left of its `buttonGroup` is free.
void AddSlotMachine(const GameScene& kit, Ref<SlotGame> game);
/// The yellow housing with its awning, bulbs and the reels' window, which fills `cabinet` at any width. Gives the parts
/// that can be given another colour.
std::vector<Ref<Picture>> AddCabinetBody(Ref<Object> cabinet);
