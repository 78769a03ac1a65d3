#include "scene/map/WalkingAgent.h"

#include "engine/base/Log.h"
#include "scene/map/WalkingGround.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

FIELDS(WalkingAgent, Component, optional(speed), optional(turnSpeed), optional(radius))

namespace {
constexpr float kSight = 4;      // so far ahead it makes way for others
constexpr float kFileGap = 5;    // between those who go the same way

Vec3 Flat(const Vec3& way) { return {way.x, 0, way.z}; }
Vec3 Direction(const Vec3& way) {
    const float length = glm::length(way);
    return length > 1e-5f ? way / length : Vec3(0);
}
Vec3 RightOf(const Vec3& direction) { return {direction.z, 0, -direction.x}; }
}    // namespace

void WalkingAgent::OnSwitchOn() {
    for (const Object* above = &GetObject(); above && !m_ground; above = above->Parent())
        m_ground = above->GetBelow<WalkingGround>();
    if (!m_ground) return LogError(this, "{} has no ground to walk on", GetObject().Name());
    m_ground->Enter(*this);
}

void WalkingAgent::OnSwitchOff() {
    if (m_ground) m_ground->Leave(*this);
    m_ground = nullptr;
    m_way.clear();
}

bool WalkingAgent::SetDestination(const Vec3& point) {
    m_way = m_ground ? m_ground->FindWay(GetObject().Position(), point) : std::vector<Vec3>();
    if (m_way.empty()) return false;
    m_way.erase(m_way.begin());    // where it stands
    return true;
}

void WalkingAgent::Update() {
    if (!IsWalking()) return;
    const Vec3 place = GetObject().Position();
    const float step = speed * Pace() * DeltaTime();
    const Vec3 ahead = Flat(m_way.front() - place);
    if (glm::length(ahead) <= std::max(step, m_way.size() > 1 ? radius : 0)) {
        if (m_way.size() == 1) GetObject().SetPosition(m_way.front());
        m_way.erase(m_way.begin());
        return;
    }
    if (IsEndTaken()) return m_way.clear();
    m_heading = Heading(Direction(ahead));
    Vec3 next = KeptApart(place + m_heading * step, step);
    next.y = std::lerp(place.y, m_way.front().y, std::min(step / glm::length(ahead), 1.0f));
    GetObject().SetPosition(next);
    Face(m_heading);
}

// Straight ahead, or past whoever stands there: on the side that is nearer, else on the right, so that two
// who meet don't dodge the same way.
Vec3 WalkingAgent::Heading(const Vec3& ahead) const {
    Vec3 heading = ahead;
    const Vec3 right = RightOf(ahead);
    for (const WalkingAgent* other : m_ground->Agents()) {
        const Vec3 way = Flat(other->GetObject().Position() - GetObject().Position());
        const float touch = radius + other->radius, gap = glm::length(way) - touch;
        if (other == this || gap > kSight || glm::dot(way, ahead) <= 0) continue;
        if (other->IsWalking() && glm::dot(other->m_heading, ahead) > 0.5f) continue;    // goes along
        const float aside = glm::dot(way, right);
        if (std::abs(aside) >= touch) continue;
        const float urgency = 1 - std::max(gap, 0.0f) / kSight;
        heading += right * (aside > 0.3f * touch ? -urgency : urgency) * 1.5f;
    }
    return Direction(heading);
}

// Slower behind somebody who goes the same way, until there is room between them.
float WalkingAgent::Pace() const {
    constexpr float kSlowest = 0.6f;
    float pace = 1;
    for (const WalkingAgent* other : m_ground->Agents()) {
        if (other == this || !other->IsWalking() || glm::dot(other->m_heading, m_heading) < 0.5f) continue;
        const Vec3 way = Flat(other->GetObject().Position() - GetObject().Position());
        // Of two whose ways come together each would see the other before it.
        if (glm::dot(way, m_heading + other->m_heading) <= 0) continue;
        const float gap = glm::length(way) - radius - other->radius;
        pace = std::min(pace, std::lerp(kSlowest, 1.0f, std::clamp(gap - kFileGap + 1, 0.0f, 1.0f)));
    }
    return pace;
}

// Pushed out of others, yet never by more than a step: nobody jumps.
Vec3 WalkingAgent::KeptApart(Vec3 place, float most) const {
    Vec3 push(0);
    for (const WalkingAgent* other : m_ground->Agents()) {
        const Vec3 away = Flat(place - other->GetObject().Position());
        const float overlap = radius + other->radius - glm::length(away);
        if (other == this || overlap <= 0) continue;
        // Two on one spot, as after their birth, go apart the way they look.
        const Vec3 direction = away == Vec3(0) ? RightOf(m_heading) : Direction(away);
        push += direction * (other->IsWalking() ? overlap / 2 : overlap);
    }
    const float length = glm::length(push);
    return length > most ? place + push * (most / length) : place + push;
}

bool WalkingAgent::IsEndTaken() const {
    return std::ranges::any_of(m_ground->Agents(), [&](const WalkingAgent* other) {
        const Vec3 place = other->GetObject().Position();
        const float touch = radius + other->radius;
        return other != this && !other->IsWalking() && glm::length(Flat(place - m_way.back())) < touch &&
               glm::length(Flat(place - GetObject().Position())) < touch * 1.1f;
    });
}

void WalkingAgent::Face(const Vec3& direction) {
    if (direction == Vec3(0)) return;
    const Quat now = GetObject().Rotation(), wanted = glm::quatLookAtLH(direction, Vec3(0, 1, 0));
    const float angle = 2 * std::acos(std::min(std::abs(glm::dot(now, wanted)), 1.0f));
    const float most = glm::radians(turnSpeed) * DeltaTime();
    GetObject().SetRotation(angle <= most ? wanted : glm::slerp(now, wanted, most / angle));
}
