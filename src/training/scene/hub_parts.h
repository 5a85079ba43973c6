#pragma once

#include "training/scene/training_hub.h"

class InfiniteScrollTraining;

// The pieces of `AddTrainingHub`. Each panel lies below the title line.

Ref<InfiniteScrollTraining> AddTrainingCarousel(Ref<Object> parent, const Placement& placement, float spacing);

void AddProgrammeLists(const TrainingHub& hub);
void AddIntensityPanel(const TrainingHub& hub);
void AddSchedulePanel(const TrainingHub& hub);
/// The invitations, the assessments' own panel and the latest result.
void AddAssessmentPanels(const TrainingHub& hub);
void AddHubPopUps(const TrainingHub& hub);
void AddHubTestAids(const TrainingHub& hub);

/// A pop-up that asks with the texts of its name. Gives its "YesButton"; `opener` shows it.
Ref<Button> AddHubQuestion(const TrainingHub& hub, const std::string& name, Ref<Button> opener);
