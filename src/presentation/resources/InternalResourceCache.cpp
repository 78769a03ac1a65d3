/*
 * Keeps resources between one owner and the next. GetResource first asks the derived cache for
 * something ready; otherwise the request joins a chain under its name, and the end of the load
 * leads to ResourceLoaded or Fail for the whole chain. Successful deliveries pass through
 * AcquireResourceAndFinalizeRequest, which raises m_held, and ReleaseResource lowers it again. The
 * pooled cache hands out separate instances and counts them by name, while the shared one gives
 * the same handle to everybody. Released handles wait in m_released until they are wanted again or
 * evicted.
 */
#include "presentation/resources/InternalResourceCache.h"

#include "engine/base/Log.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"

#include <algorithm>
#include <cctype>

// Once this returns, only the listener holds the counter. When the event lets go of its listeners,
// m_frames expires and IsOpen turns false.
void InternalResourceCache::Open() {
    const auto frames = std::make_shared<int>();
    m_frames = frames;
    m_subscriptions.Listen(m_engine->onQuit, [frames] {});    // dies with its event
}

void InternalResourceCache::GetResource(const ResourceLoadRequestPtr& request) {
    if (!IsOpen()) Open();
    if (GetFromCache(request)) return;
    Requests& chain = m_loadRequestChains[request->Name()];
    chain.push_back(request);
    // Only the first request of a chain starts a load; if two more follow meanwhile, all three are
    // answered by it.
    if (chain.size() > 1) return;
    const ResourceName name = ResourceName::Parse(request->Name());
    // The load may outlast the cache, so the callback holds it only weakly and does nothing if it
    // is gone.
    m_assetLoader->GetObject(name, [self = weak_from_this(), name](const std::optional<Asset>& asset) {
        const std::shared_ptr<InternalResourceCache> cache = self.lock();
        if (!cache) return;
        // The chain leaves the map before anybody is answered, so a new request for a name that
        // failed starts a fresh load. The key must be the one used in GetResource, which means
        // that requests have to carry full names.
        const auto chain = cache->m_loadRequestChains.extract(name.fullName);
        if (asset) return cache->ResourceLoaded(name.fullName, chain.mapped(), *asset);
        for (const ResourceLoadRequestPtr& request : chain.mapped()) Fail(request);
    });
}

void InternalResourceCache::Fail(const ResourceLoadRequestPtr& request) {
    request->Error(
        {ResourceName::Parse(request->Name()).Path(), ResourceErrorType::LoadingError, "UnableToLoadAsset"});
}

void InternalResourceCache::AcquireResourceAndFinalizeRequest(const ResourceLoadRequestPtr& request,
                                                              const ResourceHandlePtr& handle) {
    // Has to come before Acquire, since a count of zero is the sign that the handle may be waiting
    // in the list. For a brand-new handle there is simply nothing to remove.
    if (handle->ReferenceCount() == 0) m_released.remove(handle);
    handle->Acquire();
    ++m_held;
    request->FinalizeRequest(handle);
}

int InternalResourceCache::Evict() {
    if (m_released.empty()) return 0;
    const ResourceHandlePtr last = m_released.back();
    m_released.pop_back();
    EvictResource(last);
    return 1;
}

int InternalResourceCache::EvictAll() {
    return EvictWhere([](const ResourceHandle&) { return true; });
}

int InternalResourceCache::EvictByName(std::string_view name) {
    const bool isBeginning = name.ends_with('*');
    if (isBeginning) name.remove_suffix(1);
    // std::tolower is undefined for negative values, so letters are taken as unsigned char.
    const auto isSameLetter = [](unsigned char a, unsigned char b) {
        return std::tolower(a) == std::tolower(b);
    };
    return EvictWhere([&](const ResourceHandle& handle) {
        const std::string_view own = handle.Name();
        // The length check also keeps std::equal from reading beyond the handle's name. A lone "*"
        // leaves an empty beginning, which fits every name.
        if (isBeginning ? own.size() < name.size() : own.size() != name.size()) return false;
        return std::equal(name.begin(), name.end(), own.begin(), isSameLetter);
    });
}

// Collects first and evicts afterwards, because removing from the list while walking it would
// invalidate the iterator. The walk starts at the back, so the longest waiting go first.
int InternalResourceCache::EvictWhere(const std::function<bool(const ResourceHandle&)>& isMeant) {
    std::vector<ResourceHandlePtr> evicted;
    for (auto handle = m_released.rbegin(); handle != m_released.rend(); ++handle)
        if (isMeant(**handle)) evicted.push_back(*handle);
    for (const ResourceHandlePtr& handle : evicted) {
        m_released.remove(handle);
        EvictResource(handle);
    }
    return static_cast<int>(evicted.size());
}

void InternalResourceCache::LogCacheContent() const {
    LogInfo(this, "{} held, {} waiting", m_held, m_released.size());
    for (const ResourceHandlePtr& handle : m_released) LogInfo(this, "item {}", handle->Name());
}

bool PooledInternalResourcesCache::GetFromCache(const ResourceLoadRequestPtr& request) {
    const auto waiting = std::ranges::find(m_released, request->Name(), &ResourceHandle::Name);
    if (waiting != m_released.end()) {
        const ResourceHandlePtr handle = *waiting;
        handle->SceneObject()->SetParent(nullptr);
        AcquireResourceAndFinalizeRequest(request, handle);
        return true;
    }
    // An entry in m_clones means that the file is known, so another instance is built at once
    // without a load. If building fails, the request has still been answered, hence true.
    if (!m_clones.contains(request->Name())) return false;
    Clone(request);
    return true;
}

void PooledInternalResourcesCache::ResourceLoaded(const std::string& name, const Requests& requests,
                                                  const Asset&) {
    // The name is entered with zero before any instance exists. If none can be built the entry
    // stays, and later requests go straight to Clone.
    m_clones.try_emplace(name, 0);
    for (const ResourceLoadRequestPtr& request : requests) Clone(request);
}

void PooledInternalResourcesCache::Clone(const ResourceLoadRequestPtr& request) {
    Object* instance = m_assetLoader->MakeInstance(request->Name());
    if (!instance) return Fail(request);
    ++m_clones[request->Name()];
    AcquireResourceAndFinalizeRequest(
        request,
        std::make_shared<ResourceHandle>(request->Name(), shared_from_this(), Asset{.object = instance}));
}

void PooledInternalResourcesCache::ReleaseResource(const ResourceHandlePtr& handle, bool evict) {
    --m_held;
    Object* object = handle->SceneObject();
    // The handle doesn't go into m_released here, as there is no object left for a next owner.
    if (!object) return ForgetClone(handle->Name());    // somebody has destroyed it, or what it stood below
    if (evict) return EvictResource(handle);
    object->SetActive(false);
    object->SetParent(&Shelf());
    // Whoever still refers to something in it finds nothing, instead of what belongs to the next owner.
    object->RenewHandles();
    // Set again after RenewHandles, so that the waiting handle still leads to its object when
    // GetFromCache takes it.
    handle->m_object = object;
    CacheResource(handle);
}

void PooledInternalResourcesCache::EvictResource(const ResourceHandlePtr& handle) {
    if (Object* object = handle->SceneObject()) object->Destroy();
    ForgetClone(handle->Name());
}

void PooledInternalResourcesCache::ForgetClone(const std::string& name) {
    // With the last instance the name is forgotten too, and the next request goes through the
    // loader again.
    if (--m_clones[name] <= 0) m_clones.erase(name);
}

Object& PooledInternalResourcesCache::Shelf() {
    if (!m_shelf) m_shelf = &m_scene->MakeHidden("ResourceCache");
    return *m_shelf;
}

bool SharedInternalResourceCache::GetFromCache(const ResourceLoadRequestPtr& request) {
    const auto known = m_cache.find(request->Name());
    if (known == m_cache.end()) return false;
    // The copied pointer keeps the handle alive during delivery, even if its map entry is erased
    // meanwhile.
    AcquireResourceAndFinalizeRequest(request, ResourceHandlePtr(known->second));
    return true;
}

void SharedInternalResourceCache::ResourceLoaded(const std::string& name, const Requests& requests,
                                                 const Asset& asset) {
    const auto handle = std::make_shared<ResourceHandle>(name, shared_from_this(), asset);
    // Stored before the requests are answered, so that another one made during delivery finds it
    // here.
    m_cache[name] = handle;
    for (const ResourceLoadRequestPtr& request : requests) AcquireResourceAndFinalizeRequest(request, handle);
}

void SharedInternalResourceCache::ReleaseResource(const ResourceHandlePtr& handle, bool evict) {
    --m_held;
    // m_held falls with each delivery given back, but the handle waits only after the last: of
    // three owners, the first two change nothing else.
    if (handle->ReferenceCount() > 0) return;
    if (evict)
        EvictResource(handle);
    else
        CacheResource(handle);
}

void SharedInternalResourceCache::EvictResource(const ResourceHandlePtr& handle) {
    const auto known = m_cache.find(handle->Name());
    // Compares the handle as well as the name, so an entry that has been replaced under the same
    // name stays.
    if (known != m_cache.end() && known->second == handle) m_cache.erase(known);
}
