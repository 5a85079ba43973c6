/*
 * Builds the date question as one sheet with three views: an introduction, an offer with Yes and
 * No, and the date view with its four leaves and the pads to fill them. The views and the pads are
 * stored in the Q2_MemoryData component on the sheet, and every button reports to a method of that
 * component. Leaves send their field number, while digit keys and weekday buttons share one
 * handler.
 */
#include "assessment/adult/choice_look.h"
#include "assessment/adult/questions/q2_memory_data.h"
#include "assessment/adult/scene/question_panels.h"
#include "assessment/adult/scene/question_sheet.h"
#include "assessment/keypad.h"
#include "engine/canvas/clip.h"
#include "engine/canvas/label.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "gameframework/feedback/answer_mark.h"

namespace {

/// By `Q2_MemoryData::Field`.
constexpr const char* LEAF_KEYS[] = {"Orientation_Year", "Orientation_Month", "Orientation_Day",
                                     "Orientation_DayOfWeek"};
// The middle of the two by two block of leaves. With a pitch of 320 by 280, leaf 0 lies at (-296 -
// 160, 0 + 140) = (-456, 140).
constexpr Vec2 LEAVES_AT{-296, 0};
// The prompt, the number pad and the weekday pad all stand at this place, so they would overlap if
// shown together.
constexpr Vec2 PADS_AT{344, 0};

// The line that the answers are not scored takes the instruction's place here, and the view's own
// text goes into the heading below the disc.
SheetView AddCalendarView(Ref<Object> sheet, std::string name, std::string headingKey) {
    const SheetView view = AddSheetView(sheet, std::move(name), "Orientation_NotScored");
    auto disc = AddShape(view.task, "Disc", Palette::Mist, Picture::ROUND, {.at = {0, 88}, .size = {320, 320}});
    AddIcon(disc->object, "Icon", "calendar", Palette::Base, {.size = {176, 176}});
    AddText(view.task, "Heading", std::move(headingKey), TypeStyle::Heading, {.at = {0, -168}, .size = {1168, 168}});
    return view;
}

// The field number picks the caption and the place and is sent with the click, so it must be below
// the four entries of LEAF_KEYS and match the leaf's index in the panel's list.
Q2_MemoryData::Leaf AddLeaf(Ref<Object> parent, Ref<Q2_MemoryData> panel, int field) {
    auto leaf = AddTile(parent, "DateField" + std::to_string(field), Measure::INNER_RADIUS,
                        {.at = LEAVES_AT + GridPlace(field, 2, 2, {320, 280}), .size = {292, 244}});
    leaf->clicked += {panel, &Q2_MemoryData::ClickDate, field};
    auto paper = FaceOf(leaf)->AddChild("Paper", Filling());
    // The head is a plain rectangle, so the clip is what gives it the rounded upper corners of the
    // leaf.
    paper->Add<Clip>()->radius = Measure::INNER_RADIUS;
    auto head = AddShape(paper, "Head", Palette::BaseDark, 0, {.size = {0, 76}, .anchors = Anchors::TopEdge});
    AddText(head->object, "Name", LEAF_KEYS[field], TypeStyle::Strong.Sized(34).In(Palette::White).OneLine(),
            Filling());
    // The entry starts 76 down, just below the head. The mark hangs on the face and not on the
    // paper, which keeps it out of the paper's clip.
    return {.choice = AddChoiceLook(leaf),
            .entry = AddValue(paper, "Entry", "", TypeStyle::Heading.Sized(72).OneLine(), Filling({.top = 76})),
            .mark = AddAnswerMark(FaceOf(leaf), {.at = {-28, 28}, .size = {60, 60}, .anchors = Anchors::BottomRight})};
}

void AddDateView(Ref<Q2_MemoryData> panel) {
    const SheetView view = AddSheetView(panel->object, "Date", "Orientation_Instruction");
    view.AddNote("Orientation_NotScored");
    panel->Date = view.object;
    // Leaves are appended in field order, which makes a field's number its index in the list.
    for (int field = 0; field < Q2_MemoryData::FIELD_COUNT; ++field)
        panel->leaves.push_back(AddLeaf(view.task, panel, field));

    panel->prompt = view.task->AddChild("Prompt", {.at = PADS_AT});
    AddIcon(panel->prompt, "Icon", "hand", Palette::BaseLight, {.at = {0, 64}, .size = {128, 128}});
    AddText(panel->prompt, "Text", "Orientation_TapLeaf", TypeStyle::Caption.Top(),
            {.at = {0, -100}, .size = {480, 160}});

    const Keypad pad = AddKeypad(view.task, "NumPad", {.at = PADS_AT});
    panel->NumPad = pad.object;
    // A key's index is the digit it sends, so this relies on the keypad listing its keys from 0
    // upwards.
    for (int digit = 0; digit < std::ssize(pad.keys); ++digit)
        pad.keys[digit]->clicked += {panel, &Q2_MemoryData::NumberButton, digit};

    panel->WeekPad = view.task->AddChild("WeekPad", {.at = PADS_AT});
    // Seven buttons in two columns of four rows leave the last place at the lower right empty. The
    // number of the day also ends the text key, and it arrives at NumberButton just as a digit
    // would: weekday 3 and key 3 make the same call.
    for (int day = 0; day < 7; ++day) {
        const std::string number = std::to_string(day);
        AddButton(panel->WeekPad, "Weekday" + number, "Orientation_Weekday" + number,
                  {.at = GridPlace(day, 2, 4, {276, 136}), .size = {260, 112}},
                  {.colors = ButtonColors::Light, .fontSize = 34})
            ->clicked += {panel, &Q2_MemoryData::NumberButton, day};
    }
}

}  // namespace

Ref<Q2_MemoryData> AddOrientationPanel(Ref<Object> parent) {
    auto panel = AddQuestionSheet(parent, "Orientation")->Add<Q2_MemoryData>();

    const SheetView intro = AddCalendarView(panel->object, "Intro", "Orientation_Intro");
    panel->Qn2Field = intro.object;
    intro.AddNextButton("DateStartButton", "Common_Next")->clicked += {panel, &Q2_MemoryData::ClickStart};

    const SheetView offer = AddCalendarView(panel->object, "Offer", "Orientation_Offer");
    panel->YesNo = offer.object;
    AddButton(offer.deck, "NoButton", "Common_No", {.size = {0, 104}}, {.colors = ButtonColors::Deck})->clicked +=
        {panel, &Q2_MemoryData::ClickYesNo, false};
    offer.AddNextButton("YesButton", "Common_Yes")->clicked += {panel, &Q2_MemoryData::ClickYesNo, true};

    AddDateView(panel);
    return panel;
}
