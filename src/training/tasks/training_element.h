#pragma once

#include "engine/core/component.h"

/// Marks a button of the task list as that of one training set.
class TrainingElement : public Component {
public:
    int index = 0;
};
