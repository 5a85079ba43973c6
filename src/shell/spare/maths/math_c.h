#pragma once

#include <array>

/// Sine and cosine from a table with one entry a degree. Angles are in radians and are not interpolated.
class MathC {
public:
    /// Its tables are filled at the first call.
    static const MathC* instance();

    float Sin(float rr) const { return mSin[IndexOf(rr)]; }
    float Cos(float rr) const { return mCos[IndexOf(rr)]; }

private:
    static constexpr int lookupTableSize = 360;

    MathC();
    static int IndexOf(float angle);

    std::array<float, lookupTableSize> mSin;
    std::array<float, lookupTableSize> mCos;
};
