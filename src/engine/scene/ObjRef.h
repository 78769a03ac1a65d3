#pragma once

#include <memory>

class Object;
class Component;

// Shared by an object and all handles to it; ends with the object, or when its tree goes back to a pool.
struct ObjectLife {
    bool isOver = false;
};

class ObjRefBase {
protected:
    ObjRefBase() = default;
    explicit ObjRefBase(const Object* object);
    explicit ObjRefBase(const Component* component);
    bool IsAlive() const { return m_life && !m_life->isOver; }

private:
    std::shared_ptr<ObjectLife> m_life;
};

// A reference to an object or a component that reads as none once it is gone. Fields that are bound inside
// one tree are plain pointers: they live and die together.
template <class T>
class ObjRef : ObjRefBase {
public:
    ObjRef() = default;
    ObjRef(T* target) : ObjRefBase(target), m_target(target) {}

    T* get() const { return IsAlive() ? m_target : nullptr; }
    T* operator->() const { return get(); }
    T& operator*() const { return *get(); }
    explicit operator bool() const { return get() != nullptr; }
    bool operator==(const ObjRef& other) const { return get() == other.get(); }

private:
    T* m_target = nullptr;
};
