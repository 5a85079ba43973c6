/*
 * Blends, steps, wraps and rounds numbers and vectors. The `Vec2` versions go through the `Vec3`
 * ones with a z of 0. Nothing is kept between calls; `SmoothDamp` hands its state back through
 * `velocity`.
 */
#include "engine/math/maths.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

constexpr float TINY = 1e-5f;

// The unit vector at a right angle to `direction` on the side of `towards`, or any such where they are in line.
Vec3 Sideways(Vec3 direction, Vec3 towards) {
    // Takes away the part along `direction`, which must have a length of 1 for this.
    Vec3 side = towards - direction * glm::dot(direction, towards);
    // Vectors in line leave nothing, so a quarter turn in the x-y plane serves instead. That is
    // empty too for a direction along z, which gets the x axis.
    if (glm::length(side) < TINY) side = {-direction.y, direction.x, 0};
    return glm::length(side) < TINY ? Vec3{1, 0, 0} : glm::normalize(side);
}

}  // namespace

Vec3 Slerp(Vec3 from, Vec3 to, float t) {
    float fromLength = glm::length(from);
    float toLength = glm::length(to);
    // A vector without length has no direction to turn.
    if (fromLength < TINY || toLength < TINY || t <= 0 || t >= 1) return Lerp(from, to, t);

    Vec3 start = from / fromLength;
    Vec3 end = to / toLength;
    // Unlike an arc cosine, this stays exact for nearly equal and nearly opposite vectors.
    float angle = std::atan2(glm::length(glm::cross(start, end)), glm::dot(start, end)) * t;
    return (start * std::cos(angle) + Sideways(start, end) * std::sin(angle)) * Lerp(fromLength, toLength, t);
}

Vec2 Slerp(Vec2 from, Vec2 to, float t) { return Vec2(Slerp(Vec3(from, 0), Vec3(to, 0), t)); }

float MoveTowards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + (to > from ? step : -step);
}

Vec2 MoveTowards(Vec2 from, Vec2 to, float step) { return Vec2(MoveTowards(Vec3(from, 0), Vec3(to, 0), step)); }

Vec3 MoveTowards(Vec3 from, Vec3 to, float step) {
    float distance = glm::distance(from, to);
    // With a negative `step` the first test fails even at the target, so the second prevents a
    // division by 0.
    return distance <= step || distance == 0 ? to : from + (to - from) * (step / distance);
}

float Repeat(float value, float length) {
    float wrapped = value - std::floor(Ratio(value, length)) * length;
    // Adding `length` to a tiny negative value can round to `length` itself, which becomes 0. A
    // `length` of 0 also ends here.
    return wrapped >= 0 && wrapped < length ? wrapped : 0;
}

// For a length of 10, 13 gives 10 - |13 - 10| = 7.
float PingPong(float value, float length) { return length - std::abs(Repeat(value, 2 * length) - length); }

float SmoothDamp(float from, float to, float& velocity, float smoothTime, float frameTime, float topSpeed) {
    smoothTime = std::max(smoothTime, TINY);
    float stiffness = 2 / smoothTime;
    float offset = std::clamp(from - to, -topSpeed * smoothTime, topSpeed * smoothTime);
    float drift = (velocity + stiffness * offset) * frameTime;
    float decay = std::exp(-stiffness * frameTime);

    float next = from - offset + (offset + drift) * decay;
    velocity = (velocity - stiffness * drift) * decay;
    // Differs while `next` is still on the side it came from. Past the target it lands there and
    // stops, so it does not swing.
    if ((from < to) != (next > to)) return next;
    velocity = 0;
    return to;
}

int Truncate(float value) {
    using Limits = std::numeric_limits<int>;
    if (std::isnan(value)) return 0;
    // The largest `int` rounds up to 2^31 as a float, which no `int` holds, so equality must be
    // caught before the cast.
    if (value >= static_cast<float>(Limits::max())) return Limits::max();
    return value <= static_cast<float>(Limits::min()) ? Limits::min() : static_cast<int>(value);
}

int RoundToEven(float value) { return Truncate(std::nearbyint(value)); }
