#pragma once

#include <string>
#include <vector>

#include "engine/core/component.h"

struct GameScene;

/// The café, the park or the office behind the people. Clouds drift in its sky.
class Backdrop : public Component {
public:
    struct Cloud {
        Ref<Object> object;
        std::string place;
    };
    std::vector<Cloud> clouds;

    /// Moves on to any of the places, and perhaps mirrors it.
    void Change();
};

Ref<Backdrop> AddBackdrop(const GameScene& kit);
