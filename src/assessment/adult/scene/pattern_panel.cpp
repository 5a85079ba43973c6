/*
 * Builds the pattern test: a three by three matrix with its last cell open at the left, and two
 * rows of answer tiles at the right. It creates empty "Figure" objects and hands them to the
 * IQtestPanel, together with the FigurePainter that holds the pictures and templates. Clicks on
 * the answers go back to the panel with the index of the tile. A second view for the estimate is
 * added on request.
 */
#include "assessment/adult/choice_look.h"
#include "assessment/adult/patterns/iq_test_panel.h"
#include "assessment/adult/patterns/pattern_generators.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "assessment/adult/task_zoom.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"

namespace {

constexpr Vec2 BLOCK_SIZE{156, 156};
constexpr float BLOCK_RADIUS = 16;

// The cells have a pitch of 164, so three of them take 3 * 156 + 2 * 8 = 484 of the frame's 504
// and leave a rim of 10.
Ref<Object> AddMatrix(Ref<Object> task, Ref<IQtestPanel> panel) {
    auto frame = AddShape(task, "Matrix", LookOf(TarvelComponent::DecisionMaking).edge, Measure::INNER_RADIUS,
                          {.size = {504, 504}, .anchors = Anchors::Left})
                     ->object;
    for (int i = 0; i < PatternQuestion::CELLS; ++i) {
        // The last cell shows the question mark and adds nothing to questionBlk. As it comes last,
        // the index in that list still equals the number of the cell.
        const bool isMissing = i + 1 == PatternQuestion::CELLS;
        auto cell = AddShape(frame, "Cell", isMissing ? Palette::Glow : GroundOf(TarvelComponent::DecisionMaking).face,
                             BLOCK_RADIUS, {.at = GridPlace(i, 3, 3, BLOCK_SIZE + 8.0f), .size = BLOCK_SIZE});
        if (isMissing) {
            AddValue(cell->object, "QuestionMark", "?", TypeStyle::Title.In(Palette::Soft));
        } else {
            panel->questionBlk.push_back(cell->object->AddChild("Figure", Filling()));
        }
    }
    return frame;
}

// Click number, figure and choice look all use the same index i, so the two lists must grow
// together. Answer 3 is centred at x = 258 + 280 = 538, and its right edge at 538 + 78 = 616 is
// just half the task's width of 1232.
void AddPatternAnswers(Ref<Object> task, Ref<IQtestPanel> panel) {
    for (int i = 0; i < PatternQuestion::ANSWERS; ++i) {
        auto block = AddTile(task, "Answer" + std::to_string(i), BLOCK_RADIUS,
                             {.at = GridPlace(i, 4, 2, {172, 188}) + Vec2(280, 0), .size = BLOCK_SIZE},
                             GroundOf(TarvelComponent::DecisionMaking));
        block->clicked += {panel, &IQtestPanel::ClickAns, i};
        panel->answerBlk.push_back(FaceOf(block)->AddChild("Figure", Filling()));
        panel->choices.push_back(AddChoiceLook(block));
    }
}

// The title is the view's instruction, left without a text key so that code can write it, and
// restyled as a heading.
void AddEstimate(Ref<IQtestPanel> panel) {
    const SheetView view = AddSheetView(panel->object, "Information", "");
    panel->information = view.object;
    panel->infoTitle = view.instruction;
    panel->infoTitle->SetStyle(TypeStyle::Heading);
    AddText(view.task, "Text", "IQ_Information", TypeStyle::Body, Filling());
    view.AddNextButton("ExitButton", "IQ_Exit")->clicked += {panel, &IQtestPanel::clickExit};
}

}  // namespace

Ref<IQtestPanel> AddPatternPanel(Ref<Object> parent, bool showIQResults) {
    auto panel = AddQuestionSheet(parent, "Patterns")->Add<IQtestPanel>();
    panel->numberOfRounds = PatternGenerators::SEQUENCE_LENGTH;
    panel->showIQResults = showIQResults;
    panel->painter = AddFigurePainter(panel->object);

    const SheetView view = AddSheetView(panel->object, "View", "Ins_Patterns");
    panel->questionPanel = view.object;
    auto zoom = view.ZoomOnWideScreens(1.38f);
    // A zoom with a tall part also moves and narrows the instruction, so both references have to
    // be set. Its width of 504 decides how far the instruction shifts to the right on wide
    // screens.
    zoom->tallPart = AddMatrix(view.task, panel);
    zoom->instruction = view.instruction->object;
    AddPatternAnswers(view.task, panel);
    view.AddNote("Ins_Patterns_Note");
    panel->questionNo = AddValue(view.deck, "Number", "", TypeStyle::Body.In(Palette::TextLight));
    // Without the estimate, information and infoTitle are not set here.
    if (showIQResults) AddEstimate(panel);
    return panel;
}
