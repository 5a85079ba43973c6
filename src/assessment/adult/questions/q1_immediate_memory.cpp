/*
 * Draws a run's words and shows some of them one at a time before opening the choices; the shown
 * ones go into the controller's q1answers, against which WordRecall::Done judges the picks.
 */
#include "assessment/adult/questions/q1_immediate_memory.h"

#include "assessment/adult/questions/rounds.h"
#include "engine/canvas/label.h"
#include "engine/core/chance.h"

// A further round asks for the same words without showing them again, and only the last one counts.
void Q1_ImmediateMemory::BeginRound(int round) {
    if (round == 0) DrawWords();
    Correct = 0;
    OfferWords(memorizeqns);
    Click();
}

void Q1_ImmediateMemory::DrawWords() {
    const auto category = static_cast<WordList::Category>(Chance::Below(WordList::CATEGORIES));
    memorizeqns = WordList::Of(category, wordToChooseFromCount);
    myController->q1answers = memorizeqns;
    Chance::Shuffle(myController->q1answers);
    myController->q1answers.resize(wordToMemorizeCount);
    wordsShown = 0;
}

void Q1_ImmediateMemory::Click() {
    // Only DrawWords resets wordsShown, so in a later round BeginRound's call finds it at the full
    // count and goes straight to the choices.
    const bool hasMore = wordsShown < wordToMemorizeCount;
    memorize->SetActive(hasMore);
    answerParent->SetActive(!hasMore);
    if (!hasMore) return;
    word->text = myController->q1answers[wordsShown++];
    wordCounter->text = " " + std::to_string(wordsShown) + "/" + std::to_string(wordToMemorizeCount);
}
