#pragma once

#include "shell/kit/app_screen.h"
#include "shell/kit/pop_up.h"

class MenuPanels;
class TrainingAssessmentManager;
struct TabBar;

/// The training tab, as the builders of its panels and of the assessments see it.
struct TrainingHub {
    /// The height of the line with the title, which lies over every panel.
    static constexpr float TITLE_LINE = 136;

    Ref<TrainingAssessmentManager> manager;
    Ref<MenuPanels> menu;
    /// The assessments' panel. It fills the whole screen, since the tab bar makes way for it.
    Ref<Object> assessmentPanel;
};

/// Also adds both assessments, the tracker and the task store.
TrainingHub AddTrainingHub(Ref<Object> scene, const AppScreen& screen, const TabBar& tabs);

/// A pop-up that closes with the tab, and keeps the back key from leaving it.
PopUp AddHubPopUp(const TrainingHub& hub, std::string name, const PopUpOptions& options);
