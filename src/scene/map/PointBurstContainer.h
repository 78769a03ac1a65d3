#pragma once

#include "engine/scene/Component.h"
#include "presentation/resources/ResourceLoader.h"
#include "scene/map/PointBurst.h"

#include <optional>
#include <vector>

class MapWriting;
class NodeFiles;
class Random;

// The numbers that rise over the map. There are only so many: a new one takes the place of the oldest. Where
// porters crowd, only as many rise as can be read.
class PointBurstContainer : public Component {
public:
    void GeneratePool(int poolSize);
    void SpawnPointBurst(const Vec3& position, std::shared_ptr<PointBurstRenderData> data);
    void OnRelease();

private:
    Vec3 RandomOffset() const;
    std::optional<Vec3> FreePlaceNear(const Vec3& wanted, float size) const;

    PointBurst* m_template = nullptr;

    Injected<NodeFiles> m_nodeFiles;
    Injected<Random> m_random;
    Injected<MapWriting> m_mapWriting;
    std::vector<PointBurst*> m_pool;
    std::vector<Vec3> m_starts;    // where each of them has begun to rise
    size_t m_next = 0;
    ResourceLoader m_resourceLoader;

    HAS_FIELDS(PointBurstContainer);
};
