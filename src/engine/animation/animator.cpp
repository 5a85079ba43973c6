/*
 * Runs a state machine whose states pose an object. Each frame adds to the elapsed time, poses the
 * current state and only then looks for a way out, so a state shows its last pose before it is
 * left. Enter lets the tracks note their resting values and Leave writes these back, so Leave has
 * to run while `current` still names the old state.
 */
#include "engine/animation/animator.h"

#include <algorithm>
#include <utility>

#include "engine/core/clock.h"
#include "engine/math/maths.h"

When When::AndEnded() const {
    When later = *this;
    later.needsEnd = true;
    return later;
}

void Animator::AddState(const std::string& name, State state) {
    // Puts the old tracks' properties back before the state is overwritten. The next frame enters
    // the new version.
    if (name == current) Leave();
    if (states.empty()) first = current = name;
    if (state.length == 0) {
        for (const Track& track : state.tracks) state.length = std::max(state.length, track.Length());
    }
    if (!state.trigger.empty()) AddTransition(ANY, name, When::Trigger(state.trigger));
    states[name] = std::move(state);
}

void Animator::AddState(const std::string& name) { AddState(name, {}); }

void Animator::AddTransition(std::string from, std::string to, When when) {
    transitions.push_back({std::move(from), std::move(to), std::move(when)});
}

int Animator::GetInt(const std::string& name) const {
    auto parameter = parameters.find(name);
    return parameter == parameters.end() ? 0 : parameter->second;
}

void Animator::Play(const std::string& name, float normalisedTime) {
    if (!states.contains(name)) return Faults::Report("Animator", object->Path() + " has no state " + name);
    Leave();
    current = name;
    // Needs the new `current`, whose length turns the share into seconds: 0.5 of a state of 2
    // seconds starts it at 1.
    elapsed = static_cast<double>(normalisedTime * StateLength());
    if (object->IsShown()) Enter();
}

void Animator::Restart() {
    if (!states.empty()) Play(current);
}

float Animator::StateLength() const { return states.empty() ? 0 : states.at(current).length; }

float Animator::NormalisedTime() const {
    // Frame times do not add up exactly: a state of half a second must still end with its fifteenth frame.
    constexpr float SLACK = 1e-5f;
    // A state without length counts as played through at once, so its `next` follows in the first
    // frame.
    if (StateLength() <= 0) return 1;
    float time = static_cast<float>(elapsed) / StateLength();
    return std::abs(time - 1) < SLACK ? 1 : time;
}

void Animator::WhenShown() {
    if (!entered && !states.empty()) Enter();
}

void Animator::AfterFrame() {
    // Catches a state that was added or replaced while the object was already shown.
    WhenShown();
    if (!entered) return;
    elapsed += static_cast<double>(speed * (unscaled ? Clock::RealFrameTime() : Clock::FrameTime()));
    Pose();

    auto taken = std::ranges::find_if(transitions, [&](const Transition& transition) { return Holds(transition); });
    if (taken != transitions.end()) {
        // Used up before Play, so that a listener to `stateEntered` can set the same trigger
        // again.
        if (taken->when.kind == When::Kind::Trigger) ResetTrigger(taken->when.parameter);
        Play(taken->to);
    } else if (const std::string& next = states.at(current).next; !next.empty() && NormalisedTime() >= 1) {
        Play(next);
    }
}

void Animator::WhenHidden() {
    bool onlySwitchedOff = !IsEnabled() && object->IsShown();
    if (onlySwitchedOff) return;
    Leave();
    parameters.clear();
    current = first;
    elapsed = 0;
}

bool Animator::Holds(const Transition& transition) const {
    const auto& [from, to, when] = transition;
    // From ANY, a condition that stays true must not lead into its own state, or it would restart
    // that state every frame. A trigger may, as it is used up.
    bool leadsOn = from == current || (from == ANY && (to != current || when.kind == When::Kind::Trigger));
    if (!leadsOn || (when.needsEnd && NormalisedTime() < 1)) return false;
    // A parameter that was never set reads as 0, so `When::Bool("windy", false)` holds from the
    // start.
    return GetInt(when.parameter) == when.value;
}

void Animator::Enter() {
    // All tracks read their resting values before Pose changes the first property.
    for (Track& track : states.at(current).tracks) track.Begin(object);
    entered = true;
    Pose();
    stateEntered(current);
}

void Animator::Pose() {
    const State& state = states.at(current);
    // A time of 2.25 poses a loop at 0.25 and any other state at 1.
    float progress = state.loop ? Repeat(NormalisedTime(), 1) : Clamp01(NormalisedTime());
    for (const Track& track : state.tracks) track.Apply(progress * state.length);
    if (state.pose) state.pose(object, progress);
}

void Animator::Leave() {
    // A second call does nothing, so old resting values cannot overwrite later changes.
    if (!std::exchange(entered, false)) return;
    for (const Track& track : states.at(current).tracks) track.End();
}
