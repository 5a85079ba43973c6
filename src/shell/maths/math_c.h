#pragma once

/// Sine and cosine from a table with one entry a degree. Angles are in radians and are not interpolated.
class MathC {
public:
    static float Sin(float rr);
    static float Cos(float rr);
};
