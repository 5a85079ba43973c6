#pragma once

#include <string>

#include "engine/core/component.h"
#include "gameframework/events/tracking_data_class.h"

/// The base of a game that is written as states, of which one is called each frame, where `Game` has one routine.
class GameStateMachine : public Component {
public:
    using gameStatePointer = void (GameStateMachine::*)();

    gameStatePointer currentState = nullptr;
    gameStatePointer previousState = nullptr;
    gameStatePointer nextState = nullptr;
    /// The data folder, with a final slash.
    std::string PATH;

    virtual void initGame() = 0;
    virtual void gameLoop() = 0;
    virtual void endGame() = 0;
    virtual void restartGame() = 0;
    virtual void pauseGame() = 0;
    virtual void exitGame() = 0;
    virtual void StoreRoundBehaviourScore(int currentRound) = 0;
    virtual void GetBehaviourScore() = 0;

    void SetPATH() { PATH = TrackingDataClass::PATH(); }
};
