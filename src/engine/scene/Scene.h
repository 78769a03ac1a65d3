#pragma once

#include "engine/base/Clock.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

// All objects of one game, and the part of a frame that belongs to them. The frame loop calls the steps in
// the order in which they stand here; between them it runs tweens, animations, layout and drawing.
class Scene {
public:
    Scene();
    ~Scene();

    Services& GetServices() const { return m_services; }
    const FrameTime& Time() const { return *m_time; }

    Object& Make(std::string name, Object* parent = nullptr);    // switched on
    // A tree is built while its root is hidden: nothing in it hears OnCreate before everything is in place.
    Object& MakeHidden(std::string name, Object* parent = nullptr);
    std::vector<Object*> Roots() const;
    // Another number after every change of the tree, its switches or the components of its objects: who has
    // walked the tree knows whether to do so again.
    uint64_t TreeRevision() const;

    void Update();    // Start of new components, then Update
    void ResumeRoutines();
    void LateUpdate();
    void EndFrame();    // routines that wait for it, then destroyed objects die

    // Routines of nobody in particular: they run whatever is switched off.
    RoutineHandle Run(RoutineMaker maker);

private:
    friend class Object;
    friend class Component;
    struct Parts;

    Services& m_services = Services::Current();
    Injected<FrameTime> m_time;
    std::unique_ptr<Parts> m_parts;
};
