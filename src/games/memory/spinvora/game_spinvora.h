#pragma once

#include <array>

#include "games/memory/spinvora/machine/slot_game.h"

class Label;

/// Memory Reels, played for tokens. A spin costs more the more frames the player chooses, and a perfect round pays more
/// too. The level rises within the session, which ends when the tokens are gone.
class Game_Spinvora : public SlotGame {
public:
    static constexpr int FEWEST_FRAMES = 3;

    // Set in the scene
    /// For 3 to 6 frames.
    std::array<Ref<Button>, 4> itemButtons;
    /// Each stands in for a button that the level does not allow.
    std::array<Ref<Object>, 4> locks;
    Ref<Object> frameChoice;
    Ref<Label> tokenText, costText, prizeText;
    /// The coin and the token count.
    Ref<Object> purse;
    /// They shine while the machine waits for the player: for a spin, or for the symbols.
    Ref<Object> buttonLights;
    /// Flies to the coin beside the token count.
    Ref<Object> wonToken;

    /// It may fall below 0.
    int tokens = 0;
    /// The most frames that may be chosen.
    int numOfItem = FEWEST_FRAMES;

    void SetFrames(int num);

    void AfterFrame() override;

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void BeforeSpin() override;
    void AfterAnswers() override;
    /// The session always ends within a level, so it speaks of the last one that was completed before.
    Outcome Judge() const override;
    bool HasEarned() const override { return Judge().passed; }

    bool LastLevelIsCompleted() const { return level == MAX_LEVEL && gameRound == MAX_ROUND(); }
    Routine CloseRound();
    bool MayChoose() const { return gameOngoing && !spinning && !answering && !closing; }
    int Cost() const { return costs[activeFrames - FEWEST_FRAMES]; }
    /// For a perfect round.
    int Reward() const { return rewards[activeFrames - FEWEST_FRAMES] + bonusToken; }
    void ReadRow();
    void LevelUpdate();
    /// Gives how many more the level needs.
    int CountPerfectRound();
    void CompleteLevel();
    void AddTokens(int count);
    void ShowTokens(int count);
    /// One after the other flies from the cabinet to the count.
    Routine PayOut(int count);
    Routine FlyToken(int tokensThen);
    void ShowChoice(int num);
    /// The deck holds only what matters at the moment.
    void ArrangeDeck();

    std::array<int, 4> costs{};
    std::array<int, 4> rewards{};
    float showDuration = 2;
    /// The round's frames are still to be seen.
    bool closing = false;
    bool purseIsAlone = true;
    /// One more than the perfect rounds at this level.
    int gameRound = 1;
    /// The last of the session; 0 if there is none.
    int completedLevel = 0;
};
