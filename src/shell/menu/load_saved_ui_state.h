#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/math/color.h"

class DynamicButtonAlignment;
class GamePanelManager;
class InfiniteScroll;
class MenuButtonManager;
class Picture;
class SetImageColorButton_Game;
class ViewButtonAlignment;

/// Remembers how the games tab stood when a game was entered, and puts it back so, once, when the menu returns.
/// The first one lives through scene changes; later ones only hand it their scene's references.
class LoadSavedUIState : public Component {
public:
    static inline const std::string MainSceneLevelName = "main";

    static inline Ref<LoadSavedUIState> instance;
    /// Set in the log-in scene: the next load neither restores nor refreshes the menu.
    static inline bool LoginScenePrevious = false;

    /// Optional: covers the screen while the menu is put back.
    Ref<Picture> LoadBlocker;
    Ref<::GamePanelManager> GamePanelManager;
    Ref<::MenuButtonManager> MenuButtonManager;
    Ref<::InfiniteScroll> InfiniteScroll;
    Ref<::SetImageColorButton_Game> SetImageColorButton_Game;
    Ref<::DynamicButtonAlignment> DynamicButtonAlignment;
    Ref<::ViewButtonAlignment> ViewButtonAlignment;
    /// The grid's scrolled content.
    Ref<Object> GameMorePanel_DisplayButtonHolder;

    /// Saves nothing unless the games tab is on show.
    void SavedLastState();
    /// Forgets what was saved.
    static void Reset();
    /// Takes the three views from the present scene.
    void InitObjects();
    /// Hands this scene's references to the kept one.
    void ReinitInstance();

    void WhenCreated() override;
    void WhenSceneLoaded() override;

private:
    Routine LoadLastState();
    /// Shows or hides what follows the synchronisation's loading bar.
    Routine loadGameTabText();
    void ChooseSavedCategory();
    void RestoreCarousel();
    void RestoreGrid();

    /// The category; −1 while nothing is saved.
    static inline int iMenuButtonSelected = -1;
    static inline int iInfinitScrollMiddleIndex = -1;
    static inline int iActivePanelIndex = -1;
    static inline float iGMPDisplayButtonHolder_YPos = -1;

    std::vector<Ref<Object>> tmp_ArrOverviewPanel;
};
