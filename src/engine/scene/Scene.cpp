/*
 * Owns all objects through Parts and leads the components through a frame. Update and LateUpdate
 * first merge those waiting in joining into the sorted updating list, then walk it, starting each
 * component before its first call. Destroyed objects stay in memory until EndFrame, so plain
 * pointers to them hold until then. Routines read m_time, which must be set before one is run or
 * resumed.
 */
#include "engine/scene/Scene.h"

#include "engine/scene/SceneParts.h"

#include <algorithm>

Scene::Scene() : m_parts(std::make_unique<Parts>()) {}

// Everything ends in silence: the services that components would call may be gone already.
Scene::~Scene() {
    // What dies now must not reach for what has died before: all references read as none already.
    for (const std::unique_ptr<Object>& object : m_parts->objects)
        if (object->m_life) object->m_life->isOver = true;
    // Done while the objects still exist, because Stop counts down the routine's host. The size is
    // read anew each time, as dying captures may change the list.
    for (size_t i = 0; i < m_parts->routines.size(); ++i) m_parts->routines[i]->Stop();
}

Object& Scene::Make(std::string name, Object* parent) {
    Object& object = MakeHidden(std::move(name), parent);
    object.SetActive(true);
    return object;
}

Object& Scene::MakeHidden(std::string name, Object* parent) {
    Object& object = *m_parts->objects.emplace_back(std::make_unique<Object>(*this, std::move(name)));
    object.m_indexInScene = m_parts->objects.size() - 1;
    // Set directly, as a new object has no components to tell.
    object.m_isSwitchedOn = false;
    object.m_parent = parent;
    // Siblings goes by m_parent, so the parent must be set before this.
    object.Siblings().push_back(&object);
    ++m_parts->treeRevision;
    // Copied once; a later change of the parent's layer doesn't reach the child.
    if (parent) object.layer = parent->layer;
    return object;
}

std::vector<Object*> Scene::Roots() const { return m_parts->roots; }
uint64_t Scene::TreeRevision() const { return m_parts->treeRevision; }

RoutineHandle Scene::Run(RoutineMaker maker) { return m_parts->Run(nullptr, std::move(maker), *m_time); }

void Scene::Update() {
    m_parts->DropSwitchedOff();
    m_parts->AdmitJoining();
    for (Component* component : m_parts->updating) {
        if (component->m_isOn && !component->m_isStarted) {
            component->m_isStarted = true;
            component->Start();
        }
        // m_isOn is asked again, since Start may have switched the component off.
        if (component->m_isOn && component->m_hasUpdate) component->Update();
    }
}

void Scene::ResumeRoutines() { m_parts->ResumeDue(*m_time); }

void Scene::LateUpdate() {
    // Lets in those that joined since Update; they get their Start here if they haven't had it.
    m_parts->AdmitJoining();
    for (Component* component : m_parts->updating) {
        if (component->m_isOn && !component->m_isStarted) {
            component->m_isStarted = true;
            component->Start();
        }
        if (component->m_isOn && component->m_hasLateUpdate) component->LateUpdate();
    }
}

void Scene::EndFrame() {
    // Runs before the burial, so what these routines destroy still goes in this frame.
    m_parts->ResumeFrameEnd(*m_time);
    m_parts->BuryDestroyed();
}

void Scene::Parts::AdmitJoining() {
    if (joining.empty()) return;
    const auto byPlace = [](const Component* a, const Component* b) { return a->m_place < b->m_place; };
    // An offset rather than an iterator, which the insert could leave dangling. With places 1 4 7
    // and joining 5 2, the merge gives 1 2 4 5 7.
    const auto middle = static_cast<std::ptrdiff_t>(updating.size());
    std::sort(joining.begin(), joining.end(), byPlace);
    updating.insert(updating.end(), joining.begin(), joining.end());
    std::inplace_merge(updating.begin(), updating.begin() + middle, updating.end(), byPlace);
    joining.clear();
}

void Scene::Parts::DropSwitchedOff() {
    const auto isIdle = [](Component* component) {
        // m_isListed is brought up to date along with the lists, so it always tells what this pass
        // decided.
        component->m_isListed = component->m_isOn && component->WantsFrames();
        return !component->m_isListed;
    };
    std::erase_if(updating, isIdle);
    std::erase_if(joining, isIdle);
}

// Last words may destroy more.
void Scene::Parts::BuryDestroyed() {
    if (destroyed.empty()) return;
    const auto endComponents = [](auto& self, Object& object) -> void {
        for (size_t i = 0; i < object.m_components.size(); ++i)
            if (std::exchange(object.m_components[i]->m_isCreated, false)) object.m_components[i]->OnEnd();
        for (size_t i = 0; i < object.m_children.size(); ++i) self(self, *object.m_children[i]);
    };
    // By index, because an OnEnd may destroy more and lengthen the list. A component in a tree
    // that is listed twice hears OnEnd once, as its m_isCreated is cleared first.
    for (size_t i = 0; i < destroyed.size(); ++i) endComponents(endComponents, *destroyed[i]);

    // The lists hold plain pointers, so these components must leave them before their objects die.
    DropSwitchedOff();
    // Parts of a destroyed tree may have been destroyed by themselves: each object goes once.
    std::vector<Object*> doomed;
    const auto collect = [&doomed](auto& self, Object& object) -> void {
        // Children are collected before their parent and so die before it.
        for (Object* child : object.m_children) self(self, *child);
        object.m_children.clear();
        doomed.push_back(&object);
    };
    for (Object* root : destroyed) {
        // If a child was destroyed and then its parent, both are listed; the child is passed over
        // here and collected through the parent.
        if (root->m_parent && root->m_parent->m_isDestroyed) continue;    // goes with its parent
        std::erase(root->Siblings(), root);
        collect(collect, *root);
    }
    destroyed.clear();
    ++treeRevision;
    for (Object* object : doomed) {
        const size_t index = object->m_indexInScene;
        // Swapping with the last one spares shifting the rest: to remove B from A B C, C takes
        // index 1 and notes it, and B goes from the end.
        std::swap(objects[index], objects.back());
        objects[index]->m_indexInScene = index;
        // Its destructor finds the list in order.
        const std::unique_ptr<Object> last = std::move(objects.back());
        objects.pop_back();
    }
}
