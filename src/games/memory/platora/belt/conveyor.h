#pragma once

#include <array>
#include <deque>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "games/memory/platora/belt/plate_belt.h"

class Game_Platora_obj;
class NamedPath;

/// What is seen of the belt: it winds from the kitchen's hatch to the mat, and its plates grow as they come.
class Conveyor : public Component {
public:
    Ref<NamedPath> path;
    std::vector<Ref<Object>> dashes;
    std::array<Ref<Game_Platora_obj>, PlateBelt::MOST_PLATES> plates;
    /// The picture of each kind.
    std::vector<std::string> dishes;

    void Show(const std::deque<Plate>& onBelt);
    /// Moves the dashes on by that share of the path.
    void Advance(float distance);
    /// In the world: where the front plate waits.
    Vec3 MatPosition() const;

private:
    float travelled = 0;
};

/// It runs from the hatch to the left, turns in a half circle that begins at `bendX`, and comes back to the mat.
Ref<Conveyor> AddConveyor(Ref<Object> parent, Vec2 hatch, float bendX, Vec2 mat);
/// The twelve dishes of the edition that runs.
std::vector<std::string> PlatoraDishes();
