#pragma once

#include "assessment/adult/question_panel.h"
#include "assessment/adult/questions/rounds.h"

class Button;
class ChoiceLook;
class Label;
class Picture;

/// Sums that are written in symbols, with a new key in each round.
class Q6_Coding : public QuestionPanel {
public:
    /// A place of the answer.
    struct Slot {
        Ref<ChoiceLook> frame;
        Ref<Picture> symbol;
        Ref<Object> questionMark;
    };

    /// The images of all symbols.
    std::vector<std::string> symbolSprite;
    /// The key, by digit.
    std::vector<Ref<Picture>> symbols;
    std::vector<Ref<Picture>> operands;
    std::vector<Slot> slots;
    /// The palette.
    std::vector<Ref<Picture>> inputSymbols;
    Ref<Button> submitButton;
    /// Tells how many symbols to tap, and then how to take one back.
    Ref<Label> note;

    Q6_Coding() : QuestionPanel(GameController::CODING, 0.1f) {}

    /// Puts the symbol at that place of the palette into the first free slot. A single slot is overwritten.
    void ClickAns(int clickans);
    void RemoveItem(int i);
    void CheckAnswer();

private:
    static constexpr int EMPTY = -1;

    void BeginRound(int round) override;
    void ShowAnswer();

    CodingRound deal;
    /// The symbol in each slot that the sum needs.
    std::vector<int> placed;
};
