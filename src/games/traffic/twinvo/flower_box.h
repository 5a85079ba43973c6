#pragma once

#include <vector>

#include "engine/core/component.h"

class Picture;

/// The window box under a card. One of its buds opens for every solved task.
class FlowerBox : public Component {
public:
    /// From the left.
    std::vector<Ref<Picture>> flowers;

    void Open();

private:
    int opened = 0;
};

Ref<FlowerBox> AddFlowerBox(Ref<Object> card);
