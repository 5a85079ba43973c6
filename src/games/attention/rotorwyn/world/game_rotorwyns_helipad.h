#pragma once

#include "engine/core/component.h"
#include "engine/physics/contact.h"

class Game_Rotorwyns;

/// A pad with a passenger, who is picked up by a landing or supplied by a kit.
class Game_Rotorwyns_Helipad : public Component {
public:
    // Set in the scene
    Ref<Game_Rotorwyns> mainScript;
    Ref<Object> passenger;

    /// Nobody has come for the passenger yet, and no kit lies here.
    bool IsWaiting() const { return !b_rescued; }

    /// The passenger makes room for a helicopter that comes to land.
    void EveryFrame() override;

    void Touch(Contact contact);
    /// Gives whether the passenger takes it.
    bool Receive_SaveKit();

private:
    Routine UnpackKit();
    void RescueSuccess();

    bool b_rescued = false;
};
