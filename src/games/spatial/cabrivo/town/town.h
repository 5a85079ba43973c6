#pragma once

#include <array>
#include <glm/vec2.hpp>
#include <vector>

/// A grid of junctions, the roads between them, and what stands on them.
struct Town {
    /// A column and a row, from the south-west corner.
    using Place = glm::ivec2;
    /// Each place is a neighbour of the one before.
    using Route = std::vector<Place>;

    enum Kind { TYPE_BLANK, TYPE_PASSENGER, TYPE_DESTINATION, TYPE_FUEL, TYPE_JAM };

    /// North, south, east and west.
    static constexpr std::array<Place, 4> DIRECTIONS = {{{0, 1}, {0, -1}, {1, 0}, {-1, 0}}};
    static constexpr int FUEL_BONUS = 2;
    static constexpr int JAM_PENALTY = 1;

    Place size{};
    Place StartPos{};
    Place destination{};
    /// In the order in which they were placed.
    std::vector<Place> PassengerNodes;

    Town() = default;
    /// With two-way roads between all neighbours.
    explicit Town(Place junctions);

    bool Contains(Place place) const;
    int IndexOf(Place place) const { return place.y * size.x + place.x; }
    std::vector<Place> Places() const;

    Kind KindAt(Place place) const { return Junctions.at(IndexOf(place)).kind; }
    void Put(Kind kind, Place place);

    /// Whether a road may be driven from the one straight to the other.
    bool Leads(Place from, Place to) const;
    bool HasRoad(Place one, Place other) const { return Leads(one, other) || Leads(other, one); }
    bool HasOneWayRoad() const;
    /// The neighbours that it leads to, in the order of `DIRECTIONS`.
    std::vector<Place> Exits(Place from) const;
    void SetExit(Place from, Place to, bool open);
    void SetRoad(Place one, Place other, bool open);

private:
    struct Junction {
        Kind kind = TYPE_BLANK;
        /// By direction.
        std::array<bool, 4> exits{};
    };

    std::vector<Junction> Junctions;
};
