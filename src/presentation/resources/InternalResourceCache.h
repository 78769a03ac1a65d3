#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "presentation/resources/AssetLoader.h"
#include "presentation/resources/ResourceLoadRequest.h"

#include <list>
#include <map>
#include <memory>
#include <vector>

class Engine;

// All resources of one type. However many ask for a name while it is loaded, it is loaded once. What owners
// give back stays here for the next one, without any limit, until somebody evicts it.
class InternalResourceCache : public std::enable_shared_from_this<InternalResourceCache> {
public:
    virtual ~InternalResourceCache() = default;

    void GetResource(const ResourceLoadRequestPtr& request);
    virtual void ReleaseResource(const ResourceHandlePtr& handle, bool evict) = 0;    // by the handle

    // False once the game has ended: services that give things back while they die would reach for others
    // that have died before.
    bool IsOpen() const { return !m_frames.expired(); }

    // Destroy what nobody holds; answer how many.
    int Evict();    // the one that has waited longest
    int EvictAll();
    int EvictByName(std::string_view name);    // "ui.offer*" is every name that begins so; in any letter case

    void LogCacheContent() const;
    int HeldCount() const { return m_held; }    // deliveries that nobody has given back yet

protected:
    using Requests = std::vector<ResourceLoadRequestPtr>;
    virtual bool GetFromCache(const ResourceLoadRequestPtr& request) = 0;
    virtual void ResourceLoaded(const std::string& name, const Requests& requests, const Asset& asset) = 0;
    virtual void EvictResource(const ResourceHandlePtr& handle) = 0;

    void AcquireResourceAndFinalizeRequest(const ResourceLoadRequestPtr& request,
                                           const ResourceHandlePtr& handle);
    void CacheResource(const ResourceHandlePtr& handle) { m_released.push_front(handle); }
    static void Fail(const ResourceLoadRequestPtr& request);

    Injected<AssetLoader> m_assetLoader;
    std::list<ResourceHandlePtr> m_released;    // held by nobody, the last released first
    int m_held = 0;

private:
    void Open();
    int EvictWhere(const std::function<bool(const ResourceHandle&)>& isMeant);

    std::map<std::string, Requests, std::less<>> m_loadRequestChains;    // by the name that is being loaded
    Injected<Engine> m_engine;
    std::weak_ptr<void> m_frames;    // ends with the engine
    Subscriptions m_subscriptions;
};

// Views and things of the scene: everybody gets one of their own.
class PooledInternalResourcesCache : public InternalResourceCache {
public:
    void ReleaseResource(const ResourceHandlePtr& handle, bool evict) override;

private:
    bool GetFromCache(const ResourceLoadRequestPtr& request) override;
    void ResourceLoaded(const std::string& name, const Requests& requests, const Asset& asset) override;
    void EvictResource(const ResourceHandlePtr& handle) override;
    void Clone(const ResourceLoadRequestPtr& request);
    void ForgetClone(const std::string& name);
    Object& Shelf();

    Injected<Scene> m_scene;
    ObjRef<Object> m_shelf;    // what waits for its next owner hangs here
    // How many there are of each name whose file is known.
    std::map<std::string, int, std::less<>> m_clones;
};

// Pictures and sounds: everybody gets the same.
class SharedInternalResourceCache : public InternalResourceCache {
public:
    using InternalResourceCache::InternalResourceCache;
    void ReleaseResource(const ResourceHandlePtr& handle, bool evict) override;

private:
    bool GetFromCache(const ResourceLoadRequestPtr& request) override;
    void ResourceLoaded(const std::string& name, const Requests& requests, const Asset& asset) override;
    void EvictResource(const ResourceHandlePtr& handle) override;

    std::map<std::string, ResourceHandlePtr, std::less<>> m_cache;
};
