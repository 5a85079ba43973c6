#pragma once

#include <array>
#include <vector>

#include "gameframework/game/game.h"
#include "games/memory/pondivar/pond/duck_picks.h"
#include "games/memory/pondivar/pond/flock.h"

class FloatingPoints;
class Game_Pondivar_Duck;
class Instruction;
class Picture;
class QuestionSign;
class TapSign;

/// Duck Pond. The player learns which way the ducks of some kinds face. A clap startles them, some land the other way
/// round, and the player picks those that turned, or those that did not.
class Game_Pondivar : public Game {
public:
    // Set in the scene
    std::array<Ref<Game_Pondivar_Duck>, Flock::MOST_DUCKS> duckList;
    /// Holds the kinds' icons.
    Ref<Object> questionObj;
    std::array<Ref<Picture>, Flock::MAXDUCKTYPE> icon_focusDuck;
    Ref<Instruction> instruction;
    Ref<QuestionSign> questionSign;
    /// Covers the pond while a tap on it counts.
    Ref<Object> clickCollider;
    Ref<TapSign> tapSign;
    /// Shown while ducks can be picked.
    Ref<Object> confirmButton;
    Ref<FloatingPoints> points;
    Ref<SoundSource> audioSource2;

    Flock flock;

    Event_Game gameType() const override { return Event_Game::GPDV; }

    void Clicked();
    /// Points at the line that is to be read while the pond takes no tap.
    void OnTouch();
    void ClickDuck(int index);
    void CheckAllAnswer();

private:
    void PrepareLevel() override { InitGame(); }
    Routine PlayLevel() override;
    void GetBehaviourScore(const std::string& completionDate) override;
    void EventEnd() override;
    std::vector<StatLine> StatLines() const override;
    Routine GameOverBanner() override;
    bool FloorsRoundScore() const override { return displayRound == 1; }

    void InitGame();
    Routine PlayRound();
    Routine Memorise();
    void InviteTap(const std::string& icon);
    void IgnoreTaps();
    void AskQuestion();
    Routine AnnounceVerdictOfRound();
    void ClearLevel();
    static std::string CountsOf(const DuckPicks& result);
    void QueueRoundStart();
    DuckPicks JudgeDucks();
    /// The key of why it was wrong to pick or leave it.
    std::string MistakeWith(const Flock::Duck& duck) const;
    void QueueRoundEnd(const DuckPicks& result);
    void PlayWings();
    float Difficulty() const;

    float f_maxFlyTimer = 3;
    int increment = 70;
    int decrement = 50;

    int displayRound = 1;
    // The game clock at the round's set-up, at the start of the memorising, and when the ducks turned for home.
    float startRoundTime = 0;
    float timetoRemember = 0;
    float duckLandedTime = 0;
    /// From then to the confirmation, in the last round.
    float responseTime = 0;
    std::vector<DuckPicks> results;
};
