#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Object.h"
#include "engine/scene/Routine.h"

// What an object does. The engine makes components inside the scope of its services, so that their Injected
// fields stand without an argument, and calls them in this order, components of one frame in the order of
// their creation:
//
//   OnCreate       once, when the object is active for the first time (or made ready for it: Object::Prepare)
//   OnSwitchOn     whenever the object becomes active
//   Start          once, before the first Update or LateUpdate, whichever comes first
//   Update         every frame while active
//   LateUpdate     every frame, after all updates, routines, tweens and animations
//   OnSwitchOff    whenever the object stops being active; then its routines end
//   OnEnd          once, if it was ever created, at the end of the frame in which it was destroyed
//
// Whoever has no Update or LateUpdate of its own costs nothing in a frame.
class Component : public Typed {
public:
    Component() = default;
    Component(const Component&) = delete;
    Component& operator=(const Component&) = delete;

    Object& GetObject() const { return *m_object; }
    Scene& GetScene() const { return m_object->GetScene(); }
    bool IsActive() const { return m_isOn; }    // created, enabled, and its object is active

    // A component can rest while its object stays active: OnSwitchOff, OnSwitchOn.
    void SetEnabled(bool enabled);
    bool IsEnabled() const { return m_isEnabled; }

    const Vec3& LocalPosition() const { return m_object->LocalPosition(); }
    const Quat& LocalRotation() const { return m_object->LocalRotation(); }
    const Vec3& LocalScale() const { return m_object->LocalScale(); }
    void SetLocalPosition(const Vec3& position) { m_object->SetLocalPosition(position); }
    void SetLocalRotation(const Quat& rotation) { m_object->SetLocalRotation(rotation); }
    void SetLocalScale(const Vec3& scale) { m_object->SetLocalScale(scale); }

    // Its first step runs inside the call. It ends with the component's switch, and isn't begun while the
    // object is off: for that there is Scene::Run.
    RoutineHandle Run(RoutineMaker maker);
    void StopRoutines();    // all of its own

protected:
    virtual void OnCreate() {}
    virtual void OnSwitchOn() {}
    virtual void Start() {}
    virtual void Update() {}
    virtual void LateUpdate() {}
    virtual void OnSwitchOff() {}
    virtual void OnEnd() {}

    float DeltaTime() const;        // scaled seconds of this frame
    float RealDeltaTime() const;    // real seconds of this frame

private:
    friend class Object;
    friend class Scene;
    friend struct RunningRoutine;

    void ApplySwitches();
    void Create();
    void FindUpdates();
    bool WantsFrames() const { return !m_isStarted || m_hasUpdate || m_hasLateUpdate; }

    Object* m_object = nullptr;
    uint32_t m_place = 0;    // in the order of creation, which is the order of updates
    int m_runningRoutines = 0;
    bool m_isEnabled = true;
    bool m_isCreated = false;
    bool m_isOn = false;
    bool m_isStarted = false;
    bool m_isListed = false;    // among those whom the scene updates
    bool m_hasUpdate = false;
    bool m_hasLateUpdate = false;

    HAS_FIELDS(Component);
};
