/*
 * Builds the views of the digit span and the coding panel and ties their buttons to the panels'
 * methods. The builders store what they make in the panels' public fields, through which the
 * panels later show, hide and repaint it. The vectors are filled in index order, since the panels
 * look them up by digit, slot or place in the palette. Digits and symbol images stay blank until a
 * round is dealt.
 */
#include "assessment/adult/choice_look.h"
#include "assessment/adult/questions/q5_digit_span.h"
#include "assessment/adult/questions/q6_coding.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "assessment/keypad.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/input/quick_taps.h"
#include "engine/layout/line_layout.h"

namespace {

constexpr float PALETTE_ROOM = 268;
// From the sheet's foot
constexpr float CODE_KEY_Y = 684;
// The middles of two rows of ten tiles, so there is room for at most 20 symbols. Tiles 112 high at
// a step of 130 leave 18 between the rows.
constexpr float PALETTE_ROW_Y[] = {346, 216};
/// From the middle of the task's room.
constexpr float SUM_Y = 36;

// The first of the two views holds the row to remember, with a hint that BeginRound hides in round
// 0.
void AddDigitsView(Ref<Q5_DigitSpan> panel) {
    const SheetView view = AddSheetView(panel->object, "Digits", "Ins_DigtSpan_Remember");
    auto card = AddTile(view.task, "DigitCard", Measure::INNER_RADIUS, {.at = {0, 24}, .size = {1168, 376}},
                        GroundOf(TarvelComponent::Attention));
    panel->DigitQns = view.object;
    panel->digit = AddValue(FaceOf(card), "ShownDigits", "", TypeStyle::Number.Bold().OneLine(), Filling());
    panel->hint =
        AddText(view.task, "Hint", "Ins_DigitSpan_Hint", TypeStyle::Caption, {.at = {0, -228}, .size = {1168, 56}});
    // Away from Done, which an impatient finger may still be tapping.
    view.deck->Get<RowLayout>()->alignment = Anchors::Centre;
    // A tap on the card does the same as the Next button, so both are tied to Click.
    for (const auto& button : {card, view.AddNextButton("HideDigitsButton", "Common_Next")})
        button->clicked += {panel, &Q5_DigitSpan::Click};
}

// The second view has the typed digits on the left and the keypad on the right.
void AddTypingView(Ref<Q5_DigitSpan> panel) {
    const SheetView view = AddSheetView(panel->object, "Typing", "Ins_DigitSpan_Normal");
    panel->answerView = view.object;
    // Kept because Click rewrites it in each round to tell the direction.
    panel->instruction = view.instruction;
    auto field = AddShape(view.task, "Field", GroundOf(TarvelComponent::Attention).face, Measure::INNER_RADIUS,
                          {.at = {-236, 0}, .size = {696, 208}});
    AddShape(field->object, "Rule", Palette::Base, Picture::ROUND, {.at = {0, -60}, .size = {600, Measure::THREAD}});
    panel->display = AddValue(field->object, "Typed", "", TypeStyle::Title.Bold().OneLine(), Filling());

    const Keypad pad = AddKeypad(view.task, "Keypad", {.at = {384, 0}});
    panel->numpad = pad.object;
    // The index is also the digit that is sent, so the keys must stand in the order of their
    // digits.
    for (int digit = 0; digit < std::ssize(pad.keys); ++digit) {
        // Not on the delete key: whoever taps everything twice takes back one of two digits with it.
        pad.keys[digit]->object->Add<QuickTaps>();
        pad.keys[digit]->clicked += {panel, &Q5_DigitSpan::NumberButton, digit};
    }
    // Takes its size from a digit key, so that it matches the pad.
    AddBead(pad.object, "KeyDelete", "delete", {.size = pad.keys[0]->object->size, .anchors = Anchors::BottomRight},
            ButtonColors::Light)
        ->clicked += {panel, &Q5_DigitSpan::DeleteDigit};
    view.AddNote("Ins_DigitSpan_Note");
    panel->submitButton = view.AddNextButton("SubmitButton", "Common_Done");
    panel->submitButton->clicked += {panel, &Q5_DigitSpan::CompareGuesses};
}

// The shape has no image yet; Q6_Coding::BeginRound gives it one.
Ref<Picture> AddCodeSymbol(Ref<Object> parent, const Placement& placement) {
    return AddShape(parent, "Symbol", Palette::Ink, 0, placement);
}

/// The ten columns spread over the view, however wide it is.
Placement InCodeColumn(int column, float y, Vec2 size) {
    // The middle of each tenth: column 0 lies at 0.05 of the width and column 9 at 0.95.
    const float across = (static_cast<float>(column) + 0.5f) / CodingRound::DIGITS;
    return {.at = {0, y}, .size = size, .anchors = Anchors::At(across, 0), .pivot = Vec2(0.5f)};
}

void AddCodeKey(Ref<Object> view, Ref<Q6_Coding> panel) {
    for (int digit = 0; digit < CodingRound::DIGITS; ++digit) {
        auto card = AddShape(view, "Code", GroundOf(TarvelComponent::Attention).face, Measure::INNER_RADIUS,
                             InCodeColumn(digit, CODE_KEY_Y, {112, 148}));
        // Pushed in the order of the digits, as BeginRound pairs symbols[i] with key[i].
        panel->symbols.push_back(AddCodeSymbol(card->object, {.at = {0, 28}, .size = {72, 72}}));
        AddValue(card->object, "Digit", std::to_string(digit), TypeStyle::Strong.Sized(40).In(Palette::BaseDark),
                 {.at = {0, -42}});
    }
}

void AddCodePalette(Ref<Object> view, Ref<Q6_Coding> panel) {
    for (int i = 0; i < std::ssize(panel->symbolSprite); ++i) {
        // Symbol 13 goes to column 3 of the second row.
        auto key = AddTile(view, "Symbol" + std::to_string(i), Measure::INNER_RADIUS,
                           InCodeColumn(i % CodingRound::DIGITS, PALETTE_ROW_Y[i / CodingRound::DIGITS], {112, 112}),
                           ButtonColors::Selected);
        // The picture has to stay inside the button, which ShowAnswer finds from it with GetAbove.
        panel->inputSymbols.push_back(AddCodeSymbol(FaceOf(key), {.size = {80, 80}}));
        // Here i is a place in the palette, not a symbol: which symbol lies there is dealt anew in
        // each round.
        key->clicked += {panel, &Q6_Coding::ClickAns, i};
    }
}

void AddCodedSum(Ref<Object> task, Ref<Q6_Coding> panel) {
    for (float x : {-250.0f, -58.0f})
        panel->operands.push_back(AddCodeSymbol(task, {.at = {x, SUM_Y}, .size = {80, 80}}));
    AddValue(task, "Plus", "+", TypeStyle::Title, {.at = {-154, SUM_Y}});
    AddValue(task, "Equals", "=", TypeStyle::Title, {.at = {40, SUM_Y}});
    // Two slots are enough for the largest sum, 9 + 9 = 18. For sums below 10 ShowAnswer hides the
    // second.
    for (int i = 0; i < 2; ++i) {
        auto slot =
            AddTile(task, "Slot" + std::to_string(i), Measure::INNER_RADIUS,
                    {.at = {156 + 132 * i, SUM_Y}, .size = {112, 112}}, {Palette::Glow, Palette::Line, Palette::Ink});
        slot->clicked += {panel, &Q6_Coding::RemoveItem, i};
        // Symbol and question mark share the tile's face, and ShowAnswer shows one of the two.
        panel->slots.push_back(
            {.frame = AddChoiceLook(slot),
             .symbol = AddCodeSymbol(FaceOf(slot), {.size = {80, 80}}),
             .questionMark =
                 AddValue(FaceOf(slot), "QuestionMark", "?", TypeStyle::SmallTitle.In(Palette::Soft))->object});
    }
}

}  // namespace

Ref<Q5_DigitSpan> AddDigitSpanPanel(Ref<Object> parent) {
    auto panel = AddQuestionSheet(parent, "DigitSpan")->Add<Q5_DigitSpan>();
    AddDigitsView(panel);
    AddTypingView(panel);
    return panel;
}

Ref<Q6_Coding> AddCodingPanel(Ref<Object> parent) {
    auto panel = AddQuestionSheet(parent, "Coding", PALETTE_ROOM)->Add<Q6_Coding>();
    // Must be set before AddCodePalette, which makes one key for each image.
    panel->symbolSprite = SymbolImages();
    const SheetView view = AddSheetView(panel->object, "View", "Ins_Coding");
    AddCodeKey(view.object, panel);
    AddCodedSum(view.task, panel);
    // Goes on the view rather than on its task, as do the key's cards, because both are measured
    // from the foot.
    AddCodePalette(view.object, panel);
    view.ZoomOnWideScreens(1.15f);
    // Left empty, since ShowAnswer writes the text.
    panel->note = view.AddNote("");
    panel->submitButton = view.AddNextButton("SubmitButton", "Common_Done");
    panel->submitButton->clicked += {panel, &Q6_Coding::CheckAnswer};
    return panel;
}
