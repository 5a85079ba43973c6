#pragma once

#include <vector>

#include "engine/core/component.h"

/// The taxi's back seats, one for each passenger of a town: those that are empty still wait for theirs.
class TaxiSeats : public Component {
public:
    std::vector<Ref<Object>> seats;

    void Show(int count);
};

/// 272 by 180. A seat is 80 wide.
Ref<TaxiSeats> AddTaxiSeats(Ref<Object> parent, Placement placement, int seats);
