#pragma once

#include <vector>

#include "engine/core/ref.h"

class Component;
class Object;

/// Gives components their notices, in the order that `Component` promises. Only the engine calls it.
class Lifecycle {
public:
    /// Tells an object and all below it, or one component, that it has just been shown or hidden.
    static void Switch(Object& object);
    static void Switch(Component& component);
    /// For an object that was shown before its move and still is: a showing that is under way may now pass it by.
    static void CatchUp(Object& object);
    /// Creates and shows a component that has been added to a shown object.
    static void Welcome(Ref<Component> component);

    static void Doom(Object& object);
    static void Doom(Component& component);
    static void DestroyDoomed();
    /// Its last notices are being given, and nothing shows it again.
    static bool IsBeingDestroyed(const Object& object);

    static void StartNewlyShown();
    /// Gives a step of the frame to every component that is shown and started, in scene order.
    static void Step(void (Component::*step)());
    static void TellSceneLoaded();
    static void TellPaused(bool paused);
    static void TellQuit();

private:
    /// Runs a showing and, once the outermost is over, shows what has been moved meanwhile.
    static void Show(auto showing);
    static void ShowTree(Object& object);
    static void HideTree(Object& object);
    static void Create(Component& component);
    static void Hide(Component& component);
    static void TellDestroyed(Component& component);
    static void DestroyNow(Ref<Object> object);
    static void DestroyNow(Ref<Component> component);
    static void CollectShown(const Object& object, std::vector<Component*>& shown);
    static std::vector<Component*> ShownNow();
};
