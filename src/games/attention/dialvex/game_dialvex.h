#pragma once

#include "gameframework/game/game.h"

class AnswerMark;
class Coin;
class EntryList;
class FloatingPoints;
class Instruction;
class Lock;
class OpacityGroup;
class Timer;

/// Crack the Safe. The player learns a combination of numbers and directions, and then dials it from memory. Seeing it
/// again costs points. Ten opened locks complete the level. Who leaves before that goes on at the same lock, with the
/// same points, on coming back.
class Game_Dialvex : public Game {
public:
    /// For an opened lock, and again for each round that another follows.
    static constexpr int uS_Increment = 500;
    static constexpr int HINT_COST = uS_Increment / 3;

    // Set in the scene
    Ref<Lock> SafeLock;
    /// On the shut door. It makes way for the dial.
    Ref<Object> wheel;
    /// The card with the combination, and the dial with all around it.
    Ref<OpacityGroup> ComboDisplay;
    Ref<OpacityGroup> ToggleParent;
    Ref<EntryList> codeList;
    Ref<Object> doneButton;
    /// The bar that runs down until the combination goes.
    Ref<Timer> codeTimer;
    Ref<Instruction> instruction;
    Ref<AnswerMark> mark;
    Ref<FloatingPoints> points;
    Ref<Object> pointsPlace;
    /// The coins' parent, where they set out, and their template.
    Ref<Object> GameArea;
    Ref<Object> SpawnArea;
    Ref<Coin> CoinPrefab;

    Event_Game gameType() const override { return Event_Game::QDVX; }

    void Done();
    void Hint();
    void Clear();
    /// Answers an entry that doesn't open the lock.
    void JudgeEntry();
    void PlayDialClick() { PlaySound("./sounds/click.wav"); }

    bool IsLostByLeaving() const override { return false; }
    void EveryFrame() override;
    void WhenDestroyed() override;

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    bool KeepsBehaviourRecord() const override { return false; }

    void ShowRound();
    Seconds Announce(const std::string& text);
    void SetUpRound();
    Routine ShowCombination();
    Routine ProcessLock();
    void Guide();
    Routine CoinsShower();
    Routine HintCombination();
    void Score(int change);
    /// Closes in on an alpha by that share of the rest a second, and takes it once it is that near.
    Routine Approach(Ref<OpacityGroup> group, float alpha, float rate, float near);

    /// Who plays. A log-out in mid-level forgets that before the level is left.
    int userId = 0;
    /// From 0.
    int uS_RoundNo = 0;
    /// The round's lock has scored. Who leaves before the round ends has to open it again, but for no more points.
    bool b_IncreOnce = false;
    /// Whole seconds for which the combination is still shown.
    int uS_TimeLeftCode = 0;
    bool b_IsHinted = false;
    /// What `Guide` said last.
    std::string guidance;
};
