#pragma once

#include "assessment/adult/game_controller.h"

/// A scored panel of the adult assessment. Whenever it is shown it asks its rounds from the start, and then reports its
/// points to the controller.
class QuestionPanel : public Component {
public:
    Ref<GameController> myController;
    /// Each round is one question in the title's count.
    int numberOfRounds = 1;
    /// What a right answer earns.
    int scoreIncrement = 1;

    void WhenShown() override;

protected:
    QuestionPanel(GameController::Slot ownSlot, float secondsAfterAnswer) : slot(ownSlot), pause(secondsAfterAnswer) {}

    /// Deals and shows a round, counted from 0. It leaves nothing of an earlier one, finished or not.
    virtual void BeginRound(int round) = 0;
    /// The points are with the controller.
    virtual void EndPanel() { myController->playing = false; }
    /// Ends the round with that many right answers.
    void Answer(int rightAnswers);

    /// Touches count for nothing from the answer until the next round.
    bool answered = false;
    int Correct = 0;

private:
    Routine AskRounds();

    GameController::Slot slot;
    float pause;
};
