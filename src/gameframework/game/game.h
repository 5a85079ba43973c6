#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/text/date_time.h"
#include "gameframework/events/track_event.h"
#include "gameframework/helpers/constants.h"
#include "gameframework/tables/table_row.h"
#include "records/statistic_name.h"

class CountdownBanner;
class EEGHandler;
class GameUIGroup;
class HelpPanel;
class IntroGame;
class Json;
class LevelSystem;
class ScorePanel;
class SoundSource;
class TextHandler;
struct LevelResult;

/// The base of every mini-game. One scene load plays one level, and `BeginGame` leads through it:
///
///     opening       the intro, or the tutorial first; a training and most restarts skip it
///     PrepareLevel  the game's own
///     countdown     then timed play starts: events are recorded, and the session's clock runs
///     PlayLevel     the game's own
///     EndLevel      scores, records, progress and the result banner, with the game's hooks; then the score panel
class Game : public Component {
public:
    static constexpr int MAX_LEVEL = Constants::MAX_LEVEL;
    // Seconds: without activity until play pauses, of play until the session ends, without a usable headband signal
    // until play pauses, and without a fresh attention value until a game steered by it stops its action.
    static constexpr int INACTIVITY_TIME = 120;
    static constexpr int GAMEOVER_TIME = 900;
    static constexpr int NOSIGNAL_TIME = 10;
    static constexpr float NOATTENTIONVALUE_TIME_STOPACTION = 2;

    // What is carried from one load of a game's scene to the next

    /// The level being played, the highest that is open, and the one at which the latest play began.
    static inline int level = 1;
    static inline int maxlevel = 1;
    static inline int startlevel = 1;
    /// `level` holds, and is not taken from the stored progress.
    static inline bool b_continue = false;
    /// The next play begins again at `startlevel`, and skips the intro if the game keeps a behaviour record.
    static inline bool b_restart = false;
    /// The last play raised the level, or ran into the session's end. Whoever tells the player clears it.
    static inline bool b_levelUp = false;
    static inline bool b_timeout = false;
    /// The game being played, and the points of the last play.
    static inline int c_gameID = 0;
    static inline int c_score = 0;

    // The session's clock, in seconds of game time

    static inline float elapsedDuration = 0;
    static inline float inactivityDuration = 0;
    static bool isGameInactive() { return inactivityDuration > INACTIVITY_TIME; }
    static bool isGameOver() { return elapsedDuration > GAMEOVER_TIME; }
    static float getRemainingPlaytime() { return GAMEOVER_TIME - elapsedDuration; }
    /// Pauses the game on show, if there is one.
    static inline Event<> PauseGame;

    /// The device's distance from UTC: "GMT+05:30", "GMT-03:00", "GMT00:00".
    static std::string GetTimezone();
    /// Writes to the headband's log.
    static void KvtxPrint(const std::string& message);

    // Set by the scene's kit

    int gameID = 0;
    Ref<GameUIGroup> topUI;
    Ref<IntroGame> introPanel;
    Ref<HelpPanel> helpPanel;
    Ref<CountdownBanner> banner;
    Ref<ScorePanel> myscorePanel;
    /// The pause panel.
    Ref<Object> PauseMenu;
    Ref<SoundSource> audioSource;
    /// None for a game without a level table.
    Ref<LevelSystem> levelSys;
    /// Empty for a game without weights.
    std::string weightageAsset;
    /// Shown when level 1 is chosen in the intro; a scene sets it if it has one.
    Ref<Object> ingameInstruction;
    /// What is read and tapped during play. It shows from the countdown to the verdict; a scene sets it if it has one.
    Ref<Object> controls;

    /// How a level ended. Whatever tells, stores or opens something by that reads it here.
    struct Outcome {
        bool passed = false;
        /// The level that it speaks of.
        int level = 1;
        // What was reached and what was needed, in the unit that the player has seen.
        int reached = 0;
        int needed = 0;
        /// Stands in for the numbers, or says more of a pass.
        std::string line;
    };

    // The play. A game keeps these up to date, or sets them in `GetBehaviourScore`.

    int sessionScore = 0;
    int roundScore = 0;
    /// The level is passed when `levelScore` reaches `lvlUpScore`. Both are per cent in a game with a behaviour record,
    /// and points in any other.
    float levelScore = 0;
    int lvlUpScore = 0;
    /// The points of a faultless play.
    float maxGameScore = 0;
    // From 0 to 100.
    float gameScore = 0;
    float behaviourScore = 0;
    float difficultyScore = 0;
    int c_attentionScore = 0;
    int c_memoryScore = 0;
    int c_spatialScore = 0;
    int c_decisionScore = 0;
    int c_multitaskScore = 0;
    // Below 0 if the play gave no occasion for it: then a dash is shown, and no best is kept.
    float statistic1 = 0;
    float statistic2 = 0;
    /// The attention above which a game that reacts to it does so.
    float EEG_mean = 63;

    // Set by this class
    /// The data folder, with a final slash.
    std::string PATH;
    Ref<TextHandler> gameTextHandler;
    /// May be none. For a game that the headband steers; what all games ask of it is in `GameHeadband`.
    Ref<EEGHandler> gameEEGHandler;

    /// When the scene started, in UTC: "yyyy-MM-ddTHH:mm:ssZ". If the end of the level lies before it, since the clock
    /// was set back, or later than a session can take, as after a night in the background, it is the end less the time
    /// of play.
    std::string startTimeString;
    /// The game clock at the start of timed play.
    float c_startTime = 0;
    bool gameOngoing = false;
    float eegScore = 0;
    /// Known from the end of the level on.
    Outcome outcome;
    /// What the player is told. In a training it is whether that was passed, and else the outcome.
    bool b_pass = false;
    std::vector<TrackEvent> gameEvent;

    virtual Event_Game gameType() const { return Event_Game::NONE; }
    virtual int MAX_ROUND() const { return 10; }
    static constexpr int MAXSUBLVL = 10;

    /// From now on the back key pauses and resumes.
    void StartGame();
    // What the pause panel's buttons and the back key do. None of them changes the scene.
    void AddPauseEvent();
    void AddResumeEvent();
    void AddQuitEvent();
    void AddRestartEvent();
    void AddHelpEvent();
    /// Play is on, and who left it now would keep nothing of it.
    virtual bool IsLostByLeaving() const { return gameOngoing && !HasEarned(); }

    void WhenShown() override;
    void WhenStarted() override;
    /// Hands fresh headband values to the mental-state recorder during timed play.
    void EveryFrame() override;
    /// During timed play this ends the level without a result.
    void WhenRoutineFailed() override;
    void WhenQuit() override { KeepWhatIsEarned(); }
    void WhenDestroyed() override;

protected:
    /// A line of the score panel.
    struct StatLine {
        std::string labelKey;
        std::string value;
    };

    /// What a play offers as the new best of a statistic. Higher is better.
    struct BestStatistic {
        StatisticName name = StatisticName::None;
        int value = 0;
    };
    /// How well a round went, each from 0 to 1.
    struct RoundScores {
        float game = 0;
        float attention = 0;
        float spatial = 0;
        float memory = 0;
        float decision = 0;
        float multitask = 0;
    };

    // What a game fills in

    /// `level` is settled and the HUD shows it; the countdown comes next.
    virtual void PrepareLevel() {}
    /// Timed play, from the end of the countdown to the end of the level.
    virtual Routine PlayLevel() = 0;
    /// Sets the scores and the two statistics, stores the behaviour row and hands its JSON to `UploadResult`.
    /// `eegScore` is known by then.
    virtual void GetBehaviourScore(const std::string& /*completionDate*/) {}
    /// Queues the closing events.
    virtual void EventEnd() { startlevel = level; }
    virtual std::vector<StatLine> StatLines() const { return {}; }
    /// By default the whole parts of the two statistics, as far as the catalogue has names for them.
    virtual std::vector<BestStatistic> BestStatistics() const;
    /// Decides at the level's end. What is passed opens the next level. By default `levelScore` must have reached
    /// `lvlUpScore`, so that without a mark whoever plays to the end passes.
    virtual Outcome Judge() const;
    /// Whether a play that is left now is stored like one that has ended. It is for a game that goes on after its level
    /// is passed.
    virtual bool HasEarned() const { return false; }
    /// For a game that scores its rounds as a whole: ends `roundIsOn` and brings `levelScore` up to date. The session's
    /// end calls it, too, in the middle of a round.
    virtual void CountRound() {}
    /// By default, when the brain score is as high as the training asks.
    virtual bool TrainingIsPassed() const;
    /// A game that keeps none has only points: it switches the headband's stream on and asks nothing more of it, takes
    /// no part in a training, shows its intro after a restart too and ends with a short banner.
    virtual bool KeepsBehaviourRecord() const { return true; }
    /// Without events, timed play has no event file and no session clock.
    virtual bool RecordsEvents() const { return true; }
    /// Whether `AddPoints` keeps the round's points, and the play's, from falling below 0.
    virtual bool FloorsRoundScore() const { return false; }
    virtual bool FloorsSessionScore() const { return true; }
    /// All that happens between the storing of the result and the score panel, which is filled by then. By default the
    /// verdict, or a short banner for a game without a behaviour record.
    virtual Routine GameOverBanner() { return KeepsBehaviourRecord() ? AnnounceVerdict() : AnnounceGameOver(); }

    /// A round is being played that `CountRound` is still to count.
    bool roundIsOn = false;

    // What a game calls

    /// Records an event at the present time of play. A fraction is cut off; below 0 is written in two's complement.
    void QueueEvent(TrackEventType type, int value = 0);
    void QueueEvent(TrackEventType type, float value);
    void QueueEvent(TrackEventType type, std::vector<int16_t> values);
    /// The last events of most games: the numbers of right and of wrong answers, and the game's end.
    void QueueGameOver(int correct, int wrong);
    void QueueRoundScores(const RoundScores& scores);
    /// For a game that scores its level as a whole: the difficulty, `gameScore`, and the skills with spatial skill
    /// first.
    void QueueLevelScores(float difficulty, const RoundScores& scores);
    /// Shows the round in the HUD and, from the second on, on the banner.
    Routine AnnounceRound(int round);
    Routine AnnounceRoundEnd(bool faultless);
    /// Tells whether the level was passed. That stands for a while, and then for another unless it is tapped away.
    Routine AnnounceVerdict(float standingSeconds = 1, float readingSeconds = 3);
    /// Tells for a second that the level was passed, or else only that the game is over.
    Routine AnnounceGameOver();
    /// Marks the start of a round in the headband's graphs.
    static void MarkRound(int round);
    bool IsTraining() const;
    float SecondsPlayed() const;
    /// Of the game clock.
    static int MillisecondsSince(float time);
    /// Changes the play's and the round's points and shows them.
    void AddPoints(int points);
    /// Counts how well a round went, from 0 to 1, in `levelScore` and `gameScore`. Rounds still to come count 0.
    void AddRoundScore(float score);
    bool HasReachedMark() const { return levelScore >= static_cast<float>(lvlUpScore); }
    /// The fewest that are enough, for a pass mark in per cent of `maxGameScore`.
    int PointsToPass() const;
    void PlaySound(const std::string& clip);
    /// Of a table with a row for each level.
    TableRow LevelRow() const;
    /// Of a table with `MAXSUBLVL` rows for each level. The first round is 1.
    TableRow RoundRow(int round) const;
    /// An index past the end gives the last row.
    TableRow GetWeightageData(int index) const;
    /// Sends the level's result to the server, with no score below 0.
    void UploadResult(const Json& behaviourTracking);

    // The steps, for a game that has to lead through them in a way of its own

    virtual Routine BeginGame();
    /// Ends when `level` is settled and the HUD is up.
    Routine Opening();
    /// Goes back to `startlevel` if a restart was asked for, and else makes `level` the one to go back to.
    static void RestartGameLevel();
    Routine Countdown();
    void AddEventStart();
    void AddEventEnd();
    void EndLevel();
    /// All of that but the verdict.
    void StoreResult();
    /// Ends the session, without a result unless one is earned, and loads the scene anew.
    void TerminateGame();

private:
    void SetPATH();
    void LoadWeightageData();
    void InitSetup();
    void TakeStoredLevel();
    void TakeTrainingLevel();
    Routine ChooseLevel();
    void StopHeadband();

    Routine StartTimer();
    /// The session's time is over. Whoever has enough for the level by now has passed it, like one who played to its
    /// end.
    void RunOut();
    void ReportUsage(int event) const;

    /// None is below 0, and none misses a whole number by a rounding error.
    void TidyScores();
    LevelResult Result() const;
    void SaveProgress();
    void SetScore();
    void ShowAndKeepStatistics();
    void BringVerdict(const std::string& text);
    std::string VerdictText() const;
    /// As the result page tells it.
    std::string VerdictLine() const;
    /// A level that was failed with enough points has missed its mark by how they spread over the rounds.
    bool LacksPoints() const { return !KeepsBehaviourRecord() || sessionScore < PointsToPass(); }
    Routine LeadToScorePanel();

    void KeepWhatIsEarned();

    std::vector<TableRow> dataList;
    float sumOfRoundScores = 0;
    DateTime endTime;
    bool switchedStreamOn = false;
};
