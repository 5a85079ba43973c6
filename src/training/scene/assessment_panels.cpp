/*
 * Builds the pages around an assessment and connects their buttons to the manager: the
 * invitations, the age menu, the holders of the two assessments, the outcome, and the view of the
 * latest result. AddAssessmentPanels does it all in one pass and needs the manager's
 * TrainingPanels to exist. Labels, buttons and holders that change later are stored in the
 * manager, and several of them start empty or hidden.
 */
#include "assessment/adult/scene/adult_assessment.h"
#include "assessment/age_menu.h"
#include "assessment/children/scene/children_assessment.h"
#include "assessment/result/assessment_result.h"
#include "assessment/result/result_view.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/kit.h"
#include "shell/mascot/mascot.h"
#include "shell/mascot/mascot_figure.h"
#include "shell/navigation/uncovered_esc_button.h"
#include "training/scene/hub_parts.h"
#include "training/training_assessment_manager.h"

namespace {

// `key` names the row as well as its text, so two lines of one deck need different keys to be told
// apart.
void AddDeckLine(Ref<Object> deck, const std::string& icon, const std::string& key, float y) {
    auto line = AddRow(deck, key, {.at = {0, y}, .anchors = Anchors::Left}, {.spacing = 20});
    AddIcon(line, "Icon", icon, Palette::TextLight, {.size = {48, 48}});
    AddText(line, "Text", key, TypeStyle::Body.In(Palette::TextLight));
}

/// The page before an assessment; `key` begins those of its heading and its text.
void AddInvitation(const TrainingHub& hub, int panelIndex, const std::string& key) {
    Panel panel = AddPanel(hub.manager->TrainingPanels[panelIndex], "Sheet", {.at = {0, 12}, .size = {1312, 728}},
                           {.deck = 168, .padding = 48});
    AddMascot(panel.page, "Mascot", {.at = {168, 76}, .anchors = Anchors::Left, .pivot = Vec2(0.5f), .scale = 0.7f});
    auto column =
        AddColumn(panel.page, "Column", Filling({.left = 384, .bottom = 168}), {.spacing = 12, .stretch = true});
    // With the key PreTraining the texts are PreTraining_Heading and PreTraining_Text, so a new
    // invitation needs both.
    AddParagraph(column, "Heading", key + "_Heading", TypeStyle::Heading.Left().Spaced(1.25f));
    AddParagraph(column, "Text", key + "_Text");

    // In steps of 304, four badges lie at -456, -152, 152 and 456, even about the middle. Another
    // number of components needs another start.
    float x = -456;
    for (TarvelComponent component : ASSESSED_COMPONENTS) {
        auto badge = AddBadge(panel.page, NameOf(component), component,
                              {.at = {x, 44}, .size = {88, 88}, .anchors = Anchors::Bottom});
        // The name is wider than its badge but 8 narrower than the step, so that neighbouring
        // names don't touch.
        AddText(badge->object, "Name", LookOf(component).key, TypeStyle::Caption.Sized(32).OneLine(),
                {.at = {0, -76}, .size = {296, 50}});
        x += 304;
    }

    // A single line sits in the middle of the deck, at 0; two lie at 32 and -32. A new kind of
    // invitation must get its own second line or be left out here too, or its first line sits off
    // the middle.
    const bool hasSecondLine = panelIndex != TrainingAssessmentManager::AFTER_PROGRAMME;
    AddDeckLine(panel.deck, "clock", "Assessment_Duration", hasSecondLine ? 32 : 0);
    if (panelIndex == TrainingAssessmentManager::BEFORE_RECOMMENDATION)
        AddDeckLine(panel.deck, "account", "Assessment_OncePerMonth", -32);
    if (panelIndex == TrainingAssessmentManager::BEFORE_PROGRAMME)
        AddDeckLine(panel.deck, "games", "Assessment_NotForGames", -32);
    auto begin = AddButton(panel.deck, "BeginAssessmentButton", "Assessment_Begin",
                           {.size = {0, 104}, .anchors = Anchors::Right}, {.arrow = true});
    // Each invitation opens the same panel, and the tap doesn't tell which one it came from.
    begin->clicked +=
        {hub.manager, &TrainingAssessmentManager::EnableSpecificPanel, TrainingAssessmentManager::ASSESSMENT};
}

// `choice` is what the manager is told on a tap, and it also decides the look: DONE ends here and
// has no arrow, while the others lead on.
Ref<Button> AddResultButton(const TrainingHub& hub, Ref<Object> row, std::string name, std::string key, int choice) {
    auto button = AddButton(row, std::move(name), std::move(key), {.size = {0, 104}},
                            {.arrow = choice != TrainingAssessmentManager::DONE});
    button->clicked += {hub.manager, &TrainingAssessmentManager::AssessmentResultButton, choice};
    return button;
}

void AddOutcome(const TrainingHub& hub) {
    const auto manager = hub.manager;
    ResultView view = AddResultView(hub.assessmentPanel, "Result", {.at = {0, -52}, .size = {1312, 872}});
    manager->assessmentResult = view.result;
    AddMascot(view.result->object, "Mascot",
              {.at = {-200, 70}, .anchors = Anchors::TopRight, .pivot = Vec2(0.5f), .scale = 0.34f});
    // The advice and the programme's name start empty, and the pointers kept in the manager are
    // there to fill them once there is a result.
    manager->buttonDescriptionText =
        AddValue(view.buttons, "Advice", "", TypeStyle::Body.Sized(32).Right().In(Palette::White));
    manager->recomendedTrainingText =
        AddValue(view.buttons, "Programme", "", TypeStyle::Strong.Sized(40).In(Palette::White));
    manager->AssessmentResultButton_1 =
        AddResultButton(hub, view.buttons, "ResultDoneButton", "Common_Done", TrainingAssessmentManager::DONE);
    // Has no caption yet, unlike the buttons beside it, so one must be set before it is shown.
    manager->AssessmentResultButton_2 =
        AddResultButton(hub, view.buttons, "ResultChooseButton", "", TrainingAssessmentManager::CHOOSE_PROGRAMME);
    manager->AssessmentBtn_StartTraining = AddResultButton(hub, view.buttons, "ResultStartButton", "Training_Start",
                                                           TrainingAssessmentManager::START_PROGRAMME);
}

}  // namespace

void AddAssessmentPanels(const TrainingHub& hub) {
    const auto manager = hub.manager;
    AddInvitation(hub, TrainingAssessmentManager::BEFORE_PROGRAMME, "PreTraining");
    AddInvitation(hub, TrainingAssessmentManager::AFTER_PROGRAMME, "PostTraining");
    AddInvitation(hub, TrainingAssessmentManager::BEFORE_RECOMMENDATION, "TrainingRecommend");

    const AgeMenu ages = AddAgeMenu(hub.assessmentPanel);
    manager->assessmentAgeMenu = ages.object;
    for (int choice :
         {TrainingAssessmentManager::K12_LIST, TrainingAssessmentManager::N2_LIST, TrainingAssessmentManager::ADULT}) {
        ages.choices[choice]->clicked += {manager, &TrainingAssessmentManager::SetAgeGroup, choice};
        // The marks are stored in the order of this loop, K12_LIST, N2_LIST, ADULT, and code that
        // picks one by index depends on that.
        manager->latestMarks.push_back(ages.choices[choice]->object->Find("Latest"));
    }
    // Closing the age menu cancels at once, since no assessment has begun. The bead for a running
    // one asks first.
    ages.close->clicked += {manager, &TrainingAssessmentManager::CancelAssessment};

    const Placement hidden{.anchors = Anchors::Fill, .active = false};
    manager->adultAssessmentIntroPanel = hub.assessmentPanel->AddChild("AdultIntro", hidden);
    // The adults' holder is at index 0 and the children's at 1. Both are stored before the
    // assessments are built, because those builders are handed nothing but the hub.
    manager->AssessmentTypeParents = {hub.assessmentPanel->AddChild("AdultAssessment", hidden),
                                      hub.assessmentPanel->AddChild("ChildrenAssessment", hidden)};
    ChildrenAssessment::AddChildrenAssessment(hub);
    AddOutcome(hub);
    AddAdultAssessment(hub);
    auto cancel = AddBead(hub.assessmentPanel, "CancelAssessmentButton", "close",
                          {.at = {-Measure::MARGIN, -20}, .anchors = Anchors::TopRight});
    manager->cancelButton = cancel->object;
    // The bead itself just opens the question, and the assessment is cancelled by its "YesButton".
    AddHubQuestion(hub, "PopUp_CancelAssessment", cancel)->clicked +=
        {manager, &TrainingAssessmentManager::CancelAssessment};

    // A result view of its own, so that showing the latest assessment doesn't disturb the outcome
    // of one just taken.
    ResultView latest = AddResultView(manager->TrainingPanels[TrainingAssessmentManager::LATEST_ASSESSMENT], "Result",
                                      {.at = {0, 14}, .size = {1312, 760}});
    manager->latestAssessmentRes = latest.result;
    // Reports DONE like the button of the outcome, so AssessmentResultButton handles both and a
    // change to that case affects this page too.
    auto close =
        AddResultButton(hub, latest.buttons, "CloseLatestButton", "Common_Close", TrainingAssessmentManager::DONE);
    close->object->Add<UncoveredEscButton>();
}
