/*
 * Chooses a widget's colours by state and leaves the drawing to `Paint` in the derived class. On
 * creation a preset may replace the first two colours.
 */
#include "shell/colors/color_states.h"

void ColorStates::WhenCreated() {
    if (colors.empty()) return;
    ApplyPreset();
    // Done after the preset, so that the faint colour comes from the final normal one.
    if (colors.size() == 3) colors[DISABLED] = colors[NORMAL].WithAlpha(0.25f);
    if (type != UIColorType::Custom) Paint(colors[NORMAL]);
}

void ColorStates::ApplyPreset() {
    switch (type) {
        case UIColorType::Button:
            return SetFirstTwo(UIColor::BaseLight, Color::White);
        case UIColorType::ButtonText:
            return SetFirstTwo(Color::White, UIColor::Base);
        case UIColorType::InputText:
        case UIColorType::InputPasswd:
            return SetFirstTwo(UIColor::TextLight, Color::White);
        case UIColorType::ClickText:
            return SetFirstTwo(UIColor::TextLight, UIColor::BaseLight);
        case UIColorType::Custom:
        case UIColorType::HiddenInputText:
            return;
    }
}

void ColorStates::SetFirstTwo(Color normal, Color selected) {
    // A preset needs two entries at least, since `at` throws without them.
    colors.at(NORMAL) = normal;
    colors.at(SELECTED) = selected;
}

void ColorStates::SetColor(int i) {
    if (scriptActive && i >= 0 && i < std::ssize(colors)) Paint(colors[i]);
}

void ColorStates::SetScriptState(bool state) {
    // `SetColor` paints only while the script is active, so the flag is raised before painting and
    // lowered after it.
    if (state) scriptActive = true;
    SetColor(state ? NORMAL : DISABLED);
    scriptActive = state;
}
