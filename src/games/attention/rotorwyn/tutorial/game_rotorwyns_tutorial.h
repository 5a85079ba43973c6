#pragma once

#include <array>

#include "gameframework/attention/attention_tutorial.h"

class FloatingPoints;
class HelicopterFigure;
struct TutorialStage;

/// In four pictures the mascot shows lifting, steering to a passenger, obstacles and the way home. The player tries the
/// right button.
class Game_Rotorwyns_Tutorial : public AttentionTutorial {
public:
    // Set in the scene
    std::array<Ref<OpacityGroup>, 4> scenes;
    std::array<Ref<HelicopterFigure>, 4> helicopters;
    Ref<OpacityGroup> buttons, rescueTxt;
    /// The land of the second picture, and who waits on it.
    Ref<Object> baseObj, passengerObj;
    Ref<FloatingPoints> scoreObj;

    // Each counts only while the script waits for it.
    void ClickLeftButton() { b_tapLeft = true; }
    void ClickRightButton() { b_tapRight = true; }

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ShowLifting();
    Routine TrySteering();
    Routine ShowLanding();
    Routine ShowObstacles();
    Routine ShowReturn();

    bool b_tapLeft = false;
    bool b_tapRight = false;
};

void AddRotorwynTutorial(const TutorialStage& stage);
