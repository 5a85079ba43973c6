/*
 * Calls one state per frame through a member pointer; a state moves on by setting `nextState`. The
 * first frame runs `levelSelectionWait`, the second `initGame`, and from the third on `gameLoop`
 * is repeated for as long as `nextState` is left alone.
 */
#include "gameframework/spare/state_machine/sample_game_using_states.h"

#include <functional>

#include "engine/core/log.h"
#include "gameframework/spare/state_machine/game2.h"

void SampleGame_UsingStates::WhenStarted() {
    // The cast is needed because this state belongs to the derived class only; it is valid as long
    // as the pointer is called on such an object.
    nextState = static_cast<gameStatePointer>(&SampleGame_UsingStates::levelSelectionWait);
}

void SampleGame_UsingStates::EveryFrame() {
    currentState = previousState = nextState;
    // A virtual state reached through the base pointer still runs this class's override.
    std::invoke(currentState, static_cast<GameStateMachine*>(this));
}

void SampleGame_UsingStates::levelSelectionWait() {
    Log::Info("Inside levelSelectionWait");
    nextState = &GameStateMachine::initGame;
}

void SampleGame_UsingStates::initGame() {
    Log::Info("Inside initGame");
    nextState = &GameStateMachine::gameLoop;
}

void SampleGame_UsingStates::gameLoop() { Log::Info("Inside gameLoop"); }

void SampleGame_UsingStates::endGame() {
    Log::Info("Inside endGame");
    StoreRoundBehaviourScore(0);
    GetBehaviourScore();
    nextState = &GameStateMachine::exitGame;
}

void SampleGame_UsingStates::restartGame() {
    Log::Info("Inside restartGame");
    Game2::RestartGameLevel();
}

void SampleGame_UsingStates::pauseGame() { Log::Info("Inside pauseGame"); }

void SampleGame_UsingStates::exitGame() { Log::Info("Inside exitGame"); }

void SampleGame_UsingStates::StoreRoundBehaviourScore(int /*currentRound*/) {
    Log::Info("Inside StoreRoundBehaviourScore");
}

void SampleGame_UsingStates::GetBehaviourScore() { Log::Info("Inside GetBehaviourScore"); }
