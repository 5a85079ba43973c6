#pragma once

#include "assessment/adult/patterns/pattern_question.h"
#include "assessment/adult/question_panel.h"

class ChoiceLook;
class FigurePainter;
class Label;

/// The pattern test: ten matrices in a fixed order, each with one figure to find.
class IQtestPanel : public QuestionPanel {
public:
    /// The test ends with an estimate of the IQ, and not by handing back to the controller. For its use on its own.
    bool showIQResults = true;

    Ref<FigurePainter> painter;
    /// Where the figures are drawn; the missing cell has no block.
    std::vector<Ref<Object>> questionBlk;
    std::vector<Ref<Object>> answerBlk;
    std::vector<Ref<ChoiceLook>> choices;
    Ref<Label> questionNo;
    /// The view of the questions, and the one of the estimate, which only `showIQResults` needs.
    Ref<Object> questionPanel;
    Ref<Object> information;
    Ref<Label> infoTitle;

    /// The one on show.
    PatternQuestion question;

    IQtestPanel() : QuestionPanel(GameController::PATTERNS, holdOnSec + BLANK_SECONDS) {}

    /// Puts it in the place of the present question.
    void ShowQuestion(const PatternQuestion& newQuestion);
    void ClickAns(int clickans);
    void clickExit();

    static std::string IQMessage(int score);

private:
    /// The answer stays on view, and then the blocks are empty for a moment.
    static constexpr float holdOnSec = 0.35f;
    static constexpr float BLANK_SECONDS = 0.1f;

    void BeginRound(int round) override;
    void EndPanel() override;
    Routine ClearAllBlks();
    void ShowFigures(bool shown);
};
