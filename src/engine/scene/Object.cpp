/*
 * Keeps the scene's tree, its switches, its components and the places of its objects. A switch is
 * worked out for the whole tree first and told to the components after that, so their callbacks
 * meet a settled tree. World matrices are made on demand and kept, and a move merely marks them
 * unknown from there down. Destroy marks and queues a tree, whose memory goes when the scene
 * buries it. Changes to the tree, the switches or the components raise the scene's treeRevision.
 */
#include "engine/scene/Object.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneParts.h"

#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>

FIELDS(Object, Typed)

Object::Object(Scene& scene, std::string name) : m_scene(scene), m_name(std::move(name)) {}

Object::~Object() {
    // Handles share the life and may outlast the object, so this flag is how they learn of its
    // end.
    if (m_life) m_life->isOver = true;
}

std::vector<Object*>& Object::Siblings() const {
    return m_parent ? m_parent->m_children : m_scene.m_parts->roots;
}

void Object::SetParent(Object* parent, bool keepWorldPlace) {
    if (parent == m_parent || m_isDestroyed) return;
    // A loop in the tree would keep every walk up the parents from ending.
    if (parent && (parent == this || parent->IsBelow(*this))) {
        LogError(this, "{} can't move below itself", m_name);
        return;
    }
    // A copy, since LocalToWorld returns the kept matrix, which is worked out anew further down.
    const Mat4 place = LocalToWorld();
    const Quat rotation = Rotation();
    std::erase(Siblings(), this);
    m_parent = parent;
    Siblings().push_back(this);
    ++m_scene.m_parts->treeRevision;
    ForgetPlace();
    if (keepWorldPlace) {
        SetPosition(Vec3(place[3]));
        SetRotation(rotation);
        // What is left between the old axes and the new ones is the scale.
        m_localScale = Vec3(1);
        ForgetPlace();
        const Mat4& now = LocalToWorld();
        // With scale 1 the new axis shows what the parents do to it. If it is 4 long and the old
        // one was 2 long the same way, 8 / 16 gives scale 0.5. The dot product keeps the sign of a
        // mirrored axis, and an axis of length 0 keeps scale 1.
        for (int axis = 0; axis < 3; ++axis) {
            const float length = glm::length(Vec3(now[axis]));
            if (length > 0)
                m_localScale[axis] = glm::dot(Vec3(place[axis]), Vec3(now[axis])) / (length * length);
        }
        ForgetPlace();
    }
    // The new parent may be on where the old one was off, or the reverse; components hear of it
    // once the place is final.
    ApplySwitches();
}

int Object::PlaceInParent() const {
    const std::vector<Object*>& siblings = Siblings();
    return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Object::SetPlaceInParent(int place) {
    ++m_scene.m_parts->treeRevision;
    std::vector<Object*>& siblings = Siblings();
    const auto from = siblings.begin() + PlaceInParent();
    const auto to = siblings.begin() + std::clamp(place, 0, static_cast<int>(siblings.size()) - 1);
    // Rotating moves one entry and keeps the order of the rest: in A B C D, A to place 2 gives B C
    // A D, and D to place 1 gives A D B C.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
}

bool Object::IsBelow(const Object& other) const {
    for (const Object* above = m_parent; above; above = above->m_parent)
        if (above == &other) return true;
    return false;
}

void Object::SetActive(bool active) {
    if (active != m_isSwitchedOn) ++m_scene.m_parts->treeRevision;
    m_isSwitchedOn = active;
    ApplySwitches();
}

// First the whole tree is as it should be, then its components hear of it.
void Object::ApplySwitches() {
    if (RefreshActive()) TellComponents();
}

bool Object::RefreshActive() {
    const bool isActive = m_isSwitchedOn && !m_isDestroyed && (!m_parent || m_parent->m_isActive);
    // What is below depends on this object only through m_isActive, so if that stays, the walk can
    // end here.
    if (isActive == m_isActive) return false;
    m_isActive = isActive;
    ++m_scene.m_parts->treeRevision;
    for (Object* child : m_children) child->RefreshActive();
    return true;
}

// Callbacks may do anything here: switch, move and add objects and components. What they switch is told at
// once, and whoever was told already is not told again.
void Object::TellComponents() {
    if (m_isToldActive == m_isActive) return;
    // Noted before the calls, so that a callback that comes back here doesn't tell the same news
    // twice.
    m_isToldActive = m_isActive;
    // By index, as a callback may add components and so move the vector's storage.
    for (size_t i = 0; i < m_components.size(); ++i) m_components[i]->ApplySwitches();
    for (size_t i = 0; i < m_children.size();) {
        Object* child = m_children[i];
        child->TellComponents();
        if (i < m_children.size() && m_children[i] == child)
            ++i;
        else
            i = 0;    // the children were moved about
    }
}

void Object::Prepare() {
    // Its own switch isn't asked, so this works on a hidden root; below it, a child that is off is
    // skipped with its whole tree.
    for (size_t i = 0; i < m_components.size(); ++i) m_components[i]->Create();
    for (size_t i = 0; i < m_children.size(); ++i)
        if (m_children[i]->m_isSwitchedOn) m_children[i]->Prepare();
}

void Object::Destroy() {
    if (m_isDestroyed) return;
    m_scene.m_parts->destroyed.push_back(this);
    const auto mark = [](auto& self, Object& object) -> void {
        object.m_isDestroyed = true;
        for (Object* child : object.m_children) self(self, *child);
    };
    // The whole tree is marked before any callback runs: from then on SetParent won't move a part
    // of it out, and Destroy won't queue one again.
    mark(mark, *this);
    ApplySwitches();
    // Comes after the callbacks, during which handles made earlier still find the tree.
    RenewHandles();
}

void Object::RenewHandles() {
    if (m_life) m_life->isOver = true;
    // Dropping the old life lets Life make a fresh one for later handles, while the old handles
    // stay dead.
    m_life = nullptr;
    for (Object* child : m_children) child->RenewHandles();
}

const std::shared_ptr<ObjectLife>& Object::Life() const {
    if (!m_life) m_life = std::make_shared<ObjectLife>();
    return m_life;
}

Component* Object::Add(const ClassInfo& componentClass) {
    if (!componentClass.IsA(Component::StaticClass()) || !componentClass.CanBeMade()) {
        LogError(this, "{} can't be added to {}: it is no component", componentClass.Name(), m_name);
        return nullptr;
    }
    const Services::Scope scope(m_scene.GetServices());
    std::unique_ptr<Typed> made = componentClass.Make();
    auto* component = static_cast<Component*>(made.release());
    m_components.emplace_back(component);
    // Set before ApplySwitches, whose callbacks may ask for the object; the component's
    // constructor has run without it.
    component->m_object = this;
    ++m_scene.m_parts->treeRevision;
    // Asks what was told, not what is so: if the object is on but hasn't been told yet,
    // TellComponents will reach the new component itself.
    if (m_isToldActive) component->ApplySwitches();
    return component;
}

Component* Object::Get(const ClassInfo& componentClass) const {
    for (const std::unique_ptr<Component>& component : m_components)
        if (component->GetClass().IsA(componentClass)) return component.get();
    return nullptr;
}

void Object::Collect(const ClassInfo& componentClass, bool offOnesToo, std::vector<Component*>& found) const {
    // A destroyed tree is left out even when those that are off are wanted.
    if (m_isDestroyed || (!offOnesToo && !m_isActive)) return;
    for (const std::unique_ptr<Component>& component : m_components)
        if (component->GetClass().IsA(componentClass)) found.push_back(component.get());
    for (const Object* child : m_children) child->Collect(componentClass, offOnesToo, found);
}

void Object::SetLocalPosition(const Vec3& position) {
    if (position == m_localPosition) return;
    m_localPosition = position;
    ForgetPlace();
}

void Object::SetLocalRotation(const Quat& rotation) {
    if (rotation == m_localRotation) return;
    m_localRotation = rotation;
    ForgetPlace();
}

void Object::SetLocalScale(const Vec3& scale) {
    if (scale == m_localScale) return;
    m_localScale = scale;
    ForgetPlace();
}

void Object::ClearLocalPlace() {
    m_localPosition = Vec3(0);
    m_localRotation = Quat(1, 0, 0, 0);
    m_localScale = Vec3(1);
    ForgetPlace();
}

// If it is unknown here, it is unknown everywhere below.
void Object::ForgetPlace() {
    if (!m_isPlaceKnown) return;
    m_isPlaceKnown = false;
    for (Object* child : m_children) child->ForgetPlace();
}

const Mat4& Object::LocalToWorld() const {
    if (m_isPlaceKnown) return m_localToWorld;
    Mat4 local = glm::mat4_cast(m_localRotation);
    for (int axis = 0; axis < 3; ++axis) local[axis] *= m_localScale[axis];
    local[3] = Vec4(m_localPosition, 1);
    // Asking the parent first means that a known matrix has only known ones above it, which is
    // what lets ForgetPlace stop early.
    m_localToWorld = m_parent ? m_parent->LocalToWorld() * local : local;
    m_isPlaceKnown = true;
    return m_localToWorld;
}

Vec3 Object::Position() const { return Vec3(LocalToWorld()[3]); }

Quat Object::Rotation() const {
    // Multiplies the rotations alone, as the axes of the matrix also carry scale. Nothing is kept,
    // so each call walks up to the root.
    Quat rotation = m_localRotation;
    for (const Object* above = m_parent; above; above = above->m_parent)
        rotation = above->m_localRotation * rotation;
    return rotation;
}

void Object::SetPosition(const Vec3& position) {
    if (!m_parent) return SetLocalPosition(position);
    const Mat4& above = m_parent->LocalToWorld();
    if (glm::determinant(above) == 0) return;    // below something flat no place is any better than another
    SetLocalPosition(Vec3(glm::inverse(above) * Vec4(position, 1)));
}

void Object::SetRotation(const Quat& rotation) {
    // Undoes the parent's turn first: under a parent turned by 90 degrees, 120 about the same axis
    // becomes a local 30.
    SetLocalRotation(m_parent ? glm::inverse(m_parent->Rotation()) * rotation : rotation);
}

Vec3 Object::Forward() const { return Rotation() * Vec3(0, 0, 1); }
Vec3 Object::Right() const { return Rotation() * Vec3(1, 0, 0); }
Vec3 Object::Up() const { return Rotation() * Vec3(0, 1, 0); }
