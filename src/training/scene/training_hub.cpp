/*
 * Assembles the training tab: the tracker and the task store in the scene, then the manager with
 * its panels and title line, and at last the contents of the panels and the pop-ups. The builders
 * share one TrainingHub and write what they make into the manager's fields. The order matters,
 * since they find their panels by index in `TrainingPanels` and hang their pop-ups under
 * `popUpParent`. Once everything is built, the panels are hidden.
 */
#include "training/scene/training_hub.h"

#include "assessment/age_menu.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/storage/settings.h"
#include "shell/kit/early_tap_guard.h"
#include "shell/kit/entrance.h"
#include "shell/kit/kit.h"
#include "shell/menu/menu_panels.h"
#include "shell/menu/scene/tab_bar.h"
#include "shell/popups/main_pop_up_handler.h"
#include "training/scene/hub_parts.h"
#include "training/training.h"
#include "training/training_assessment_manager.h"
#include "training/training_tracker.h"

namespace {

/// By `HubPanel`.
constexpr const char* HUB_PANELS[] = {"ProgrammeList",   "RunningList",          "Intensity",
                                      "BeforeProgramme", "AfterProgramme",       "AssessmentPanel",
                                      "Schedule",        "BeforeRecommendation", "LatestAssessment"};

// Both services go directly under the scene and not into the tab, so hiding the tab does not hide
// them.
void AddTrainingServices(Ref<Object> scene, Ref<MenuPanels> menu) {
    auto tracker = scene->AddChild("TrainingTracker")->Add<TrainingTracker>();
    tracker->trainingBrainUnlockScore = Settings::GetInt("training_brain_score");
    tracker->reqGameScore = 20;
    tracker->showSkipButton = Settings::GetBool("test_aids");
    auto skip = AddButton(tracker->object, "SkipButton", "Common_Skip", {.size = {240, 100}, .anchors = Anchors::Left},
                          {.colors = ButtonColors::White});
    skip->clicked += {tracker, &TrainingTracker::SkipGame};
    // The button starts set aside. The tracker holds it along with `showSkipButton`, which follows
    // the `test_aids` setting.
    tracker->skipButton = skip->object;
    tracker->skipButton->SetAside();

    scene->AddChild("Training")->Add<Training>()->menuPanel = menu;
}

void AddTitleLine(Ref<TrainingAssessmentManager> manager) {
    auto line =
        manager->object->AddChild("TitleLine", {.size = {0, TrainingHub::TITLE_LINE}, .anchors = Anchors::TopEdge});
    manager->TitleText = AddValue(line, "Title", "", TypeStyle::SmallTitle.OneLine(), Filling());
    auto back = AddBead(line, "HubBackButton", "back", {.at = {Measure::MARGIN, 0}, .anchors = Anchors::Left},
                        ButtonColors::White, AudioManager::BACK_SOUND);
    back->clicked += {manager, &TrainingAssessmentManager::BackButton};
    manager->backButton = back->object;
    auto latest = AddButton(line, "LatestAssessmentButton", "LatestAssessment_Button",
                            {.at = {-Measure::MARGIN, 0}, .anchors = Anchors::Right},
                            {.colors = ButtonColors::White, .icon = "chart", .fontSize = 34});
    latest->clicked +=
        {manager, &TrainingAssessmentManager::EnableSpecificPanel, TrainingAssessmentManager::LATEST_ASSESSMENT};
    manager->latestAssessmentButton = latest->object;
    // It has the same place at the left margin as the back button, so the two would overlap if
    // they were shown together.
    manager->assessmentTypeIndicator =
        AddAssessmentTypeIndicator(line, {.at = {Measure::MARGIN, 0}, .anchors = Anchors::Left});
}

}  // namespace

TrainingHub AddTrainingHub(Ref<Object> scene, const AppScreen& screen, const TabBar& tabs) {
    AddTrainingServices(scene, tabs.menu);

    auto manager = tabs.training->AddChild("TrainingHub", Filling())->Add<TrainingAssessmentManager>();
    // The setting says that the headband is needed and the field that it is not, hence the
    // negation.
    manager->dontRequirePulvexBand = !Settings::GetBool("training_needs_headband");
    manager->childrenAssessmentAgeThreshold = 12;
    manager->bottomMenuTabCanvas = tabs.menu->object->Add<OpacityGroup>();
    // The pop-ups lie in the screen's overlay, outside the tab, and so do not vanish with it by
    // themselves. That is why AddHubPopUp lists them with the menu.
    manager->popUpParent = screen.overlay->AddChild("HubPopUps", Filling());
    manager->loadingText =
        AddText(manager->object, "Loading", "Common_Loading", TypeStyle::Body.In(Palette::Soft))->object;
    AddEntrance(manager->loadingText, 0.3f)->delay = 0.5f;
    // A panel's place in `HUB_PANELS` becomes its index in `TrainingPanels`, which the manager's
    // constants such as SCHEDULE refer to. A new panel needs the same place in both.
    for (const char* name : HUB_PANELS) {
        manager->TrainingPanels.push_back(manager->object->AddChild(name, Filling({.top = TrainingHub::TITLE_LINE})));
        // Most come only after the flash of a capsule, under a finger that may be tapping that again.
        GuardFromEarlyTaps(manager->TrainingPanels.back());
    }
    // Comes after the panels, so that the line lies over them, even over the assessments' panel,
    // which takes up its room too.
    AddTitleLine(manager);

    const TrainingHub hub{manager, tabs.menu, manager->TrainingPanels[TrainingAssessmentManager::ASSESSMENT]};
    // Replaces the placing from the loop. Without a top inset the panel reaches up behind the
    // title line, and the negative bottom inset stretches it down over the height of the tab bar.
    hub.assessmentPanel->Place(Filling({.bottom = -TabBar::HEIGHT}));
    tabs.menu->popupPanels.push_back(hub.assessmentPanel);
    screen.popUps.As<MainPopUpHandler>()->undisturbed = hub.assessmentPanel;
    AddProgrammeLists(hub);
    AddIntensityPanel(hub);
    AddSchedulePanel(hub);
    AddAssessmentPanels(hub);
    AddHubPopUps(hub);
    if (Settings::GetBool("test_aids")) AddHubTestAids(hub);
    // Hidden only after the builders are done, so no panel is open when the hub is returned.
    for (const auto& panel : manager->TrainingPanels) panel->Hide();
    return hub;
}
