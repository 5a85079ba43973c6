#pragma once

#include <memory>

#include "engine/core/component.h"
#include "training/training_programme.h"

/// Follows the programme that the user is playing: every training game reports to it, and it moves the run on and
/// stores it. It lives through all scenes until the user logs out.
class TrainingTracker : public Component {
public:
    static inline Ref<TrainingTracker> instance;

    // Set by the hub
    /// The very object that the hub lists.
    static inline std::shared_ptr<TrainingRecord> currentActiveTrainingRecord;
    static inline TrainingProgramme currentTrainingProgramme;
    static inline Sessions currentTrainingSession;
    /// The next game of the day, which is the number of those passed.
    static inline int GameLevelIndex = 0;
    /// The game is played so many levels below the highest that is open.
    static inline int currentGameLevelTraining = 0;
    /// The result of the last training game has been taken in.
    static inline bool gameCompleteBoolConfirmed = true;

    // Set in the scene
    /// A training level is passed with at least this brain score, and in the games that attention steers with more
    /// than this game score.
    int trainingBrainUnlockScore = 0;
    float reqGameScore = 0;
    /// Test aids. The button is a template that is copied into each training game.
    bool generateRandomBrainScore = false;
    bool showSkipButton = false;
    Ref<Object> skipButton;

    /// A game was started from a programme and has not been left yet.
    bool trainingOnGoing = false;
    // What the hub has to show of the last game: it was passed, it ended the programme or the day, it ran out of time.
    bool gameComplete = false;
    bool trainingIsComplete = false;
    bool sessionIsComplete = false;
    bool isTimedOut = false;
    /// The game sets it before it reports.
    float resultBrainScore = 0;

    /// The schedule starts one of its games.
    void BeginGame(int levelOffset);
    /// Takes in a play's result. A replay of a passed game counts for the day's average alone, and after the day's last
    /// game for nothing.
    void IterateToNextGameLevel(bool passed);
    /// Stores the current record at once. The routine sends it.
    Routine UpdateTrainingDB();
    /// Gives up a game that has run out of time and loads "main", which opens the training hub.
    void BackToTrainingScreen();

    /// Test aids: passes the game that is being played; every third call finishes the day, and gives true.
    Routine SkipGame();
    bool SkipButton();

    /// Ends whatever goes on for the user who logs out, and drops their programmes and records.
    static void ForgetUser();

    void WhenCreated() override;
    void WhenSceneLoaded() override;

private:
    void RecordStanding();

    /// The game was passed in an earlier play.
    bool passIsCounted = false;
    int skipBtnClickCount = 0;
};
