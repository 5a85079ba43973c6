#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/object.h"

/// The scenes that there are, the one that stands, and the change from one to the next.
///
/// A change happens at the end of a frame. The old scene is hidden, then destroyed, and the new one built. Then, in
/// scene order and parents first, all components of each shown object are created, then all shown; then "scene loaded"
/// is told. While a scene is being built nothing in it is shown, so its function can set every field first.
class Scenes {
public:
    using Builder = void (*)(Ref<Object> scene);

    /// The first one added has index 0. Adding a name again replaces its builder.
    static void Add(std::string name, Builder build);
    static bool Exists(std::string_view name);
    /// Empty while there is none.
    static std::string FirstName();

    /// Changes to that scene, or builds the present one anew, at the end of this frame. An unknown name is logged.
    static void Load(std::string_view name);
    /// The same, but the change waits until `Release` is called. Another load takes its place.
    static void LoadHeld(std::string_view name);
    static void Release();
    static bool IsLoading();

    /// Empty and −1 before the first scene stands.
    static std::string CurrentName();
    static int CurrentIndex();

    /// The top of the scene that stands.
    static Ref<Object> Current();
    /// The parent of the objects that live through scene changes.
    static Ref<Object> Kept();
    /// The parent of both; the kept objects come first.
    static Ref<Object> World();

    // Look-ups find hidden objects too, in scene order.
    static Ref<Object> Find(std::string_view name) { return World()->FindBelow(name); }
    static std::vector<Ref<Object>> FindTagged(std::string_view tag);
    template <class T>
    static Ref<T> Find() {
        return World()->GetBelow<T>();
    }
    template <class T>
    static std::vector<Ref<T>> FindAll() {
        return World()->All<T>();
    }

private:
    friend class Frame;

    /// Gives whether there was a change to make.
    static bool BuildNext();
    static void ShowCurrent();
    static void DestroyAll();
};
