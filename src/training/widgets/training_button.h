#pragma once

#include <string>

#include "training/widgets/training_capsule.h"

class Label;
class OpacityGroup;

/// A capsule of the programme lists: a family, a running programme, the assessment, or the way to all programmes.
class TrainingButton : public TrainingCapsule {
public:
    Ref<Label> nameText;
    Ref<Label> descText;
    Ref<Picture> Icon;
    Ref<OpacityGroup> outline;
    /// The sentence and the arrow, which only the centred one shows.
    Ref<Object> description;
    /// The ring's track, with the ring and its caption.
    Ref<Object> progress;
    Ref<Picture> progressRing;
    Ref<Label> progressInfo;
    Vec2 titlePosOn;
    Vec2 titlePosOff;

    /// The family's running programme, or 0.
    int trainingID = 0;
    /// All days of that one are done, and its closing assessment is due.
    bool trainingIsDone = false;
    /// It stands in the list of running programmes.
    bool isActiveTrainingButton = false;

    void SetTrainingInfo(const std::string& name, const std::string& desc, const std::string& icon);
    void SetTrainingProgress(int programmeID, int daysDone, int days);
    void ResetTrainingButton();
    void SetSelected(bool selected) override;

    // What a tap does
    Routine ChooseTraining();
    Routine ViewAllTrainingButton();
    Routine EnterAssessment();
};
