#pragma once

#include <array>
#include <set>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "gameframework/helpers/constants.h"
#include "records/rows/gamescore.h"
#include "records/statistic_name.h"

struct LevelResult;

/// The catalogue of the games, and the signed-in user's progress in each. It comes with the scene "main" and lives
/// through scene changes; a game that finds none saves nothing.
class MainGame : public Component {
public:
    static inline Ref<MainGame> instance;

    // The catalogue. Row i is the game with the id i + 1.

    static inline std::vector<int> gameID;
    static inline std::vector<float> scorePower;
    static inline std::vector<std::string> gameCode;
    static inline std::vector<std::string> gameScreen;
    /// The trained components, with the values of `TarvelComponent` as bit numbers.
    static inline std::vector<int> gameType;
    static inline std::vector<int> isEEGGame;
    /// 1 and 2 show the headband's timeline after a play.
    static inline std::vector<int> graphType;

    static int GetGameIdx(int id);
    static std::string GetGameCode(int id);
    static float GetScorePower(int id);
    static bool NeedsHeadband(int id);
    /// Whether the game trains that component; false for a game that the catalogue lacks.
    static bool checkCategoryExists(int id, int category);
    static int GetCategoryCount(int id);
    static int GetGameTipCount(int id);
    /// Of the game's first (0) or second (1) statistic.
    static StatisticName GetStatisticName(int id, int statID);
    static std::string GetStatisticUnit(int id, int statID);
    /// More of it is better, so that its best is worth telling.
    static bool StatisticHasRecord(int id, int statID);
    static std::string GetComponentName(int index);
    /// The mean of the scores of the components that the game trains, or −1 if there are none.
    static int CalculateBehaviourScore(int id, int attention, int memory, int decision, int spatial, int multitask);
    /// "Jan" to "Dec", else "".
    static std::string CheckMonth(int month);

    /// The components under which the menu shows a game, and the games that it shows under a component.
    std::vector<int> GetCategory(int id) const;
    std::vector<int> GetGameIDsPerCategory(int category) const;
    /// The ids of the games at these positions of the menu, which counts from 0.
    static std::vector<int> AdjustGameIDs(std::vector<int> positions);

    // The progress as the server has it, by catalogue row: empty until a download. `Load` merges it.

    static inline std::vector<int> completedLvl;
    static inline std::vector<int> maxLevel;
    static inline std::vector<float> timespent;
    static inline std::vector<bool> guide;
    // Ten bests for each row: of the points, and of the brain, behaviour and game scores.
    static inline std::vector<float> score;
    static inline std::vector<float> eegScore;
    static inline std::vector<float> behaviour;
    static inline std::vector<float> gameBehaviour;

    // The progress on this device

    /// How far the user has come in one game.
    struct GameStats {
        /// Whole numbers by level − 1; −1 where the level has not been played.
        using Bests = std::array<float, Constants::MAX_LEVEL>;
        static constexpr Bests UNPLAYED = {-1, -1, -1, -1, -1, -1, -1, -1, -1, -1};

        /// The highest level that is open, and the highest that was passed.
        int level = 1;
        int levelCompleted = 0;
        Bests score = UNPLAYED;
        Bests gamescore = UNPLAYED;
        Bests EEGscore = UNPLAYED;
        Bests behaviourscore = UNPLAYED;
        Bests difficultyscore = UNPLAYED;
        /// Seconds.
        float timeSpent = 0;
        /// The tutorial has been seen.
        bool guide = false;
    };

    static constexpr int numGames = Constants::NUM_GAMES;
    /// Slot i is the game with the id i + 1.
    std::array<GameStats, numGames> gameStats;
    /// The scores of the level that was finished last.
    Gamescore lastGamescore;
    /// The progress has been loaded since the database finished synchronising.
    bool b_updatedData = false;

    /// An id that has no slot throws.
    GameStats& StatsOf(int id) { return gameStats.at(id - 1); }

    /// Builds the progress anew from the database and the download, and settles the profile row.
    void DoAwake();
    void Load();
    /// Writes one slot, or with an index of 0 or less all of them.
    void SaveDatabase(int index);
    /// Writes the slots whose delayed save is still to come. Whoever archives the database calls it first.
    void SavePending();

    /// Writes the game's slot at once.
    void UpdateScore(int id) { SaveDatabase(id - 1); }
    /// Writes the game's time to the log.
    void GetGameTime(int id);

    bool GetGuide(int id) { return StatsOf(id).guide; }
    void UpdateGuide(int id);
    /// These two only ever raise the level.
    void SaveGameCompletedLevel(int id, int level);
    void SaveGameLevel(int id, int level);
    /// Stores the score row, counts the play and updates the bests.
    void SaveGameScore(const LevelResult& result);
    /// Adds the seconds to the game's time, unless the server is there to count them.
    Routine SaveGameTime(int id, float seconds);
    void AddGameTime(int id, float seconds);
    /// Takes the game's total time from the server.
    Routine UpdateGameTime(int id);

    /// Replaces the profile row.
    void UpdateUserProfile(const std::string& name, const std::string& sex, const std::string& country,
                           const std::string& city, const std::string& job, const std::string& email,
                           const std::string& education, const std::string& birthDate);
    void StopAllProcess();

    void WhenCreated() override;
    void WhenShown() override;
    void WhenSceneLoaded() override;
    void WhenPaused(bool paused) override;
    void WhenQuit() override;

private:
    void BuildCategoryLists();
    Routine FirstTimeAwake_IEnum();
    Routine AwakeWithProfile();
    Routine LoadAgain();
    /// Gives whether the device is ahead of the server in anything.
    bool MergeDownload();
    void SaveSoon(int id);
    Routine Saving(int id);

    static inline bool firstTime = true;

    /// The game ids that the menu shows, by component.
    std::array<std::vector<int>, Constants::BEHAVIOUR_SCORE_COUNT> categoryLists;
    /// The ids of the games whose slots have changed since they were written.
    std::set<int> unsaved;
};
