#pragma once

#include <array>

#include "gameframework/game/game.h"
#include "games/memory/spinvora/machine/slot_board.h"

class Button;
class FloatingPoints;
class Instruction;
class SlotMachine;

/// What both forms of Memory Reels share: the spin, the fading of the symbols, and their recall.
class SlotGame : public Game {
public:
    // Set in the scene
    float spinDuration = 3;
    float stopDelay = 0.75f;
    Ref<SlotMachine> machine;
    Ref<Instruction> instruction;
    Ref<FloatingPoints> mScoreText;
    Ref<Button> spinButton;
    Ref<SoundSource> AudioSpin, AudioStop, AudioDing;

    SlotBoard board;
    bool spinning = false;
    /// The reels have stopped, and not every frame has been answered yet.
    bool answering = false;
    /// The frames still to be answered. At 0 the reels cannot be spun.
    int answerChance = 0;
    std::array<bool, SlotBoard::MOST_FRAMES> answered{};

    Event_Game gameType() const override { return Event_Game::GRLQ; }

    /// Starts the reels, or stops them all at once.
    void SpinCommand();
    /// Picks an option up; −1 puts it down.
    void AnswerButton(int index);
    void FrameButton(int index);

    void WhenStarted() override;
    void AfterFrame() override;

protected:
    bool KeepsBehaviourRecord() const override { return false; }
    void EventEnd() override;

    virtual void BeforeSpin() = 0;
    /// The last frame has been answered.
    virtual void AfterAnswers() = 0;

    void SetReels(int numOfReel);
    void PlaceFrames(int count);
    void QueueRoundStart(int itemsToRemember);
    /// From the wait for the spin to the last answer.
    Routine SpinAndRecall(int options, float showDuration);
    Routine Jackpot(float secondsOn, float secondsOff);
    /// The buttons take the place of the options.
    void EndRecall();
    void QueueRoundEnd();
    bool IsPerfect() const { return correctCount == activeFrames; }

    int activeFrames = 3;
    int increment = 70;
    int decrement = 50;
    int displayRound = 1;
    /// The player stopped the last spin before a reel had stopped by itself.
    bool bonusToken = false;
    /// The reels of the running spin stop one after the other.
    bool stopping = false;

private:
    Routine SpinReels();
    Routine Turn(int firstReel, float seconds);
    void EndSpin();
    static void PlayOn(Ref<SoundSource> source, const std::string& sound, bool loop = false);

    /// The option that is picked up, with a tap or to be dragged.
    int currAnswer = -1;
    int correctCount = 0;
    /// The game clock when the reels stopped.
    float startRoundTime = 0;
    int i_correctCount = 0;
    int i_wrongCount = 0;
};
