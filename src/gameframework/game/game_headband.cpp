/*
 * Passes a game's requests on to the EEG handler, the Bluetooth bridge and the mental-state
 * recorder, each of which is looked up anew at every use and may be none without the others.
 * Attention goes through TakeAttention, which clears the buffer after reading, so a game that
 * takes values itself shares them with the collecting in Game::EveryFrame.
 */
#include "gameframework/game/game_headband.h"

#include "engine/core/clock.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/game/game.h"
#include "headband/bluetooth_le.h"
#include "headband/eeg_handler.h"
#include "headband/mental_state_data_handler.h"

namespace {

Ref<EEGHandler> Eeg() { return EEGHandler::instance; }

}  // namespace

void GameHeadband::Prepare() {
    // Comes before the check below, so the series are emptied even without an EEG handler.
    if (auto recorder = MentalStateDataHandler::instance) recorder->InitializeMentalStateList();
    if (!Eeg()) return;
    Eeg()->ResetEEG();
    Eeg()->ResetBrainScore();
    Eeg()->EEG_Start();
}

void GameHeadband::StartRecording(int gameID, int level) {
    if (!Eeg()) return;
    // The stream has been on since Prepare; resetting again keeps the intro and the countdown out
    // of the play's score.
    Eeg()->ResetEEG();
    Eeg()->ResetBrainScore();
    Eeg()->initGraphTracking();
    if (auto bridge = BluetoothLE::instance) bridge->setGameInfo(TrackingDataClass::GetGameInfo(gameID, level));
    Eeg()->EEG_StartSave();
    Eeg()->EEG_ClearAttentionBuffer();
}

void GameHeadband::PauseGraphs() {
    if (Eeg()) Eeg()->pauseGraphTracking();
}

void GameHeadband::ResumeGraphs() {
    if (Eeg()) Eeg()->resumeGraphTracking();
}

void GameHeadband::StopGraphs() {
    if (Eeg()) Eeg()->stopGraphTracking();
}

void GameHeadband::StopStream() {
    if (Eeg()) Eeg()->EEG_Stop();
}

void GameHeadband::SwitchStream(bool on) {
    if (auto bridge = BluetoothLE::instance) bridge->sendCommand(on ? "true" : "false");
}

void GameHeadband::ForgetStream() {
    // From then on IsWorn and HasLostSignal both answer no.
    if (Eeg()) Eeg()->b_startReceiving = false;
}

void GameHeadband::CollectMentalState() { TakeAttention(); }

std::optional<float> GameHeadband::TakeAttention() {
    if (!Eeg() || !Eeg()->attentionReady) return std::nullopt;
    // Copied out before the buffer is cleared below.
    const float attention = Eeg()->HighestAttention();
    if (auto recorder = MentalStateDataHandler::instance) recorder->CollectMentalStateData();
    Eeg()->EEG_ClearAttentionBuffer();
    return attention;
}

// With a latest value of 58 and no fresh set, this gives 58 while connected and 0 otherwise; a
// fresh 70 wins in either case.
float GameHeadband::TakeAttentionAfter(float latest) { return TakeAttention().value_or(IsConnected() ? latest : 0); }

void GameHeadband::MarkGraph(const std::string& name, Color color) {
    if (Eeg()) Eeg()->writeInterestingToGraph(name, 0, color, true);
}

float GameHeadband::BrainScore() { return Eeg() ? Eeg()->GetBrainScore() : 0; }

bool GameHeadband::IsConnected() { return BluetoothLE::IsConnected(); }

bool GameHeadband::IsWorn() { return Eeg() && Eeg()->b_startReceiving && Eeg()->IsUpright(); }

bool GameHeadband::HasUsableSignal() { return IsConnected() && IsWorn() && Eeg()->signalOK(); }

bool GameHeadband::HasLostSignal() {
    // A stream that is not being received does not count as lost, and neither does a silence of
    // exactly 10 seconds.
    return Eeg() && Eeg()->b_startReceiving && Clock::Now() - Eeg()->noSignalStartTime > Game::NOSIGNAL_TIME;
}

void GameHeadband::RestartNoSignalClock() {
    if (Eeg()) Eeg()->noSignalStartTime = Clock::Now();
}
