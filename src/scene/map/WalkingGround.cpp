/*
 * Loads a baked mesh once and searches it for ways; while none is loaded, each search comes back
 * empty, just as when no way leads there.
 */
#include "scene/map/WalkingGround.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"
#include "engine/scene/Scene.h"

FIELDS(WalkingGround, Component, required(ways), optional(endsBeside))

void WalkingGround::OnCreate() {
    const std::optional<std::string> baked = GetScene().GetServices().Get<AssetFolder>().Read(ways);
    if (baked) m_ways = Ways::Load(std::as_bytes(std::span(*baked)));
    if (!m_ways) LogError(this, "{} {}", ways, baked ? "is damaged" : "is missing");
}

std::vector<Vec3> WalkingGround::FindWay(const Vec3& from, const Vec3& to) const {
    if (!m_ways) return {};
    std::vector<Vec3> corners = m_ways->Find(from, to);
    // Replaces the last corner rather than adding one.
    if (endsBeside && !corners.empty()) corners.back() = to;
    return corners;
}
