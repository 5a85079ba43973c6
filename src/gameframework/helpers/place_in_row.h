#pragma once

/// How far from the middle of a row of `count` things, `pitch` apart, the one at `index` stands.
constexpr float PlaceInRow(int index, int count, float pitch) {
    return pitch * static_cast<float>(2 * index - count + 1) / 2;
}
