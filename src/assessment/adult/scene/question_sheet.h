#pragma once

#include "shell/kit/kit.h"

class Button;
class Label;
class MultipleChoice;
class Picture;
class TaskZoom;

// What the panels of the adult assessment are built from.

/// What a sheet shows at one time.
struct SheetView {
    /// The room for the task.
    static constexpr Vec2 TASK_SIZE{1232, 568};

    Ref<Object> object;
    Ref<Label> instruction;
    Ref<Object> task;
    /// A row that ends at the right.
    Ref<Object> deck;

    /// The Sun button.
    Ref<Button> AddNextButton(std::string name, std::string key) const;
    /// A quiet line at the left of the deck; with an empty key code writes it.
    Ref<Label> AddNote(std::string key) const;
    /// For a task with fine detail that leaves some of its room's height free.
    Ref<TaskZoom> ZoomOnWideScreens(float largest) const;
    /// Lets some of these buttons be selected, and adds their counter and "SubmitButton".
    Ref<MultipleChoice> AddMultipleChoice(const std::vector<Ref<Button>>& buttons) const;
};

/// The white panel below the title line; hidden. Its deck has so much room for keys above the buttons.
Ref<Object> AddQuestionSheet(Ref<Object> parent, std::string name, float keyRoom = 0);
/// It fades in whenever it is shown. With an empty key code writes the instruction.
SheetView AddSheetView(Ref<Object> sheet, std::string name, std::string instructionKey);

/// What a question shows lies on the paled colour of the skill that it measures.
constexpr ButtonColors GroundOf(TarvelComponent component) {
    return {LookOf(component).face * 0.22f + Palette::White * 0.78f, Palette::Line, Palette::Ink, Palette::Soft};
}

/// A button with a flat, empty face of that radius.
Ref<Button> AddTile(Ref<Object> parent, std::string name, float radius, const Placement& placement,
                    ButtonColors colors = ButtonColors::Light);
Ref<Object> FaceOf(Ref<Button> button);

/// The middle of a cell, counted in reading order, in a grid that is centred on the origin.
Vec2 GridPlace(int index, int columns, int rows, Vec2 pitch);

/// The resource of one of the assessment's pictures: "symbols/star".
std::string AdultArt(const std::string& name);
/// Twenty white shapes, none like a digit or a letter.
std::vector<std::string> SymbolImages();
