/*
 * Declares the entry point that builds the tutorial's screens on a stage.
 */
#pragma once

struct TutorialStage;

void AddTwinvoTutorial(const TutorialStage& stage);
