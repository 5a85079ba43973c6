#include "training/training_tracker.h"

#include "engine/core/scenes.h"
#include "training/training_assessment_manager.h"

void TrainingTracker::IterateToNextGameLevel(bool passed) {
    gameComplete = gameComplete || passed;
    gameCompleteBoolConfirmed = true;
}

void TrainingTracker::BackToTrainingScreen() {
    trainingOnGoing = gameComplete = false;
    gameCompleteBoolConfirmed = TrainingAssessmentManager::initFromGame = true;
    Scenes::Load("main");
}
