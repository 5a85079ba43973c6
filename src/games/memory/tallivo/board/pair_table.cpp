/*
 * Turns the state of a PairBoard into cards on the screen and stores nothing of the round but the
 * options that were offered. A round runs through ShowPairs, GoThroughPairs, FadeOutChildren and
 * Offer; then ShowGaps redraws after each pick or move, and ShowVerdict and ShowCorrections end
 * it. Offer has to come before ShowGaps, which looks up the places on the tray in the list stored
 * there.
 */
#include "games/memory/tallivo/board/pair_table.h"

#include <algorithm>

#include "engine/animation/animator.h"
#include "engine/animation/tween.h"
#include "gameframework/feedback/answer_mark.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "gameframework/helpers/place_in_row.h"
#include "games/memory/tallivo/board/game_tallivo_button.h"

namespace {

constexpr float CARD_PITCH = Game_Tallivo_Button::SIZE.x + 32;
constexpr float TRAY_MARGIN = 24;
constexpr float ARRIVAL_SECONDS = 0.25f;
constexpr float SECONDS_PER_LINK = 1.4f;

// At 212 units a card, six options with a margin of 24 on both sides make a row 1320 wide. The fit
// is done again each time, as the content has changed its size.
void MakeRoom(Ref<Object> row, size_t count, float margin) {
    row->size.x = CARD_PITCH * static_cast<float>(count) + 2 * margin;
    row->Get<FitToParent>()->content = row->Bounds();
    row->Get<FitToParent>()->Fit();
}

}  // namespace

Ref<Object> PairTable::Column(size_t pair) const { return NumberButtons[pair]->object->Parent(); }

void PairTable::ShowPairs(const PairBoard& board) {
    const size_t pairs = board.Numbers.size();
    MakeRoom(pairRow, pairs, 0);
    // Brings back the row that JudgeRound faded out at the end of the round before.
    Tween::Fade(pairRow, 1, 0);
    for (size_t pair = 0; pair < PairBoard::DIGITS; ++pair) {
        Ref<Object> column = Column(pair);
        column->Hide();
        if (pair >= pairs) continue;
        column->at.x = PlaceInRow(pair, pairs, CARD_PITCH);
        column->Show();
        NumberButtons[pair]->ShowItem(board.Numbers[pair], false);
        ImageButtons[pair]->ShowItem(board.Images[pair], true);
        ticks[pair]->object->Hide();
        mistakes[pair]->object->Hide();
    }
}

Routine PairTable::GoThroughPairs(size_t pairs) {
    // Goes round until the caller stops it. The count must not be 0, as it is the divisor.
    for (size_t pair = 0;; pair = (pair + 1) % pairs) {
        co_await Seconds(SECONDS_PER_LINK);
        Column(pair)->Get<Animator>()->Play("Link");
    }
}

void PairTable::FadeOutChildren(const PairBoard& board, float seconds) {
    for (size_t pair = 0; pair < board.cards.size(); ++pair) Tween::Fade(RestoredHalf(board)[pair]->object, 0, seconds);
}

void PairTable::Offer(const PairBoard& board) {
    offered = board.options;
    MakeRoom(optionRow, offered.size(), TRAY_MARGIN);
    optionRow->Show();
    Tween::Fade(optionRow, 0, 0);
    Tween::Fade(optionRow, 1, ARRIVAL_SECONDS);
    for (size_t pair = 0; pair < board.cards.size(); ++pair) Tween::Fade(RestoredHalf(board)[pair]->object, 1, 0);
}

void PairTable::ShowGaps(const PairBoard& board, std::optional<PairBoard::Place> picked) {
    for (size_t pair = 0; pair < board.cards.size(); ++pair)
        RestoredHalf(board)[pair]->ShowItem(board.cards[pair], board.b_findImage);
    for (size_t i = 0; i < optionButtons.size(); ++i) {
        Ref<Object> option = optionButtons[i]->object;
        option->SetActive(i < board.options.size());
        if (!option->IsActive()) continue;
        // The place follows from the item's index in the offered list, not in what is left, so the
        // others stay put when one leaves. Offered items are distinct, so there is one match.
        option->at.x =
            PlaceInRow(std::ranges::find(offered, board.options[i]) - offered.begin(), offered.size(), CARD_PITCH);
        optionButtons[i]->ShowItem(board.options[i], board.b_findImage);
    }
    if (picked) (picked->Option ? optionButtons : RestoredHalf(board))[picked->Index]->card->SetSelected(true);
}

// Holds its own copy of the board, as it runs on over several frames while its caller continues.
Routine PairTable::ShowVerdict(PairBoard board, float seconds) {
    optionRow->Hide();
    const size_t pairs = board.cards.size();
    for (size_t pair = 0; pair < pairs; ++pair) {
        const bool right = board.cards[pair] == board.Wanted()[pair];
        ticks[pair]->Show(right);
        if (right) Column(pair)->Get<Animator>()->Play("Hop");
        // Leaves time for the last hop: 0.5 seconds for 5 pairs give 0.06 to each, so the fifth
        // hop starts at 0.24 and is over at 0.44.
        co_await Seconds((seconds - HOP_SECONDS) / static_cast<float>(pairs));
    }
}

void PairTable::ShowCorrections(const PairBoard& board) {
    for (size_t pair = 0; pair < board.cards.size(); ++pair) {
        const int wanted = board.Wanted()[pair];
        if (board.cards[pair] == wanted) continue;
        Ref<Game_Tallivo_Button> card = RestoredHalf(board)[pair];
        card->StartRoutine(card->TurnOverTo(wanted, board.b_findImage));
        // The mistake card has a cross of its own, so the one on the thread goes.
        ticks[pair]->object->Hide();
        mistakes[pair]->ShowItem(board.cards[pair], board.b_findImage);
        mistakes[pair]->object->Show();
    }
}

void PairTable::BeginDrag(int item, bool isPicture) {
    dragImage->ShowItem(item, isPicture);
    dragImage->card->SetSelected(true);
    // The copy lies outside the tray's row, so it takes over the row's scale to match the options
    // in size.
    dragImage->object->scale = optionRow->scale;
    dragImage->object->Show();
}

void PairTable::OnOptionDrag(Pointer pointer) { dragImage->object->SetWorldPosition(pointer.WorldPosition()); }

void PairTable::OnOptionDragEnd() { dragImage->object->Hide(); }
