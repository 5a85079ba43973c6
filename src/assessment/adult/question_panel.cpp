/*
 * Runs a panel's rounds as one routine: it begins a round, waits until Answer is called, pauses,
 * and after the last round reports the points before it calls EndPanel.
 */
#include "assessment/adult/question_panel.h"

#include "engine/canvas/opacity_group.h"

namespace {

/// Nobody answers a question that soon: such a touch was meant for the one before.
constexpr float UNSEEN_SECONDS = 0.3f;

}  // namespace

void QuestionPanel::WhenShown() { StartRoutine(AskRounds()); }

Routine QuestionPanel::AskRounds() {
    const auto touches = Get<OpacityGroup>();
    touches->interactable = false;
    Correct = 0;
    for (int round = 0; round < numberOfRounds; ++round) {
        // Cleared for each round, or the wait below would end at once on the previous answer.
        answered = false;
        BeginRound(round);
        co_await Seconds(UNSEEN_SECONDS);
        touches->interactable = true;
        co_await Until([&] { return answered; });
        touches->interactable = false;
        co_await Seconds(pause);
        myController->IncrementQNo();
    }
    // Whatever EndPanel leaves on view must react to touches again.
    touches->interactable = true;
    myController->quizScore[slot] = Correct;
    myController->totalscore += Correct;
    EndPanel();
}

void QuestionPanel::Answer(int rightAnswers) {
    if (answered) return;
    answered = true;
    Correct += rightAnswers * scoreIncrement;
}
