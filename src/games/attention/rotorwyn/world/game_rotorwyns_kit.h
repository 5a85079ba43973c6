#pragma once

#include "engine/core/component.h"
#include "engine/physics/contact.h"

class Game_Rotorwyns;

/// A dropped kit. It stays where it lands for a while, and then reports that it is used up.
class Game_Rotorwyns_Kit : public Component {
public:
    /// Seconds that it lies where nobody takes it.
    static constexpr float maxTimer = 3;

    /// Set in the scene.
    Ref<Game_Rotorwyns> mainScript;

    bool b_landed = false;

    void Touch(Contact contact);

    void WhenShown() override;

private:
    Routine DestroyObject(float displayTime);
};
