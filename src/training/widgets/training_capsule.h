#pragma once

#include "engine/canvas/picture.h"
#include "shell/kit/palette.h"

class InfiniteScrollTraining;
class TrainingAssessmentManager;

/// What a carousel of the training hub holds. A tap brings it to the centre, and only there does its work.
class TrainingCapsule : public Component {
public:
    static constexpr Color normalColor = Palette::White;
    static constexpr Color activationColor = Palette::Glow;

    Ref<TrainingAssessmentManager> trainingManager;
    Ref<InfiniteScrollTraining> infiniteScroll;
    Ref<Picture> capsuleBG;
    bool includeInScroll = true;
    /// It stands this much further from the one above than the others do.
    float extraGap = 0;

    // Set by the carousel
    bool isSelected = false;
    int scrollIndex = 0;
    /// How far below the first one it stands.
    float depth = 0;

    virtual void SetSelected(bool selected);

protected:
    /// Centres a capsule that is not centred, and gives false. For the centred one it plays the tap's sound.
    bool TakesTap();
    /// Lights it up for a moment, in which the carousel takes no touches.
    Routine Flash();
};
