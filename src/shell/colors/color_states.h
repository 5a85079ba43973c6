#pragma once

#include <vector>

#include "engine/core/component.h"
#include "shell/colors/ui_color.h"

/// Switches a widget between numbered colours.
class ColorStates : public Component {
public:
    static constexpr int NORMAL = 0;
    static constexpr int SELECTED = 1;
    static constexpr int DISABLED = 2;

    UIColorType type = UIColorType::Custom;
    /// By state. Of exactly three, the last becomes a faint form of the first.
    std::vector<Color> colors;
    bool scriptActive = true;

    /// A state that has no colour is ignored.
    void SetColor(int i);
    /// Off, the widget takes its disabled colour and keeps it until it is switched on again.
    void SetScriptState(bool state);

    void WhenCreated() override;

protected:
    virtual void Paint(Color color) = 0;
    /// Fills the first two states according to `type`.
    virtual void ApplyPreset();
    void SetFirstTwo(Color normal, Color selected);
};
