#include "engine/scene/Component.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneParts.h"

FIELDS(Component, Typed)

void Component::SetEnabled(bool enabled) {
    m_isEnabled = enabled;
    // An object that is being switched tells all its components in turn.
    if (m_object && m_object->m_isToldActive == m_object->m_isActive) ApplySwitches();
}

float Component::DeltaTime() const { return GetScene().Time().Delta(); }
float Component::RealDeltaTime() const { return GetScene().Time().RealDelta(); }

RoutineHandle Component::Run(RoutineMaker maker) {
    if (!m_object->IsActive()) {
        LogError(this, "{} is off and can't run a routine", m_object->Name());
        return {};
    }
    return GetScene().m_parts->Run(this, std::move(maker), GetScene().Time());
}

void Component::StopRoutines() {
    std::vector<std::shared_ptr<RunningRoutine>>& routines = GetScene().m_parts->routines;
    for (size_t i = 0; i < routines.size() && m_runningRoutines > 0; ++i)
        if (routines[i]->host == this) routines[i]->Stop();
}

void Component::Create() {
    if (m_isCreated) return;
    m_isCreated = true;
    m_place = ++GetScene().m_parts->components;
    FindUpdates();
    OnCreate();
}

// Tells its component whether it is on now. Callbacks may turn the switches again at any time: whoever comes
// second finds everything as it should be and does nothing.
void Component::ApplySwitches() {
    if (m_object->IsActive()) Create();
    const bool isOn = m_isEnabled && m_object->IsActive();
    if (isOn == m_isOn) return;
    m_isOn = isOn;
    Scene::Parts& scene = *GetScene().m_parts;
    if (isOn) {
        if (!m_isListed && WantsFrames()) {
            scene.joining.push_back(this);
            m_isListed = true;
        }
        OnSwitchOn();
        return;
    }
    OnSwitchOff();
    StopRoutines();
}

void Component::FindUpdates() {
#if defined(__GNUC__) && !defined(__clang__)
    // The compiler tells which function a virtual call would reach. That keeps the thousands of components
    // without an update out of the frame.
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wpmf-conversions"
    using Function = void (*)(Component*);
    static const Component plain;
    const auto own = [this](auto function) { return reinterpret_cast<Function>(this->*function); };
    const auto inherited = [](auto function) {
        return reinterpret_cast<Function>(const_cast<Component&>(plain).*function);
    };
    m_hasUpdate = own(&Component::Update) != inherited(&Component::Update);
    m_hasLateUpdate = own(&Component::LateUpdate) != inherited(&Component::LateUpdate);
#pragma GCC diagnostic pop
#else
    m_hasUpdate = m_hasLateUpdate = true;
#endif
}
