#pragma once

#include <vector>

#include "gameframework/game/game.h"

class Audience;
class Instruction;
class Xylophone;
struct Pointer;

/// Echo Tones. A tune is played and the player repeats it; it grows from round to round, until the first wrong press.
class Game_Echolet : public Game {
public:
    static constexpr int NUM_TONES = 4;

    // Set in the scene
    /// From one tone to the next, and after each round.
    float toneInterval = 0.5f;
    float roundInterval = 2;
    Ref<Xylophone> xylophone;
    Ref<Audience> audience;
    Ref<Instruction> instruction;

    /// Presses are being taken.
    bool answering = false;

    Event_Game gameType() const override { return Event_Game::GEKL; }

    /// The bar that the tune goes on with.
    int NextTone() const { return soundList.at(itemCount - answerCount); }
    void OnClick(int button, const Pointer& pointer);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void EventEnd() override;
    Routine GameOverBanner() override;
    bool HasEarned() const override { return Judge().passed; }
    bool KeepsBehaviourRecord() const override { return false; }
    /// In tunes, as the goal is.
    Outcome Judge() const override;

    int TuneLength() const;
    int TunesFor(int points) const { return (points + increment - 1) / increment; }
    void ShowRound();
    void Tell(const std::string& line);
    void TellGoal();
    /// The line and the empty beads.
    void AskToListen();
    Routine Praise();
    Routine PlayTune();
    void Sound(int button);
    bool IsSurplus(int button, bool isSecondTap);

    /// Each round's tune is its beginning.
    std::vector<int> soundList;
    int itemCount = 0;
    /// The presses still to come.
    int answerCount = 0;
    /// How often the second tap of two has played a note that the tune repeats.
    int notesAhead = 0;
    bool correct = true;

    int increment = 70;
    int displayRound = 1;
    /// The row within the level.
    int gameRound = 1;
    /// Of those that were repeated.
    int longestTune = 0;
    int c_correct = 0;
    int c_wrong = 0;
};
