/*
 * Records a play as a list of timed events and saves it when the play ends by quitting or
 * restarting. `AddEventStart` has to come first: it clears the buffer and sets the start time from
 * which `QueueEvent` measures. The level, the flags and that time are static fields of `Game2`,
 * shared with the rest of the game.
 */
#include "gameframework/spare/state_machine/game_record_events.h"

#include "engine/core/clock.h"
#include "engine/core/object.h"
#include "engine/math/maths.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/pause/pause_menu.h"
#include "gameframework/spare/state_machine/game2.h"
#include "headband/bluetooth_le.h"
#include "shell/usage/analytics_event.h"

void GameRecordEvents::AddEventStart(Event_Game game) {
    if (auto bridge = BluetoothLE::instance)
        bridge->setGameInfo(TrackingDataClass::GetGameInfo(Game2::gameID, Game2::level));
    TrackingDataClass::ClearBuffer();
    TrackingDataClass::CreateHeader(Game2::gameID, Game2::level);
    gameEvent.clear();
    // Set before the first event is queued, which then lies at about 0 ms.
    Game2::c_startTime = Clock::Now();
    Game2::c_gameID = Game2::gameID;
    QueueEvent(game, TrackEventType::STARTGAME);
    ReportUsage(AnalyticsEvent::GAME_START);
}

void GameRecordEvents::AddPauseEvent(Event_Game game) {
    // Shown first: a pause menu lets time run when it is created.
    pauseMenu->Show();
    pauseMenu->Get<PauseMenu>()->PauseGame();
    QueueEvent(game, TrackEventType::PAUSE);
}

void GameRecordEvents::AddResumeEvent(Event_Game game) {
    // This is the `PauseMenu` on the component's own object, not the one on the panel that
    // `pauseMenu` refers to.
    Get<PauseMenu>()->UnpauseGame();
    QueueEvent(game, TrackEventType::RESUME);
}

void GameRecordEvents::AddHelpEvent(Event_Game game) { QueueEvent(game, TrackEventType::HELP); }

void GameRecordEvents::AddQuitEvent(Event_Game game) {
    Game2::b_continue = false;
    // Queued before the saving, so that the count given to `SaveFile` includes it.
    QueueEvent(game, TrackEventType::QUIT);
    TrackingDataClass::SaveFile(static_cast<int>(gameEvent.size()));
    ReportUsage(AnalyticsEvent::GAME_QUIT);
}

void GameRecordEvents::AddRestartEvent(Event_Game game) {
    Game2::b_continue = Game2::b_restart = true;
    // Makes `RestartGameLevel` come back to the level just played.
    Game2::startlevel = Game2::level;
    QueueEvent(game, TrackEventType::RESTART);
    TrackingDataClass::SaveFile(static_cast<int>(gameEvent.size()));
}

void GameRecordEvents::QueueEvent(Event_Game game, TrackEventType type) {
    // Whole milliseconds since the start: 2.5 s becomes 2500.
    auto time = static_cast<uint32_t>(Truncate(Game2::SecondsPlayed() * 1000));
    gameEvent.push_back(TrackingDataClass::AddEvent(time, game, type, 0));
}

void GameRecordEvents::ReportUsage(int event) {
    if (auto usage = AnalyticsEvent::instance())
        usage->GameEvent(event, Game2::gameID, static_cast<float>(Game2::level), Game2::SecondsPlayed());
}
