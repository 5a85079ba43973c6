/*
 * Works out which components count as shown and gives them their notices, each through `Tell`, so
 * that an exception in one is reported and the others still get theirs. Changes of the tree arrive
 * through `Switch`, `CatchUp` and `Welcome`, which act at once, while first starts and deletions
 * are queued for `StartNewlyShown` and `DestroyDoomed`. The flags in a component's `engineState`
 * record what it has been told, which keeps a repeated walk from telling it twice. The queues are
 * shared and have no lock, so the calls belong on one thread.
 */
#include "engine/core/lifecycle.h"

#include <utility>

#include "engine/core/component.h"
#include "engine/core/faults.h"
#include "engine/core/scenes.h"

// Notices can change the tree, so the loops below walk copies of its lists. Nothing is deleted before the frame's end.

namespace {

// Can hold a component twice, if it was shown, hidden and shown again before its start; `started`
// lets the second entry pass.
std::vector<Ref<Component>> unstarted;
std::vector<Ref<Component>> doomedComponents;
std::vector<Ref<Object>> doomedObjects;
Ref<Object> beingDestroyed;

// How deeply `Show` is nested. A notice that shows or adds something raises it to 2 or more, and
// then the inner call leaves `movedMeanwhile` to the outermost.
int showingsUnderWay = 0;
std::vector<Ref<Object>> movedMeanwhile;

template <class T>
T& Target(const Ref<T>& ref) {
    return *ref.operator->();
}

template <class... Arguments>
void Tell(Component& component, void (Component::*notice)(Arguments...), Arguments... arguments) {
    Faults::Guard(typeid(component), [&] { (component.*notice)(arguments...); });
}

}  // namespace

void Lifecycle::Show(auto showing) {
    ++showingsUnderWay;
    showing();
    // The walk goes over copied child lists, so an object moved to a part that is already done
    // would be missed. Showing it again repeats no notice, as `Create` and `Switch` skip what has
    // been told. The notices given here can move more objects, hence the loop.
    while (showingsUnderWay == 1 && !movedMeanwhile.empty()) {
        for (const auto& object : std::exchange(movedMeanwhile, {})) ShowTree(Target(object));
    }
    --showingsUnderWay;
}

void Lifecycle::CatchUp(Object& object) {
    // With no showing under way, this call is the outermost one and walks the object at once.
    Show([&] { movedMeanwhile.push_back(&object); });
}

void Lifecycle::Switch(Object& object) {
    if (object.IsShown()) {
        Show([&] { ShowTree(object); });
    } else {
        HideTree(object);
    }
}

void Lifecycle::Switch(Component& component) {
    Object& object = Target(component.object);
    bool isShown = component.engineState.enabled && component.engineState.created && !component.engineState.doomed &&
                   !object.stillborn && object.IsShown();
    if (isShown == component.engineState.toldShown) return;
    // Set before the notice: if `WhenShown` hides the object again, the nested call finds true
    // here and gives the matching `WhenHidden`.
    component.engineState.toldShown = isShown;
    if (isShown && !component.engineState.started) unstarted.push_back(&component);
    Tell(component, isShown ? &Component::WhenShown : &Component::WhenHidden);
}

void Lifecycle::Welcome(Ref<Component> component) {
    Show([&] {
        Create(Target(component));
        Switch(Target(component));
    });
}

void Lifecycle::Create(Component& component) {
    Object& object = Target(component.object);
    if (component.engineState.created || component.engineState.doomed || object.stillborn || !object.IsShown()) return;
    bool wasDoomed = object.doomed;
    // Set before the notice, which can start another walk over this object that would otherwise
    // create the component again.
    component.engineState.created = true;
    Tell(component, &Component::WhenCreated);
    // Only a doom that falls within this notice counts. An object doomed earlier in the frame
    // still shows its components as usual.
    if (object.doomed && !wasDoomed) object.stillborn = true;
}

void Lifecycle::ShowTree(Object& object) {
    // Two passes, so that components A and B get create A, create B, show A, show B. They go by
    // index because a notice may add a component, which can move the vector's storage.
    for (size_t i = 0; i < object.components.size(); ++i) Create(Target(object.components[i]));
    for (size_t i = 0; i < object.components.size(); ++i) Switch(Target(object.components[i]));
    if (object.stillborn) return;
    for (const auto& child : object.Children()) {
        if (child->IsShown()) ShowTree(Target(child));
    }
}

void Lifecycle::HideTree(Object& object) {
    // Ends early if a notice shows the object again, since the rest then has nothing to be told.
    for (size_t i = 0; i < object.components.size() && !object.IsShown(); ++i) Hide(Target(object.components[i]));
    for (const auto& child : object.Children()) {
        // A child whose own switch is off was told when it was turned off, or was never shown, so
        // its branch is left out.
        if (child->active && !child->IsShown()) HideTree(Target(child));
    }
}

void Lifecycle::Hide(Component& component) {
    component.StopAllRoutines();
    Switch(component);
}

void Lifecycle::Doom(Object& object) {
    if (!std::exchange(object.doomed, true)) doomedObjects.push_back(&object);
}

void Lifecycle::Doom(Component& component) {
    if (!std::exchange(component.engineState.doomed, true)) doomedComponents.push_back(&component);
}

void Lifecycle::DestroyDoomed() {
    // Last notices can doom more, so this goes on until both queues stay empty.
    while (!doomedComponents.empty() || !doomedObjects.empty()) {
        for (const auto& component : std::exchange(doomedComponents, {})) {
            if (component) DestroyNow(component);
        }
        for (const auto& object : std::exchange(doomedObjects, {})) {
            // An object may be gone by its turn: if a parent and its child are both doomed,
            // deleting the parent takes the child along.
            if (object) DestroyNow(object);
        }
    }
}

bool Lifecycle::IsBeingDestroyed(const Object& object) { return beingDestroyed == &object; }

void Lifecycle::TellDestroyed(Component& component) {
    // It goes even if a notice moves its object to safety.
    Doom(component);
    // Clearing `created` here means that `WhenDestroyed` is given once, and not to a component
    // that was never created.
    if (std::exchange(component.engineState.created, false)) Tell(component, &Component::WhenDestroyed);
    component.StopAllRoutines();
}

void Lifecycle::DestroyNow(Ref<Component> component) {
    Hide(Target(component));
    TellDestroyed(Target(component));
    std::erase(component->object->components, component);
    Registry::Delete(component.GetHandle());
}

void Lifecycle::DestroyNow(Ref<Object> object) {
    beingDestroyed = object;
    object->Hide();
    // A last notice can add components or move them, so the tree is listed anew until a pass tells
    // nobody. `IsWithin` spares those that an earlier notice of the same pass has moved out.
    for (bool anyTold = true; std::exchange(anyTold, false);) {
        for (const auto& component : object->All<Component>()) {
            if (!component->engineState.created || !component->object->IsWithin(object)) continue;
            TellDestroyed(Target(component));
            anyTold = true;
        }
    }

    // Unlike `All`, this list takes in the templates, whose components were never created and so
    // need no notice. It is complete before the first deletion because it is gathered by walking
    // the objects themselves.
    std::vector<Handle> entities;
    object->ListWithAllBelow(entities);
    object->LeaveParent();
    for (Handle entity : entities) Registry::Delete(entity);
}

void Lifecycle::StartNewlyShown() {
    while (!unstarted.empty()) {
        for (const auto& component : std::exchange(unstarted, {})) {
            // One that was hidden before its start is dropped, and queued again when next shown.
            // `started` comes last in the test so that it isn't set for a dropped one.
            if (!component || !component->engineState.toldShown || std::exchange(component->engineState.started, true))
                continue;
            Tell(Target(component), &Component::WhenStarted);
        }
    }
}

void Lifecycle::CollectShown(const Object& object, std::vector<Component*>& shown) {
    if (!object.active) return;
    for (const auto& component : object.components) shown.push_back(&Target(component));
    for (const auto& child : object.children) CollectShown(Target(child), shown);
}

std::vector<Component*> Lifecycle::ShownNow() {
    std::vector<Component*> shown;
    CollectShown(Target(Scenes::World()), shown);
    return shown;
}

void Lifecycle::Step(void (Component::*step)()) {
    for (Component* component : ShownNow()) {
        // Asked at the moment of the call, as a component earlier in the list may just have hidden
        // this one.
        if (component->engineState.toldShown && component->engineState.started) Tell(*component, step);
    }
}

void Lifecycle::TellSceneLoaded() {
    for (Component* component : ShownNow()) {
        if (component->engineState.toldShown) Tell(*component, &Component::WhenSceneLoaded);
    }
}

void Lifecycle::TellPaused(bool paused) {
    for (const auto& component : Scenes::FindAll<Component>()) {
        if (component->engineState.created) Tell(Target(component), &Component::WhenPaused, paused);
    }
}

void Lifecycle::TellQuit() {
    for (const auto& top : {Scenes::Current(), Scenes::Kept()}) {
        if (!top) continue;
        for (const auto& component : top->All<Component>()) {
            // The test is `created`, not `toldShown`, so components that are hidden now are told
            // as well.
            if (component->engineState.created) Tell(Target(component), &Component::WhenQuit);
        }
    }
}
