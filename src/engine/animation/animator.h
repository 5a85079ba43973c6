#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/animation/track.h"
#include "engine/core/component.h"
#include "engine/core/event.h"

/// What sets off a transition between two animation states.
class When {
public:
    /// A trigger stays set until a transition uses it up.
    static When Trigger(std::string name) { return {Kind::Trigger, std::move(name), 1}; }
    static When Bool(std::string name, bool value = true) { return {Kind::Equal, std::move(name), value}; }
    static When Int(std::string name, int value) { return {Kind::Equal, std::move(name), value}; }
    /// The same condition, but not before the state has played through once.
    When AndEnded() const;

private:
    friend class Animator;
    enum class Kind { Trigger, Equal };

    When(Kind what, std::string name, int wanted) : kind(what), parameter(std::move(name)), value(wanted) {}

    Kind kind;
    std::string parameter;
    int value;
    bool needsEnd = false;
};

/// Plays named states on its object and goes from one to another as parameters change. It moves after the frame's
/// steps and routines, drawn or not. Hiding the object clears the parameters and returns to the first state;
/// switching the component off only freezes it.
///
///     auto animator = bell->Add<Animator>();
///     animator->AddState("Idle");
///     animator->AddState("Ring", {.trigger = "Click", .next = "Idle", .tracks = {
///         Track::Rotation({{0, 0}, {0.1f, 15}, {0.3f, -15}, {0.4f, 0}}),
///         Track::Alpha({{0, 1}, {0.4f, 0}}).On("Glow")}});
///     animator->AddState("Sway", {.length = 2, .loop = true, .pose = [](Ref<Object> self, float progress) {
///         self->rotation = 5 * std::sin(2 * PI * progress); }});
///     animator->AddTransition("Idle", "Sway", When::Bool("windy"));
class Animator : public Component {
public:
    /// Stands for every state as the start of a transition. Only a trigger leads from a state into itself that way.
    static constexpr const char* ANY = "";

    struct State {
        /// In seconds; unless set, up to the last key of the tracks.
        float length = 0;
        /// A state that does not loop holds its last pose.
        bool loop = false;
        /// A trigger that starts this state from any state.
        std::string trigger;
        /// The state that follows when this one has played through.
        std::string next;
        std::vector<Track> tracks;
        /// Called after the tracks with the animator's object and the progress from 0 to 1. It may capture values
        /// and `Ref`s. What it changes stays when the state is left.
        std::function<void(Ref<Object> self, float progress)> pose;
    };

    float speed = 1;
    /// Goes on while the time scale is 0.
    bool unscaled = false;
    /// Tells the state's name.
    Event<std::string> stateEntered;

    /// The first one added is where the animator starts. Adding a name again replaces that state.
    void AddState(const std::string& name, State state);
    /// A state in which everything rests.
    void AddState(const std::string& name);
    /// Of those that hold, the one added first is taken, one a frame.
    void AddTransition(std::string from, std::string to, When when);

    void SetTrigger(const std::string& name) { SetInt(name, 1); }
    void ResetTrigger(const std::string& name) { SetInt(name, 0); }
    void SetBool(const std::string& name, bool value) { SetInt(name, value); }
    bool GetBool(const std::string& name) const { return GetInt(name) != 0; }
    void SetInt(const std::string& name, int value) { parameters[name] = value; }
    /// 0 until it is set.
    int GetInt(const std::string& name) const;

    /// Enters that state at once; on a hidden object, when that is shown. An unknown name is reported as a fault.
    void Play(const std::string& name, float normalisedTime = 0);
    /// Plays the current state from its beginning.
    void Restart();

    const std::string& StateName() const { return current; }
    float StateLength() const;
    /// 1 when the state has played through once, and growing on from there.
    float NormalisedTime() const;

    void WhenShown() override;
    void AfterFrame() override;
    void WhenHidden() override;

private:
    struct Transition {
        std::string from;
        std::string to;
        When when;
    };

    bool Holds(const Transition& transition) const;
    void Enter();
    void Pose();
    void Leave();

    std::map<std::string, State> states;
    std::vector<Transition> transitions;
    std::map<std::string, int> parameters;
    std::string first;
    std::string current;
    double elapsed = 0;
    /// Whether the current state's tracks have taken hold of their properties.
    bool entered = false;
};
