#pragma once

#include <string>

#include "engine/controls/text_editor.h"
#include "engine/core/event.h"
#include "engine/input/touch_handler.h"
#include "engine/math/color.h"

class Label;

/// One line of text to type in. A press selects the field, and a press elsewhere deselects it; Return submits it, Tab
/// goes to the next field, and the back key only leaves it. What an input method is composing is underlined, and counts
/// as typed.
///
/// Nobody can mend dots letter by letter. So a masked text is selected with its field, and what is typed takes its
/// place; until then further presses leave it selected.
class InputField : public TouchHandler {
public:
    enum class Content {
        Plain,
        /// Shown as dots.
        Masked,
        /// Takes only what can stand in an e-mail address.
        Email,
    };

    /// What has been typed, never the dots. Writing it raises no event.
    std::string text;
    Content content = Content::Plain;
    /// The most characters that can be typed; 0 is no limit.
    int characterLimit = 0;
    /// Shows the text. Let it fill a child of its own ("Window"): the field clips that child, scrolls the label in it
    /// and adds the caret and the selection.
    Ref<Label> label;
    /// Shown while the text is empty; may be none.
    Ref<Object> placeholder;
    Color selectionColor{0.3f, 0.5f, 1, 0.3f};

    Event<std::string> changed;
    Event<> selected;
    /// The editing has ended, in whatever way.
    Event<> deselected;
    /// Return was pressed; raised after `deselected`.
    Event<std::string> submitted;

    /// Raises `changed` if it is a change.
    void SetText(std::string newText);

    /// The one field that takes the keyboard, or none.
    static Ref<InputField> Selected();
    bool IsSelected() const { return Selected() == this; }
    /// Takes the keyboard, with the caret at the end or a masked text selected. Does nothing while hidden or not
    /// interactable.
    void Select();
    void Deselect();

    /// Places are counted in characters and clamped to the text.
    int Caret() const { return editor.caret; }
    void SetCaret(int place) { SetSelection(place, place); }
    void SetSelection(int anchor, int caret);
    /// The caret's place in pixels.
    Rect CaretOnScreen() const;

    bool Wants(Gesture gesture) const override;
    void WhenTouched(Gesture gesture, const Pointer& pointer) override;
    void WhenCreated() override;
    void WhenShown() override;
    void AfterFrame() override;
    void WhenHidden() override;

    /// Gives this frame's keystrokes to the selected field, or deselects it for a press elsewhere. The frame calls it
    /// before anything else sees the input.
    static void TakeInput();

private:
    void Take(const Keystroke& stroke);
    /// What is being composed stays in the text, whatever the input method does next.
    void KeepComposition();
    std::u32string Accepted(std::string_view typed) const;
    void SelectNeighbour(int direction);
    void LoadEditor();

    void ShowText();
    void ScrollToCaret();
    void ShowCaret();

    TextEditor editor;
    /// No key has moved the caret yet in a masked field.
    bool staysSelected = false;
    /// What the input method is composing, before anything is left out of it.
    std::string composition;
    Ref<Object> caretBar;
    Ref<Object> selectionBar;
    Ref<Object> compositionBar;
    /// How far the text has been moved to the left to keep the caret in sight.
    float scroll = 0;
    float blinkStart = 0;
};
