/*
 * Deals a sum in symbols, collects the answer in placed and compares it with the solution as a
 * whole. There placed holds symbol numbers, one for each digit of the sum, and ShowAnswer redraws
 * slots, note and buttons from it after every change.
 */
#include "assessment/adult/questions/q6_coding.h"

#include <algorithm>

#include "assessment/adult/choice_look.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/texts.h"

void Q6_Coding::BeginRound(int) {
    deal = CodingRound::Deal(static_cast<int>(symbolSprite.size()));
    for (size_t i = 0; i < symbols.size(); ++i) symbols[i]->image = symbolSprite[deal.key[i]];
    // Copies from the key's pictures, which must already be set for this round.
    for (size_t i = 0; i < operands.size(); ++i) operands[i]->image = symbols[deal.operands[i]]->image;
    for (size_t i = 0; i < inputSymbols.size(); ++i) inputSymbols[i]->image = symbolSprite[deal.palette[i]];
    placed.assign(deal.Solution().size(), EMPTY);
    ShowAnswer();
}

void Q6_Coding::ClickAns(int clickans) {
    // A lone slot is simply replaced. Of two, the first empty one is taken, and when both are full
    // the click does nothing.
    const auto free = placed.size() == 1 ? placed.begin() : std::ranges::find(placed, EMPTY);
    if (answered || free == placed.end()) return;
    *free = deal.palette[clickans];
    ShowAnswer();
}

void Q6_Coding::RemoveItem(int i) {
    if (answered) return;
    placed.at(i) = EMPTY;
    ShowAnswer();
}

void Q6_Coding::CheckAnswer() {
    Answer(placed == deal.Solution());
    // The frames take their selected look from answered, so they are redrawn after Answer.
    ShowAnswer();
}

void Q6_Coding::ShowAnswer() {
    for (size_t i = 0; i < slots.size(); ++i) {
        const bool isFilled = i < placed.size() && placed[i] != EMPTY;
        slots[i].frame->object->SetActive(i < placed.size());
        slots[i].frame->SetSelected(answered);
        slots[i].questionMark->SetActive(!isFilled);
        slots[i].symbol->object->SetActive(isFilled);
        if (isFilled) slots[i].symbol->image = symbolSprite[placed[i]];
    }
    const bool isComplete = std::ranges::count(placed, EMPTY) == 0;
    submitButton->interactable = isComplete;
    const char* toPick = placed.size() == 1 ? "Ins_Coding_Pick" : "Ins_Coding_PickTwo";
    Localize(note, isComplete ? "Ins_Coding_Note" : toPick);
    // With both of two slots filled the palette locks until one is emptied; a lone slot can still
    // be overwritten, so its palette stays open.
    for (const auto& symbol : inputSymbols)
        symbol->object->GetAbove<Button>()->interactable = !isComplete || placed.size() == 1;
}
