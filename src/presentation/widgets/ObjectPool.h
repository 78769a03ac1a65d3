#pragma once

#include "engine/base/Services.h"
#include "engine/scene/NodeFile.h"

#include <algorithm>
#include <vector>

// Things that come and go all the time, made once from a template beside them. Whoever was free longest is
// used next.
template <class T>
class ObjectPool {
public:
    ObjectPool(Services& services, T& templateObject, int initialCount)
        : m_nodeFiles(services), m_templateObject(templateObject) {
        for (int i = 0; i < initialCount; ++i) Create();
    }
    ObjectPool(const ObjectPool&) = delete;
    ObjectPool& operator=(const ObjectPool&) = delete;

    // Switched on. None, after an error, only if the template can't be cloned.
    T* GetObject() {
        if (m_freeObjects.empty()) Create();
        if (m_freeObjects.empty()) return nullptr;
        T* object = m_freeObjects.front();
        m_freeObjects.erase(m_freeObjects.begin());
        m_usedObjects.push_back(object);
        object->GetObject().SetActive(true);
        return object;
    }
    void ReturnObject(T& object) {    // one that isn't in use: nothing
        if (std::erase(m_usedObjects, &object) == 0) return;
        m_freeObjects.push_back(&object);
        object.GetObject().SetActive(false);
    }
    void ClearPool() {
        for (std::vector<T*>* all : {&m_freeObjects, &m_usedObjects})
            for (T* object : std::exchange(*all, {})) object->GetObject().Destroy();
    }
    const std::vector<T*>& UsedObjects() const { return m_usedObjects; }

private:
    void Create() {
        if (T* object = m_nodeFiles->Clone(m_templateObject)) m_freeObjects.push_back(object);
    }

    Injected<NodeFiles> m_nodeFiles;
    T& m_templateObject;
    std::vector<T*> m_freeObjects, m_usedObjects;
};
