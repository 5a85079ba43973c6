#pragma once

#include "engine/math/color.h"

/// The app's four blues.
struct UIColor {
    static constexpr Color Base = Color::Hex(0x0083C8);
    static constexpr Color BaseLight = Color::Hex(0x3597C8);
    static constexpr Color BaseDark = Color::Hex(0x005F8F);
    static constexpr Color TextLight = Color::Hex(0x78C7F0);
};

/// Which colours a widget takes for its first two states. `Custom` keeps those set in the scene.
enum class UIColorType { Custom, Button, ButtonText, InputText, InputPasswd, ClickText, HiddenInputText };
