#pragma once

#include "engine/core/component.h"

class Label;
class Picture;

/// Shows how much of a training set is completed.
class TrainingSetHandler : public Component {
public:
    int trainingStatusID = 0;
    Ref<Label> completeText;
    Ref<Picture> progressImage;

    void WhenShown() override;
};
