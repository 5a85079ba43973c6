/*
 * Carries one play of a game from the scene's start to its destruction. WhenStarted lays the
 * ground, then BeginGame awaits the opening, the countdown and the play in turn and hands over to
 * EndLevel. Events collect in gameEvent, stamped with the milliseconds since c_startTime.
 * WhenDestroyed takes back what reaches beyond the scene: the stream, the tracking buffer, the
 * event handlers and the time scale.
 */
#include "gameframework/game/game.h"

#include <algorithm>
#include <cstdlib>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/math/maths.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/hud/game_ui_group.h"
#include "gameframework/tables/game_table.h"
#include "headband/eeg_handler.h"
#include "headband/zrl_bluetooth_le_hardware_interface.h"
#include "records/util.h"
#include "shell/audio/audio_manager.h"
#include "shell/localization/text_handler.h"
#include "shell/navigation/esc_button_handler.h"
#include "training/training_tracker.h"

void Game::WhenShown() { elapsedDuration = inactivityDuration = 0; }

void Game::WhenStarted() {
    SetPATH();
    startTimeString = DateTime::UtcNow().Format(UTC_TIME_FORMAT);
    LoadWeightageData();
    InitSetup();
    StartRoutine(BeginGame());
}

void Game::SetPATH() { PATH = TrackingDataClass::PATH(); }

void Game::LoadWeightageData() {
    if (!weightageAsset.empty()) dataList = GameTable::ReadNumbers(weightageAsset);
}

void Game::InitSetup() {
    Log::Info("InitSetup");
    gameTextHandler = TextHandler::instance;
    gameEEGHandler = EEGHandler::instance;
    PauseGame += {this, &Game::AddPauseEvent};
    if (KeepsBehaviourRecord()) GameHeadband::Prepare();
}

void Game::StopHeadband() {
    if (KeepsBehaviourRecord()) return GameHeadband::StopStream();
    // StoreResult and WhenDestroyed both come through here. The exchange clears the flag, so that
    // the second call does not switch the stream off again.
    if (std::exchange(switchedStreamOn, false)) GameHeadband::SwitchStream(false);
}

Routine Game::BeginGame() {
    Run opening = StartRoutine(Opening());
    co_await opening;
    // Read only now, since the opening may still change the level.
    topUI->UpdateLevel(level);
    topUI->UpdateRound(1, MAX_ROUND());
    PrepareLevel();
    if (controls) controls->Show();

    Run countdown = StartRoutine(Countdown());
    co_await countdown;
    AddEventStart();

    Run play = StartRoutine(PlayLevel());
    co_await play;
    EndLevel();
}

void Game::WhenRoutineFailed() {
    // A failure outside timed play ends nothing here. Clearing the flag first keeps a second
    // failing routine from terminating the game again.
    if (!std::exchange(gameOngoing, false)) return;
    StopAllRoutines();
    TerminateGame();
}

void Game::EveryFrame() {
    if (gameOngoing && KeepsBehaviourRecord()) GameHeadband::CollectMentalState();
}

void Game::WhenDestroyed() {
    StopHeadband();
    TrackingDataClass::ClearBuffer();
    // PauseGame is static and outlives this object, so a handler left in it would still name a
    // destroyed game.
    PauseGame -= {this, &Game::AddPauseEvent};
    EscButtonHandler::EscFunction -= {this, &Game::AddPauseEvent};
    EscButtonHandler::EscFunction -= {this, &Game::AddResumeEvent};
    Clock::SetTimeScale(1);
}

void Game::QueueEvent(TrackEventType type, int value) {
    auto time = static_cast<uint32_t>(MillisecondsSince(c_startTime));
    // A value of -1 is stored as 4294967295.
    gameEvent.push_back(TrackingDataClass::AddEvent(time, gameType(), type, static_cast<uint32_t>(value)));
}

void Game::QueueEvent(TrackEventType type, float value) { QueueEvent(type, Truncate(value)); }

void Game::QueueEvent(TrackEventType type, std::vector<int16_t> values) {
    auto time = static_cast<uint32_t>(MillisecondsSince(c_startTime));
    gameEvent.push_back(TrackingDataClass::AddEvent(time, gameType(), type, std::move(values)));
}

float Game::SecondsPlayed() const { return Clock::Now() - c_startTime; }

// Cut off, not rounded: 0.0625 seconds give 62.
int Game::MillisecondsSince(float time) { return Truncate((Clock::Now() - time) * 1000); }

void Game::AddPoints(int points) {
    roundScore += points;
    sessionScore += points;
    // Each total is floored by itself and at once. With 5 points in the play, -8 gives 0, and 10
    // more then give 10, not 7.
    if (FloorsRoundScore()) roundScore = std::max(roundScore, 0);
    if (FloorsSessionScore()) sessionScore = std::max(sessionScore, 0);
    topUI->UpdateScore(static_cast<float>(sessionScore));
}

void Game::PlaySound(const std::string& clip) {
    if (auto audio = AudioManager::instance()) audio->PlaySfx(audioSource, clip, false);
}

TableRow Game::GetWeightageData(int index) const { return GameTable::RowAt(dataList, index); }

bool Game::IsTraining() const {
    return KeepsBehaviourRecord() && TrainingTracker::instance && TrainingTracker::instance->trainingOnGoing;
}

// Needs a tracker, which is read without a check; StoreResult asks only when IsTraining holds.
bool Game::TrainingIsPassed() const {
    return eegScore >= static_cast<float>(TrainingTracker::instance->trainingBrainUnlockScore);
}

void Game::KvtxPrint(const std::string& message) { ZRL_BluetoothLEHardwareInterface::Log(message); }

std::string Game::GetTimezone() {
    auto minutes = static_cast<int>((DateTime::Now() - DateTime::UtcNow()).TotalMinutes());
    // The sign is written apart and both parts come from the absolute value, so -210 minutes give
    // "GMT-03:30" with a single minus.
    const char* sign = minutes > 0 ? "+" : minutes < 0 ? "-" : "";
    return fmt::format("GMT{}{:02}:{:02}", sign, std::abs(minutes) / 60, std::abs(minutes) % 60);
}
