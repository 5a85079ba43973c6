#pragma once

#include "engine/core/object.h"

namespace ChildrenAssessment {

class ChildrenAssessmentManager;

/// The nine exams with their pictures, all hidden.
void AddExams(Ref<Object> room, Ref<ChildrenAssessmentManager> manager);

}  // namespace ChildrenAssessment
