/*
 * Keeps the tree of objects, with their switches and components, and copies templates. An object
 * that has joined a parent stands in one of its two lists, chosen by `isTemplate`; `LeaveParent`
 * and `Join` both read that flag, so it may change only between the two calls. Notices are left to
 * `Lifecycle`, which is called once the tree stands as it should, because they can run inside the
 * call and look around in it.
 */
#include "engine/core/object.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/component.h"
#include "engine/core/faults.h"
#include "engine/core/lifecycle.h"
#include "engine/core/scenes.h"

Ref<Object> Object::Make(std::string name) {
    Ref<Object> made(Registry::Add(std::make_unique<Object>()));
    made->name = std::move(name);
    return made;
}

// Walks up to the root, so one object that is inactive or a template hides all below it.
bool Object::IsShown() const { return active && !isTemplate && (!parent || parent->IsShown()); }

void Object::SetActive(bool on) {
    if (active == on || (on && Lifecycle::IsBeingDestroyed(*this))) return;
    active = on;
    // Also below a hidden parent: its hiding may be under way, and will now pass this object by.
    if (!on || IsShown()) Lifecycle::Switch(*this);
}

void Object::Destroy() { Lifecycle::Doom(*this); }

void Object::DestroyChildren() {
    // Dooming only queues a child, so the list doesn't change while it is walked.
    for (const auto& child : children) child->Destroy();
}

void Object::KeepAcrossScenes() {
    if (parent != Scenes::Kept()) SetParent(Scenes::Kept(), Keep::WorldPlace);
}

Ref<Object> Object::AddChild(std::string childName, const Placement& placement) {
    Ref<Object> child = Make(std::move(childName));
    child->Place(placement);
    child->active = placement.active;
    // No notice is due here: the object has no components yet, and `Attach` welcomes each one
    // later.
    child->Join(this);
    return child;
}

Ref<Object> Object::AddTemplate(std::string templateName, const Placement& placement) {
    Ref<Object> child = AddChild(std::move(templateName), placement);
    child->SetAside();
    return child;
}

void Object::SetAside() {
    if (std::ranges::any_of(All<Component>(), [](const auto& component) { return component->engineState.created; })) {
        throw std::logic_error(Path() + " has been shown and can't become a template");
    }
    LeaveParent();
    isTemplate = true;
    Join(parent);
}

// Leaves `parent` itself set, which `SetAside` and `SetSiblingIndex` need to put the object back
// under the same parent.
void Object::LeaveParent() {
    if (parent) std::erase(isTemplate ? parent->templates : parent->children, this);
}

void Object::Join(Ref<Object> newParent) {
    parent = newParent;
    (isTemplate ? parent->templates : parent->children).push_back(this);
}

bool Object::IsWithin(Ref<Object> ancestor) const { return ancestor == this || (parent && parent->IsWithin(ancestor)); }

int Object::SiblingIndex() const {
    const auto& siblings = parent->children;
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::SetSiblingIndex(int index) {
    if (isTemplate) return;
    LeaveParent();
    // The object is out of the list by now, so the count is that of its siblings and the highest
    // index means the end. Moving A to 2 in A, B, C gives B, C, A.
    parent->children.insert(parent->children.begin() + std::clamp(index, 0, parent->ChildCount()), this);
}

Ref<Object> Object::Find(std::string_view path) const {
    size_t slash = path.find('/');
    for (const auto& child : children) {
        // Siblings may share a name: if the first "Face" has no "Text", the next "Face" is tried.
        // Without a slash, `substr` gives the whole path.
        if (child->name != path.substr(0, slash)) continue;
        if (slash == std::string_view::npos) return child;
        if (Ref<Object> found = child->Find(path.substr(slash + 1))) return found;
    }
    return {};
}

Ref<Object> Object::FindBelow(std::string_view wanted) const {
    for (const auto& child : children) {
        // Goes depth first, so a match deep below the first child wins over the second child
        // itself.
        if (Ref<Object> found = child->name == wanted ? child : child->FindBelow(wanted)) return found;
    }
    return {};
}

std::string Object::Path() const {
    // Objects with fewer than three ancestors give their name alone. In a chain a, b, c, d from
    // the root, the path of d is "c/d".
    bool standsAtTheTop = !parent || !parent->parent || !parent->parent->parent;
    return standsAtTheTop ? name : parent->Path() + "/" + name;
}

Handle Object::Attach(Handle handle) {
    Ref<Component> component(handle);
    component->object = this;
    components.push_back(component);
    // Comes after both links are set, since `WhenCreated` can run in here and ask for its object
    // or siblings.
    Lifecycle::Welcome(component);
    return handle;
}

void Object::ListWithAllBelow(std::vector<Handle>& entities) const {
    // Its own handle goes first; `Copy` relies on this when it takes the front of the copies.
    entities.push_back(GetHandle());
    for (const auto& component : components) entities.push_back(component.GetHandle());
    for (const auto& child : children) child->ListWithAllBelow(entities);
    for (const auto& child : templates) child->ListWithAllBelow(entities);
}

std::unique_ptr<Entity> Object::Duplicate(const Entity& original) {
    if (const auto* object = dynamic_cast<const Object*>(&original)) return std::make_unique<Object>(*object);
    const auto& component = static_cast<const Component&>(original);
    // `Add` knows the exact type and leaves a copying function here, or none if the type has no
    // copy constructor.
    if (!component.engineState.duplicate)
        throw std::logic_error(Faults::TypeName(typeid(component)) + " can't be copied");
    return component.engineState.duplicate(component);
}

Ref<Object> Copy(Ref<Object> original, Ref<Object> parent) {
    if (!original->isTemplate) throw std::logic_error(original->Path() + " is no template");
    std::vector<Handle> entities;
    original->ListWithAllBelow(entities);

    Ref<Object> copy(Registry::CopyTogether(entities, Object::Duplicate).front());
    copy->name += "(Clone)";
    copy->isTemplate = false;
    // Switched off first so that `Show` is a real change. If it were still active, `SetActive`
    // would return at once and no component would be created.
    copy->active = false;
    copy->Join(parent ? parent : original->parent);
    copy->Show();
    return copy;
}
