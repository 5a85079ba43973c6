/*
 * Runs a play from its start event to its end and handles pausing, quitting and restarting.
 * AddEventStart opens the record and starts StartTimer, which checks the player's activity on each
 * frame and ends in RunOut, where the play either goes on to EndLevel or is dropped through
 * TerminateGame. AddPauseEvent and AddResumeEvent take turns as handler of the back key. The flags
 * b_continue, b_restart and b_timeout tell the next opening how this play ended.
 */
#include "engine/core/clock.h"
#include "engine/core/scenes.h"
#include "engine/input/input.h"
#include "engine/sound/sound_source.h"
#include "gameframework/events/tracking_data_class.h"
#include "gameframework/game/game.h"
#include "gameframework/game/game_headband.h"
#include "gameframework/intro/countdown_banner.h"
#include "gameframework/pause/help_panel.h"
#include "gameframework/pause/pause_menu.h"
#include "records/database_handler.h"
#include "shell/audio/audio_manager.h"
#include "shell/navigation/esc_button_handler.h"
#include "shell/usage/analytics_event.h"

namespace {

bool PlayerIsActive() { return Input::TouchCount() > 0 || Input::AnyPressed() || GameHeadband::HasUsableSignal(); }

void PlayBackSound() {
    if (auto audio = AudioManager::instance()) audio->PlayUISound(AudioManager::BACK_SOUND);
}

}  // namespace

void Game::StartGame() { EscButtonHandler::EscFunction += {this, &Game::AddPauseEvent}; }

void Game::AddEventStart() {
    gameOngoing = true;
    startlevel = level;
    c_gameID = gameID;
    c_startTime = Clock::Now();
    // A game that records no events leaves here, before the header is made and StartTimer is
    // started.
    if (!RecordsEvents()) {
        // Or the stored play would name the file of the game before.
        TrackingDataClass::savedFileGameName.clear();
        return;
    }

    if (KeepsBehaviourRecord()) {
        GameHeadband::StartRecording(gameID, level);
    } else {
        GameHeadband::SwitchStream(true);
        switchedStreamOn = true;
    }
    TrackingDataClass::CreateHeader(gameID, level);
    QueueEvent(TrackEventType::STARTGAME);
    ReportUsage(AnalyticsEvent::GAME_START);
    StartRoutine(StartTimer());
}

void Game::AddEventEnd() {
    gameOngoing = false;
    EventEnd();
    // A timer left running could still reach RunOut after the play has ended.
    StopRoutines<&Game::StartTimer>();
    if (KeepsBehaviourRecord()) GameHeadband::StopGraphs();
}

Routine Game::StartTimer() {
    float inactivityStartTime = Clock::Now();
    for (elapsedDuration = 0; !isGameOver(); elapsedDuration = SecondsPlayed()) {
        if (PlayerIsActive()) {
            inactivityStartTime = Clock::Now();
        } else {
            // Counts from the last active frame: active at 10 s and idle until 25 s gives 15.
            inactivityDuration = Clock::Now() - inactivityStartTime;
            if (isGameInactive()) {
                AddPauseEvent();
                // Begins the count anew, so that the idle time before the pause is not counted
                // towards the next one.
                inactivityStartTime = Clock::Now();
            }
        }
        co_await NextFrame();
    }
    RunOut();
}

void Game::RunOut() {
    if (roundIsOn) CountRound();
    TidyScores();
    // Without a mark, a level is passed by playing it to its end.
    if (HasEarned() || (lvlUpScore > 0 && HasReachedMark())) {
        // News of a round give way to the verdict.
        StopAllRoutines();
        banner->StopAllRoutines();
        // The stopped routines run no further, so the band and the pitch are put back here.
        banner->TakeBandBack();
        audioSource->pitch = 1;
        return EndLevel();
    }
    b_timeout = true;
    TerminateGame();
}

void Game::TerminateGame() {
    KeepWhatIsEarned();
    StopHeadband();
    b_continue = false;
    Scenes::Load(Scenes::CurrentName());
}

void Game::AddPauseEvent() {
    // A second call would add the resume handler twice.
    if (PauseMenu->IsActive()) return;
    EscButtonHandler::EscFunction -= {this, &Game::AddPauseEvent};
    EscButtonHandler::EscFunction += {this, &Game::AddResumeEvent};
    // The leading :: names the class, which the member PauseMenu hides.
    Get<::PauseMenu>()->PauseGame();
    PauseMenu->Show();
    QueueEvent(TrackEventType::PAUSE);
    if (KeepsBehaviourRecord()) GameHeadband::PauseGraphs();
}

void Game::AddResumeEvent() {
    // While help lies over the pause panel, the back key is meant for the help.
    if (!PauseMenu->IsActive() || helpPanel->object->IsActive()) return;
    EscButtonHandler::EscFunction -= {this, &Game::AddResumeEvent};
    EscButtonHandler::EscFunction += {this, &Game::AddPauseEvent};
    PauseMenu->Hide();
    Get<::PauseMenu>()->UnpauseGame();
    QueueEvent(TrackEventType::RESUME);
    if (KeepsBehaviourRecord()) GameHeadband::ResumeGraphs();
}

void Game::AddQuitEvent() {
    StopHeadband();
    b_continue = false;
    QueueEvent(TrackEventType::QUIT);
    PlayBackSound();
    ReportUsage(AnalyticsEvent::GAME_QUIT);
    KeepWhatIsEarned();
}

void Game::AddRestartEvent() {
    StopHeadband();
    // Both flags together make Opening read the stored level and then go back to startlevel.
    b_continue = b_restart = true;
    QueueEvent(TrackEventType::RESTART);
    PlayBackSound();
    KeepWhatIsEarned();
}

void Game::KeepWhatIsEarned() {
    // AddEventEnd clears gameOngoing, so a play that has ended is not stored again from here.
    if (!gameOngoing || !HasEarned()) return;
    // The records are put away while the app is minimised, and it can be closed then.
    if (auto records = DatabaseHandler::instance) records->Init();
    StoreResult();
}

void Game::AddHelpEvent() {
    QueueEvent(TrackEventType::HELP);
    PlayBackSound();
}

void Game::ReportUsage(int event) const {
    if (auto usage = AnalyticsEvent::instance())
        usage->GameEvent(event, gameID, static_cast<float>(level), SecondsPlayed());
}
