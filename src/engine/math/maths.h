#pragma once

#include <numbers>
#include <type_traits>

#include "engine/math/vec.h"

constexpr float PI = std::numbers::pi_v<float>;

constexpr float Radians(float degrees) { return degrees * (PI / 180); }
constexpr float Degrees(float radians) { return radians * (180 / PI); }

constexpr float Clamp01(float value) { return value > 1 ? 1 : value > 0 ? value : 0; }

/// `part` / `whole`, and 0 where `whole` is 0.
constexpr float Ratio(float part, float whole) { return whole == 0 ? 0 : part / whole; }

/// The blend of two numbers, vectors or colours. `t` is clamped, and 1 gives exactly `to`.
template <class T>
requires std::is_class_v<T>
constexpr T Lerp(T from, T to, float t) {
    return t >= 1 ? to : from + (to - from) * Clamp01(t);
}
constexpr float Lerp(float from, float to, float t) { return t >= 1 ? to : from + (to - from) * Clamp01(t); }

/// Where `value` lies between `from` and `to`, from 0 to 1.
constexpr float InverseLerp(float from, float to, float value) { return Clamp01(Ratio(value - from, to - from)); }

/// Eases a progress in and out: 3t² − 2t³ of the clamped `t`.
constexpr float SmoothStep(float t) {
    t = Clamp01(t);
    return t * t * (3 - 2 * t);
}

/// Turns the direction and blends the length. Opposite vectors turn in the plane of the screen.
Vec3 Slerp(Vec3 from, Vec3 to, float t);
Vec2 Slerp(Vec2 from, Vec2 to, float t);

/// Goes at most `step` towards `to` and lands exactly on it.
float MoveTowards(float from, float to, float step);
Vec2 MoveTowards(Vec2 from, Vec2 to, float step);
Vec3 MoveTowards(Vec3 from, Vec3 to, float step);

/// `value` wrapped into [0, `length`).
float Repeat(float value, float length);
/// Runs from 0 to `length` and back as `value` grows.
float PingPong(float value, float length);

/// Follows `to` like a critically damped spring that needs about `smoothTime`. The caller keeps `velocity`.
float SmoothDamp(float from, float to, float& velocity, float smoothTime, float frameTime, float topSpeed = 1e30f);

/// Cuts towards zero. What no `int` can hold gives the nearest one, and not-a-number gives 0.
int Truncate(float value);
/// The nearest whole number; halves go to the even one.
int RoundToEven(float value);
