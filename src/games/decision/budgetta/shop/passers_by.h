#pragma once

#include "engine/core/component.h"

class Game_NMRA_Character;

/// People who stroll past the shop's windows, one after the other.
class PassersBy : public Component {
public:
    // Set by `AddPassersBy`
    /// Dressed anew for every stroll.
    Ref<Game_NMRA_Character> person;

    void WhenShown() override;

private:
    Routine Stroll();
};

/// They stand on `ground`.
Ref<PassersBy> AddPassersBy(Ref<Object> parent, float ground);
