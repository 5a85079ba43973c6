#pragma once

#include "engine/core/component.h"

class OpacityGroup;
class Toggle;

/// Offers the headband's help on the help screen while none is connected, and opens it until the user has had enough.
/// Its object needs a `LayoutItem`, by which it gives up its room when it has nothing to offer.
class HeadGear_Help : public Component {
public:
    // Set in the scene
    /// "Hide this tip".
    Ref<Toggle> toggle;
    Ref<Object> helpObj;
    Ref<OpacityGroup> bandObj;

    void SetHelp(bool tmp) { helpObj->SetActive(tmp); }
    /// Stores the toggle's state, and closes the help at once when it is ticked.
    void UpdateHeadGearHelp();

    void WhenShown() override;
};
