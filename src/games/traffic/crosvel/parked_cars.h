#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

class Picture;

/// The cars that have passed a light in this round, in a row or two, and a pale one for each that is still missing.
class ParkedCars : public Component {
public:
    static constexpr int MOST = 18;

    /// The pale ones. Each has a car as its child.
    std::vector<Ref<Picture>> places;

    /// Begins a round, which needs so many.
    void Empty(int count);
    /// The car with that picture comes from a place of the canvas's world, if one is missing.
    void Park(const std::string& look, Vec3 from);
    int Missing() const { return needed - parked; }
    bool HasAny() const { return parked > 0; }

private:
    int needed = 0;
    int parked = 0;
};

Ref<ParkedCars> AddParkedCars(Ref<Object> parent, const Placement& placement);
