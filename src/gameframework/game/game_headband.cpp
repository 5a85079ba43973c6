#include "gameframework/game/game_headband.h"

// No scene has an EEG handler yet, so every game plays as it does without a headband.

void GameHeadband::Prepare() {}

void GameHeadband::StartRecording(int /*gameID*/, int /*level*/) {}

void GameHeadband::PauseGraphs() {}

void GameHeadband::ResumeGraphs() {}

void GameHeadband::StopGraphs() {}

void GameHeadband::StopStream() {}

void GameHeadband::CollectMentalState() {}

std::optional<float> GameHeadband::TakeAttention() { return std::nullopt; }

void GameHeadband::MarkGraph(const std::string& /*name*/, Color /*color*/) {}

float GameHeadband::BrainScore() { return 0; }

bool GameHeadband::IsConnected() { return false; }

bool GameHeadband::IsWorn() { return false; }

bool GameHeadband::HasUsableSignal() { return false; }

bool GameHeadband::HasLostSignal() { return false; }

void GameHeadband::RestartNoSignalClock() {}

void GameHeadband::WriteToLog(const std::string& /*message*/) {}
