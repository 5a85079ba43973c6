#pragma once

#include <vector>

#include "engine/core/component.h"

struct City;

/// A place for the stamp of each round. A good answer earns the city's, and an exact answer a golden one with a rim.
class TravelStamps : public Component {
public:
    std::vector<Ref<Object>> places;

    /// Fills the next place.
    void Add(const City& city, int points);
    /// Presses the newest stamp once more, now that it is seen.
    void PressNewest();
    /// Spreads the places over two rows, and presses the stamps one after the other.
    Routine FillPage();

private:
    void Press(size_t round, float seconds);

    size_t count = 0;
};

Ref<TravelStamps> AddTravelStamps(Ref<Object> parent, Vec2 at, int rounds);
