/*
 * Copies a template under its parent first and then places it by world position, so the parent's
 * own place does not shift the copy.
 */
#include "gameframework/helpers/factory_manager.h"

#include "engine/core/chance.h"
#include "engine/core/log.h"

Ref<FactoryManager> FactoryManager::Instance() {
    if (!m_Instance) Log::Error("An instance of FactoryManager is needed but there is none.");
    return m_Instance;
}

Ref<Object> FactoryManager::Spawn(Ref<Object> original, Ref<Object> area, Ref<Object> parent, bool retainScale) {
    // With neither a parent nor a manager, the error is logged and the copy is made with an empty
    // parent.
    if (!parent && Instance()) parent = m_Instance->object;
    const Rect bounds = area->WorldBounds();
    Ref<Object> copy = Copy(original, parent);
    copy->SetWorldPosition(
        {Chance::Between(bounds.min.x, bounds.max.x), Chance::Between(bounds.min.y, bounds.max.y), 0});
    copy->rotation = 0;
    if (retainScale) copy->SetScale(1);
    return copy;
}

void FactoryManager::ModifyTransform(Ref<Object> Obj, float Scale_x, float Scale_y, float Scale_z, Ref<Object> Parent) {
    Obj->scale = {Scale_x, Scale_y, Scale_z};
    if (Parent) Obj->SetParent(Parent, Object::Keep::WorldPlace);
}
