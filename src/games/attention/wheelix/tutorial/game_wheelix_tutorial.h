#pragma once

#include "gameframework/attention/attention_tutorial.h"

class FloatingPoints;
class RiderFigure;
struct TutorialStage;

/// The mascot shows how attention drives the bicycle, and has the player jump a log and catch a butterfly.
class Game_Wheelix_Tutorial : public AttentionTutorial {
public:
    // Set in the scene
    Ref<RiderFigure> bicycle_Obj;
    Ref<OpacityGroup> jumpButton, gapObj;
    Ref<Object> groundObj, butterflyObj, beeObj;
    Ref<FloatingPoints> scoreTxt;

    // Each counts only while the script waits for it.
    void JumpButton() { b_jump = true; }
    void ButterFlyButton() { b_butterfly = true; }
    void BeeButton() { b_bee = true; }

private:
    void ReInit() override;
    Routine Tutorial() override;
    Routine ShowRiding();
    Routine TryJumping();
    Routine ShowFlyers();
    Routine TryCatching();
    /// Pedals while the ground slides by, and leaps that high on the way.
    Routine Ride(float distance, float seconds, float leap = 0);

    bool b_jump = false;
    bool b_butterfly = false;
    bool b_bee = false;
};

void AddWheelixTutorial(const TutorialStage& stage);
