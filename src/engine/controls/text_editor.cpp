/*
 * Edits one line of text in place, from typed text, composed text or editing keys. Every change of
 * text or selection sets `composed` back to 0, so `Compose` notes its length anew after inserting.
 * Without a selection, caret and anchor move together.
 */
#include "engine/controls/text_editor.h"

#include <glib.h>

#include <algorithm>

void TextEditor::Select(int newAnchor, int newCaret) {
    anchor = std::clamp(newAnchor, 0, Length());
    caret = std::clamp(newCaret, 0, Length());
    composed = 0;
}

void TextEditor::Insert(std::u32string_view typed, int limit) {
    if (typed.empty()) return;
    // Erased before the limit is applied, so the selection's room counts as free: with limit 10
    // and 3 of 8 characters selected, 5 more fit.
    Erase(SelectionStart(), SelectionEnd());
    if (limit > 0) typed = typed.substr(0, std::max(limit - Length(), 0));
    text.insert(caret, typed);
    anchor = caret += static_cast<int>(typed.size());
    composed = 0;
}

void TextEditor::Compose(std::u32string_view typed, int limit) {
    if (composed > 0) Erase(caret - composed, caret);
    if (typed.empty()) return;
    const int start = SelectionStart();
    Insert(typed, limit);
    // Measured by the caret and not by `typed`, because the limit may have cut the text short.
    composed = caret - start;
}

void TextEditor::Apply(const Keystroke& stroke) {
    bool hasSelection = anchor != caret;
    // Left or Right without shift then goes to that end of the selection instead of one place
    // further.
    bool collapses = hasSelection && !stroke.shift;
    auto moveTo = [&](int place) { Select(stroke.shift ? anchor : place, place); };

    switch (stroke.key) {
        case Key::Left:
            return moveTo(collapses ? SelectionStart() : Before(caret));
        case Key::Right:
            return moveTo(collapses ? SelectionEnd() : After(caret));
        case Key::Home:
            return moveTo(0);
        case Key::End:
            return moveTo(Length());
        // Backspace takes a mark off its letter, as those who write Thai expect.
        case Key::Backspace:
            return Erase(hasSelection ? SelectionStart() : std::max(caret - 1, 0), SelectionEnd());
        case Key::Delete:
            // Here a letter goes together with its marks, since `After` steps over them.
            return Erase(SelectionStart(), hasSelection ? SelectionEnd() : After(caret));
        case Key::A:
            if (stroke.control) Select(0, Length());
            return;
        default:
            return;
    }
}

int TextEditor::Before(int place) const {
    place = std::max(place - 1, 0);
    while (place > 0 && g_unichar_ismark(text[place])) --place;
    return place;
}

int TextEditor::After(int place) const {
    place = std::min(place + 1, Length());
    while (place < Length() && g_unichar_ismark(text[place])) ++place;
    return place;
}

void TextEditor::Erase(int from, int to) {
    text.erase(from, to - from);
    anchor = caret = from;
    composed = 0;
}
