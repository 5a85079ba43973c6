#pragma once

#include <string>

#include "engine/core/component.h"

class InputField;

/// Lets the input field on its object hold a hint as its text while nothing has been typed.
class TextInputFieldCustom : public Component {
public:
    /// The hint's key, and from the start on its text.
    std::string DefaultText;
    std::string str_DefaultText;
    /// Optional: a field that masks what is typed, but not the hint.
    Ref<InputField> maskedField;
    /// The hint is that of a password.
    bool b_tick = false;

    /// For the field's selection: takes the hint away, or selects all that has been typed.
    void ClearInputText();
    /// For the end of the editing. An e-mail field stays empty.
    void ShowDefaultTextBack();

    void WhenStarted() override;
};
