#pragma once

#include <memory>
#include <source_location>
#include <vector>

#include "engine/core/object.h"
#include "engine/core/ref.h"
#include "engine/core/routine.h"

/// A piece of behaviour on an object. The engine tells it of its life through the notices below; a derived class
/// calls its base's where it wants it. An error that escapes a notice is logged and the app goes on.
class Component : public Entity {
public:
    Ref<Object> object;

    /// Once, when the object is first shown, even if this component is switched off. Parents come before children.
    virtual void WhenCreated() {}
    /// At every showing, after all components of the object have been created.
    virtual void WhenShown() {}
    /// Once, before the first frame in which it is shown; by then the code that showed it has run on.
    virtual void WhenStarted() {}
    virtual void EveryFrame() {}
    /// After all frame steps and routines, before layout and drawing.
    virtual void AfterFrame() {}
    virtual void WhenHidden() {}
    /// At the end of the frame, after `WhenHidden`, and only if it was created.
    virtual void WhenDestroyed() {}
    /// Told to everything that is shown, the kept objects too, once a new scene stands.
    virtual void WhenSceneLoaded() {}
    /// The app leaves the foreground (true) or comes back (false). No frame runs in between.
    virtual void WhenPaused(bool /*paused*/) {}
    /// An error has ended a routine that was started on it. Whoever waits for that routine goes on afterwards.
    virtual void WhenRoutineFailed() {}
    /// The app ends, maybe during a pause. The scene is told first, so that it can still store something with the help
    /// of the kept objects. Afterwards everything is hidden and destroyed.
    virtual void WhenQuit() {}

    /// The component's own switch. Switching it gives the same notices as hiding and showing, but routines go on.
    bool IsEnabled() const { return engineState.enabled; }
    void SetEnabled(bool on);

    /// Takes this component off its object at the end of the frame.
    void DestroyComponent();

    /// The first component of that kind on the same object, or none.
    template <class T>
    Ref<T> Get() const {
        return object->Get<T>();
    }

    /// Runs the routine's first stretch at once. It belongs to this component, whoever's operation it is, and ends for
    /// good when the object is hidden or destroyed. On a hidden object it does not run.
    Run StartRoutine(Routine routine);
    /// Stops every run of one operation on this component: `StopRoutines<&Bell::Swing>()`.
    template <auto OPERATION>
    void StopRoutines() {
        static_assert(std::is_member_function_pointer_v<decltype(OPERATION)>);
        StopRoutinesNamedIn(std::source_location::current().function_name());
    }
    void StopAllRoutines();

private:
    friend class Lifecycle;
    friend class Object;
    friend class Scheduler;

    /// What the engine notes of a component, under one name so that derived classes have the plain words free.
    struct EngineState {
        /// Copies the whole derived object; null where its class can't be copied.
        std::unique_ptr<Entity> (*duplicate)(const Entity&) = nullptr;
        std::vector<std::shared_ptr<Task>> routines;
        bool enabled = true;
        bool created = false;
        bool toldShown = false;
        bool started = false;
        bool doomed = false;
    };

    void StopRoutinesNamedIn(std::string_view signature);

    EngineState engineState;
};
