#pragma once

#include <type_traits>

// What a routine can `co_await`, besides a named `Run` and a named request. A wait for a frame or a time never ends in
// the frame in which it began.

struct NextFrame {};

/// Ends after this frame's layout and drawing.
struct EndOfFrame {};

/// Scaled time. It ends at the nearest frame: 1.5 s are 45 frames.
struct Seconds {
    explicit Seconds(float length) : seconds(length) {}
    float seconds;
};

/// Unscaled time, which goes on while the time scale is 0.
struct RealSeconds {
    explicit RealSeconds(float length) : seconds(length) {}
    float seconds;
};

/// Goes on at once if the condition holds, else in the first frame in which it does.
template <class Condition>
struct Until {
    // g++ 12 destroys some temporaries of a co_await expression twice.
    static_assert(std::is_trivially_copy_constructible_v<Condition> && std::is_trivially_destructible_v<Condition>,
                  "A condition captures by reference: [&]");

    explicit Until(Condition test) : condition(test) {}
    Condition condition;
};
