#pragma once

#include "assessment/adult/questions/word_recall.h"

/// Shows some words of a category one by one, and asks for them straight away.
class Q1_ImmediateMemory : public WordRecall {
public:
    int wordToMemorizeCount = 0;
    int wordToChooseFromCount = 0;
    /// The view of one word, and the one of all choices.
    Ref<Object> memorize;
    Ref<Object> answerParent;
    Ref<Label> word;
    Ref<Label> wordCounter;

    /// The words to choose from in this run.
    std::vector<std::string> memorizeqns;

    Q1_ImmediateMemory() : WordRecall(GameController::WORDS, 0) {}

    /// Shows the next word, and after the last one the choices.
    void Click();

private:
    void BeginRound(int round) override;
    void DrawWords();

    int wordsShown = 0;
};
