#pragma once

#include "assessment/adult/question_panel.h"

class Label;
class MultipleChoice;

/// A panel in which the words to remember are picked from a longer list.
class WordRecall : public QuestionPanel {
public:
    Ref<MultipleChoice> answers;
    /// The captions of the choices.
    std::vector<Ref<Label>> Answertxt;

    void Done();

protected:
    using QuestionPanel::QuestionPanel;

    /// Offers them in a new order.
    void OfferWords(std::vector<std::string> words);
};
