#pragma once

#include <string>

#include "shell/kit/buttons.h"
#include "shell/kit/icons.h"

struct PopUpOptions {
    Sign sign = Sign::Info;
    /// Keys. Where one is empty, code writes the label.
    std::string heading;
    std::string text;
    float width = 960;
};

/// A card over a veil. It grows with its text, and is hidden until its `object` is shown.
struct PopUp {
    Ref<Object> object;
    Ref<Object> card;
    Ref<Label> heading;
    /// The column that holds the text; more can be added to it.
    Ref<Object> body;
    Ref<Label> text;
    Ref<Object> buttons;

    /// A button that closes the pop-up, to the right of the earlier ones. The Sun button is the safe answer and last.
    Ref<Button> AddAnswer(std::string name, std::string key, ButtonColors colors = ButtonColors::Sun) const;
    /// "OkButton".
    Ref<Button> AddOk() const;
};

PopUp AddPopUp(Ref<Object> parent, std::string name, const PopUpOptions& options);
