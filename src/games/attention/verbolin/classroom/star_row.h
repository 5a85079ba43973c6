#pragma once

#include <vector>

#include "engine/core/component.h"

class Picture;

/// A star for each word of the lesson, for the empty board between two words. Whoever chalks up the next fades it out.
class StarRow : public Component {
public:
    // Set by `AddStarRow`
    std::vector<Ref<Picture>> stars;

    /// Shows the row with the next star, which is full if it was earned, and else shrinks.
    void Add(bool earned);

private:
    size_t added = 0;
};

Ref<StarRow> AddStarRow(Ref<Object> parent, int count);
