#pragma once

#include "engine/base/Fields.h"
#include "engine/base/Math.h"
#include "engine/scene/ObjRef.h"

#include <memory>
#include <span>
#include <string>
#include <type_traits>
#include <vector>

class Component;
class Scene;

// A node of the one tree that holds 3D scene and interface alike: a name, a place, a switch and its
// components. Its scene owns it; references that outlive a frame are ObjRefs, which read as none once it is
// gone.
class Object final : public Typed {
public:
    Object(Scene& scene, std::string name);    // through Scene::Make
    ~Object() override;

    Scene& GetScene() const { return m_scene; }
    const std::string& Name() const { return m_name; }
    void SetName(std::string name) { m_name = std::move(name); }
    std::string layer;    // "UI" on the interface, else what cameras and picking filter by

    // The tree. Later children are drawn on top.
    // A new parent takes it as its last child; none makes it a root.
    Object* Parent() const { return m_parent; }
    void SetParent(Object* parent, bool keepWorldPlace = false);
    std::span<Object* const> Children() const { return m_children; }
    int PlaceInParent() const;
    void SetPlaceInParent(int place);    // counts from 0; beyond the end means last
    bool IsBelow(const Object& other) const;

    // The own switch, and whether all above are on as well. Switching calls the components' OnCreate,
    // OnSwitchOn and OnSwitchOff before it returns.
    void SetActive(bool active);
    bool IsSwitchedOn() const { return m_isSwitchedOn; }
    bool IsActive() const { return m_isActive; }

    // Calls OnCreate on everything in a hidden tree that will be on once the tree is: views and clones are
    // made ready like this before anybody sees them.
    void Prepare();

    // Off and silent from now on, with all that is below it; ObjRefs read as none at once. Until the end of
    // the frame plain pointers still find it, and it keeps its place among the children.
    void Destroy();
    bool IsDestroyed() const { return m_isDestroyed; }
    // All ObjRefs to anything in this tree read as none from now on, though it lives on: pools do so on
    // release.
    void RenewHandles();

    // Components, in the order in which they were added. On an active object OnCreate and OnSwitchOn run
    // inside the call; who wants to set fields before that adds to a hidden one.
    template <class T>
    T& Add() {
        static_assert(std::is_same_v<typename T::OwnClass, T>, "The class must say HAS_FIELDS");
        return static_cast<T&>(*Add(T::StaticClass()));
    }
    Component* Add(const ClassInfo& componentClass);    // none, and an error line, if it is no component
    std::span<const std::unique_ptr<Component>> Components() const { return m_components; }

    template <class T>
    T* Get() const {
        static_assert(std::is_same_v<typename T::OwnClass, T>, "The class must say HAS_FIELDS");
        return static_cast<T*>(Get(T::StaticClass()));
    }
    template <class T>
    T* GetBelow(bool offOnesToo = false) const {    // here or in the tree below, in tree order
        const std::vector<T*> all = AllBelow<T>(offOnesToo);
        return all.empty() ? nullptr : all.front();
    }
    template <class T>
    std::vector<T*> AllBelow(bool offOnesToo = false) const {
        static_assert(std::is_same_v<typename T::OwnClass, T>, "The class must say HAS_FIELDS");
        std::vector<Component*> found;
        Collect(T::StaticClass(), offOnesToo, found);
        std::vector<T*> all(found.size());
        for (size_t i = 0; i < found.size(); ++i) all[i] = static_cast<T*>(found[i]);
        return all;
    }
    template <class T>
    T* GetAbove() const {    // here or in the nearest parent that has one
        for (const Object* object = this; object; object = object->m_parent)
            if (T* component = object->Get<T>()) return component;
        return nullptr;
    }
    Component* Get(const ClassInfo& componentClass) const;

    // Place. Local to the parent, or in the world.
    const Vec3& LocalPosition() const { return m_localPosition; }
    const Quat& LocalRotation() const { return m_localRotation; }
    const Vec3& LocalScale() const { return m_localScale; }
    void SetLocalPosition(const Vec3& position);
    void SetLocalRotation(const Quat& rotation);
    void SetLocalScale(const Vec3& scale);
    void ClearLocalPlace();    // position 0, no rotation, scale 1
    Vec3 Position() const;
    Quat Rotation() const;
    void SetPosition(const Vec3& position);
    void SetRotation(const Quat& rotation);
    Vec3 Forward() const;
    Vec3 Right() const;
    Vec3 Up() const;
    const Mat4& LocalToWorld() const;    // kept until something above moves

private:
    friend class Scene;
    friend class Component;
    friend class ObjRefBase;

    std::vector<Object*>& Siblings() const;    // its own place included
    void ApplySwitches();
    bool RefreshActive();
    void TellComponents();
    void ForgetPlace();
    const std::shared_ptr<ObjectLife>& Life() const;
    void Collect(const ClassInfo& componentClass, bool offOnesToo, std::vector<Component*>& found) const;

    Scene& m_scene;
    std::string m_name;
    Object* m_parent = nullptr;
    std::vector<Object*> m_children;
    std::vector<std::unique_ptr<Component>> m_components;
    mutable std::shared_ptr<ObjectLife> m_life;    // made for the first handle
    size_t m_indexInScene = 0;

    Vec3 m_localPosition{0};
    Quat m_localRotation{1, 0, 0, 0};
    Vec3 m_localScale{1};
    mutable Mat4 m_localToWorld{1};
    mutable bool m_isPlaceKnown = false;

    bool m_isSwitchedOn = true;
    bool m_isActive = false;
    bool m_isToldActive = false;    // what its components have heard last
    bool m_isDestroyed = false;

    HAS_FIELDS(Object);
};
