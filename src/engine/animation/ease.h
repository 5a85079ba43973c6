#pragma once

/// How a movement gets from one value to the next.
enum class Ease {
    Linear,
    /// Slow at both ends.
    Smooth,
    /// Starts slowly.
    In,
    /// Ends slowly.
    Out,
    /// Shoots a little past the end and settles.
    Overshoot,
    /// Stays, and jumps at the end.
    Jump,
};

/// The share of the way that is covered after the share `t` of the time; `t` is clamped.
float Eased(Ease ease, float t);
