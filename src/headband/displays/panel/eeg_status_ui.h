#pragma once

#include <array>

#include "engine/core/component.h"

/// The contact lights: one for each channel, and the one that the headband itself shows.
class EEG_Status_UI : public Component {
public:
    enum class Code { Gray, Green, Red, Purple };

    /// A light tells its colour by a shape too.
    struct Light {
        /// By `Code`.
        std::array<Ref<Object>, 4> signs;

        void Show(Code code) const;
    };

    // Set in the scene
    Light EEG_colorCode;
    std::array<Light, 4> channelLights;

    void EveryFrame() override;
    void WhenHidden() override;

private:
    void SwitchOff();
};
