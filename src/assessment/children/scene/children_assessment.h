#pragma once

struct TrainingHub;

namespace ChildrenAssessment {

/// Fills the hub's part for the children's assessment.
void AddChildrenAssessment(const TrainingHub& hub);

}  // namespace ChildrenAssessment
