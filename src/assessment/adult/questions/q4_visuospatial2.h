#pragma once

#include "assessment/adult/question_panel.h"
#include "assessment/adult/questions/rounds.h"

class Label;
class MultipleChoice;

/// Which five of ten turned digits are mirrored?
class Q4_Visuospatial2 : public QuestionPanel {
public:
    Ref<MultipleChoice> tiles;
    /// The digit on each tile; its object is what is turned and mirrored.
    std::vector<Ref<Label>> Ans;

    Q4_Visuospatial2() : QuestionPanel(GameController::MIRRORED_DIGITS, 0.1f) {}

    void CompareAns();

private:
    void BeginRound(int round) override;

    MirrorRound deal{};
};
