#pragma once

#include "training/training_programme.h"
#include "training/widgets/training_capsule.h"

class Label;

/// One game of the day on the schedule.
class TrainingGameButton : public TrainingCapsule {
public:
    enum class Status { Done, Next, Later };

    Ref<Picture> gameIcon;
    Ref<Label> gameName;
    Ref<Label> gameLevel;
    /// The skills that the game trains.
    Ref<Label> gameDesc;
    /// By component.
    std::vector<Ref<Object>> skillBadges;
    Ref<Picture> progressRing;
    Ref<Label> statusText;
    /// In the ring, by `Status`.
    std::vector<Ref<Object>> statusSigns;
    /// The outline of the centred one.
    Ref<Object> boxBG;

    void SetGameButton(GameSession game);
    void SetStatus(Status newStatus);
    void SetSelected(bool selected) override;
    /// Fills the ring of a game that has just been passed, and turns it green.
    Routine AnimateGameButton();

    Routine GoToGame();

private:
    Routine AnimateColor();
    /// Tells the user why not, where they can do something about it.
    bool MayStart();

    GameSession session;
    Status status = Status::Later;
};
