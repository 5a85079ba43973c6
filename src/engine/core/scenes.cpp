/*
 * Holds the list of scenes, at most one pending change and the tree in which the current scene
 * stands. Loading only records the change. `BuildNext` then clears away the old scene and builds
 * the new one inactive, and `ShowCurrent` shows it and tells that it is loaded, so the two belong
 * in that order.
 */
#include "engine/core/scenes.h"

#include <malloc.h>

#include <algorithm>
#include <optional>

#include "engine/core/faults.h"
#include "engine/core/lifecycle.h"
#include "engine/core/log.h"

namespace {

struct Entry {
    std::string name;
    Scenes::Builder build;
};

struct Change {
    int index;
    bool held;
};

std::vector<Entry> entries;
std::optional<Change> change;
int currentIndex = -1;
Ref<Object> current;

int IndexOf(std::string_view name) {
    auto found = std::ranges::find(entries, name, &Entry::name);
    return found == entries.end() ? -1 : static_cast<int>(found - entries.begin());
}

void AskForChange(std::string_view name, bool held) {
    // A later request overwrites a pending one, held or not. An unknown name leaves the pending
    // one as it was.
    if (Scenes::Exists(name)) {
        change = {IndexOf(name), held};
    } else {
        Log::Error("There is no scene \"{}\".", name);
    }
}

void CollectTagged(Ref<Object> object, std::string_view tag, std::vector<Ref<Object>>& tagged) {
    // An object comes before its children, which gives scene order.
    if (object->tag == tag) tagged.push_back(object);
    for (int i = 0; i < object->ChildCount(); ++i) CollectTagged(object->Child(i), tag, tagged);
}

}  // namespace

void Scenes::Add(std::string name, Builder build) {
    if (Exists(name)) {
        // The entry keeps its place, so indices already given out stay right.
        entries[IndexOf(name)].build = build;
    } else {
        entries.push_back({std::move(name), build});
    }
}

bool Scenes::Exists(std::string_view name) { return IndexOf(name) >= 0; }

std::string Scenes::FirstName() { return entries.empty() ? "" : entries.front().name; }

void Scenes::Load(std::string_view name) { AskForChange(name, false); }

void Scenes::LoadHeld(std::string_view name) { AskForChange(name, true); }

void Scenes::Release() {
    if (change) change->held = false;
}

bool Scenes::IsLoading() { return change.has_value(); }

std::string Scenes::CurrentName() { return currentIndex < 0 ? "" : entries[currentIndex].name; }

int Scenes::CurrentIndex() { return currentIndex; }

Ref<Object> Scenes::Current() { return current; }

// Relies on `World` adding "(kept)" before any scene can be added.
Ref<Object> Scenes::Kept() { return World()->Child(0); }

Ref<Object> Scenes::World() {
    static Ref<Object> world = [] {
        Ref<Object> made = Object::Make("(world)");
        made->AddChild("(kept)");
        return made;
    }();
    return world;
}

std::vector<Ref<Object>> Scenes::FindTagged(std::string_view tag) {
    std::vector<Ref<Object>> tagged;
    CollectTagged(World(), tag, tagged);
    return tagged;
}

bool Scenes::BuildNext() {
    if (!change || change->held) return false;
    int index = change->index;
    // Cleared before the build, so that a load asked for by the builder stays pending as the next
    // change.
    change.reset();

    if (current) current->Destroy();
    Lifecycle::DestroyDoomed();
    // What the last scene left free would stay with the app, a quarter of all it holds after many games.
    malloc_trim(0);

    // Set before the build, so that the builder and the error report below see the new scene's
    // name.
    currentIndex = index;
    current = World()->AddChild("(scene)", {.active = false});
    try {
        entries[index].build(current);
    } catch (...) {
        Faults::ReportCaught("the scene \"" + CurrentName() + "\"");
    }
    return true;
}

void Scenes::ShowCurrent() {
    current->Show();
    Lifecycle::TellSceneLoaded();
    Lifecycle::DestroyDoomed();
}

void Scenes::DestroyAll() {
    if (current) current->Destroy();
    Kept()->DestroyChildren();
    Lifecycle::DestroyDoomed();
    // `current` needs no reset, as a reference reads as none once its target is destroyed.
    currentIndex = -1;
    change.reset();
}
