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
    /// The plate that has been answered.
    Ref<Game_Platora_obj> served;
    /// It is revealed while the time scale is 0: in the tutorial.
    bool unscaled = false;
    /// The picture of each kind.
    std::vector<std::string> dishes;

    void Show(const std::deque<Plate>& onBelt);
    /// Moves the dashes on by that share of the path.
    void Advance(float distance);
    /// Lifts the lid off an answered plate of that kind, which then fades from the mat.
    Routine Reveal(int kind);
    /// Just above the dish on the mat.
    Vec3 AboveTheMat() const;

private:
    float travelled = 0;
};

/// Through these points, from the hatch to the mat.
Ref<Conveyor> AddConveyor(Ref<Object> parent, const std::vector<Vec2>& pathNodes, const Placement& placement = {});
/// The twelve dishes of the edition that runs.
std::vector<std::string> PlatoraDishes();
