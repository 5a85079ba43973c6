#pragma once

#include <vector>

#include "engine/core/component.h"

class CheckConnection;
class Game;
class GaugeGraphPanel;
class HBarGraphPanel;
class HelpPanel;
class InfiniteScrollLevel;
class Label;
class LocalizeText;
class SetImageColor;

/// The screen before play: what the game is about, how the player has done in it, and the choice of a level.
/// A game calls `SetGameTitle` and `Assign`, shows it, and waits for `b_done`.
class IntroGame : public Component {
public:
    /// Play has begun, at `currentLevel`.
    bool b_done = false;
    int currentLevel = 1;
    /// The highest level that may be started.
    int maxLevel = 1;

    // Set in the scene

    /// The game can't be played without the headband.
    bool requireEEG = false;
    /// Watches the link during such a game. May be none.
    Ref<CheckConnection> connectionCheck;
    /// Unless set, the one on the object "Game".
    Ref<Game> theGame;
    Ref<HelpPanel> help;
    /// The HUD, which is hidden until play begins.
    Ref<Object> topUI;
    Ref<InfiniteScrollLevel> levelList;
    Ref<Object> popUpPulvexBand;
    Ref<Object> popUpTimeOut;
    Ref<LocalizeText> gameTitle;
    Ref<LocalizeText> gameDesc;

    // The player's record
    Ref<Label> TimeSpentText, HighestLevelText, HighestScoreText;
    Ref<Label> stat1Text, stat1Value;
    Ref<Label> stat2Text, stat2Value;
    /// Each of these four is optional.
    Ref<GaugeGraphPanel> gaugeGraphPanel;
    Ref<HBarGraphPanel> gameScorePanel, behaviourScorePanel, eegScorePanel;

    /// What `ShowPointsOnly` hides, and what it shows in its place.
    std::vector<Ref<Object>> scoreParts;
    Ref<Object> card;

    // The chart of the action score against the brain score
    Ref<SetImageColor> quadrantRookie, quadrantPotential, quadrantHolistic, quadrantRobotic;
    Ref<Label> quadrantText, quadrantDescText;
    Ref<Object> KBRbrain;
    /// The chart's caption, and its height while the chart is open and while it is closed.
    Ref<Object> KBRtext;
    float KBRtextOffset1 = -25;
    float KBRtextOffset2 = -700;

    void SetGameTitle(int gameID);
    /// For a game that computes no scores and no statistics.
    void ShowPointsOnly();
    /// Opens the levels up to that one, and hides the HUD.
    void Assign(int c_level);

    /// Begins the centred level, if it is open and the game has the headband that it needs.
    void PlayGame();
    void ClickHelpPanel();
    void UISound();

    /// Fills in the record, the gauges and the chart, and once more when the progress has finished loading.
    void UpdateAverageScore();
    /// Marks and names the quadrant of two scores from 0 to 100.
    void SetQuadrantScore(float behaviour, float brain);
    void ShowKBR(bool state);

    void WhenCreated() override;
    void WhenShown() override;

private:
    bool LacksHeadband() const;
    void SetUpLevelList();
    void UnlockRaisedLevel();

    void ShowRecord();
    void ShowAverages();
    Routine UpdatedData();

    int c_gameID = 0;
    bool pointsOnly = false;
};
