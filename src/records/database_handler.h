#pragma once

#include <array>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/text/date_time.h"
#include "records/rows/daily_game_score.h"
#include "records/rows/monthly_game_score.h"
#include "records/rows/user_data.h"
#include "records/rows/weekly_game_score.h"

class Database;
class DatabaseThread;
class Json;
class PlayList;
struct AssessmentRecord;
struct CalibrationRecord;
struct CompletedTrainingRecord;
struct GameBestComponentScore;
struct GameBestStatistic;
struct GameData;
struct Gamescore;
struct GamestatsClass;
struct PlayedLevel;
struct TrainingRecord;
struct UpdateDate;
struct UserProfile;

/// The signed-in user's records: opens and closes the database, and carries every query and update on it. It stands on
/// a kept object; the first one created serves and any other does nothing. Its topics lie in `records/handler/`, and
/// what it exchanges with the server in `server/sync/`.
///
/// Storing a finished level, assessment or training never throws: a failure is logged and the app goes on. Everything
/// else throws `Database::Error` when the database refuses it or none is open.
class DatabaseHandler : public Component {
public:
    static inline Ref<DatabaseHandler> instance;
    /// The folder of the user whose database was opened last.
    static inline std::string folderPath;
    /// False until the synchronisation after a log-in has finished. The charts wait for it.
    static inline bool b_update = false;
    static inline bool b_updateCompleted = false;

    /// Tells how far a synchronisation has come: 0 when it begins, 1 when all has been exchanged.
    static inline Event<float> synchronising;
    /// It has ended: true if it went through, false if it was stopped.
    static inline Event<bool> synchronised;
    /// The database is about to be packed and closed: what is held back has to be stored now.
    static inline Event<> puttingAway;
    // The server's id, the second one, has taken the place of a provisional one.
    static inline Event<int, int> assessmentRenamed;
    static inline Event<int, int> trainingRenamed;
    /// The assessments or the runs have been exchanged with the server, if it could be reached.
    static inline Event<> recordsExchanged;

    /// A play's result is on the screen. The packing of a play waits for it, so that no game stutters.
    static inline bool resultIsShown = false;

    /// The open database's row of record and clear dates.
    std::optional<UserData> newUser;
    /// How the last watched request ended: 1 success, 0 time-out, -1 no connection. 0 again in every new scene.
    int internetStatus = 0;
    /// 401 after a request was refused for authentication. 0 again in every new scene.
    int internetErrorCode = 0;
    /// False, once, after a request was refused for authentication.
    bool internetErrorHandler() { return std::exchange(internetErrorCode, 0) != 401; }

    /// Opens the database of the signed-in user.
    void Init();

    // Opening and closing: life_cycle.cpp

    /// Opens the database of that user, after putting away another's. Throws for an address that `UserFolder` refuses.
    void Open(const std::string& email);
    /// Packs the open database into its archive and closes it. The user's folder stays, and so does what a full disk
    /// has not taken yet.
    void Close();
    /// Closes the database and deletes the folder of its user.
    void DeleteUser();
    /// Deletes a folder below the data folder with all in it.
    static void DeleteDirectory(const std::string& target_dir);
    /// A synchronisation that is ended in this way frees the screen.
    void StopAllProcess();
    static DateTime GetLocalTime() { return DateTime::Now(); }
    /// Has the database packed in the background 2 s from now or, if not `b_instantly`, after the result is shown.
    void CompressHighScore(bool b_instantly);
    Routine CompressScore(bool b_instantly);

    void WhenCreated() override;
    void WhenSceneLoaded() override;
    void EveryFrame() override;
    void WhenPaused(bool paused) override;
    void WhenQuit() override;
    void WhenDestroyed() override;

    // Played levels: plays.cpp

    /// Stores a finished level with `completionDate` (UTC) as its completion text and day, and has it packed.
    /// The caller fills in the rest, `fileName` too. False if it could not be stored.
    bool AddGameScore(Gamescore play, DateTime completionDate);
    /// Stores the row at once, as not yet sent unless the server has accepted it already.
    bool InsertGameScore(Gamescore p);
    /// Gives the play of that completion time the outcome of its own upload: 1 accepted, 0 failed.
    /// It may come before the play is stored.
    void TakeUploadOutcome(const std::string& completionDate, int status);
    std::optional<GameData> QueryGameDataCommand(int gameID, int level);
    void AddGameData(int t_lastindex, int t_gameId, int t_level);
    void InsertGameData(const GameData& p);
    /// Like `AddGameData`, but a higher stored count stays the one that is read.
    void AddGameDataInstantly(int t_lastindex, int t_gameId, int t_level);

    // All ranges include both ends, and days are UTC days of completion.
    std::vector<Gamescore> QueryGameScoreCommand(int gameID, int level, int startindex, int endindex);
    std::vector<Gamescore> QueryCommand(int gameID, int level, int day, int month, int year);
    std::vector<Gamescore> QueryCommandAllLevels(int gameID, int day, int month, int year);
    std::vector<Gamescore> QueryCommandAllLevels(int gameID, DateTime startDate, DateTime endDate);
    std::vector<Gamescore> QueryCommandAllGamesAndLevels(int day, int month, int year);
    /// No value when the range ends before it starts.
    std::optional<std::vector<Gamescore>> QueryCommandRange(int gameID, int startingDay, int endingDay,
                                                            int startingMonth, int endingMonth, int startingYear,
                                                            int endingYear);
    /// The plays of all games, the one started last first.
    std::vector<Gamescore> QueryCommandRange(int startingDay, int endingDay, int startingMonth, int endingMonth,
                                             int startingYear, int endingYear);
    std::vector<PlayedLevel> QueryPlayedLevels(DateTime startDate, DateTime endDate);
    /// Whether a day lies in a range of days within one year.
    static bool checkMonth(int startingDay, int endingDay, int startingMonth, int endingMonth, int xMonth, int xDay);
    /// Whether a play of the same day, game and level has the same scores.
    bool QueryEntry(const Gamescore& tmp);
    std::optional<Gamescore> QueryPlay(const std::string& completionDate);
    /// The plays whose result or event file has still to be sent.
    std::vector<Gamescore> QueryUploadZero();
    int returnNotUploadedNumber();
    int returnNumberOfGamesPlayed();
    /// A play's behaviour row as the server takes it; none if the game or the play has none.
    std::optional<Json> QueryBehaviourTracking(int gameID, const std::string& completedDate);

    // The upload state of the play with that completion time: upload_states.cpp

    /// These two mark its result as sent.
    void changeUploadStatus(const std::string& date, const std::string& completionDate);
    void changeUploadStatus(const std::string& completionDate);
    void resetUploadStatus(const std::string& completionDate);
    /// Finishes a play whose result is sent: its recordings are on the server too.
    void setFileNameNull(const std::string& completionDate);
    /// Makes its completion time its start.
    void changeDate(const std::string& completionDate);

    // Comparing plays with the server's results: merge_helpers.cpp

    /// A row marked as sent. Without a completion time its start stands in, and its day stays 0.
    static Gamescore convertJsonToGamescore(const Json& tmpResult);
    /// Whether one of the positions from `min` to before `max` has the same completion time. The latest comes first.
    static bool bSearchGamescore(const Gamescore& searchFor, const std::vector<Json>& searchAt, int min, int max);
    static bool bSearchGamescore(const Json& searchFor, const std::vector<Gamescore>& searchAt, int min, int max);
    /// Stores and gives the number of plays of its game and level that were completed before that one.
    int recalculateIndex(int gameID, int level, const std::string& completionDate);
    /// All plays but those of later days of that month.
    int getCountGamescore(int endDay, int endMonth, int endYear);

    // Progress and bests: bests.cpp

    std::optional<GamestatsClass> QueryGameStat(int gameId);
    /// A row whose best score of level 1 is -1 never replaces a stored one.
    void UpdateGameStat(const GamestatsClass& tmp);
    std::optional<GameBestComponentScore> QueryGameBestComponent(int gameId, int level,
                                                                 const std::string& componentName);
    /// Stores the score if it is the first or beats the stored best.
    void UpdateBestComponentScore(int gameId, int level, const std::string& componentName, int behaviourScore,
                                  int gameScore, int EEGScore, bool descending);
    /// The same for each component in which the play has scored.
    void OfferComponentScores(const Gamescore& play);
    std::optional<GameBestStatistic> QueryGameBestStatistic(int gameId, int level, const std::string& statisticName);

    // Bests that go to the server or come from it: server/sync/bests.cpp

    /// Stores the value if it is the first or beats the stored best, and sends it then if it beats the server's too.
    void UpdateHighestStatistic(int gameId, int level, const std::string& statisticName, int statisticData,
                                bool descending);
    /// Sends the bests in which the device is ahead, once `Profile` has read the server's.
    Routine UpdateLatestStatistic();
    /// Offers the component scores of the server's best plays.
    Routine UpdateLatestBestComponentScore();

    // Levels and bests on the server, as far as it has told or accepted them: server_states.cpp

    /// Replaces what is known by the server's states of all games. Its bests also replace the device's lower ones.
    void TakeServerStates(const Json& states);
    void NoteServerState(int gameId, const std::string& field, int value);
    /// 0 for what the server is not known to hold.
    int QueryServerState(int gameId, const std::string& field);
    /// The progress of the games whose level is higher on the device, and the bests that are.
    std::vector<GamestatsClass> QueryUnsentLevels();
    std::vector<GameBestStatistic> QueryUnsentStatistics();
    /// The field of a game's state on the server that holds a best.
    static std::string ServerFieldOf(int level, const std::string& statisticName);

    // The user's single rows: user_rows.cpp

    /// The date from which `newUser` was last built.
    DateTime loadedDate;
    /// Whether a week's date is moved back to its Sunday.
    bool b_checkWeek = false;

    /// Makes `newUser` with all its dates taken from `tmpdate`. It is not stored yet.
    void CreateNewUser(DateTime tmpdate);
    void UpdateDailyDate(DateTime tmpdate);
    /// Takes the week of `loadedDate`.
    void UpdateWeeklyDate();
    void UpdateMonthlyDate(DateTime tmpdate);
    void UpdateClearDailyDate(int tmpDay, int tmpMonth, int tmpYear);
    void UpdateClearWeeklyDate(int tmpDay, int tmpMonth, int tmpYear);
    void UpdateClearMonthlyDate(int tmpMonth, int tmpYear);
    std::optional<UserData> QueryUserData();
    void ReplaceUserData();
    std::optional<UpdateDate> QueryUpdateDate();
    void UpdateUpdateDate(const UpdateDate& tmp);
    std::optional<UserProfile> QueryUserProfile();
    void UpdateUserProfile(const UserProfile& tmp);
    void UpdateUserHeadGearHelp(bool b_help);

    // Scores of a day, a week and a month: server/spare/period_scores.cpp

    /// The days whose results have been sent again, and the weeks and months that are to be worked out anew.
    std::vector<DateTime> uploadDate;
    std::vector<DateTime> re_weekly;
    std::vector<DateTime> re_monthly;
    /// The rows that are being worked out.
    DailyGameScore tmpDaily;
    WeeklyGameScore tmpWeekly;
    MonthlyGameScore tmpMonthly;

    // What the server last told `Profile` of the period that starts then.
    std::optional<DailyGameScore> CheckDayFromServer(const std::string& startDate);
    std::optional<WeeklyGameScore> CheckWeekFromServer(const std::string& startDate);
    std::optional<MonthlyGameScore> CheckMonthFromServer(const std::string& startDate);
    /// The position of that `Date` among entries in ascending order, from one index to the other.
    static std::optional<size_t> CheckXFromServerBinarySearch(const std::string& startDate,
                                                              const std::vector<Gamescore>& objToSearch,
                                                              size_t binaryMinIndex, size_t binaryMaxIndex);
    /// With `b_checkWeek` the Sunday on or before that day, else the day itself.
    DateTime CheckStartingWeek(DateTime tmp) const { return b_checkWeek ? tmp.AddDays(-tmp.DayOfWeek()) : tmp; }
    /// The start of that day's month.
    static DateTime CheckMonth(DateTime tmp) { return {tmp.Year(), tmp.Month(), 1}; }
    bool CheckDayEntry(DateTime tmp) const;
    bool CheckWeekEntry(DateTime tmp) const;
    bool CheckMonthEntry(DateTime tmp) const;
    // `tmp` is the number of a `TarvelComponent`; any other changes nothing.
    void UpdateUserFinalScore(int tmp, int tmpscore);
    void UpdateUserFinalScoreWeekly(int tmp, int tmpscore);
    void UpdateUserFinalScoreMonthly(int tmp, int tmpscore);

    // Deleting by date: clean_up.cpp

    /// Deletes all plays, their counts and the daily, weekly and monthly scores.
    void ClearDatabase();
    /// In the years from `startYear` to `year`: the plays of `startMonth` from `day` on, and of `month` up to `day`.
    /// A play of which anything is unsent stays, and so do the latest of each level.
    void ClearGameScoreQuery(int startYear, int startMonth, int year, int month, int day);
    /// The same days of the daily scores.
    void ClearDailyQueryEntry(int startYear, int startMonth, int year, int month, int day);
    void ClearDailyComponentScore(int startDay, int startMonth, int startYear, int endDay, int endMonth, int endYear);
    void ClearWeeklyComponentScore(int startDay, int startMonth, int startYear, int endDay, int endMonth, int endYear);
    void ClearMonthlyComponentScore(int startMonth, int startYear, int endMonth, int endYear);
    void ClearDailyScoreQuery(int year, int month, int day) {
        ClearDailyComponentScore(day, month, year, day, month, year);
    }
    void ClearWeeklyScoreQuery(int year, int month, int day) {
        ClearWeeklyComponentScore(day, month, year, day, month, year);
    }
    void ClearMonthlyScoreQuery(int year, int month) { ClearMonthlyComponentScore(month, year, month, year); }

    // Assessments: assessment_records.cpp

    std::vector<AssessmentRecord> QueryAssessmentRecord();
    std::vector<AssessmentRecord> QueryUnuplodedAssessmentRecord();
    int GetUnuploadedAssesmentRecordCount();
    int CheckAssessmentRecordByID(int id);
    /// For a record that the server does not know yet: six digits, none of them 0, that no row has.
    int ProvisionalAssessmentID();
    int ProvisionalTrainingID();
    /// Replaces the record of that id. It keeps its own upload state unless `changeUploadStatus` is set.
    void UpdateAssessmentRecord(AssessmentRecord rec, bool changeUploadStatus = false, int uploadStatus = 0);
    /// The same for a record without component lists.
    void UpdateAssessmentRecord(int assessmentID, int ageGroup, const std::string& assessmentDate,
                                const std::string& type, int userID, const std::array<int, 7>& s_Q, int s_Total,
                                bool changeUploadStatus, int uploadStatus);
    void UpdateAssessmentUploadStatus(int assessmentID, int uploadStatus);
    /// The record takes the place of any other with the new id. The training records that name the assessment follow
    /// it, and have to be sent again.
    void UpdateAssessmentID(int prevID, int id);
    void ClearAssessmentRecords();

    // Training programmes: training_records.cpp

    std::vector<TrainingRecord> QueryTrainingRecord();
    std::vector<TrainingRecord> QueryUnuplodedTrainingRecord();
    std::vector<TrainingRecord> QueryTrainingRecordToDelete();
    int GetUnuploadedTrainingRecordCount();
    int GetUndeletedTrainingRecordCount();
    int CheckTrainingRecordByID(int id);
    /// Replaces the record of that id. One without a history, as at the start of a run, gets one of zeros.
    void UpdateTrainingRecord(TrainingRecord record);
    /// The same with that history. The record is stored as sent unless `changeUploadStatus` is set.
    void UpdateTrainingRecord(TrainingRecord record, const std::vector<int>& avgBrainScore, bool changeUploadStatus,
                              int uploadStatus);
    void UpdateTrainingRecordUploadStatus(int trainingID, int uploadStatus);
    /// The record takes the place of any other with the new id.
    void UpdateTrainingID(int prevID, int id);
    void RemoveTrainingRecord(int userID, int trainingID);
    /// The completed ones too.
    void ClearTrainingRecords();
    std::vector<CompletedTrainingRecord> QueryCompletedTrainingRecord();
    /// Adds a row; nothing is replaced.
    void UpdateCompletedTrainingRecord(int UserId, int progID, const std::string& startDate, const std::string& endDate,
                                       int startAssessmentID, int endAssessmentID, int avgBrainScore);

    // Calibrations: calibration_records.cpp

    void AddCalibrationRecord(const CalibrationRecord& record);
    std::optional<CalibrationRecord> QueryCalibrationsByFileName(const std::string& MSSFileName);
    std::vector<CalibrationRecord> QueryCalibrationsByUploadStatus(int uploadStatus);
    /// Changes every calibration of the same mental-state session.
    void UpdateCalibration(const CalibrationRecord& calibrationRecord, std::optional<int> calibrationId,
                           int uploadStatus);
    void UpdateCalibration(const std::string& MSSFileString, int mentalStateSessionId);
    void ClearUploadedCalibrationRecords();
    void DeleteCalibrationRecord(int mentalStateSessionId);
    void DeleteCalibrationRecord(const std::string& mssFile);

    // Synchronisation with the server: sync/. A step that fails is logged, and the next one runs.

    /// Started after each accepted log-in or token. It waits for the scene "main", whose input it blocks until it ends.
    Routine CheckSynchroize();
    /// Deletes one month of plays that are over a year old, and the old daily, weekly and monthly scores.
    Routine ClearUpDatabase();
    Routine UpdateAllFile() { return QueryFileUnabletoUpload(); }
    /// Sends the unsent plays of the last month with their recordings.
    Routine QueryFileUnabletoUpload();
    /// Brings the plays of the last year and the records into line with the server's, and closes the synchronisation.
    /// A device without plays gets those of all years.
    Routine SynchronizeData();
    /// Sends the plays that the server lacks and stores those that the device lacks.
    Routine syncHashTableBinarySearch(std::shared_ptr<const PlayList> onServer,
                                      std::shared_ptr<const PlayList> onDevice);
    /// The closing step: frees the screen and the charts, and greets a user who has not played yet.
    Routine UpdateComponentScoreData();
    Routine UpdateComponentScoreData_FreshLogin() { return UpdateComponentScoreData(); }

    /// Sends the unsent assessments and copies the server's, after any such run that is under way.
    /// Nothing changes if the server's list can't be read.
    Routine SyncAssessmentData() { return InTurn(&DatabaseHandler::ExchangeAssessments); }
    /// The same for the training records, after deleting on the server what has been deleted here. The further state of
    /// a run replaces the other, and one that the server had and no longer lists is removed here too.
    Routine SyncTrainingData() { return InTurn(&DatabaseHandler::ExchangeTrainings); }
    /// Brings in what other devices have done meanwhile, unless the synchronisation after the log-in is still to do so.
    void CatchUp();

private:
    using Step = Routine (DatabaseHandler::*)();

    static Database& Db();

    /// Stores the best if it is the first or beats the stored one, and tells whether it was stored.
    bool OfferStatistic(const GameBestStatistic& offer);
    void TakeStatistics(int gameId, const Json& state);

    /// Whether the server's plays of all years are still to come. Noted in a database that is opened without plays, as
    /// after a log-out, it holds until all are stored, whatever is played meanwhile.
    static bool AwaitsAllPlays();
    static void AwaitAllPlays(bool awaited);

    Routine LoadServerProgress();
    Routine ExchangePlays(std::shared_ptr<DateTime> datesFrom);
    Routine DownloadPlays(std::shared_ptr<PlayList> into);
    Routine ReadPlays(std::shared_ptr<PlayList> into);
    Routine StoreServerPlays(std::vector<Gamescore> plays);
    /// Numbers the game's plays of each level by their time, from 0 on, and counts them anew.
    void NumberPlays(int gameID);

    Routine InTurn(Step exchange);
    Routine ExchangeAssessments();
    Routine SendAssessment(AssessmentRecord unsent, int idOnServer);
    void SendAllRecordsAnew();
    Routine ExchangeTrainings();
    Routine CatchingUp();
    Routine TakeServerRuns();
    /// Keeps the further state of a run that the server has listed.
    void CompareWithServer(const TrainingRecord& copy);
    /// Whether a run that the server no longer lists was there once, or need not go there any more.
    static bool HasEnded(const TrainingRecord& run);
    /// Of one programme only the furthest run stays. There may be more where one was cancelled and begun anew while
    /// another device went on with it.
    void CancelSurplusRuns();
    Routine SendTraining(TrainingRecord run);
    /// The server has created the run, which had a provisional id, under that of `run`.
    void TakeCreation(int provisionalID, TrainingRecord run);

    void Connect();
    void PutAway();
    void ClearOldPlays();
    void ClearOldAggregates();

    /// Only the serving handler has one.
    std::shared_ptr<DatabaseThread> thread;
    bool reopensOnResume = false;
    Run recordExchange;
    Run catchingUp;
    /// Completion times whose result the server accepted before the play was stored.
    std::set<std::string> acceptedEarly;
};
