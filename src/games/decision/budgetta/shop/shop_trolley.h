#pragma once

#include <vector>

#include "engine/core/component.h"

class Picture;

/// Takes the goods of a right basket away: they hop into it, and it rolls out by the right edge.
class ShopTrolley : public Component {
public:
    // Set by `AddTrolley`
    /// Its goods, as many as a shelf can have.
    std::vector<Ref<Picture>> load;

    /// The pictures stay where they are; what hops are copies.
    void TakeAway(const std::vector<Ref<Picture>>& goods);

private:
    Routine RollOut();
};

/// Hidden until it is needed.
Ref<ShopTrolley> AddTrolley(Ref<Object> parent, int goods);
