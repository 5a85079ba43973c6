#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "assessment/assessment_scores.h"
#include "engine/core/component.h"
#include "engine/core/event.h"
#include "engine/text/date_time.h"
#include "records/rows/assessment_record.h"
#include "training/programme_family.h"
#include "training/training_programme.h"

class AssessmentResult;
class AssessmentTypeIndicator;
class Button;
class InfiniteScrollTraining;
class IntensityButton;
class Label;
class OpacityGroup;
class Picture;
class TrainingButton;
class TrainingProgressBar;

/// The training hub, behind the menu's training tab: the programmes, the day's schedule, and the way into the
/// assessments. Each load of "main" makes a new one; its lists last until the user logs out. Its topics lie in
/// `training/hub/`.
class TrainingAssessmentManager : public Component {
public:
    enum HubPanel {
        NO_PANEL = -1,
        PROGRAMME_LIST,
        RUNNING_LIST,
        INTENSITY,
        BEFORE_PROGRAMME,
        AFTER_PROGRAMME,
        ASSESSMENT,
        SCHEDULE,
        BEFORE_RECOMMENDATION,
        LATEST_ASSESSMENT
    };
    /// The choices of the age menu, and the result's buttons.
    enum AgeChoice { K12_LIST, N2_LIST, ADULT };
    enum ResultChoice { DONE, CHOOSE_PROGRAMME, START_PROGRAMME };

    static inline Ref<TrainingAssessmentManager> instance;
    /// The hub is opened on return from a game.
    static inline bool initFromGame = false;
    /// Every programme of the server's list, in its order, and the families of those that are offered.
    static inline std::vector<TrainingProgramme> trainingProgrammeList;
    static inline std::vector<ProgrammeFamily> trainingProgrammeButtonsToDisplay;
    /// The runs that are neither closed nor cancelled, the furthest first.
    static inline std::vector<std::shared_ptr<TrainingRecord>> activeTrainingRecord;
    static inline std::vector<AssessmentRecord> assessmentRecords;

    // Settings
    bool dontRequirePulvexBand = false;
    /// The children's list is picked by age, without the age menu.
    bool automaticAgeSelect = false;
    /// The highest ages for the children's assessment, and for its N2 list.
    int childrenAssessmentAgeThreshold = 0;
    int n2AgeThreshold = 4;

    // Test switches
    /// The next assessment opens a programme, or closes one, however recent the last is.
    bool preAssessmentTestMode = false;
    bool postAssessmentTestMode = false;
    /// No assessment counts as valid.
    bool assessmentTestMode = false;
    /// The next day opens at once.
    bool trainingProgrammeTestMode = false;
    /// Programmes called "Sample" are offered.
    bool showTestTrainingProgramme = false;
    bool K12_testChildrenAssessment = false;
    bool N2_testChildrenAssessment = false;

    // Set in the scene: the frame
    /// By `HubPanel`.
    std::vector<Ref<Object>> TrainingPanels;
    Ref<Object> loadingText;
    Ref<Label> TitleText;
    Ref<Object> backButton;
    Ref<Object> latestAssessmentButton;
    Ref<OpacityGroup> bottomMenuTabCanvas;

    // The lists and the intensities
    Ref<InfiniteScrollTraining> trainingListInfiniteScroll;
    Ref<InfiniteScrollTraining> activeTrainingInfiniteScroll;
    /// Above the first capsule of all programmes.
    Ref<Label> listLeadText;
    Ref<TrainingButton> assessmentCapsule;
    Ref<Object> baseTrainingButton;
    Ref<TrainingButton> viewAllCapsule;
    Ref<Picture> programIcon;
    Ref<Label> programmeDescription;
    std::vector<Ref<IntensityButton>> intensityButtons;
    /// Show the first day's games of the chosen programme.
    std::vector<Ref<Picture>> firstDayPictures;
    Ref<Button> startProgrammeButton;

    // The schedule
    Ref<InfiniteScrollTraining> gameInfiniteScroll;
    Ref<Object> baseGameButton;
    Ref<Picture> scheduleIcon;
    Ref<Label> trainingScheduleText;
    Ref<Label> gamesDoneText;
    Ref<TrainingProgressBar> progressBar;
    Ref<Label> avgBrainScoreText;
    /// On the pop-ups that end a day and a programme.
    Ref<Label> daysDoneText;
    Ref<Label> trainingCompleteText;

    // The assessments
    Ref<Object> assessmentAgeMenu;
    /// By `AgeChoice`: in the menu, the one of the latest assessment, with which a closing one can be compared.
    std::vector<Ref<Object>> latestMarks;
    Ref<Object> adultAssessmentIntroPanel;
    /// The adults' and the children's.
    std::vector<Ref<Object>> AssessmentTypeParents;
    /// Asks whether to cancel the adult assessment.
    Ref<Object> cancelButton;
    Ref<AssessmentTypeIndicator> assessmentTypeIndicator;
    Ref<AssessmentResult> assessmentResult;
    Ref<AssessmentResult> latestAssessmentRes;
    Ref<Button> AssessmentResultButton_1;
    Ref<Button> AssessmentResultButton_2;
    Ref<Button> AssessmentBtn_StartTraining;
    Ref<Label> buttonDescriptionText;
    Ref<Label> recomendedTrainingText;
    /// Tells an `AgeChoice` once its part of the panel is shown.
    Event<int> ageGroupChosen;
    /// The user has left an assessment before its end.
    Event<> assessmentCancelled;

    // The pop-ups
    Ref<Object> popUpParent;
    /// The family has a running programme already.
    Ref<Object> PopUp_Ok;
    Ref<Object> PopUp_TrainingComplete;
    Ref<Object> PopUp_TrainingSessionComplete;
    Ref<Object> PopUp_GameComplete;
    Ref<Object> PopUp_GameLocked;
    Ref<Object> PopUp_HasAnAssessment;
    /// In that one.
    Ref<Label> nextAssessmentText;
    Ref<Object> PopUp_AssessmentExpired;
    Ref<Object> PopUp_NoPulvexBand;
    Ref<Object> Popup_TimeOut;

    int currentPanelIndex = NO_PANEL;
    /// The id of the programme that is about to be started.
    int currentSelectedTrainingProgramme = 0;
    /// The newest assessment.
    std::optional<AssessmentRecord> currentPreAssessmentRecord;
    /// The next assessment opens a programme, and does not close one.
    bool isPreAssessment = true;
    /// It replaces an expired one.
    bool isAssessmentUpdate = false;
    /// Its programme has been chosen, so that it recommends none.
    bool programmeSelectedWithoutAssessment = false;
    /// An assessment's result has just appeared, and its buttons do nothing yet.
    bool isUpdatingRecords = false;

    // Start-up and panels: life_cycle.cpp, panels.cpp

    void WhenCreated() override;
    void WhenShown() override;
    void WhenHidden() override;
    void AfterFrame() override;
    static void ForgetLists();

    void EnableSpecificPanel(int index);
    /// Shows the running programmes, or all if none runs.
    void ShowHomePanel();
    void ChangeScreenTitle(const std::string& title);
    void BackButton();
    void TrainingSessionCompleteButton();

    // The programmes, and starting one: programmes.cpp

    void ReadTrainingProgrammeFromFile();
    /// For trying things out: five programmes of one day take the place of the list.
    static void MakeTemporaryTrainingProgrammes();
    /// None for an id that the list lacks.
    static const TrainingProgramme* FindProgramme(int id);
    /// `program` is the family's place in the list, where the assessment has place 0.
    void SetupChosenTrainingProgramme(int program);
    void SetDiffilucty(int diff);
    /// Starts the chosen programme, or asks for an assessment first.
    void CheckForValidAssessment();

    // Running programmes and the schedule: running.cpp, schedule.cpp

    static bool AllDaysAreDone(const TrainingRecord& run);
    /// Opens the schedule, unless the day is done and the next has not begun.
    void ContinueTrainingProgramme(int program);
    void OpenClosingAssessment(int program);
    /// Cancels the run whose schedule is shown.
    void CancelTraining();
    /// A test aid: the third call finishes the day.
    void SkipDay();

    // The stored records: records.cpp

    /// Sends what is unsent, and reloads the lists. A slow server is not waited for: the sending goes on by itself.
    Routine GetAssessmentTrainingDataFromLocalDatabase();
    void ReloadRecords();
    /// What another device has done may change the lists and the schedule that are on show.
    void ShowNewRecords();
    // Test aids
    void ClearAssessmentDatabase();
    void ClearTrainingRecordDatabase();
    Routine ClearAssessmentRecordInCentralDB();
    Routine ClearTrainingRecordInCentralDB();

    // Into an assessment and out of it: assessment.cpp

    /// Leads to an assessment unless the last one is less than a month old.
    void EnterAssessment();
    /// The third call allows one assessment all the same.
    void BypassAssessmentRestrctionOnce();
    void SetAgeGroup(int choice);
    void AdultAssessmentIntroNextButton();
    void CancelAssessment();
    /// Shows the result of the assessment that has just ended and saves it; one that ends a programme closes the run.
    void FinishAssessment(const AssessmentRecord& record);
    void AssessmentResultButton(int i);

private:
    Routine InitTrainingManager();
    /// What waited for tomorrow is open now.
    void BeginNewDay();
    /// Every few minutes, since the tab may stay open for days without any pause.
    void FollowOtherDevices();
    void ReturnFromGame();
    void ShowTabBar(bool shown);

    /// Reads the programmes unless that is done, and gives each family its capsules.
    void ListProgrammes();
    void ListFamilies();
    Ref<TrainingButton> AddFamilyCapsule(const std::string& name, Ref<InfiniteScrollTraining> list);
    void SetupTrainingList();
    void SetupActiveTrainingProgramme();
    /// The family's run, if it has one.
    static std::shared_ptr<TrainingRecord> RunOf(const std::string& familyTitle);
    /// A run that waits for nothing but its closing assessment, if there is one.
    static std::shared_ptr<TrainingRecord> FinishedRun();
    /// Writes the family's texts and the progress of its run, and tells whether it has one.
    static bool FillCapsule(Ref<TrainingButton> capsule, const ProgrammeFamily& family);
    const TrainingProgramme* ProgrammeOfIntensity(int diff) const;
    /// Another device has started the chosen family meanwhile.
    void LeadToRunningProgramme();
    void StartTrainingProgramme();

    /// Gives the tracker the programme and its run; false if either is missing.
    static bool SetTrainingTrackerActiveRecord(int programme);
    /// Whether the local calendar has moved on since the run's last game. One day ahead may come from travelling; a
    /// later one comes from a clock that was set wrong, and must not bar the programme until then.
    static bool NewDayHasBegun(const TrainingRecord& run);
    /// Of the tracker's run: the present day, or the one that has just been finished.
    void EnableTrainingScreen(bool showPrevious);
    void ShowDays(int day);
    Routine SetupActiveTrainingGames();
    Ref<Object> TakeDaysNews();
    /// Filled in for the tracker's run.
    Ref<Object> DayIsOverPopUp();

    /// Whether the newest assessment is younger than that.
    bool AssessmentIsValid(int months, int days) const;
    /// Whether the newest assessment is of the type with that name.
    bool LatestIsOfType(const std::string& type) const;
    void UpdateLatestAssessmentUI();
    /// The day from which a new one can be taken, as people write it.
    std::string NextAssessmentDay() const;
    void HideAssessments();
    void ChooseAssessment();
    void Recommend(const AssessmentScores& scores);
    Routine ReleaseResult();

    /// By family.
    std::vector<Ref<TrainingButton>> TrainingProgrammeButtons;
    std::vector<Ref<TrainingButton>> ActiveTrainingButtons;
    /// The title of the family that has been chosen.
    std::string selectedProgrammeName;
    int recommendedTrainingButtonIndex = 0;
    bool startUpIsDone = false;
    /// The local date on which the panel was set up.
    DateTime shownDay;
    /// When the tab last asked what other devices have done.
    DateTime caughtUp;
    bool assessmentTestFromStart = false;
    int easterEggActivation = 0;
};
