#include "assessment/adult/choice_look.h"
#include "assessment/adult/questions/q5_digit_span.h"
#include "assessment/adult/questions/q6_coding.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "assessment/keypad.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "engine/layout/line_layout.h"

namespace {

constexpr float CODE_PITCH = 124;
constexpr float SUM_Y = 38;

void AddDigitsView(Ref<Q5_DigitSpan> panel) {
    const SheetView view = AddSheetView(panel->object, "Digits", "Ins_DigtSpan_Remember");
    auto card = AddTile(view.task, "DigitCard", Measure::INNER_RADIUS, {.at = {0, 24}, .size = {1168, 376}});
    panel->DigitQns = view.object;
    panel->digit = AddValue(FaceOf(card), "ShownDigits", "", TypeStyle::Number.OneLine(), Filling());
    panel->backwardsNotice = AddText(view.task, "BackwardsNotice", "Ins_DigitSpan_BackwardsNext", TypeStyle::Body,
                                     {.at = {0, 272}, .size = {1168, 56}})
                                 ->object;
    panel->hint =
        AddText(view.task, "Hint", "Ins_DigitSpan_Hint", TypeStyle::Caption, {.at = {0, -228}, .size = {1168, 56}});
    // Away from Done: a second tap on that would hide the digits unseen.
    view.deck->Get<RowLayout>()->alignment = Anchors::Centre;
    for (const auto& button : {card, view.AddNextButton("HideDigitsButton", "Common_Next")})
        button->clicked += {panel, &Q5_DigitSpan::Click};
}

void AddTypingView(Ref<Q5_DigitSpan> panel) {
    const SheetView view = AddSheetView(panel->object, "Typing", "Ins_DigitSpan_Normal");
    panel->answerView = view.object;
    panel->instruction = view.instruction;
    auto field =
        AddShape(view.task, "Field", Palette::Mist, Measure::INNER_RADIUS, {.at = {-236, 0}, .size = {696, 208}});
    AddShape(field->object, "Rule", Palette::Base, Picture::ROUND, {.at = {0, -60}, .size = {600, Measure::THREAD}});
    panel->display = AddValue(field->object, "Typed", "", TypeStyle::Title.OneLine(), Filling());

    const Keypad pad = AddKeypad(view.task, "Keypad", {.at = {384, 0}});
    for (int digit = 0; digit < std::ssize(pad.keys); ++digit)
        pad.keys[digit]->clicked += {panel, &Q5_DigitSpan::NumberButton, digit};
    auto erase = AddBead(pad.object, "KeyDelete", "back",
                         {.size = pad.keys[0]->object->size, .anchors = Anchors::BottomRight}, ButtonColors::Light);
    erase->Get<ButtonLook>()->icon->image = AdultArt("delete");
    erase->clicked += {panel, &Q5_DigitSpan::DeleteDigit};
    panel->submitButton = view.AddNextButton("SubmitButton", "Common_Done");
    panel->submitButton->clicked += {panel, &Q5_DigitSpan::CompareGuesses};
}

Ref<Picture> AddCodeSymbol(Ref<Object> parent, const Placement& placement) {
    return AddShape(parent, "Symbol", Palette::Ink, 0, placement);
}

void AddCodeKey(Ref<Object> task, Ref<Q6_Coding> panel) {
    for (int digit = 0; digit < CodingRound::DIGITS; ++digit) {
        auto card = AddShape(task, "Code", Palette::Deep, Measure::INNER_RADIUS,
                             {.at = GridPlace(digit, 10, 1, Vec2(CODE_PITCH)) + Vec2(0, 200), .size = {108, 136}});
        panel->symbols.push_back(AddCodeSymbol(card->object, {.at = {0, 25}, .size = {64, 64}}));
        panel->symbols.back()->color = Palette::White;
        AddValue(card->object, "Digit", std::to_string(digit), TypeStyle::Strong.Sized(44).In(Palette::White),
                 {.at = {0, -37}});
    }
}

void AddCodedSum(Ref<Object> task, Ref<Q6_Coding> panel) {
    for (float x : {-290.0f, -70.0f})
        panel->operands.push_back(AddCodeSymbol(task, {.at = {x, SUM_Y}, .size = {96, 96}}));
    AddValue(task, "Plus", "+", TypeStyle::Title, {.at = {-180, SUM_Y}});
    AddValue(task, "Equals", "=", TypeStyle::Title, {.at = {40, SUM_Y}});
    for (int i = 0; i < 2; ++i) {
        auto slot =
            AddTile(task, "Slot" + std::to_string(i), Measure::INNER_RADIUS,
                    {.at = {164 + 148 * i, SUM_Y}, .size = {128, 128}}, {Palette::Glow, Palette::Line, Palette::Ink});
        slot->clicked += {panel, &Q6_Coding::RemoveItem, i};
        panel->slots.push_back(
            {.frame = AddChoiceLook(slot),
             .symbol = AddCodeSymbol(FaceOf(slot), {.size = {96, 96}}),
             .questionMark = AddValue(FaceOf(slot), "QuestionMark", "?", TypeStyle::Title.In(Palette::Soft))->object});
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
    auto panel = AddQuestionSheet(parent, "Coding")->Add<Q6_Coding>();
    panel->symbolSprite = SymbolImages();
    const SheetView view = AddSheetView(panel->object, "View", "Ins_Coding");
    AddCodeKey(view.task, panel);
    AddCodedSum(view.task, panel);
    for (int i = 0; i < std::ssize(panel->symbolSprite); ++i) {
        auto key = AddTile(view.task, "Symbol" + std::to_string(i), Measure::INNER_RADIUS,
                           {.at = GridPlace(i, 10, 2, Vec2(CODE_PITCH)) - Vec2(0, 174), .size = {104, 104}});
        panel->inputSymbols.push_back(AddCodeSymbol(FaceOf(key), {.size = {68, 68}}));
        key->clicked += {panel, &Q6_Coding::ClickAns, i};
    }
    panel->note = view.AddNote("");
    panel->submitButton = view.AddNextButton("SubmitButton", "Common_Done");
    panel->submitButton->clicked += {panel, &Q6_Coding::CheckAnswer};
    return panel;
}
