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
    /// For a beginner: from now on, the instruction stands above that light.
    void Explain(Ref<Object> light);
    void ShowLives(int lives);
    void ShowGoals(const CrossingTally& tally);

    /// Places the instruction, clear of the goals.
    void EveryFrame() override;

private:
    Ref<Object> explainedLight;
};

Ref<CrossingStrip> AddCrossingStrip(Ref<Object> parent);
