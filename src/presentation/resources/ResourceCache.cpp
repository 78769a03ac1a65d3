/*
 * Sends each request to the cache for the type in its name. The constructor sets up one cache per
 * type, with separate instances for views and scene objects and shared handles for pictures and
 * sounds. Evicting everything, logging and counting go through all the caches in turn.
 */
#include "presentation/resources/ResourceCache.h"

#include "engine/base/Log.h"

ResourceCache::ResourceCache() {
    for (const char* own : {"env", "unit", "prefab", "vfx", "ability", "ui"})
        RegisterCache<PooledInternalResourcesCache>(own);
    for (const char* common : {"tex", "au"}) RegisterCache<SharedInternalResourceCache>(common);
}

void ResourceCache::Register(const std::string& resourceType, std::shared_ptr<InternalResourceCache> cache) {
    // The first cache of a type stays; a second is dropped with a warning, so owners keep giving
    // back to the one they got from.
    if (Find(resourceType)) return LogWarning(this, "{} cache already registred", resourceType);
    m_caches.emplace_back(resourceType, std::move(cache));
}

InternalResourceCache* ResourceCache::Find(std::string_view resourceType) const {
    for (const auto& [type, cache] : m_caches)
        if (type == resourceType) return cache.get();
    return nullptr;
}

ResourceLoadRequestPtr ResourceCache::GetResource(std::string_view resourceName,
                                                  ResourceLoadRequest::Loaded onLoaded,
                                                  ResourceLoadRequest::Failed onFailed, bool enabled) {
    const ResourceName name = ResourceName::Parse(resourceName);
    InternalResourceCache* cache = Find(name.typeName);
    // For an unknown type onFailed runs inside this call, and the caller gets null.
    if (!cache) {
        LogError(this, "Can't find cache for type: {}", name.typeName);
        if (onFailed) onFailed({name.fullName, ResourceErrorType::InternalCacheNotFound, ""});
        return nullptr;
    }
    // Carries the parsed full name and not the caller's text, because the cache looks up its chain
    // by that name after loading.
    const auto request = std::make_shared<ResourceLoadRequest>(name.fullName, std::move(onLoaded),
                                                               std::move(onFailed), enabled);
    // What is in the cache already is delivered within this call, before the caller has the
    // returned request in hand.
    cache->GetResource(request);
    return request;
}

int ResourceCache::EvictByName(const std::vector<std::string>& names) {
    int evicted = 0;
    for (const std::string& name : names)
        if (InternalResourceCache* cache = Find(ResourceName::Parse(name).typeName))
            evicted += cache->EvictByName(name);
    return evicted;
}

int ResourceCache::EvictAll() {
    int evicted = 0;
    for (const auto& [type, cache] : m_caches) evicted += cache->EvictAll();
    return evicted;
}

void ResourceCache::LogCacheContent() const {
    for (const auto& [type, cache] : m_caches) cache->LogCacheContent();
}

int ResourceCache::HeldCount() const {
    int held = 0;
    for (const auto& [type, cache] : m_caches) held += cache->HeldCount();
    return held;
}
