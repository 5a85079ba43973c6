/*
 * Shows hidden birds one at a time and plays hops and cheers on the visible ones; once none is
 * hidden, a welcome turns into a cheer.
 */
#include "games/memory/echolet/audience.h"

#include <algorithm>

#include "engine/animation/animator.h"

void Audience::WelcomeNext() {
    const auto next = std::ranges::find_if(birds, [](Ref<Animator> bird) { return !bird->object->IsActive(); });
    if (next == birds.end()) return Cheer();
    (*next)->object->Show();
    (*next)->Play("Arrive");
}

void Audience::Hop() { All("Hop"); }

void Audience::Cheer() { All("Cheer"); }

void Audience::All(const char* state) {
    for (const Ref<Animator>& bird : birds) {
        if (bird->object->IsActive()) bird->Play(state);
    }
}
