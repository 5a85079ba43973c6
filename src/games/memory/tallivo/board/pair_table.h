#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/core/component.h"
#include "engine/input/pointer.h"
#include "games/memory/tallivo/board/pair_board.h"

class AnswerMark;
class Game_Tallivo_Button;

/// Shows a `PairBoard`: the numbers above their pictures, the options on a tray, and the item that is dragged.
class PairTable : public Component {
public:
    using Cards = std::array<Ref<Game_Tallivo_Button>, PairBoard::DIGITS>;

    static constexpr float HOP_SECONDS = 0.2f;

    // Set in the scene. The two rows hold a child for each pair or option, and are fitted to their parents. Pairs make
    // an entrance, and their animators let them "Hop" and show their "Link".
    Ref<Object> pairRow;
    Ref<Object> optionRow;
    Cards NumberButtons, ImageButtons, optionButtons;
    /// For each pair: the mark on its thread, and below it the crossed-out card for an item that was put there wrongly.
    std::array<Ref<AnswerMark>, PairBoard::DIGITS> ticks;
    Cards mistakes;
    Ref<Game_Tallivo_Button> dragImage;

    void ShowPairs(const PairBoard& board);
    /// Shows the links of the pairs in turn, for as long as it is let.
    Routine GoThroughPairs(size_t pairs);
    /// Fades the half that is to be restored.
    void FadeOutChildren(const PairBoard& board, float seconds);
    /// Brings the tray in, and the faded cards back.
    void Offer(const PairBoard& board);
    /// The gaps and the options as they stand, with the picked one raised.
    void ShowGaps(const PairBoard& board, std::optional<PairBoard::Place> picked);
    /// Takes the tray away and judges the pairs from the left, within so many seconds: a tick and a hop, or a cross.
    Routine ShowVerdict(PairBoard board, float seconds);
    /// Each wrong item moves down with its cross, and the right one turns over into its place.
    void ShowCorrections(const PairBoard& board);

    void BeginDrag(int item, bool isPicture);
    void OnOptionDrag(Pointer pointer);
    void OnOptionDragEnd();

private:
    Ref<Object> Column(size_t pair) const;
    const Cards& RestoredHalf(const PairBoard& board) const { return board.b_findImage ? ImageButtons : NumberButtons; }

    /// All options of the round. Each has its own place on the tray, whatever else has left it.
    std::vector<int> offered;
};
