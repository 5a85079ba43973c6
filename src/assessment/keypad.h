#pragma once

#include <array>

#include "shell/kit/button_look.h"

class Button;

struct KeypadOptions {
    /// 3 as on a telephone, with the 0 alone in the middle of a fourth row; 5 for two rows that end with the 0.
    int columns = 3;
    float keySide = 120;
    float gap = 20;
    ButtonColors colors = ButtonColors::Light;
};

struct Keypad {
    Ref<Object> object;
    /// By digit: "Key0" to "Key9".
    std::array<Ref<Button>, 10> keys;
};

/// Ten round keys. The pad is as large as they need.
Keypad AddKeypad(Ref<Object> parent, std::string name, Placement placement, const KeypadOptions& options = {});
