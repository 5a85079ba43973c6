#pragma once

#include "engine/core/component.h"

/// Shows how well the headband touches the skin, by one of three signs. Without a connected headband, and until that
/// has sent its first samples, it shows none.
class ContactLight : public Component {
public:
    // Set in the scene
    /// With so many channels in contact or more, with fewer, and with none.
    int channelsForGood = 2;
    Ref<Object> good;
    Ref<Object> weak;
    Ref<Object> none;

    void WhenShown() override;
    void EveryFrame() override;
};
