#pragma once

#include <string>

#include "engine/input/key.h"

/// One line of text under the keyboard, with its caret and selection. Places are counted in code points.
struct TextEditor {
    std::u32string text;
    int caret = 0;
    /// The other end of the selection; at the caret while nothing is selected.
    int anchor = 0;
    /// How many characters before the caret an input method is still composing.
    int composed = 0;

    int Length() const { return static_cast<int>(text.size()); }
    int SelectionStart() const { return caret < anchor ? caret : anchor; }
    int SelectionEnd() const { return caret < anchor ? anchor : caret; }

    void Select(int newAnchor, int newCaret);
    /// Takes the place of the selection. What would go beyond `limit` characters is dropped; 0 is no limit.
    void Insert(std::u32string_view typed, int limit);
    /// The same for what is being composed. It also takes the place of what was composed before.
    void Compose(std::u32string_view typed, int limit);
    /// Carries out an editing key; other keys do nothing.
    void Apply(const Keystroke& stroke);

    /// The nearest place before or after `place` at which the caret can stand: never between a letter and its marks.
    int Before(int place) const;
    int After(int place) const;

private:
    void Erase(int from, int to);
};
