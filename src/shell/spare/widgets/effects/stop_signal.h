#pragma once

#include <string>

#include "engine/animation/animator.h"

/// Sets the parameter "stop" of its object's animator whenever that enters a certain state.
template <int VALUE>
class StopSignal : public Component {
public:
    std::string state;

    void WhenCreated() override { Get<Animator>()->stateEntered += {this, &StopSignal::Entered}; }

private:
    void Entered(const std::string& name) {
        if (name == state) Get<Animator>()->SetInt("stop", VALUE);
    }
};

using stop = StopSignal<1>;
using stop2 = StopSignal<0>;
