#pragma once

#include <vector>

#include "engine/core/component.h"

class Instruction;
class Label;
struct CrossingTally;

/// The white strip below the town: the hearts, the two open goals, and what to do.
class CrossingStrip : public Component {
public:
    static constexpr float HEIGHT = 120;

    /// Each lies on a pale one, which stays when it has gone.
    std::vector<Ref<Object>> hearts;
    Ref<Label> carsCountText;
    Ref<Label> pedestrianCountText;
    Ref<Instruction> instruction;

    void Begin(int lives, const CrossingTally& tally);
    /// Shows the text of a key, unless it is shown already.
    void Ask(const std::string& key);
    void ShowLives(int lives);
    void ShowGoals(const CrossingTally& tally);

    /// Keeps the instruction clear of the goals.
    void EveryFrame() override;
};

Ref<CrossingStrip> AddCrossingStrip(Ref<Object> parent);
