#pragma once

#include <vector>

#include "engine/core/component.h"

/// What was bought so far, wrapped up and piled beside the till: a parcel for every right basket of a level.
class ParcelPile : public Component {
public:
    // Set by `AddParcelPile`
    std::vector<Ref<Object>> parcels;

    void Clear();
    void Grow();

private:
    Routine Deliver();
};

/// It stands on the placement. There is nothing on it at first.
Ref<ParcelPile> AddParcelPile(Ref<Object> parent, Vec2 at);
