#pragma once

#include "engine/core/component.h"

class Label;

/// A petrol pump whose display tells the fuel that is left.
class FuelPump : public Component {
public:
    Ref<Label> FuelText;
    /// It moves while the time scale is 0: in the tutorial.
    bool unscaled = false;

    /// The number swells for a moment, and is red when little is left.
    void Show(int fuel);
};

/// 280 by 480.
Ref<FuelPump> AddFuelPump(Ref<Object> parent, Placement placement);
