#pragma once

#include <array>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/net/request.h"
#include "gameframework/helpers/constants.h"
#include "records/rows/assessment_record.h"
#include "records/rows/gamescore.h"
#include "records/rows/training_record.h"
#include "records/save_n_load_data.h"
#include "server/account_details.h"
#include "server/api_call.h"
#include "server/endpoints.h"

class DeviceHandler;
class HTTP;
class InputField;
class Json;
class OpacityGroup;
class SpacedBody;
struct GameResult;

/// The signed-in user and the client of the server's API. The first one, made with the scene "login", lives through
/// all scenes. Its topics lie in `server/client/`.
class Profile : public Component, public Endpoints {
public:
    enum class BuildVersion { Staging, Production, ChineseStaging, ChineseProduction };
    /// What a log-out does with the user's folder.
    enum class UserFiles { Keep, Clear };
    /// The pop-up that ends the re-sends of `SendOrForceLogout`.
    enum class LogoutPopUp { ByToken, Plain };
    /// Whether a stored play is sent with its behaviour row.
    enum class BehaviourInfo { Sent, LeftOut };
    using IntCell = CData<int>::Shared;
    using TextCell = CData<std::string>::Shared;
    using returnNoticeDel = Event<Json>;
    using LevelScores = std::array<Gamescore, Constants::MAX_LEVEL>;
    using versionCheckDelegate = void (Profile::*)();

    /// How often a failed request is sent again.
    static constexpr int RESENDS = 10;

    static inline Ref<Profile> instance;
    /// The session runs without the server.
    static inline bool b_Offline = false;
    /// A stored token was loaded at start-up.
    static inline bool tokenFound = false;
    /// The server's id of the user.
    static inline int userId = 0;

    // Set in the scene; a second `Profile` hands the references over to the first
    BuildVersion buildVersion = BuildVersion::Staging;
    bool b_IndianVersion = false;
    Ref<Object> indianVersionPrefab;
    Ref<InputField> L_Email;
    Ref<InputField> L_Pwd;
    Ref<InputField> recovery_Email;
    Ref<OpacityGroup> loginPanel;
    Ref<OpacityGroup> loadingText;

    // The edition
    bool b_ForChina = false;
    /// Event files are kept and uploaded.
    bool b_SaveKVTX = true;
    bool b_forElderly = false;
    bool b_WithChildPolicy = true;
    bool b_showLevel = true;
    bool b_showNumberOfSessions = true;

    /// The server's base address.
    std::string url;
    /// The data folder, with a final slash.
    std::string PATH;
    Ref<HTTP> http;
    /// The device screen, while its scene stands.
    Ref<DeviceHandler> grabDeviceHandler;
    /// What `InternetCheck` found.
    bool b_internet = false;
    /// The user's profile and progress have been loaded.
    bool b_loadedProfile = false;
    /// `LoadLevelAsync` has been called.
    bool loading = false;
    /// The next profile update shows no message.
    bool b_hide = false;
    /// The server has accepted the last profile update.
    bool profileWasAccepted = false;
    /// The last `CheckAppVersion` found another version.
    bool b_wrongVersion = false;
    /// The cities of the country that was asked for last are ready.
    bool b_cityList = false;

    /// What "Token.dat" holds. The cells below are its entries until a stored one is loaded, and copies afterwards.
    SaveNLoadData data;
    const IntCell d_userID = CData<int>::Make(0, 0);
    const TextCell username = EmptyCell(0);
    const TextCell d_username = EmptyCell(0);
    const TextCell d_email = EmptyCell(1);
    /// "Male", "Female" or empty.
    const TextCell d_sex = EmptyCell(2);
    const TextCell d_education = EmptyCell(3);
    const TextCell d_job = EmptyCell(4);
    const TextCell d_country = EmptyCell(5);
    const TextCell d_city = EmptyCell(6);
    /// "MMyyyy".
    const TextCell d_dob = EmptyCell(7);
    const TextCell d_token = EmptyCell(8);
    const TextCell d_parentEmail = EmptyCell(8);
    /// The account's kind and subscription, which the server does not tell. They are not part of `data`.
    const TextCell d_userType = EmptyCell(0);
    const TextCell d_subType = EmptyCell(0);

    // Its life and small helpers: life_cycle.cpp

    void WhenCreated() override;
    void WhenStarted() override;
    void SelectServer();
    static int GetSDKLevel();
    static std::string GetStreamingAssetsPath();
    static bool IsSystemChinese();
    /// Shows the text of a key in the scene's OK pop-up, if it has one.
    static void ShowMessage(const std::string& key);
    /// Stops the routines of this component, the database handler and the catalogue store.
    void StopAllProcess();
    /// Whole years since the month "MMyyyy"; 1 when there is no such date.
    static int mmyyyyToAge(const std::string& dob);
    /// "MMyyyy" of a month's index, "0" to "11", and a year; with any other index the year alone.
    static std::string CheckDate(const std::string& monthIndex, const std::string& year);
    void UpdateTrainingAssessmentVersion(int age) { b_forElderly = age >= 60; }

    // Requests: requests.cpp

    Request::Fields GetAPIHeader() const;
    /// "?a=1&b=2", with the values escaped.
    static std::string SetQueryString(const Request::Fields& tmpList);
    /// Starts `CheckInternetConnection::PingServer` on this component.
    Run Ping();
    /// Whether the last ping reached the server.
    static bool ServerWasReached();
    Routine InternetCheck();
    /// Sends the call once, on the shared requester. Once the server no longer takes the token, as after a change of
    /// the password on another device, the user is asked to log in again.
    Request Send(const ApiCall& call);
    /// For reads. Sends up to 11 times until the shared status is good. If the server stays out of reach, the user then
    /// has to answer the forced log-out.
    Routine SendOrForceLogout(ApiCall call, LogoutPopUp popUp = LogoutPopUp::ByToken);
    /// For writes whose loss is tolerated. Pings, then sends up to 11 times if the server was reached, else once.
    Routine SendWhileReachable(ApiCall call, int mostResends = RESENDS);
    /// After a gateway time-out sends up to ten times more, back to back, to `resendTo` if that is given.
    /// It stops at a refused token, which `DatabaseHandler::internetErrorHandler` then tells.
    Routine SendThroughTimeOuts(ApiCall call, std::string resendTo = "");
    static void ShowForcedLogout(LogoutPopUp popUp = LogoutPopUp::ByToken);
    /// Writes a line into the server's log.
    Routine postUploadTime(std::string APICall);
    void postUploadTimeCallEnum(const std::string& APICall) { StartRoutine(postUploadTime(APICall)); }

    // The token and other small files: token.cpp, user_files.cpp

    void SaveToken();
    void LoadToken();
    /// Forgets the token, the user and their progress. Their folder counts as kept until it is cleared or used again.
    void ResetAccount();
    /// Whether the folder of a user who is not signed in has been kept. Recordings that look spare may be theirs.
    bool AnotherUsersFolderIsKept() const;
    /// The text in UTF-16 little-endian, as the client's files hold it.
    static std::string GetBytes(const std::string& text);
    static void UpdateCurrentVersionNumber(const std::string& version, const std::string& fileName,
                                           const std::string& folder);
    /// Sets `b_wrongVersion` and stores `version`. With `isUserFile` another version clears the folder of `email`,
    /// unless something in it is unsent.
    Routine CheckAppVersion(std::string email, std::string fileName, std::string version, bool isUserFile,
                            std::string folder);
    /// Deletes the folder of that address or, for an empty one, of the database opened last.
    static void ClearFile(const std::string& email);
    void readFirstTimeLocalFile(std::map<std::string, int>& counts) const;
    bool writeFirstTime(const std::map<std::string, int>& counts) const;
    void readBlueToothLocalFile(std::map<std::string, std::string>& headbands) const;
    /// Notes a headband in the file and the map, unless the map has it.
    bool writeUUID(const std::string& address, const std::string& mcuId,
                   std::map<std::string, std::string>& headbands) const;

    // Start-up: start_up.cpp

    Routine TokenValidation();
    /// Fetches the user's profile and runs the rest of the start-up.
    Routine LoadingProfile();
    /// Loads the scene unless `loading` is set.
    Routine LoadLevelAsync(std::string scene);
    /// Gives up a start-up that is under way, and its token. The user's folder is kept.
    void ReturnToLogIn();
    /// The answer to the pop-up of a server that went away after the log-in. Does nothing outside the log-in screen.
    void ContinueOffline();

    // The version check and the catalogue: catalogue.cpp

    Routine checkVersionUpgrade(versionCheckDelegate followUp);
    void createGameDataDelegateCall();
    Routine createGameDataRoutine();
    /// Makes sure that the file of one slot of `CATALOGUE_FILES` is there and current.
    Routine CreateGameData(int slot);
    Routine CreateTrainingProgramFile();
    /// The log-in may have gone on without them.
    Routine FetchMissingProgrammes();

    // Log-in and log-out: log_in.cpp, log_out.cpp

    /// With the texts of `L_Email` and `L_Pwd`.
    void LogIn();
    bool IsLoggingIn() const { return logIn.IsRunning(); }
    void Guest();
    bool IsLoggingInAsGuest() const { return guestLogin.IsRunning(); }
    void ResetFailCount() { failCount = 0; }
    /// Does nothing in the scene "login" and during another one. Only a log-out that the user has confirmed clears
    /// their files.
    void LogOut(UserFiles files = UserFiles::Keep);
    bool IsLoggingOut() const { return logOut.IsRunning(); }

    // The lists of the account forms, and the notices: form_lists.cpp, notices.cpp

    /// Makes sure that the files of `FormLists::ALL` are there and current.
    Routine LoadInformation();
    /// Starts it, unless it is under way.
    Run LoadLists();
    /// Fetches the cities of a country, in place of any others that are on their way.
    Routine UpdateAllCity(std::string tmpCode);
    /// Hands the reply to `del`, unless it fails.
    Routine getActiveNotices(returnNoticeDel del);

    // The account: account.cpp

    void SignUp(const AccountDetails& details);
    bool IsSigningUp() const { return signUp.IsRunning(); }
    void ResetSignUp() { loading = false; }
    /// Turns the device's guest into a registered user.
    Routine TryRegister(AccountDetails details);
    /// For the address in `recovery_Email`.
    Routine ResetPassword();
    /// What has not been changed on this device follows the server, where another may have changed it. An empty
    /// password and the setting "unchanged_password" are not sent.
    Routine ProfileChanged(AccountDetails details);
    /// Turns the labels that older data holds for education, job and country into codes.
    Routine ConvertCurrentProfile();

    // Assessment and training records: record_requests.cpp, assessments.cpp, trainings.cpp.
    // A failed write is not sent again. The outcomes are shared, so read them before the next call.

    /// Of the last creation or update of a record: 1 accepted, 0 failed.
    static inline int uploadStatus = -1;
    int createdAssessmentID = 0;
    int createdTrainingID = 0;
    /// What the last query has listed, and whether it could be read at all.
    std::vector<AssessmentRecord> tmpAssessmentRecord;
    std::vector<TrainingRecord> tmpTrainingRecord;
    /// The ids of all that the server has, also of what can't be read.
    std::set<int> listedAssessments;
    std::set<int> listedTrainings;
    bool HasFetchedAssessmentRecordsFromServer = false;
    bool HasFetchedTrainingRecordsFromServer = false;
    /// The server no longer has the record that was to be deleted last.
    bool trainingRecordIsGone = false;

    using QuestionScores = std::array<int, 7>;
    /// The forms that take a record also write the outcome into it.
    Routine CreateAssessmentRecord(std::shared_ptr<AssessmentRecord> record);
    Routine CreateAssessmentRecord(int ageGroup, std::string assessmentDate, std::string type, QuestionScores scores,
                                   int s_Total);
    Routine UpdateAssessmentByID(std::shared_ptr<AssessmentRecord> rec);
    Routine UpdateAssessmentByID(int assessmentID, int ageGroup, std::string assessmentDate, QuestionScores scores,
                                 int s_Total, std::string type);
    Routine QueryAssessmentRecord(int userID);
    Routine GetAssessmentRecordByID(int id) { return LogRecord(API_ASSESSMENTRECORD, id); }
    Routine DeleteAssessmentByID(int assessmentID);

    /// Sends how the run begins; its scores and its end assessment follow with an update.
    Routine CreateTrainingRecordtRecord(TrainingRecord record);
    Routine UpdateTrainingRecordByID(TrainingRecord record, std::vector<int> avgBrainScores);
    /// Leaves the server's scores as they are.
    Routine UpdateTrainingRecordByID(TrainingRecord record);
    Routine QueryTrainingRecord(int userID);
    Routine GetTrainingRecordByID(int id) { return LogRecord(API_TRAININGRECORDS, id); }
    Routine DeleteTrainingRecordByID(int id);

    // Sending plays: result_upload.cpp

    // Of the latest upload, whichever that is. `PlayUploads` has the same for each play.
    static inline int uploadScoreResultsStatus = -1;
    int64_t gameResultID = 0;
    int64_t mentalStateSessionId = -1;
    std::string lastUploadedCompletedDate;

    /// Posts the mental-state session, then the result, and gives the play's row the outcome. `mssAlreadyLoaded` says
    /// that the level has just ended, so that the recorders hold its session and the name of its recordings.
    /// With `updateDuringSync` the result's id is not kept.
    Routine UploadResult(GameResult result, bool updateDuringSync, bool mssAlreadyLoaded);
    void UploadScore(const GameResult& result, bool updateDuringSync, bool mssAlreadyLoaded);
    /// The server's id for the play's mental-state session, or 0 when that has been kept in its file.
    void TakeSessionId(const std::string& completedTime, int64_t id);
    /// Waits until nothing of any play is being sent, then sends what the server still lacks of this one, recordings
    /// included, and updates its row. `PlayUploads::IsAccepted` then tells whether the server has the result.
    Run ResendPlay(const Gamescore& row, BehaviourInfo behaviour = BehaviourInfo::Sent);
    /// For a finished play whose session still waits in its file: sends that alone.
    Routine ResendSession(Gamescore row);

    // Sending recordings: recordings.cpp. A play's `filename` is the path of its recordings without an extension.

    /// For the level that has just ended. It waits a little for the result's id.
    Routine Upload(std::string filename);
    void UploadFile(const std::string& filename);
    /// Finishes the row of `completedDate`, unless that is empty, once the server has the recordings. Until then they
    /// keep the id. Only when the server rejects one is the result re-opened, and only once; see `RejectedRecordings`.
    Routine delayedUploadFile(std::string filename, int64_t gameResultIDIn, std::string completedDate);
    /// Writes `filename` + "-DownloadedCopy." + `fileType` and sets `FileHandler::b_downloaded`.
    Routine Download(std::string filename, int64_t tmpgameResultID, std::string fileType);
    void DownloadFile(const std::string& filename, int64_t tmpgameResultID, const std::string& fileType);
    /// Sends a self-assessment recording, given by its full path, and deletes it.
    Routine UploadCGX(std::string filename, std::string saveName);
    Routine UploadCalibrationKVT(int64_t sessionId, std::string KVTfileName);

    // The games' states: game_state.cpp, progress.cpp. A read's answer is there when its routine has just ended.

    /// The reply to a read of several states, of a page of results or of all games' times. Empty after a failure.
    std::string tmpjsonGame;
    // The answer of `GetGamestate`.
    std::string gameStateData;
    int gameStateDataInt = 0;

    /// Writes `text` or, if that is empty, `dataValue`. The field "showTutorial" can only be switched off.
    Routine UpdateGamestate(int gameId, std::string field, std::string text, int dataValue);
    /// Writes no lower level than the server holds. Therefore it reads the states first, and writes nothing if that
    /// fails.
    Routine UpdateGameStatus(int gameId, std::string guide, int lvlCompleted, int lvlUnlocked);
    /// These two write what `MainGame` holds, for one game and for all that the user has begun.
    Routine SaveGameMaxLevel(int gameID);
    Routine SaveMaxLevel();
    /// Writes the levels and bests in which the device is ahead of the server's states, which it reads anew.
    Routine SendUnsentProgress();
    /// The same for the bests alone, and without reading.
    Routine SendUnsentStatistics();
    /// Writes the best of that field unless the server holds a better one.
    Routine SendNewBest(int gameId, std::string field, int value);
    Routine GetAllGameStates();
    Routine GetGamestateAll(int gameId);
    Routine GetGamestate(int gameId, std::string field);
    /// Downloads the user's progress into the tables of `MainGame`.
    Routine LoadUpdatedData();
    /// Whether the last reading has brought this user's levels and bests.
    bool HasReadStates() const { return statesAreRead; }
    Routine LoadGameData();

    // Results, scores and times: queries.cpp. Empty texts are left out of a query.

    std::vector<Gamescore> tmpHighScore;
    std::optional<Gamescore> tmpQueryscore;
    /// By game. A level that the server has not delivered has a multitasking score of -1.
    std::vector<LevelScores> allHighScores;
    LevelScores highestscore;
    std::optional<std::vector<int>> latestscore;
    /// Seconds.
    int timeplayed = 0;
    std::vector<Gamescore> lastDailyScore;
    std::vector<Gamescore> lastWeeklyScore;
    std::vector<Gamescore> lastMonthlyScore;

    Routine QueryAllResults(int max, int offset, std::string sort, std::string order, std::string startDate,
                            std::string endDate);
    /// Leaves the page's last result in `tmpQueryscore` and, with `b_add`, all of them in `tmpHighScore`.
    Routine QueryResult(int gameID, int max, int offset, std::string sort, std::string order, std::string startDate,
                        std::string endDate, int level, bool b_add);
    /// `offset` is the server's key of the first game and of the first level.
    Routine GetHighestScoreAllGames(int offset);
    Routine GetHighestScore(int gameID, std::string startDate, std::string endDate);
    Routine GetLatestScore(int gameID, int level, int max, std::string type, std::string startDate,
                           std::string endDate);
    Routine GetTimeplayed(int gameID, std::string startDate, std::string endDate);
    Routine GetTimePlayedAllGames();
    /// The granularity is "day", "week" or "month".
    Routine GetAnalysisScore(std::string granularity, std::string startDate, std::string endDate);
    Routine UpdateAnalysisScore(std::string granularity, float attention, float memory, float spatial, float decision,
                                float multiTask, std::string startDate, std::string endDate);
    void UpdateAnalyicsData(const std::string& granularity, int attention, int memory, int spatial, int decision,
                            int multiTask, const std::string& startDate, const std::string& endDate);

private:
    static TextCell EmptyCell(int id) { return CData<std::string>::Make("", id); }
    void HandOverTo(Ref<Profile> kept);

    void SetUpCells();
    void Store(const TextCell& cell, const std::string& text);
    void StoreUserId();
    /// Also keeps a database of an unknown version. False if the folder stays.
    static bool ClearUnlessUnsent(const std::string& email);
    /// Does so with a folder of another data version.
    static void ClearIfOutdated(const std::string& email);
    static void TakeIntoUse(const std::string& email);
    void BringFolderFrom(const std::string& formerEmail);
    /// The user has a folder under the present address too, as after an old backup was copied over the data. They go on
    /// in that one, and what the server has of the former comes back from there.
    void LeaveFolderOf(const std::string& formerEmail);
    /// The app may have ended while the user's folder was brought to a new address.
    void FinishMove();

    Run CheckUserVersion();
    Run CheckCatalogueVersion();
    void TakeNoTokenRoad();
    Routine TakeOnlineRoad();
    Routine TakeOfflineRoad();
    bool ReadIdentity(const Json& info);
    void ReadDetails(const Json& info);
    static std::string SexText(std::optional<bool> isMale) { return !isMale ? "" : *isMale ? "Male" : "Female"; }
    void ShowLogInPanel();
    void ShowLoadingText();

    Routine CreateCatalogueFiles();

    Routine TryLogin();
    Routine LoginTimerCheck();
    std::string LogInObstacle() const;
    Routine GuestLogin();
    Routine TryLoginWithGuest();
    void OpenSession(const std::string& email, const std::string& token);
    /// Counts towards the lock.
    void FailLogIn(const Json& refusal);
    /// The log-in has failed without a word from the server.
    void BlameConnection();
    Routine TryLogOut(UserFiles files);
    void ReleaseHeadband();

    Routine LoadLocalizedInformation(bool b_chinese, bool outdated);
    Routine LoadCityList(std::string country);
    /// Sets `uploadStatus`, and after a creation the field `createdID`.
    Routine PostRecord(std::string api, std::string body, int Profile::* createdID = nullptr);
    Routine PostAssessment(std::shared_ptr<AssessmentRecord> record, std::string api, std::string body,
                           int Profile::* createdID = nullptr);
    Routine LogRecord(std::string api, int id);

    Routine TrySignUp(AccountDetails details);
    /// Once their address has logged in.
    void SendGuideAnswers();
    Request SendRegistration(const std::string& api, const SpacedBody& body);
    static void ShowRegistrationOutcome(const Request& reply);
    /// Takes the server's word for what is still as it was stored here.
    void FollowServer(AccountDetails& details, const Json& info) const;
    void StoreDetails(const AccountDetails& details);

    bool EndsSession(const Request& reply) const;
    Routine NoticeSessionEnd(Request reply);
    Routine ReadReplyText(std::string api);
    static std::optional<Json> TakeStates(const std::string& reply);
    /// Another device may have raised a level or a best since the last reading. Calls at the same time share one.
    Run ReadStatesAnew();
    Routine ReadStates();
    void TakeResultReply(const GameResult& result, const Request& reply, bool updateDuringSync);
    Routine ResendInTurn(Gamescore row, BehaviourInfo behaviour);
    Routine LookForResult(Gamescore row);
    bool RecordingsAreSent(const std::string& filename) const;
    static void ReopenResult(const std::string& completedDate);

    bool statesAreRead = false;
    Run statesReading;
    /// Failed log-ins since the lock's minute began.
    int failCount = 0;
    Run loginTimer;
    Run logIn;
    Run guestLogin;
    Run logOut;
    Run signUp;
    Run listsLoading;
    /// What the guided sign-up has asked for beyond its request, with the rest of the account.
    AccountDetails guideAnswers;
};
