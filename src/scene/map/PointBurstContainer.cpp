#include "scene/map/PointBurstContainer.h"

#include "core/Random.h"
#include "engine/scene/NodeFile.h"
#include "scene/map/MapWriting.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

FIELDS(PointBurstContainer, Component, required(m_template))

void PointBurstContainer::GeneratePool(int poolSize) {
    OnRelease();
    for (int i = 0; i < poolSize; ++i)
        if (PointBurst* burst = m_nodeFiles->Clone(*m_template)) m_pool.push_back(burst);
    m_starts.resize(m_pool.size());
}

void PointBurstContainer::SpawnPointBurst(const Vec3& position, std::shared_ptr<PointBurstRenderData> data) {
    if (m_pool.empty() || !IsActive()) return;
    const float size = m_mapWriting->Size();
    const Vec3 wanted = position + RandomOffset() * size;
    const std::optional<Vec3> free = FreePlaceNear(wanted, size);
    if (!free && data->type == PointBurst::PointBurstType::BASE) return;    // the next porter tells his own
    PointBurst& burst = *m_pool[m_next];
    burst.Shutdown();
    m_starts[m_next] = free.value_or(wanted);
    burst.GetObject().SetPosition(m_starts[m_next]);
    m_next = (m_next + 1) % m_pool.size();
    burst.InitWidgets(std::move(data), m_resourceLoader);
}

// Numbers that come together stand side by side or above one another. An older one is ahead of a new one,
// which makes up for it while both rise: they stay apart if they are so now and where they began.
std::optional<Vec3> PointBurstContainer::FreePlaceNear(const Vec3& wanted, float size) const {
    const float wide = 13.5f * size, high = 3.9f * size;    // of a number with its picture
    const auto height = [](const Vec3& place) { return place.y * 0.8f + place.z * 0.6f; };    // as it is seen
    const auto isFree = [&](const Vec3& place) {
        for (size_t i = 0; i < m_pool.size(); ++i) {
            const Object& other = m_pool[i]->GetObject();
            if (!other.IsActive() || std::abs(other.Position().x - place.x) >= wide) continue;
            const float now = height(other.Position()) - height(place),
                        began = height(m_starts[i]) - height(place);
            if (std::min(now, began) < high && std::max(now, began) > -high) return false;
        }
        return true;
    };
    for (int row = 0; row < 4; ++row)
        for (const float column : {0.0f, 1.0f, -1.0f}) {
            const Vec3 place = wanted + Vec3(column * wide, static_cast<float>(row) * high / 0.8f, 0);
            if (isFree(place)) return place;
        }
    return std::nullopt;
}

Vec3 PointBurstContainer::RandomOffset() const {
    const Vec3 offset(static_cast<float>(m_random->Next(-2, 2)), 0,
                      static_cast<float>(m_random->Next(-2, 2)));
    return offset == Vec3(0) ? offset : glm::normalize(offset);
}

void PointBurstContainer::OnRelease() {
    for (PointBurst* burst : std::exchange(m_pool, {})) {
        burst->Shutdown();
        burst->GetObject().Destroy();
    }
    m_next = 0;
    m_resourceLoader.Reset();
}
