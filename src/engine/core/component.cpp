/*
 * Passes a component's requests on to `Lifecycle` and `Scheduler`, which carry them out.
 */
#include "engine/core/component.h"

#include "engine/core/lifecycle.h"
#include "engine/core/scheduler.h"

void Component::SetEnabled(bool on) {
    engineState.enabled = on;
    Lifecycle::Switch(*this);
}

void Component::DestroyComponent() { Lifecycle::Doom(*this); }

Run Component::StartRoutine(Routine routine) { return Scheduler::Start(*this, std::move(routine)); }

void Component::StopAllRoutines() { Scheduler::StopRoutines(*this); }

// The signature ends in "[with auto OPERATION = &Bell::Swing]".
void Component::StopRoutinesNamedIn(std::string_view signature) {
    // Cuts out the bare name: after the last colon stands "Swing]", and up to the bracket that
    // leaves "Swing".
    std::string_view operation = signature.substr(signature.rfind(':') + 1);
    Scheduler::StopRoutines(*this, operation.substr(0, operation.find(']')));
}
