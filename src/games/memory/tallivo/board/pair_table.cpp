#include "games/memory/tallivo/board/pair_table.h"

#include "engine/animation/tween.h"
#include "gameframework/feedback/play_card.h"
#include "gameframework/helpers/fit_to_parent.h"
#include "games/memory/tallivo/board/game_tallivo_button.h"

namespace {

constexpr float CARD_PITCH = Game_Tallivo_Button::SIZE.x + 32;
constexpr float ARRIVAL_SECONDS = 0.25f;

/// Shows the first children of a row side by side.
void LineUp(Ref<Object> row, size_t count) {
    const float width = CARD_PITCH * static_cast<float>(count);
    for (int i = 0; i < row->ChildCount(); ++i) {
        row->Child(i)->SetActive(i < static_cast<int>(count));
        row->Child(i)->at.x = CARD_PITCH * (static_cast<float>(i) + 0.5f) - width / 2;
    }
}

/// Makes room in a row for so many cards, and fades it in.
void BringInRow(Ref<Object> row, size_t count) {
    row->size.x = CARD_PITCH * static_cast<float>(count);
    row->Get<FitToParent>()->content = row->Bounds();
    Tween::Fade(row, 0, 0);
    Tween::Fade(row, 1, ARRIVAL_SECONDS);
}

}  // namespace

void PairTable::ShowPairs(const PairBoard& board) {
    tray->Hide();
    LineUp(pairRow, board.Numbers.size());
    BringInRow(pairRow, board.Numbers.size());
    for (size_t pair = 0; pair < board.Numbers.size(); ++pair) {
        NumberButtons[pair]->ShowItem(board.Numbers[pair], false);
        ImageButtons[pair]->ShowItem(board.Images[pair], true);
    }
}

void PairTable::FadeOutChildren(const PairBoard& board, float seconds) {
    for (size_t pair = 0; pair < board.cards.size(); ++pair) Tween::Fade(RestoredHalf(board)[pair]->object, 0, seconds);
}

void PairTable::ShowGaps(const PairBoard& board, std::optional<PairBoard::Place> picked) {
    if (!tray->IsActive()) {
        tray->Show();
        BringInRow(optionRow, board.options.size());
    }
    LineUp(optionRow, board.options.size());
    for (int i = 0; i < std::ssize(board.cards); ++i) {
        RestoredHalf(board)[i]->ShowItem(board.cards[i], board.b_findImage);
        Tween::Fade(RestoredHalf(board)[i]->object, 1, ARRIVAL_SECONDS);
    }
    for (int i = 0; i < std::ssize(board.options); ++i) optionButtons[i]->ShowItem(board.options[i], board.b_findImage);
    if (picked) (picked->Option ? optionButtons : RestoredHalf(board))[picked->Index]->card->SetSelected(true);
}

void PairTable::ShowCorrections(const PairBoard& board) {
    for (size_t pair = 0; pair < board.cards.size(); ++pair) {
        const int wanted = board.Wanted()[pair];
        if (board.cards[pair] != wanted) RestoredHalf(board)[pair]->ShowCorrection(wanted, board.b_findImage);
    }
}

void PairTable::BeginDrag(int item, bool isPicture) {
    dragImage->ShowItem(item, isPicture);
    dragImage->card->SetSelected(true);
    dragImage->object->scale = optionRow->scale;
    dragImage->object->Show();
}

void PairTable::OnOptionDrag(Pointer pointer) { dragImage->object->SetWorldPosition(pointer.WorldPosition()); }

void PairTable::OnOptionDragEnd() { dragImage->object->Hide(); }
