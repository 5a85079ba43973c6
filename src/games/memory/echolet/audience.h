#pragma once

#include <vector>

#include "engine/core/component.h"

class Animator;

/// Little birds under the bars: another one flies in for each tune that is repeated.
class Audience : public Component {
public:
    // Set in the scene
    /// Hidden at first. They can "Arrive", "Hop" and "Cheer".
    std::vector<Ref<Animator>> birds;

    void WelcomeNext();
    void Hop();
    void Cheer();

private:
    void All(const char* state);
};
