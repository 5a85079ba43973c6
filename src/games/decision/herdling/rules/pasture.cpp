/*
 * Deals the field of a level: first the props, then a size for the animals that suits the area
 * left, then the animals one by one at random clear places. The order matters, because FitSize
 * subtracts the props and FindRoom keeps away from them. Placing may stop early, so the number of
 * animals is settled only at the end, and both the kinds and the counts per round follow from it.
 * A later herd reuses the props and the largest size that Deal left behind.
 */
#include "games/decision/herdling/rules/pasture.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>
#include <numeric>

#include "engine/core/chance.h"

namespace {

constexpr int PLACING_DRAWS = 300;
// A little over half of the field's 1600 by 760.
constexpr float FREE_AREA = 640000;
constexpr float LARGEST_ANIMAL = 150;
constexpr float TINIEST_ANIMAL = 60;
constexpr float FIRST_HERD_GAP = 10;
/// With more animals there is no barn, and few props.
constexpr int CROWD = 20;
constexpr int PROPS_IN_A_CROWD = 15;

// Keeps the whole thing inside the field: one 100 wide gets an x from -750 to 750.
Vec2 AnyPlaceFor(Vec2 size) {
    const Vec2 reach = (Pasture::SIZE - size) / 2.0f;
    return {Chance::Between(-reach.x, reach.x), Chance::Between(-reach.y, reach.y)};
}

// Room is the gap between the edges along each axis. Both must be negative, so things that merely
// touch do not overlap.
bool Overlap(const Pasture::Thing& one, const Pasture::Thing& other) {
    const Vec2 room = glm::abs(one.place - other.place) - (one.size + other.size) / 2.0f;
    return room.x < 0 && room.y < 0;
}

Pasture::Thing AsSeen(Pasture::Thing animal) {
    animal.size *= Pasture::PICTURE_SCALE;
    return animal;
}

std::vector<int> DrawKinds(const HerdlingLevel& level, int count) {
    std::vector<int> allowed = level.animalSpawnTypes;
    std::vector<int> kinds;
    if (level.GameType == HerdlingLevel::ONE_OF_A_KIND) {
        // The odd one may be a kind that the level does not list. Erasing it from the allowed ones
        // keeps it from being drawn again.
        kinds.push_back(Chance::Below(HerdlingLevel::KINDS));
        std::erase(allowed, kinds.front());
        // The others come in pairs.
        for (int i = 1; i < count; ++i)
            kinds.push_back(i % 2 == 0 || i == count - 1 ? kinds.back() : Chance::OneOf(allowed));
        return kinds;
    }
    // There is always a pair to swap.
    if (level.GameType == HerdlingLevel::SWAPPED_PAIR) {
        // Takes each entry of the list once before any is drawn freely. This can give more kinds
        // than animals; PlaceAnimals leaves the surplus unread.
        for (int kind : Chance::Order(static_cast<int>(allowed.size()))) kinds.push_back(allowed[kind]);
    }
    while (std::ssize(kinds) < count) kinds.push_back(Chance::OneOf(allowed));
    return kinds;
}

}  // namespace

Pasture Pasture::Deal(const HerdlingLevel& level) {
    Pasture pasture;
    std::vector<int>& counts = pasture.spawnNumberPerRound;
    int animalCount = level.i_MaxNumOfShapes;
    if (level.GameType == HerdlingLevel::CHANGING_FIELD) {
        // One animal opens the field. The size of the list is also the index of the round being
        // added, counted from 0.
        counts = {1};
        while (std::ssize(counts) < level.numberOfRounds)
            counts.push_back(level.AddsAnimals(std::ssize(counts)) ? Chance::Between(1, level.maxSpawnPerWave + 1) : 1);
        CutCounts(counts, maxAnimals);
        animalCount = std::reduce(counts.begin(), counts.end());
    }
    pasture.SpawnConstantEnvironment(level.environmentSpawnCount, animalCount);
    pasture.FitSize(level, animalCount);
    pasture.PlaceAnimals(level, animalCount, true);
    // Fewer animals may have found room than were planned, and a round must not add one that does
    // not exist. Without a changing field the list is empty and stays so.
    CutCounts(counts, static_cast<int>(pasture.animals.size()));
    return pasture;
}

// Each round gives up at most one animal and keeps at least 1; after that, whole rounds go, but
// the first stays. Cutting {1, 3, 2} to 4 gives {1, 3, 1} and then {1, 2, 1}.
void Pasture::CutCounts(std::vector<int>& counts, int most) {
    const auto tooMany = [&] { return std::reduce(counts.begin(), counts.end()) > most; };
    for (auto count = counts.rbegin(); count != counts.rend() && tooMany(); ++count) *count = std::max(*count - 1, 1);
    while (counts.size() > 1 && tooMany()) counts.pop_back();
}

void Pasture::SpawnConstantEnvironment(int count, int animalCount) {
    if (animalCount > CROWD) count = std::min(count, PROPS_IN_A_CROWD);
    for (int i = 0; i < count; ++i) {
        const bool noBarn = animalCount > CROWD || std::ranges::count(props, BARN, &Thing::kind) > 0;
        Thing prop{.kind = Chance::Between(noBarn ? 1 : 0, static_cast<int>(PROP_KINDS.size())),
                   .mirrored = Chance::Hits(0.5f)};
        // A second tractor uses up its turn, so the count is an upper limit.
        if (prop.kind == TRACTOR && std::ranges::count(props, TRACTOR, &Thing::kind) > 0) continue;
        prop.size = PROP_KINDS[prop.kind].size;
        // Reads the prop's place anew for each draw. Beside a barn 260 wide, the centres must be
        // about 184 apart.
        const auto isClear = [&](const Thing& other) {
            return glm::distance(prop.place, other.place) >= other.size.x / std::numbers::sqrt2_v<float>;
        };
        for (int draw = 0; draw < PLACING_DRAWS; ++draw) {
            prop.place = AnyPlaceFor(prop.size);
            // The random x decides the side alone: a barn lands at -670 or 670.
            if (prop.kind <= TRACTOR) prop.place.x = std::copysign((SIZE.x - prop.size.x) / 2, prop.place.x);
            if (std::ranges::all_of(props, isClear)) break;
        }
        // When all draws fail, the last place is still in the prop. It is good enough if nothing
        // overlaps there.
        if (std::ranges::none_of(props, [&](const Thing& other) { return Overlap(prop, other); }))
            props.push_back(prop);
    }
}

void Pasture::FitSize(const HerdlingLevel& level, int animalCount) {
    float freeArea = FREE_AREA;
    for (const Thing& prop : props) freeArea -= prop.size.x * prop.size.y;
    // Sizes here are full widths. With 30 animals and no props, 150 and 148 ask for too much and
    // 146 fits: 146 * 146 * 30 = 639480.
    f_MaxRadius = LARGEST_ANIMAL;
    while (f_MaxRadius > TINIEST_ANIMAL && f_MaxRadius * f_MaxRadius * animalCount > freeArea) f_MaxRadius -= 2;
    f_MinRadius = std::min(level.f_MinRadius, f_MaxRadius);
}

// The kinds are drawn last, for the animals that have found room.
void Pasture::PlaceAnimals(const HerdlingLevel& level, int count, bool firstHerd) {
    const int fewest = level.GameType == HerdlingLevel::ONE_OF_A_KIND ? 3 : 2;
    animals.clear();
    while (std::ssize(animals) < count) {
        const float rank = animals.empty() ? 1 : Chance::Between(1, count);
        // The first animal has rank 1 and so the full size. With an exponent of 0.2, rank 16 makes
        // 150 into about 114.
        const float size = f_MaxRadius * std::pow(rank, -level.control / 2);
        Thing animal{.size = Vec2(size), .mirrored = firstHerd && Chance::Hits(0.5f)};
        if (!FindRoom(animal, firstHerd ? FIRST_HERD_GAP : 0)) break;
        animals.push_back(animal);
        // Looks at the size drawn, not at what FindRoom shrank it to. The fewest are a pair, or a
        // pair and the odd one.
        if (level.choose_control && std::ssize(animals) >= fewest && size < f_MinRadius + 1) break;
    }
    const std::vector<int> kinds = DrawKinds(level, std::ssize(animals));
    for (size_t index = 0; index < animals.size(); ++index) animals[index].kind = kinds[index];
}

// Distances are tested between centres: two animals of 100 need 100 plus the gap, but their
// pictures are 118 wide. A place that passes the first test and fails the second is kept as a
// tight one, and used only when no draw at this size does better. So an overlap of pictures is
// preferred to a smaller animal.
bool Pasture::FindRoom(Thing& animal, float gap) const {
    const auto isClear = [&](const Thing& other) {
        return glm::distance(animal.place, other.place) >=
               std::hypot(animal.size.x, other.size.x) / std::numbers::sqrt2_v<float> + gap;
    };
    const auto isSeenApart = [&](const Thing& other) { return !Overlap(AsSeen(animal), other); };
    for (; animal.size.x >= TINIEST_ANIMAL; animal.size *= 0.9f) {
        std::optional<Vec2> tightPlace;
        for (int draw = 0; draw < PLACING_DRAWS; ++draw) {
            animal.place = AnyPlaceFor(animal.size);
            if (!std::ranges::all_of(props, isClear) || !std::ranges::all_of(animals, isClear)) continue;
            if (std::ranges::all_of(props, isSeenApart) && std::ranges::all_of(animals, isSeenApart, AsSeen))
                return true;
            tightPlace = animal.place;
        }
        if (!tightPlace) continue;
        animal.place = *tightPlace;
        return true;
    }
    return false;
}

std::optional<std::array<int, 2>> Pasture::PickSwap(int first, int last) const {
    // One animal is enough to test against: if none in the range differs from it, all are alike.
    // The range must not be empty.
    const int one = Chance::Between(first, last + 1);
    for (int offset : Chance::Order(last + 1 - first)) {
        if (animals[first + offset].kind != animals[one].kind) return std::array{one, first + offset};
    }
    return {};
}
