#pragma once

#include "assessment/adult/question_panel.h"
#include "assessment/adult/questions/rounds.h"

class ChoiceLook;
class Label;
class Picture;

/// Mental rotation: which of two turned boards is the exact copy of the model?
class Q3_Visuospatial : public QuestionPanel {
public:
    /// The children of a board are its tiles.
    Ref<Object> boardQns;
    Ref<Object> boardAnsL;
    Ref<Object> boardAnsR;
    /// The left and the right one.
    std::vector<Ref<ChoiceLook>> choices;
    Ref<Label> instruction;
    /// Shows the turn.
    Ref<Picture> arrow;

    Q3_Visuospatial() : QuestionPanel(GameController::ROTATION, 0.5f) {}

    /// 0 is the left board.
    void ClickAns(int clickans);

private:
    void BeginRound(int round) override;

    RotationRound deal{};
};
