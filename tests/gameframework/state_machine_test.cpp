/*
 * Drives the sample state machine and the event and score recorders through a game, then checks
 * what they logged, stored and wrote. The first test fixes the clock, game ID and level, because
 * all three end up in the name of the event file it reads back. The second signs in, goes offline
 * and lets a quit event finish the file. In both, the start event comes first, since recorded
 * times count from it.
 */
#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/core/worker.h"
#include "engine/storage/files.h"
#include "engine/text/date_time.h"
#include "gameframework/pause/pause_menu.h"
#include "gameframework/spare/state_machine/game2.h"
#include "gameframework/spare/state_machine/game_record_events.h"
#include "gameframework/spare/state_machine/game_record_scores.h"
#include "gameframework/spare/state_machine/sample_game_using_states.h"
#include "server/profile.h"
#include "tests/gameframework/play_fixture.h"
#include "tests/support/engine_fixture.h"
#include "tests/support/logged.h"
#include "tests/support/temporary_data_folder.h"

// The folder is the first base, so it is constructed before the engine and destroyed after it.
class StateMachineTest : protected TemporaryDataFolder, public EngineFixture {};

TEST_F(StateMachineTest, TheSampleRunsThroughItsStatesWhileItsRecorderWritesTheEventFile) {
    DateTime::SetTimeZone("+00:00");
    Clock::SetWallTime(DateTime(2026, 3, 14, 7, 9, 26).UnixMilliseconds());
    Game2::gameID = 5;
    Game2::level = 3;
    scene->AddChild("TrackingData")->Add<TrackingDataClass>();
    auto panel = scene->AddChild("PausePanel", {.active = false});
    panel->Add<PauseMenu>();
    auto game = scene->AddChild("Game");
    game->Add<PauseMenu>();
    auto events = game->Add<GameRecordEvents>();
    events->pauseMenu = panel;
    auto sample = game->Add<SampleGame_UsingStates>();
    sample->SetPATH();

    events->AddEventStart(Event_Game::GPLT);
    RunFrames(15);
    // Each frame runs one state: the 15 frames are one of waiting, one of setting up and 13 of the
    // loop.
    EXPECT_EQ(Logged("Inside levelSelectionWait"), 1);
    EXPECT_EQ(Logged("Inside initGame"), 1);
    EXPECT_EQ(Logged("Inside gameLoop"), 13);

    events->AddPauseEvent(Event_Game::GPLT);
    EXPECT_TRUE(panel->IsShown());
    RunFrames(30);
    events->AddHelpEvent(Event_Game::GPLT);
    events->AddResumeEvent(Event_Game::GPLT);
    RunFrames(15);
    events->AddRestartEvent(Event_Game::GPLT);

    Game2::level = 4;
    sample->nextState = &GameStateMachine::restartGame;
    RunFrames();
    EXPECT_EQ(Game2::level, 3);
    sample->nextState = &GameStateMachine::endGame;
    RunFrames(3);
    EXPECT_EQ(Logged("Inside GetBehaviourScore"), 1);
    EXPECT_EQ(Logged("Inside exitGame"), 2);

    Worker::WaitForAll();
    const std::string file = Files::Read(sample->PATH + "20260314-070926-01-005-03.kvtx").value_or("");
    // Numbers are two bytes, high byte first, so 500 is stored as 1 and 244. A missing file
    // becomes an empty string, on which at() throws instead of reading out of bounds.
    const auto number = [&](size_t at) { return uint8_t(file.at(at)) * 256 + uint8_t(file.at(at + 1)); };
    // The 15 frames before the pause take 500 ms. The 30 frames spent paused add nothing, so help
    // and resume also carry 500, and 15 more frames bring the restart to 1000.
    const std::pair<int, int> typesAndTimes[] = {{1, 0}, {12, 500}, {15, 500}, {13, 500}, {14, 1000}};
    EXPECT_EQ(number(18), 5);
    for (size_t record = 32; const auto& [type, time] : typesAndTimes) {
        EXPECT_EQ(number(record + 8), type);
        EXPECT_NEAR(number(record + 2), time, 1);
        record += 34;
    }
}

using RecordHalvesTest = PlayFixture;

TEST_F(RecordHalvesTest, AQuitFinishesTheFileAndTheScoreBooksTheTimeSinceTheStart) {
    SignIn();
    Profile::b_Offline = true;
    Game2::gameID = BareGame::ID;
    Game2::b_continue = true;
    auto game = Scenes::Current()->AddChild("Game");
    auto events = game->Add<GameRecordEvents>();
    auto scores = game->Add<GameRecordScores>();
    scores->weightageAsset = "../tests/gameframework/bare/weightage.csv";
    scores->LoadWeightageData();
    EXPECT_EQ(scores->GetWeightageData(5)[1], 0.25f);

    Wait(2);
    events->AddEventStart(Event_Game::GPLT);
    Wait(3);
    scores->sessionScore = 120;
    scores->SetScore();
    events->AddQuitEvent(Event_Game::GPLT);
    Wait(1);
    EXPECT_EQ(Game2::c_score, 120);
    // Only the 3 seconds between start and quit are booked, neither the 2 before nor the 1 after.
    EXPECT_NEAR(Progress().timeSpent, 3, 0.05f);
    EXPECT_FALSE(Game2::b_continue);
    const auto isEventFile = [](const std::string& file) { return file.ends_with(".kvtx"); };
    EXPECT_EQ(std::ranges::count_if(Files::List(Files::DataFolder()), isEventFile), 1);
}
