#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/core/component.h"

class ChangeMark;
class GaugeGraphPanel;
class Label;
class LocalizeText;
class Picture;

/// The result of a level, and the ways on from it. A game fills it while it is hidden: `AddGameStat`, then
/// `UpdateScore`, after the play has been saved and before its statistics are offered as bests.
class ScorePanel : public Component {
public:
    /// The line of one of the components that the game trains.
    struct ComponentLine {
        Ref<Object> object;
        Ref<Picture> badge;
        Ref<Picture> icon;
        Ref<Label> cogText;
        Ref<Label> cogValue;
    };

    /// The panel is on screen. Saving and uploading wait for it, so as not to make the game stutter.
    static inline bool b_on = false;

    // Set in the scene
    Ref<LocalizeText> gameTitle;
    Ref<Label> TimeSpentText;
    Ref<Label> r_levelTxt;
    Ref<Label> scoreText;
    /// Optional.
    Ref<GaugeGraphPanel> gaugeGraphPanel;
    std::array<ComponentLine, 2> components;
    /// The game's two named statistics, and how they compare with their bests.
    Ref<Label> stat1Text, stat1Value, stat2Text, stat2Value;
    Ref<ChangeMark> stat1Change, stat2Change;
    /// What `ShowPointsOnly` shows: the game's card, and a thread with a bead for each level.
    Ref<Object> card;
    Ref<Object> levelThread;
    std::vector<Ref<Picture>> levelBeads;
    /// Beside the number of a level that was passed.
    Ref<Object> passedSign;
    /// The game says here what the banner has said.
    Ref<Label> verdictText;
    /// The template of a further line, with the labels "Caption" and "Value".
    Ref<Object> gameStat;
    /// The Continue button.
    Ref<Object> nextLvlObj;
    /// The HUD, which makes way for the panel.
    Ref<Object> topUI;
    /// Optional: shown from a button's press on.
    Ref<Object> blocker;
    /// Unscaled seconds from a press to the change of scene.
    float delay = 0.5f;

    void SetGameID(int tmpID);
    /// For a game that computes no scores and no statistics: its card and its record take their places.
    void ShowPointsOnly();
    void AddGameStat(const std::string& label, const std::string& value);
    /// `time` is the play's length in seconds. `showtip` says that the level was failed.
    void UpdateScore(int level, bool showtip, float time, float statistic1, float statistic2);
    int GetCurrentLevel() const { return c_gameLevel; }
    int GetCurrentGameID() const { return gameID; }

    // The buttons. The first one pressed decides the next scene.
    void RestartLevel();
    void ContinueButton();
    void MainMenu();

    void WhenShown() override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    void ShowComponents();
    void ShowRecord();

    /// Gives false if an earlier press has begun the leaving.
    bool BeginLeaving();
    Routine ReturnToTraining();
    Routine DelayLoad(std::string scene);

    int gameID = 0;
    int c_gameLevel = -1;
    bool pointsOnly = false;
    int gameStats = 0;
    bool started = false;
    /// The unscaled time of the first press.
    float startTime = 0;
};
