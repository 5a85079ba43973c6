#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/math/vec.h"
#include "games/decision/herdling/rules/herdling_level.h"

/// Where the props and the animals of Farm Watch stand. Places count from the middle of the field.
class Pasture {
public:
    static constexpr Vec2 SIZE{1600, 760};
    static constexpr int maxAnimals = 25;

    struct PropKind {
        const char* name;
        Vec2 size;
    };
    /// An animal's picture beside its size, by which it is placed.
    static constexpr float PICTURE_SCALE = 1.18f;
    /// The first two stand at the field's sides.
    enum { BARN, TRACTOR };
    static constexpr std::array<PropKind, 7> PROP_KINDS = {{{"barn", {260, 240}},
                                                            {"Tracktor", {200, 150}},
                                                            {"bale", {100, 80}},
                                                            {"bush", {110, 80}},
                                                            {"trough", {120, 60}},
                                                            {"flowers", {80, 70}},
                                                            {"stump", {80, 70}}}};

    /// A prop or an animal.
    struct Thing {
        int kind = 0;
        Vec2 place;
        Vec2 size;
        bool mirrored = false;
    };

    std::vector<Thing> props;
    /// In the order in which they appear.
    std::vector<Thing> animals;
    /// On a changing field, how many animals each round adds: 1 where it would rather swap two or hide one. They add up
    /// to the animals that there are.
    std::vector<int> spawnNumberPerRound;

    static Pasture Deal(const HerdlingLevel& level);
    /// Lowers the counts from the end, and then drops rounds, until they add up to no more than that.
    static void CutCounts(std::vector<int>& counts, int most);

    /// Other animals among the same props.
    void RespawnNewAnimalsOnly(const HerdlingLevel& level) { PlaceAnimals(level, level.i_MaxNumOfShapes, false); }
    /// Two of different kinds, from `first` to `last`; none where all are alike.
    std::optional<std::array<int, 2>> PickSwap(int first, int last) const;

private:
    void SpawnConstantEnvironment(int count, int animalCount);
    void FitSize(const HerdlingLevel& level, int animalCount);
    void PlaceAnimals(const HerdlingLevel& level, int count, bool firstHerd);
    /// Where its picture touches no other, if such a place is found. Shrinks it where it finds no room; false where
    /// even that fails.
    bool FindRoom(Thing& animal, float gap) const;

    float f_MaxRadius = 0;
    float f_MinRadius = 0;
};
