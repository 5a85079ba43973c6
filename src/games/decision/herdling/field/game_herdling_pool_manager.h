#pragma once

#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "games/decision/herdling/rules/pasture.h"

class Game_Herdling_ButtonIndex;

/// The field of Farm Watch: it shows a `Pasture`, and tells what is tapped on it.
class Game_Herdling_PoolManager : public Component {
public:
    Ref<Object> propTemplate;
    Ref<Object> animalTemplate;
    /// Holds the animals, and fades as one.
    Ref<Object> animalRectParent;
    Event<Ref<Game_Herdling_ButtonIndex>> animalTapped;

    Pasture pasture;
    /// One for each of the pasture's animals.
    std::vector<Ref<Game_Herdling_ButtonIndex>> DisplayShapes_List;

    /// On a changing field the animals are hidden at first.
    void InitPool(const HerdlingLevel& level);
    void RespawnNewAnimalsOnly(const HerdlingLevel& level);
    void Swap(std::array<int, 2> pair);
    /// Forgets the taps, and takes the rings away.
    void ResetPreviousAnimalButtons();
    void FadeHerd(float alpha);
    /// The whole herd hops once, from left to right.
    void HopInTurn();
    /// It does so again and again, for joy.
    Routine Frolic();

private:
    void SpawnAnimals(bool shown);
};

Ref<Game_Herdling_PoolManager> AddField(Ref<Object> parent, Vec2 at);
