#pragma once

struct TrainingHub;

/// Fills the hub's intro to the adult assessment and the parent of its panels. The hub's result view must stand.
void AddAdultAssessment(const TrainingHub& hub);
