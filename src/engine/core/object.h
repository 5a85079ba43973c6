#pragma once

#include <glm/fwd.hpp>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/placement.h"
#include "engine/core/ref.h"
#include "engine/math/rect.h"

class Component;

/// A named rectangle in a scene's tree that carries components. Later siblings are drawn on top of earlier ones.
class Object final : public Entity {
public:
    std::string name;
    std::string tag;

    // Its place

    /// The anchored position: from the anchors to the pivot.
    Vec2 at;
    float z = 0;
    /// Added to the distance between the anchors; where they lie together, simply the size.
    Vec2 size;
    Anchors anchors;
    /// The point that it is placed by, turned around and scaled from, in shares of its own size.
    Vec2 pivot{0.5f, 0.5f};
    Vec3 scale{1, 1, 1};
    /// Degrees around z (anticlockwise), x and y, applied in this order.
    float rotation = 0;
    float pitch = 0;
    float yaw = 0;

    void Place(const Placement& placement);
    void SetScale(float factor) { scale = Vec3(factor); }

    /// The rectangle around the pivot, in the object's own units. The second form spares the walk up the tree.
    Rect Bounds() const;
    Rect BoundsIn(const Rect& parentBounds) const;
    Vec2 MeasuredSize() const { return Bounds().Size(); }
    void SetMeasuredSize(Vec2 wanted) { size += wanted - MeasuredSize(); }

    /// From the lower left anchor to the lower left corner, and from the upper right anchor to that corner.
    Vec2 OffsetMin() const { return at - size * pivot; }
    Vec2 OffsetMax() const { return at + size * (1.0f - pivot); }
    void SetOffsets(Vec2 min, Vec2 max);

    /// From the parent's pivot to this one.
    Vec3 LocalPosition() const;
    void SetLocalPosition(Vec3 position);
    Vec3 WorldPosition() const { return ToWorld({}); }
    void SetWorldPosition(Vec3 position);

    /// Between the object's own space and the world. A scale of 0 maps every world point to the pivot.
    Vec3 ToWorld(Vec3 point) const;
    Vec3 FromWorld(Vec3 point) const;
    /// The upright rectangle in the world that holds all four corners.
    Rect WorldBounds() const;
    glm::mat4 LocalMatrix(const Rect& parentBounds) const;
    glm::mat4 WorldMatrix() const;

    // Showing and destroying

    /// The object's own switch.
    bool IsActive() const { return active; }
    /// It and all its parents are active, in a scene that stands.
    bool IsShown() const;
    /// Hiding, showing and their notices happen inside the call.
    void SetActive(bool on);
    void Show() { SetActive(true); }
    void Hide() { SetActive(false); }

    /// Takes effect at the end of the frame; until then the object works and counts as a child. An object that
    /// destroys itself when created is neither shown nor started, and its children are not created.
    void Destroy();
    void DestroyChildren();
    /// Leaves its parent and lives on through scene changes, with its children and routines.
    void KeepAcrossScenes();

    // The tree

    /// Whether a new parent keeps the object's own numbers or the place where it is seen.
    enum class Keep { LocalPlace, WorldPlace };

    Ref<Object> AddChild(std::string childName, const Placement& placement = {});
    /// A child that is set aside for `Copy`: it is never created, drawn, laid out, counted or found.
    Ref<Object> AddTemplate(std::string templateName, const Placement& placement = {});
    /// Makes a template of an object that has been built but never shown.
    void SetAside();

    Ref<Object> Parent() const { return parent; }
    /// Becomes the last child of `newParent`.
    void SetParent(Ref<Object> newParent, Keep keep = Keep::LocalPlace);
    /// Whether this is `ancestor` or lies below it.
    bool IsWithin(Ref<Object> ancestor) const;

    std::vector<Ref<Object>> Children() const { return children; }
    int ChildCount() const { return static_cast<int>(children.size()); }
    /// Throws where there is no such child.
    Ref<Object> Child(int index) const { return children.at(index); }
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void BringToFront() { SetSiblingIndex(parent->ChildCount() - 1); }
    void SendToBack() { SetSiblingIndex(0); }

    /// A child, or with "Face/Text" a child's child; hidden ones too. None where there is none.
    Ref<Object> Find(std::string_view path) const;
    /// The first object of that name at any depth below; hidden ones too.
    Ref<Object> FindBelow(std::string_view wanted) const;
    /// The names from the top of the scene down to this object, joined by slashes.
    std::string Path() const;

    // Components

    /// On a shown object the component is created at once, before its fields can be set.
    template <class T>
    Ref<T> Add() {
        auto component = std::make_unique<T>();
        if constexpr (std::is_copy_constructible_v<T>) {
            static_cast<AsComponent<T>&>(*component).engineState.duplicate = [](const Entity& original) {
                return std::unique_ptr<Entity>(new T(static_cast<const T&>(original)));
            };
        }
        return Ref<T>(Attach(Registry::Add(std::move(component))));
    }

    /// The first component of that kind, or none.
    template <class T>
    Ref<T> Get() const {
        for (const Ref<Component>& component : components) {
            if (Ref<T> found = component.template As<T>()) return found;
        }
        return {};
    }
    /// The first on this object or below it, in scene order; hidden ones too.
    template <class T>
    Ref<T> GetBelow() const {
        Ref<T> found = Get<T>();
        for (size_t i = 0; !found && i < children.size(); ++i) found = children[i]->GetBelow<T>();
        return found;
    }
    /// The nearest on this object or above it.
    template <class T>
    Ref<T> GetAbove() const {
        Ref<T> found = Get<T>();
        return found || !parent ? found : parent->GetAbove<T>();
    }
    /// All on this object and below it, in scene order; hidden ones too.
    template <class T>
    std::vector<Ref<T>> All() const {
        std::vector<Ref<T>> all;
        Collect(all);
        return all;
    }

    std::vector<Ref<Component>> Components() const { return components; }
    int ComponentCount() const { return static_cast<int>(components.size()); }
    Ref<Component> ComponentAt(int index) const { return components.at(index); }

private:
    friend class Lifecycle;
    friend class Scenes;
    friend Ref<Object> Copy(Ref<Object> original, Ref<Object> parent);

    /// `Component`, named so that it need not be complete before `Add` is used.
    template <class T>
    using AsComponent = std::conditional_t<true, Component, T>;

    template <class T>
    void Collect(std::vector<Ref<T>>& all) const {
        for (const Ref<Component>& component : components) {
            if (Ref<T> found = component.template As<T>()) all.push_back(found);
        }
        for (const Ref<Object>& child : children) child->Collect(all);
    }

    static Ref<Object> Make(std::string name);
    static std::unique_ptr<Entity> Duplicate(const Entity& original);
    Handle Attach(Handle component);
    void LeaveParent();
    void Join(Ref<Object> newParent);
    void ListWithAllBelow(std::vector<Handle>& entities) const;
    Rect ParentBounds() const;
    Vec2 AnchorPoint(const Rect& parentBounds) const;

    Ref<Object> parent;
    std::vector<Ref<Object>> children;
    std::vector<Ref<Object>> templates;
    std::vector<Ref<Component>> components;
    bool active = true;
    bool isTemplate = false;
    bool doomed = false;
    /// It was destroyed while its components were being created.
    bool stillborn = false;
};

/// A shown copy of a template, called like it with "(Clone)" behind, as the last child of `parent` or else of the
/// template's parent. References and events inside the template point into the copy; those to the outside stay.
Ref<Object> Copy(Ref<Object> original, Ref<Object> parent = {});
