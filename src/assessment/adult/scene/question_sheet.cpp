/*
 * Supplies the building blocks shared by the assessment's panels. A sheet is the hidden white
 * panel, and a view is a child that fills it between side margins, split into instruction, task
 * and deck. The methods of SheetView add to these parts and return what they made, so that a panel
 * can wire it up. Tiles, grid places and picture paths are small helpers that do not depend on a
 * view.
 */
#include "assessment/adult/scene/question_sheet.h"

#include "assessment/adult/choice_look.h"
#include "assessment/adult/questions/multiple_choice.h"
#include "assessment/adult/task_zoom.h"
#include "engine/canvas/label.h"
#include "engine/canvas/opacity_group.h"
#include "engine/canvas/picture.h"
#include "engine/controls/button.h"
#include "shell/kit/entrance.h"

namespace {

// These heights have to fit the sheet's 912 together with TASK_SIZE: the task ends 152 + 40 + 568
// = 760 above the bottom, and the instruction reaches 28 + 112 = 140 down from the top, which
// leaves 12 between them. In width, 1312 - 2 * 40 gives the task's 1232.
constexpr float SHEET_PADDING = 40;
constexpr float DECK_HEIGHT = 152;
constexpr float INSTRUCTION_HEIGHT = 112;

// The order matters, because SymbolImages keeps it and the pattern figures insert their blank at a
// fixed index.
constexpr const char* SYMBOL_NAMES[] = {"triangle", "square",    "star",  "heart", "moon",   "drop", "sun",
                                        "cloud",    "bolt",      "house", "crown", "clover", "fish", "umbrella",
                                        "bell",     "hourglass", "flag",  "key",   "anchor", "cup"};

}  // namespace

// The sheet starts inactive and is made without an entrance of its own; AddSheetView gives one to
// each view instead.
Ref<Object> AddQuestionSheet(Ref<Object> parent, std::string name, float keyRoom) {
    auto sheet = AddPanel(parent, std::move(name), {.at = {0, -52}, .size = {1312, 912}, .active = false},
                          {.deck = DECK_HEIGHT + keyRoom, .enters = false})
                     .object;
    sheet->Add<OpacityGroup>();
    return sheet;
}

// The task's pivot is its middle, so its place is given as the middle too: 152 + 40 + 284 = 476
// above the bottom. Scaling the task then enlarges it evenly about that point.
SheetView AddSheetView(Ref<Object> sheet, std::string name, std::string instructionKey) {
    auto view = sheet->AddChild(std::move(name), Filling({.left = SHEET_PADDING, .right = SHEET_PADDING}));
    AddEntrance(view, 0.2f);
    return {.object = view,
            .instruction = AddText(view, "Instruction", std::move(instructionKey), TypeStyle::Body,
                                   {.at = {0, -28}, .size = {0, INSTRUCTION_HEIGHT}, .anchors = Anchors::TopEdge}),
            .task = view->AddChild("Task", {.at = {0, DECK_HEIGHT + SHEET_PADDING + SheetView::TASK_SIZE.y / 2},
                                            .size = SheetView::TASK_SIZE,
                                            .anchors = Anchors::Bottom,
                                            .pivot = Vec2(0.5f)}),
            .deck = AddRow(view, "Buttons",
                           {.at = {0, Measure::EDGE / 2}, .size = {0, DECK_HEIGHT}, .anchors = Anchors::BottomEdge},
                           {.alignment = Anchors::Right})};
}

Ref<Button> SheetView::AddNextButton(std::string name, std::string key) const {
    return AddButton(deck, std::move(name), std::move(key), {.size = {0, 104}}, {.arrow = true});
}

// The note belongs to the view and not to the deck, so it takes no place in the row of buttons.
Ref<Label> SheetView::AddNote(std::string key) const {
    return AddText(object, "Note", std::move(key), TypeStyle::Body.In(Palette::TextLight).Left(),
                   {.at = {16, 0}, .size = {820, DECK_HEIGHT}, .anchors = Anchors::BottomLeft});
}

// TaskZoom widens the object it sits on, so it goes on the sheet, the view's parent, and not on
// the view. The tall part and the instruction are left for the caller to set.
Ref<TaskZoom> SheetView::ZoomOnWideScreens(float largest) const {
    auto zoom = object->Parent()->Add<TaskZoom>();
    zoom->task = task;
    zoom->largest = largest;
    return zoom;
}

// Each button's index becomes both its place in choices and the number it sends. The counter is a
// note, so a view that calls this should not add another: both would lie on the same spot.
Ref<MultipleChoice> SheetView::AddMultipleChoice(const std::vector<Ref<Button>>& buttons) const {
    auto choice = object->Add<MultipleChoice>();
    for (int i = 0; i < std::ssize(buttons); ++i) {
        choice->choices.push_back(AddChoiceLook(buttons[i]));
        buttons[i]->clicked += {choice, &MultipleChoice::ClickAns, i};
    }
    choice->counter = AddNote("");
    choice->submitButton = AddNextButton("SubmitButton", "Common_Done");
    return choice;
}

Ref<Button> AddTile(Ref<Object> parent, std::string name, float radius, const Placement& placement,
                    ButtonColors colors) {
    auto tile = AddBead(parent, std::move(name), "", placement, colors);
    auto look = tile->Get<ButtonLook>();
    // Face and edge need the same radius, or the rim would not follow the corners of the face.
    look->face->radius = look->edge->radius = radius;
    return tile;
}

Ref<Object> FaceOf(Ref<Button> button) { return button->Get<ButtonLook>()->face->object; }

// Counts in half pitches from the centre, with row 0 at the top and y growing upwards. In four
// columns and two rows with a pitch of (172, 188), index 5 is column 1 of row 1: (2 - 3) * 86 =
// -86 and (1 - 2) * 94 = -94. The number of rows just centres the grid; an index beyond the last
// cell lands below it.
Vec2 GridPlace(int index, int columns, int rows, Vec2 pitch) {
    return Vec2(2 * (index % columns) - (columns - 1), (rows - 1) - 2 * (index / columns)) * pitch / 2.0f;
}

std::string AdultArt(const std::string& name) { return "assessment/adult/art/" + name + ".svg"; }

std::vector<std::string> SymbolImages() {
    std::vector<std::string> images;
    for (const std::string name : SYMBOL_NAMES) images.push_back(AdultArt("symbols/" + name));
    return images;
}
