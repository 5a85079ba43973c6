/*
 * Builds the way into the adult assessment and the row of panels behind it. AddIntro fills the
 * hub's intro sheet, AddAgeQuestion makes the sheet that asks for the age band, and
 * AddAdultAssessment creates the GameController and wires the panels to it. The order of the calls
 * there is the order of the questions, and the hub's result view closes the list. Buttons reach
 * the manager and the controller through their clicked events.
 */
#include "assessment/adult/scene/adult_assessment.h"

#include "assessment/adult/patterns/iq_test_panel.h"
#include "assessment/adult/questions/q2_memory_data.h"
#include "assessment/adult/questions/q3_visuospatial.h"
#include "assessment/adult/questions/q4_visuospatial2.h"
#include "assessment/adult/questions/q5_digit_span.h"
#include "assessment/adult/questions/q6_coding.h"
#include "assessment/adult/questions/q7_delay_memory.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "assessment/result/assessment_result.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "training/scene/training_hub.h"
#include "training/training_assessment_manager.h"

namespace {

// An icon's name and the text key of the line beside it.
struct IntroLine {
    const char* icon;
    const char* key;
};
constexpr IntroLine INTRO_LINES[] = {
    {"games", "AdultIntro_Tasks"}, {"clock", "AdultIntro_Time"}, {"edit", "AdultIntro_NoNotes"}};

/// What the tasks look like, in the order of `ASSESSED_COMPONENTS`.
constexpr const char* TASK_PICTURES[] = {"attention", "memory", "spatial", "decision"};

/// The captions of all age bands but the first, which needs a word.
constexpr const char* AGE_BANDS[] = {"20–39", "40–49", "50–59", "60–69", "70–79", "80+"};

// The cards of the four tasks stand in a row above three lines of advice, and the Next button
// hands over to the manager.
void AddIntro(Ref<TrainingAssessmentManager> manager) {
    auto sheet = AddQuestionSheet(manager->adultAssessmentIntroPanel, "Sheet");
    sheet->Show();
    const SheetView view = AddSheetView(sheet, "Intro", "AdultIntro_Heading");
    view.instruction->SetStyle(TypeStyle::Heading);

    for (int i = 0; i < std::ssize(ASSESSED_COMPONENTS); ++i) {
        const TarvelComponent component = ASSESSED_COMPONENTS[i];
        // Cards 288 wide at steps of 304 leave gaps of 16, and four of them span 3 × 304 + 288 =
        // 1200, the width of the lines below.
        auto card = AddShape(view.task, NameOf(component), GroundOf(component).face, Measure::INNER_RADIUS,
                             {.at = GridPlace(i, 4, 1, {304, 0}) + Vec2(0, 192), .size = {288, 176}});
        AddPicture(card->object, "Tasks", AdultArt(std::string("tasks/") + TASK_PICTURES[i]), {.size = {272, 160}});
        AddText(card->object, "Name", LookOf(component).key, TypeStyle::Strong.Sized(34).OneLine(),
                {.at = {0, -120}, .size = {296, 52}});
    }
    for (int i = 0; i < std::ssize(INTRO_LINES); ++i) {
        auto line = AddShape(view.task, "Line", Palette::Mist, Measure::INNER_RADIUS,
                             {.at = GridPlace(i, 1, 3, {0, 108}) - Vec2(0, 128), .size = {1200, 96}});
        AddIcon(line->object, "Icon", INTRO_LINES[i].icon, Palette::BaseDark,
                {.at = {32, 0}, .anchors = Anchors::Left});
        AddText(line->object, "Text", INTRO_LINES[i].key, TypeStyle::Body.Left(), Filling({.left = 116, .right = 24}));
    }
    view.AddNextButton("IntroNextButton", "Common_Next")->clicked +=
        {manager, &TrainingAssessmentManager::AdultAssessmentIntroNextButton};
}

// Makes one pill for each age band and returns the sheet, which the caller gives to the
// controller.
Ref<Object> AddAgeQuestion(Ref<Object> parent, Ref<GameController> controller) {
    auto sheet = AddQuestionSheet(parent, "AgeQuestion");
    const SheetView view = AddSheetView(sheet, "View", "AgeBand_Question");
    view.instruction->SetStyle(TypeStyle::Heading);
    view.AddNote("AgeBand_Note");
    AddIcon(view.task, "Icon", "account", Palette::BaseLight, {.at = {0, 140}, .size = {176, 176}});

    // The thread runs below the pills: between them it would read as more dashes.
    const Vec2 middle{0, -64};
    // Counts from the row's middle for the thread and from each pill's own middle for its bead, so
    // both lie at the same height. Half a pill is 56, which leaves 52 from its edge to the thread.
    const Vec2 toThread{0, -108};
    AddShape(view.task, "Thread", Palette::Base, 0,
             {.at = middle + toThread, .size = {SheetView::TASK_SIZE.x, Measure::THREAD}});
    auto row = AddRow(view.task, "Bands", {.at = middle});
    // Runs one past the six captions because band 0 has a text key instead: seven pills, whose
    // index goes to SetAgeGroup.
    for (int band = 0; band <= std::ssize(AGE_BANDS); ++band) {
        auto pill = AddButton(row, "AgeGroup" + std::to_string(band), band == 0 ? "AgeBand_Youngest" : "",
                              {.size = {band == 0 ? 212 : 146, 112}}, {.colors = ButtonColors::Light, .fontSize = 36});
        // Figures are set directly rather than through a text key. Band 1 gets entry 0, which is
        // 20–39.
        if (band > 0) pill->Get<ButtonLook>()->caption->text = AGE_BANDS[band - 1];
        AddShape(pill->object, "Bead", Palette::Base, Picture::ROUND, {.at = toThread, .size = {28, 28}});
        pill->clicked += {controller, &GameController::SetAgeGroup, band};
    }
    return sheet;
}

}  // namespace

void AddAdultAssessment(const TrainingHub& hub) {
    AddIntro(hub.manager);

    const auto parent = hub.manager->AssessmentTypeParents[0];
    auto controller = parent->AddChild("GameController")->Add<GameController>();
    // Gives a panel its controller and appends it to Questions. The panel comes back in its own
    // type, so the result can go straight into a field of the controller.
    const auto inTurn = [&](auto panel) {
        panel->myController = controller;
        controller->Questions.push_back(panel->object);
        return panel;
    };
    controller->trainingManager = hub.manager;
    controller->preAssessment = AddAgeQuestion(parent, controller);
    // Must come before the delayed panel, which is handed this one to offer its words again.
    controller->immediateRecall = inTurn(AddWordsPanel(parent));
    // Scores nothing, and is kept in Questions without a field of its own.
    inTurn(AddOrientationPanel(parent));
    controller->imageRotation = inTurn(AddRotationPanel(parent));
    controller->imageFlip = inTurn(AddMirroredDigitsPanel(parent));
    controller->rememberNumbers = inTurn(AddDigitSpanPanel(parent));
    controller->additionWithSymbols = inTurn(AddCodingPanel(parent));
    controller->delayedRecall = inTurn(AddDelayedWordsPanel(parent, controller->immediateRecall));
    controller->intellectualCapacity = inTurn(AddPatternPanel(parent));
    // Added without inTurn, as the view belongs to the hub and is given no controller here.
    controller->Questions.push_back(hub.manager->assessmentResult->object);
    hub.manager->assessmentCancelled += {controller, &GameController::Reset};
}
