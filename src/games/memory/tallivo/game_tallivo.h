#pragma once

#include <optional>
#include <string>

#include "engine/input/pointer.h"
#include "gameframework/game/game.h"
#include "games/memory/tallivo/board/pair_board.h"

class Animator;
class AnswerMark;
class FloatingPoints;
class Instruction;
class Label;
class PairTable;
class Slider;

/// Number Pictures. The player learns which picture goes with which digit; then the one or the other fade, and are put
/// back from a list. Nine faultless rounds raise the level within the play.
class Game_Tallivo : public Game {
public:
    /// The row that a touched card lies in.
    enum class Row { Numbers, Images, Options };

    /// On the counter: beside the cards, or below them.
    static constexpr Vec2 CAT_PLACE{632, -220};
    static constexpr Vec2 CAT_PLACE_BELOW{632, -456};

    // Set in the scene
    Ref<PairTable> table;
    Ref<Object> DoneButton;
    /// Both are above the button, and shown with it.
    Ref<Label> goalText;
    Ref<Slider> goalBar;
    Ref<AnswerMark> mark;
    Ref<FloatingPoints> points;
    Ref<Object> pointsPlace;
    /// What stands beside the cards if there is room.
    Ref<Object> corners;
    /// It can "Jump" for joy. Its parent is its place.
    Ref<Animator> cat;
    /// Hidden until the level is passed. It is behind the cards.
    Ref<Object> cheer;
    Ref<Instruction> instructions;

    PairBoard board;
    /// Cards and options take no input.
    bool m_bFreezeMovement = true;

    Event_Game gameType() const override { return Event_Game::GTLO; }

    void OnDoneClick() { Done = true; }
    /// Picks an item up, or puts the picked one there.
    void OnClick(Row row, int index);
    void OnDragBegin(Row row, int index, Pointer pointer);
    void OnDrop(Row row, int index);

private:
    void PrepareLevel() override;
    Routine PlayLevel() override;
    void EventEnd() override;
    bool KeepsBehaviourRecord() const override { return false; }
    bool HasEarned() const override { return HasReachedMark(); }
    Outcome Judge() const override;

    Routine PlayRound();
    /// How many points the level still needs, or how many rounds follow now that it has got them.
    std::string Goal() const;
    /// From where it was shown last.
    Routine FillGoalBar();
    /// It covers the corners. The cat sits below it then, and leaves while the tray lies there.
    bool HasWideRow() const;
    void MakeWay();
    Routine AskToMemorise();
    Routine JudgeRound();
    void LevelUpdate();
    void IncrementSubLevel();

    /// None where a touch does not count now.
    std::optional<PairBoard::Place> PlaceOf(Row row, int index) const;
    void PickUp(std::optional<PairBoard::Place> place);
    void PutDown(PairBoard::Place place);

    std::optional<PairBoard::Place> Selection;
    bool Done = false;
    /// The level has been passed or skipped, and the next round begins by saying so.
    bool hasNews = false;

    int increment = 70;
    /// From 0.
    int displayRound = 0;
    /// The row within the level, from 1.
    int gameRound = 1;
    int c_correct = 0;
    int c_wrong = 0;
};
