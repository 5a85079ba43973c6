#pragma once

#include "engine/core/component.h"

class Game_NMRA_Character;
class Picture;

/// Someone aboard a bus, seen through a window. While it is hidden, that window shows a free seat.
class BusRider : public Component {
public:
    // Set by `AddBusRider`
    Ref<Game_NMRA_Character> person;
    Ref<Picture> hand;

    void Appear(Ref<Game_NMRA_Character> passenger);
    /// As somebody who has got on at an earlier stop.
    void AppearAsStranger();
    void Wave();
};

Ref<BusRider> AddBusRider(Ref<Object> bus, const Placement& window);
