/*
 * Offers a shuffled word list as choices, and scores the picks by how many are among the
 * controller's q1answers.
 */
#include "assessment/adult/questions/word_recall.h"

#include <algorithm>

#include "assessment/adult/questions/multiple_choice.h"
#include "engine/canvas/label.h"
#include "engine/core/chance.h"

void WordRecall::OfferWords(std::vector<std::string> words) {
    Chance::Shuffle(words);
    for (size_t i = 0; i < Answertxt.size(); ++i) Answertxt[i]->text = words.at(i);
    // The number comes from q1answers, which must be filled before the words are offered.
    answers->Open(static_cast<int>(myController->q1answers.size()));
}

void WordRecall::Done() {
    if (!answers->Confirm()) return;
    int remembered = 0;
    // Picks are compared by caption, since the shuffle leaves their places without meaning.
    for (int index : answers->Selected())
        remembered += std::ranges::count(myController->q1answers, Answertxt[index]->text) > 0;
    Answer(remembered);
}
