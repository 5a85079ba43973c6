/*
 * Shows the matrices made by PatternGenerators, scores a tap and turns the points into an IQ text.
 * The base class calls BeginRound for a new round; ClickAns passes the result to Answer, which
 * lets the base go on while ClearAllBlks empties the blocks. EndPanel either swaps in the estimate
 * or leaves the ending to the base.
 */
#include "assessment/adult/patterns/iq_test_panel.h"

#include "assessment/adult/choice_look.h"
#include "assessment/adult/patterns/figure_painter.h"
#include "assessment/adult/patterns/pattern_generators.h"
#include "engine/canvas/label.h"
#include "engine/platform/platform.h"
#include "shell/localization/localized.h"

namespace {

constexpr std::array score2IQ = {79,  79,  79,  79,  79,  81,  84,  87,  90,  92,  93,  94,  96,  98,  100,
                                 103, 105, 107, 109, 112, 115, 118, 122, 126, 129, 133, 138, 140, 143, 145};
constexpr int LOWEST_MEASURED_SCORE = 5;

}  // namespace

void IQtestPanel::BeginRound(int round) {
    if (showIQResults) information->Hide();
    questionPanel->Show();
    questionNo->text = "-" + std::to_string(round + 1) + "-";
    // OfSequence counts from 1 and throws above 10, so `numberOfRounds` may be ten at most.
    ShowQuestion(PatternGenerators::OfSequence(round + 1));
}

void IQtestPanel::ShowQuestion(const PatternQuestion& newQuestion) {
    question = newQuestion;
    for (size_t i = 0; i < questionBlk.size(); ++i) painter->Draw(question.cells[i], questionBlk[i]);
    for (size_t i = 0; i < answerBlk.size(); ++i) painter->Draw(question.answers[i], answerBlk[i]);
    ShowFigures(true);
}

void IQtestPanel::ClickAns(int clickans) {
    if (answered) return;
    choices[clickans]->SetSelected(true);
    Answer(question.answers[clickans] == question.answers[question.correctAnsIdx]);
    StartRoutine(ClearAllBlks());
}

// Hides the figures after 0.35 seconds, while the base waits 0.45 before the next round. With a
// shorter pause this would hide the new figures.
Routine IQtestPanel::ClearAllBlks() {
    co_await Seconds(holdOnSec);
    ShowFigures(false);
}

void IQtestPanel::ShowFigures(bool shown) {
    for (const auto& block : questionBlk) block->SetActive(shown);
    for (const auto& block : answerBlk) block->SetActive(shown);
    for (const auto& choice : choices) choice->SetSelected(false);
}

void IQtestPanel::EndPanel() {
    if (!showIQResults) return QuestionPanel::EndPanel();
    questionPanel->Hide();
    infoTitle->text = IQMessage(Correct);
    information->Show();
}

std::string IQtestPanel::IQMessage(int score) {
    // 30 points or more lie past the table's end, so they take its last value, 145, with a text of
    // their own.
    if (score >= std::ssize(score2IQ)) return Localized("IQ_ScoreAbove", std::to_string(score2IQ.back()));
    return Localized(score < LOWEST_MEASURED_SCORE ? "IQ_ScoreBelow" : "IQ_Score", std::to_string(score2IQ.at(score)));
}

void IQtestPanel::clickExit() { Platform::Quit(); }
