/*
 * Gives the keyboard to one field at a time and edits its text. `TakeInput` hands each keystroke
 * to the selected field, whose `Take` changes the editor and then passes the result to `SetText`,
 * which raises `changed`. Code may also write `text` directly, so `LoadEditor` has to run before
 * the editor is used. The selected field and the kept composition are shared by all fields, since
 * an input method may deliver its text after the selection has moved on.
 */
#include "engine/controls/input_field.h"

#include <glib.h>

#include <algorithm>
#include <utility>

#include "engine/canvas/label.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/scenes.h"
#include "engine/input/hit_test.h"
#include "engine/input/input.h"
#include "engine/input/latest_taps.h"
#include "engine/text/strings.h"

namespace {

Ref<InputField> selectedField;
/// What a field has kept of an unfinished composition, and an input method may still hand over.
std::string keptText;

/// Blanks don't, nor do the invisible marks that come along with a pasted text.
bool FitsEmailAddress(char32_t character) {
    constexpr std::u32string_view NEVER = U"\"(),:;<>[\\]";
    return g_unichar_isgraph(character) && NEVER.find(character) == NEVER.npos;
}

bool IsPressedOutside(Ref<Object> object) {
    return std::ranges::any_of(Input::Touches(), [&](const Touch& touch) {
        if (touch.phase != Touch::Phase::Began || LatestTaps::IsSecond(touch.position)) return false;
        Ref<Object> touched = TouchableAt(touch.position);
        return !touched || !touched->IsWithin(object);
    });
}

// Swallows text that already stayed in a field when its composition was cut short. With "abc"
// kept, the pieces "ab" and "c" are both dropped; text that doesn't match is typed as usual. A new
// composition makes the kept text void.
bool IsKeptAlready(const Keystroke& stroke) {
    if (stroke.source == TextSource::Composing && !stroke.text.empty()) keptText.clear();
    // A long text comes in pieces.
    if (stroke.source != TextSource::Composed || !keptText.starts_with(stroke.text)) return false;
    keptText.erase(0, stroke.text.size());
    return true;
}

bool CanBeSelected(Ref<InputField> field) {
    return field->object->IsShown() && field->IsEnabled() && field->IsInteractable();
}

}  // namespace

void InputField::SetText(std::string newText) {
    // `Take` comes here after keys that only move the caret, too, and those must not raise
    // `changed`.
    if (newText == text) return;
    text = std::move(newText);
    ShowText();
    changed(text);
}

Ref<InputField> InputField::Selected() { return selectedField; }

void InputField::Select() {
    if (IsSelected() || !CanBeSelected(this)) return;
    if (selectedField) selectedField->Deselect();
    // The end of that editing may have selected another field, or hidden this one.
    if (selectedField || !CanBeSelected(this)) return;
    selectedField = this;
    Input::SetWantsText(true);
    staysSelected = content == Content::Masked;
    SetSelection(staysSelected ? 0 : Strings::Length(text), Strings::Length(text));
    // `Deselect` takes this off again; the two must stay paired, or a field would still be called
    // after its editing has ended.
    Frame::leaving += {this, &InputField::KeepComposition};
    selected();
}

void InputField::Deselect() {
    if (!IsSelected()) return;
    Frame::leaving -= {this, &InputField::KeepComposition};
    // Must come before the keyboard is given up, because it may ask for text input again. The
    // field is also no longer the selected one when `deselected` is raised, so a handler can
    // select another.
    KeepComposition();
    selectedField = nullptr;
    Input::SetWantsText(false);
    deselected();
}

void InputField::SetSelection(int anchor, int caret) {
    LoadEditor();
    KeepComposition();
    editor.Select(anchor, caret);
    // Restarts the blinking, so the caret is visible right after it has moved.
    blinkStart = Clock::RealNow();
}

bool InputField::Wants(Gesture gesture) const {
    // Until the field is selected, a drag scrolls the form around it.
    return gesture == Gesture::Press || gesture == Gesture::Click || (gesture == Gesture::Drag && IsSelected());
}

void InputField::WhenTouched(Gesture gesture, const Pointer& pointer) {
    if (gesture == Gesture::Click) return;
    int place = label ? label->IndexAt(pointer.PositionIn(label->object)) : Strings::Length(text);
    Select();
    if (staysSelected) return;
    // A drag keeps the anchor and moves only the caret; a press puts both in one place.
    SetSelection(gesture == Gesture::Drag ? editor.anchor : place, place);
}

void InputField::WhenHidden() { Deselect(); }

void InputField::TakeInput() {
    if (selectedField && !selectedField->IsInteractable()) selectedField->Deselect();
    for (const Keystroke& stroke : Input::Keystrokes()) {
        // The kept text is checked even when no field is selected, so that it gets used up. The
        // selected field is looked up for each stroke, since Tab or Return may have changed it.
        if (!IsKeptAlready(stroke) && selectedField) selectedField->Take(stroke);
    }
    // Comes last, so keystrokes of the same frame still reach the field.
    if (selectedField && IsPressedOutside(selectedField->object)) selectedField->Deselect();
}

void InputField::Take(const Keystroke& stroke) {
    if (stroke.key == Key::Tab) return SelectNeighbour(stroke.shift ? -1 : 1);
    if (stroke.key == Key::Escape || stroke.key == Key::Return) {
        Input::Consume(stroke.key);
        Deselect();
        if (stroke.key == Key::Return) submitted(text);
        return;
    }
    LoadEditor();
    if (stroke.source == TextSource::Typed) {
        editor.Insert(Accepted(stroke.text), characterLimit);
        editor.Apply(stroke);
        // It ended the composition, whose final text may come only now.
        if (editor.composed == 0) KeepComposition();
    } else {
        editor.Compose(Accepted(stroke.text), characterLimit);
        // Kept as it came, because `IsKeptAlready` compares it with what the input method hands
        // over and not with what `Accepted` has left of it.
        composition = stroke.text;
        if (stroke.source == TextSource::Composed) {
            editor.composed = 0;
            composition.clear();
        }
    }
    if (editor.anchor == editor.caret) staysSelected = false;
    blinkStart = Clock::RealNow();
    SetText(Strings::FromCodePoints(editor.text));
}

void InputField::KeepComposition() {
    if (editor.composed > 0) Input::SetWantsText(true);
    editor.composed = 0;
    // A second call finds the composition empty and leaves what the first has kept.
    if (!composition.empty()) keptText = std::exchange(composition, {});
}

std::u32string InputField::Accepted(std::string_view typed) const {
    std::u32string characters = Strings::CodePoints(typed);
    std::erase_if(characters, [&](char32_t character) {
        // Line breaks are control characters, so a pasted text stays on one line.
        return g_unichar_iscntrl(character) || (content == Content::Email && !FitsEmailAddress(character));
    });
    return characters;
}

void InputField::SelectNeighbour(int direction) {
    auto fields = Scenes::FindAll<InputField>();
    // This field stays in the list even if it can't be selected, or its own place couldn't be
    // found.
    std::erase_if(fields, [&](const auto& field) { return field != this && !CanBeSelected(field); });
    auto own = std::find(fields.begin(), fields.end(), this) - fields.begin();
    // Adding the count keeps the index from turning negative: from the first of three fields, one
    // back is (0 - 1 + 3) % 3 = 2, the last.
    fields[(own + direction + std::ssize(fields)) % std::ssize(fields)]->Select();
}

/// Takes up a text that code has written. A caret that stood at the end stays at the end.
void InputField::LoadEditor() {
    std::u32string present = Strings::CodePoints(text);
    if (present == editor.text) return;
    bool wasAtEnd = editor.caret == editor.Length();
    editor.text = std::move(present);
    // `SetCaret` leads back here through `SetSelection`. The editor must hold the new text by
    // then, so that the inner call returns at once.
    SetCaret(wasAtEnd ? editor.Length() : editor.caret);
}
