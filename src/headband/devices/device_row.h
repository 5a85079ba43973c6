#pragma once

#include <string>

#include "engine/core/component.h"

class Label;
class Picture;
class StrengthLevelUI;

/// One headband in a list of the device screen.
class DeviceRow : public Component {
public:
    // Set in the scene
    Ref<Label> title;
    /// Its address, or the end of its MCU id.
    Ref<Label> detail;
    Ref<Label> status;
    /// A remembered headband has the colour mark, a scanned one the meter.
    Ref<Picture> colorButton;
    Ref<StrengthLevelUI> meter;

    /// Without a signal strength.
    std::string entry;

    /// Makes a label show one of the bridge's states in the user's language.
    static void WriteStatus(Ref<Label> label, const std::string& state);
    bool ShowsConnected() const;
};
