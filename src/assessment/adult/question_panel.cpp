#include "assessment/adult/question_panel.h"

void QuestionPanel::WhenShown() { StartRoutine(AskRounds()); }

Routine QuestionPanel::AskRounds() {
    Correct = 0;
    for (int round = 0; round < numberOfRounds; ++round) {
        answered = false;
        BeginRound(round);
        co_await Until([&] { return answered; });
        co_await Seconds(pause);
        myController->IncrementQNo();
    }
    myController->quizScore[slot] = Correct;
    myController->totalscore += Correct;
    EndPanel();
}

void QuestionPanel::Answer(int rightAnswers) {
    if (answered) return;
    answered = true;
    Correct += rightAnswers * scoreIncrement;
}
