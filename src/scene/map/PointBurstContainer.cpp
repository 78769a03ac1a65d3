#include "scene/map/PointBurstContainer.h"

#include "core/Random.h"
#include "engine/scene/NodeFile.h"

#include <glm/geometric.hpp>

FIELDS(PointBurstContainer, Component, required(m_template))

void PointBurstContainer::GeneratePool(int poolSize) {
    OnRelease();
    for (int i = 0; i < poolSize; ++i)
        if (PointBurst* burst = m_nodeFiles->Clone(*m_template)) m_pool.push_back(burst);
}

void PointBurstContainer::SpawnPointBurst(const Vec3& position, std::shared_ptr<PointBurstRenderData> data) {
    if (m_pool.empty() || !IsActive()) return;
    PointBurst& burst = *m_pool[m_next];
    m_next = (m_next + 1) % m_pool.size();
    burst.Shutdown();
    burst.GetObject().SetPosition(position + RandomOffset());
    burst.InitWidgets(std::move(data), m_resourceLoader);
}

// Numbers that come together don't cover one another.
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
