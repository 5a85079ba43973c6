#pragma once

#include "gameframework/spare/state_machine/game_state_machine.h"

class GameRecordEvents;
class GameRecordScores;

/// The pattern of a state-driven game: each state logs its name and chooses the next.
class SampleGame_UsingStates : public GameStateMachine {
public:
    Ref<GameRecordEvents> gameEvents;
    Ref<GameRecordScores> gameScores;

    void initGame() override;
    void gameLoop() override;
    void endGame() override;
    void restartGame() override;
    void pauseGame() override;
    void exitGame() override;
    void StoreRoundBehaviourScore(int currentRound) override;
    void GetBehaviourScore() override;

    void WhenStarted() override;
    void EveryFrame() override;

private:
    void levelSelectionWait();
};
