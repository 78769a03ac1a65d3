/*
 * Holds a loaded asset with a count of its owners, and returns it to its cache as long as that
 * exists and is open.
 */
#include "presentation/resources/ResourceHandle.h"

#include "presentation/resources/InternalResourceCache.h"

ResourceHandle::ResourceHandle(std::string name, const std::shared_ptr<InternalResourceCache>& cache,
                               Asset asset)
    : m_name(std::move(name)), m_cache(cache), m_asset(std::move(asset)), m_object(m_asset.object) {}

bool ResourceHandle::CanGoBack() const {
    const std::shared_ptr<InternalResourceCache> cache = m_cache.lock();
    return cache && cache->IsOpen();
}

void ResourceHandle::Release(bool evict) {
    if (m_referenceCount <= 0) return;
    // Counted down first, so the cache sees the owners that remain.
    --m_referenceCount;
    if (CanGoBack()) m_cache.lock()->ReleaseResource(shared_from_this(), evict);
}
