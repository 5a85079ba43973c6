/*
 * Draws all its numbers from one shared generator, through `Draw`, so every call that draws shifts
 * what later calls get.
 */
#include "engine/core/chance.h"

#include <numeric>
#include <random>

#include "engine/math/maths.h"

namespace {

// The standard fixes what the generator gives, but not what its distributions make of it.
std::mt19937 generator{std::random_device{}()};

constexpr uint32_t FLOAT_STEPS = 1 << 24;

// Scales 32 random bits to 0 up to `count` − 1: for a count of 6, the middle reading 2^31 gives 3.
int64_t Draw(int64_t count) { return static_cast<int64_t>(generator() * static_cast<uint64_t>(count) >> 32); }

}  // namespace

void Chance::Seed(uint32_t seed) { generator.seed(seed); }

int Chance::Below(int count) { return count > 0 ? static_cast<int>(Draw(count)) : 0; }

int Chance::Between(int low, int high) {
    int64_t span = int64_t{high} - low;
    // With `high` below `low` it counts downwards: from 5 to 2 it gives 5, 4 or 3.
    return static_cast<int>(span >= 0 ? low + Draw(span) : low - Draw(-span));
}

float Chance::Between(float low, float high) {
    // The extra step lets the share reach exactly 1.
    return Lerp(low, high, static_cast<float>(Draw(FLOAT_STEPS + 1)) / FLOAT_STEPS);
}

bool Chance::Hits(float probability) { return static_cast<float>(Draw(FLOAT_STEPS)) / FLOAT_STEPS < probability; }

std::vector<int> Chance::Order(int count) {
    std::vector<int> numbers(count);
    std::iota(numbers.begin(), numbers.end(), 0);
    Shuffle(numbers);
    return numbers;
}
