/*
 * Takes a share in the target object's life; none or a destroyed one gives an empty handle.
 */
#include "engine/scene/ObjRef.h"

#include "engine/scene/Component.h"

ObjRefBase::ObjRefBase(const Object* object) {
    if (object && !object->IsDestroyed()) m_life = object->Life();
}

ObjRefBase::ObjRefBase(const Component* component)
    : ObjRefBase(component ? &component->GetObject() : nullptr) {}
