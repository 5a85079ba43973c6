/*
 * Plays BareGame to its end and checks what follows: verdict text and sound, stored plays, opened
 * levels, event file, and the ways on from the score panel. A test begins a play, gives four
 * answers, and compares the database with the progress in memory. Other tests put a training on
 * top, where the brain score decides, or switch off the behaviour record or the event record. In
 * the tested levels an answer is worth 70 points, so a full round makes 280.
 */
#include <filesystem>

#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/sound/sound_source.h"
#include "engine/storage/files.h"
#include "engine/storage/json.h"
#include "gameframework/events/tracking_data_class.h"
#include "records/database_handler.h"
#include "records/rows/game_best_statistic.h"
#include "records/rows/gamestats_class.h"
#include "tests/gameframework/play_fixture.h"
#include "tests/support/signed_in.h"
#include "training/training_tracker.h"

using namespace std::string_literals;

class LevelEndTest : public PlayFixture {
protected:
    static std::vector<Gamescore> StoredPlays(int level) {
        return DatabaseHandler::instance->QueryGameScoreCommand(BareGame::ID, level, 0, 99);
    }
    // Reads the database, unlike Progress(); a game without a row there yields a default record.
    static GamestatsClass StoredProgress() {
        return DatabaseHandler::instance->QueryGameStat(BareGame::ID).value_or(GamestatsClass());
    }
    static Ref<TrainingTracker> BeginTraining() {
        // The tracker hangs below the kept object so that it outlives the scene changes a test
        // makes.
        auto tracker = Scenes::Kept()->AddChild("Tracker")->Add<TrainingTracker>();
        tracker->BeginGame(0);
        // Set after BeginGame, so the mark the tests rely on is the last one written.
        tracker->trainingBrainUnlockScore = 40;
        return tracker;
    }
};

TEST_F(LevelEndTest, APassedLevelIsRecordedStoredAndOpensTheNext) {
    BeginPlay(3);
    Wait(2);
    AnswerAll(true);

    EXPECT_TRUE(TrackingDataClass::savedFileGameName.ends_with("-01-005-03"));
    std::string file = Files::Read(Path(TrackingDataClass::savedFileGameName + ".kvtx")).value_or("");
    // Six records: the start, four answers and the end.
    ASSERT_EQ(file.size(), 32u + 6 * 34);
    EXPECT_EQ(file.substr(14, 6), "\x32\x16\x16\x32\0\x06"s);
    EXPECT_EQ(file.substr(32, 10), "\0\0\0\0GPLT\0\x01"s);
    // The event type stands 8 bytes into a record, after time and game; this is the sixth
    // record's.
    EXPECT_EQ(file.substr(32 + 5 * 34 + 8, 2), "\0\x02"s);
    // The first answer follows a wait of two seconds, and event times are milliseconds.
    EXPECT_NEAR(TheGame()->gameEvent[1].c_time, 2000, 35);

    ASSERT_EQ(StoredPlays(3).size(), 1u);
    Gamescore play = StoredPlays(3)[0];
    EXPECT_EQ(play.gameScore, 280);
    EXPECT_EQ(play.behaviourMemoryScore, 100);
    EXPECT_EQ(play.difficultyScore, 25);
    EXPECT_EQ(play.fileName, TrackingDataClass::savedFileGameName);
    EXPECT_TRUE(DatabaseHandler::instance->QueryBehaviourTracking(BareGame::ID, play.completionDate));
    EXPECT_EQ(DatabaseHandler::instance->QueryGameBestStatistic(BareGame::ID, 3, "PlatoraCombo").value().statisticData,
              4);

    UntilText("Well done!\nLevel passed");
    EXPECT_TRUE(SoundSource::Recent().back().clip.ends_with("level_passed.wav"));
    UntilShown("ContinueButton");
    Wait(2.5f);
    EXPECT_EQ(StoredProgress().levelCompleted, 3);
    EXPECT_EQ(StoredProgress().level, 4);
    // Level scores count from 0, so index 2 is level 3.
    EXPECT_EQ(StoredProgress().score_level[2], 280);
}

TEST_F(LevelEndTest, AFailedLevelNamesThePointsNeededAndStoresNothingBelowZero) {
    BeginPlay(2);
    AnswerAll(false);

    UntilText("Not quite.\nScore 0, needed 168");
    // The unsigned form of -70: 0xFFFFFFFF stands for -1, and 69 less is -70. The event keeps the
    // sign although the stored score stops at 0.
    EXPECT_EQ(TheGame()->gameEvent[1].value_1, 0xFFFFFFFF - 69);
    EXPECT_EQ(StoredPlays(2).at(0).behaviourGameScore, 0);
    EXPECT_EQ(Progress().levelCompleted, 0);
    EXPECT_EQ(Game::level, 2);
}

TEST_F(LevelEndTest, AFailedLevelWithEnoughPointsNamesTheGameScoreNeeded) {
    BeginPlay();
    // The play's points stop at 0, and the round's fall below.
    for (bool right : {false, true, true, true}) TheGame()->Answer(right);
    UntilText("Not quite.\nGame score 50, needed 60");
    EXPECT_EQ(TheGame()->sessionScore, 210);
}

TEST_F(LevelEndTest, AScoreThatEqualsTheMarkIsNotRoundedBelowIt) {
    BeginPlay();
    // Changed after BeginPlay, because PrepareLevel sets the maximum and the mark from the table.
    // Four right answers lift the round from -221 to 59. As a float, 0.59 times 100 can fall just
    // short of 59, and plain truncation would then fail the level.
    TheGame()->maxGameScore = 100;
    TheGame()->lvlUpScore = 59;
    TheGame()->roundScore = 59 - 4 * 70;
    AnswerAll(true);
    EXPECT_EQ(StoredPlays(1).at(0).behaviourGameScore, 59);
    EXPECT_EQ(Progress().levelCompleted, 1);
}

TEST_F(LevelEndTest, APlayBeganWithItsSceneUnlessMoreTimeHasPassedThanASessionTakes) {
    SignIn();
    Progress().guide = true;
    // With the short pause the play lasts from the opening of the scene: 120 + 60 + 4.5 seconds
    // plus the countdown make about 190. With 800 seconds of pause only the time played counts,
    // about 4.
    for (const auto& [pause, seconds] : {std::pair("60", 190), std::pair("800", 4)}) {
        OpenScene("bare");
        Play("wait 120 \n tap PlayButton");
        PassCountdown();
        Play("wait 4.5 \n tap PauseButton \n wait " + std::string(pause) + " \n tap ResumeButton");
        AnswerAll(true);
        // The second pass may add to the same level's plays, so the latest is taken.
        const Gamescore play = StoredPlays(Game::startlevel).back();
        const DateTime end = DateTime::Parse(play.completionDate).value();
        EXPECT_NEAR((end - DateTime::Parse(play.Date).value()).TotalSeconds(), seconds, 1);
        OpenScene("main");
    }
}

TEST_F(LevelEndTest, TheLastLevelOpensNoFurtherOne) {
    BeginPlay(10);
    AnswerAll(true);

    EXPECT_EQ(Progress().levelCompleted, 10);
    EXPECT_EQ(Progress().level, 10);
    EXPECT_FALSE(Game::b_levelUp);
}

TEST_F(LevelEndTest, ProgressSurvivesLeavingTheAppBeforeTheScorePanel) {
    BeginPlay();
    AnswerAll(true);
    // Leaving comes straight after the last answer, so the new level must already be on its way to
    // storage by then.
    Pause();
    Resume();

    EXPECT_EQ(StoredProgress().level, 2);
}

TEST_F(LevelEndTest, RestartReplaysTheLevelThatWasPlayedAndContinueDoesNotLeakIntoTheNextVisit) {
    BeginPlay(3);
    AnswerAll(true);
    UntilShown("ContinueButton");
    Wait(1);
    Tap("RestartButton");
    Wait(1);
    PassCountdown();
    // Passing has opened level 4, but a restart stays with the level just played.
    EXPECT_EQ(Game::level, 3);

    AnswerAll(true);
    UntilShown("ContinueButton");
    Wait(1);
    Tap("ContinueButton");
    UntilShown("PlayButton");
    // Continue has moved the choice on; leaving by the back key must drop it, so the next visit
    // can start at level 1.
    PressKey(Key::Escape);
    UntilScene("main");
    BeginPlay(1);
    EXPECT_EQ(Game::level, 1);
}

TEST_F(LevelEndTest, WithoutABehaviourRecordARestartShowsTheIntroAtTheLevelThatWasPlayed) {
    BareGame::keepsRecord = false;
    BeginPlay(3);
    AnswerAll(true);
    // Here a restart leads back to the intro, with the played level chosen and not the newly
    // opened one.
    Play("until shown ContinueButton \n wait 1 \n tap RestartButton \n until shown PlayButton \n wait 1");
    Tap("PlayButton");
    PassCountdown();
    EXPECT_EQ(Game::level, 3);

    Play("tap PauseButton \n wait 1 \n tap RestartButton \n until shown PlayButton \n wait 1");
    // A level tapped there takes precedence over the one kept by the restart.
    Play("tap Level2 \n wait 1 \n tap PlayButton");
    PassCountdown();
    EXPECT_EQ(Game::level, 2);
}

TEST_F(LevelEndTest, ARestartDuringTheVerdictKeepsTheLevelThatWasOpened) {
    BeginPlay(3);
    AnswerAll(true);
    // Restarting before the score panel appears must not lose level 4, which the pass has already
    // opened; the failed second round leaves it open too.
    Play("tap PauseButton \n wait 1 \n tap RestartButton \n wait 1");
    PassCountdown();
    EXPECT_EQ(Game::level, 3);

    AnswerAll(false);
    Play("until shown ContinueButton \n wait 1 \n tap ContinueButton \n until shown PlayButton \n expect shown Level4");
}

TEST_F(LevelEndTest, TheBackKeyOnTheScorePanelOffersTheWaysOutAndLosesNothing) {
    BeginPlay();
    AnswerAll(true);
    // The first press opens the ways out and the second closes them again; the third opens them
    // for quitting. Time must run normally afterwards, and the play is stored once.
    Play("until shown ContinueButton \n key Escape \n wait 1 \n key Escape \n expect hidden PausePanel");
    Play("key Escape \n wait 1 \n tap QuitButton \n until scene main");

    EXPECT_EQ(Clock::TimeScale(), 1);
    EXPECT_EQ(StoredPlays(1).size(), 1u);
    EXPECT_EQ(StoredProgress().level, 2);
}

TEST_F(LevelEndTest, AGameWithARuleOfItsOwnFailsALevelInSpiteOfItsPoints) {
    BeginPlay();
    // Without lives Judge returns an outcome at the same level, so four right answers open
    // nothing.
    TheGame()->hasLives = false;
    AnswerAll(true);

    UntilText("No lives left");
    EXPECT_EQ(Progress().levelCompleted, 0);
    EXPECT_EQ(Progress().level, 1);
}

TEST_F(LevelEndTest, ATrainingSkipsTheIntroAndPassesByTheBrainScoreAlone) {
    SignIn();
    Progress().level = 5;
    BeginTraining();
    // Counts from 0, so the training plays level 3 in spite of the progress standing at 5.
    TrainingTracker::currentGameLevelTraining = 2;
    OpenScene("bare");
    UntilText("Ready?");
    Play("tap RulesButton \n wait 0.5 \n expect shown HelpPanel \n tap ResumeButton \n wait 1");
    ExpectText("Ready?");
    PassCountdown();
    EXPECT_EQ(Game::level, 3);

    AnswerAll(true);
    // Two verdicts exist side by side: the brain score misses 40 and fails the training, while the
    // points complete level 3 and earn the sign.
    EXPECT_FALSE(TheGame()->b_pass);
    EXPECT_EQ(Progress().levelCompleted, 3);
    EXPECT_TRUE(TrainingTracker::gameCompleteBoolConfirmed);
    UntilText("Not quite.\nStay focused and try again.");
    Play("until shown Result \n expect text Brain score needed: 40 \n expect shown PassedSign");
}

TEST_F(LevelEndTest, AReplayOfAGameThatTheDayHasCountedIsPraisedOnlyForItsOwnBrainScore) {
    SignIn();
    auto tracker = BeginTraining();
    // Marks the game as already counted; the replay's weak result changes the praise but leaves
    // gameComplete true.
    tracker->IterateToNextGameLevel(true);
    OpenScene("bare");
    PassCountdown();
    AnswerAll(true);
    UntilText("Stay focused and try again.");
    EXPECT_TRUE(tracker->gameComplete);
}

TEST_F(LevelEndTest, ATrainingOffersTheRulesOfAGameThatIsTouchedThroughItsBannerToo) {
    SignIn();
    BeginTraining();
    OpenScene("lumbrel");
    Play("until shown RulesButton \n wait 1 \n tap RulesButton \n wait 0.5 \n expect shown HelpPanel");
    // Closing the help must bring the button back, so the rules can be opened again.
    Play("tap ResumeButton \n wait 1 \n expect shown RulesButton");
}

TEST_F(LevelEndTest, AGameWithoutABehaviourRecordStoresOnlyItsPointsAndItsTime) {
    SignIn();
    // The switch is static, so it can be set before the scene builds its game.
    BareGame::keepsRecord = false;
    BeginPlay();
    BeginTraining();
    Wait(2);
    AnswerAll(true);

    UntilText("Level passed");
    EXPECT_TRUE(SoundSource::Recent().back().clip.ends_with("level_passed.wav"));
    Gamescore play = StoredPlays(1).at(0);
    EXPECT_EQ(play.gameScore, 280);
    EXPECT_FALSE(DatabaseHandler::instance->QueryBehaviourTracking(BareGame::ID, play.completionDate));
    // The training does not count a play that has no behaviour record, though the level itself is
    // passed and the next one opens.
    EXPECT_FALSE(TrainingTracker::gameCompleteBoolConfirmed);
    EXPECT_EQ(Progress().levelCompleted, 1);
    EXPECT_EQ(Progress().level, 2);

    Play(
        "until shown Result \n wait 1 \n expect shown PassedSign \n expect text Level passed \n expect text Highest "
        "score");
    for (const char* missing : {"Gauges", "Component1", "Statistic1", "Statistic2"}) ExpectHidden(missing);
    EXPECT_GT(Progress().timeSpent, 1);
}

TEST_F(LevelEndTest, AFailedLevelWithoutABehaviourRecordSoundsAndReadsAsOne) {
    BareGame::keepsRecord = false;
    BeginPlay();
    AnswerAll(false);
    // Without the record the verdict is the plain game-over text; the points needed appear later,
    // on the result panel.
    UntilText("Game over");
    EXPECT_TRUE(SoundSource::Recent().back().clip.ends_with("game_over.wav"));
    Play("until shown Result 2 \n expect text Score 0, needed 60");
}

TEST_F(LevelEndTest, ATrainingIsPassedByItsBrainScoreEvenWithAFailedLevel) {
    SignIn();
    auto tracker = BeginTraining();
    // With a mark of 0 the brain score suffices, so the training passes while four wrong answers
    // leave the level uncompleted.
    tracker->trainingBrainUnlockScore = 0;
    OpenScene("bare");
    PassCountdown();
    AnswerAll(false);

    EXPECT_TRUE(TheGame()->b_pass);
    EXPECT_TRUE(tracker->gameComplete);
    EXPECT_EQ(Progress().levelCompleted, 0);
    UntilText("Well done");
    Play("until shown Result \n expect text Done \n expect hidden PassedSign");
}

TEST_F(LevelEndTest, AGameChoosesWhichPointsStopAtZero) {
    BeginPlay();
    // The reverse of BareGame's defaults: one wrong answer leaves the round at 0 and takes the
    // play to -70.
    TheGame()->floorsRound = true;
    TheGame()->floorsSession = false;
    TheGame()->Answer(false);
    EXPECT_EQ(TheGame()->roundScore, 0);
    EXPECT_EQ(TheGame()->sessionScore, -70);
}

TEST_F(LevelEndTest, AFaultInAnyRoutineEndsTheLevelWithoutAResult) {
    BeginPlay();
    // Stumble runs beside PlayLevel and fills the answer count just before its fault, so the level
    // could otherwise end normally. The play must still be dropped and the intro shown.
    TheGame()->StartRoutine(TheGame()->Stumble());
    EXPECT_THROW(Wait(1), DriveFailure);
    UntilShown("PlayButton");
    EXPECT_TRUE(StoredPlays(1).empty());
}

TEST_F(LevelEndTest, AGameWithoutABehaviourRecordIsNotPausedByALostSignal) {
    BareGame::keepsRecord = false;
    Scenes::Add("bare", BareGame::BuildScene);
    SignInAsGuest(*this);
    Play("wait 1 \n headband connect");
    BeginPlay();
    Play("wait 2 \n headband contacts 0 \n wait 20 \n expect hidden PausePanel");
    AnswerAll(true);
    for (const auto& file : std::filesystem::recursive_directory_iterator(Files::DataFolder()))
        EXPECT_NE(file.path().extension(), ".kvt");
}

TEST_F(LevelEndTest, APlayWithoutEventsHasNoClockAndNamesNoEarlierFile) {
    BareGame::keepsRecord = BareGame::recordsEvents = false;
    // A name left from an earlier play, which must not end up in this play's row.
    TrackingDataClass::savedFileGameName = "20260314-093000-01-001-03";
    BeginPlay();
    // Waits beyond the usual time limit to show that the level still takes answers.
    Wait(Game::GAMEOVER_TIME + 5);
    AnswerAll(true);
    EXPECT_EQ(StoredPlays(1).at(0).fileName, "");
}
