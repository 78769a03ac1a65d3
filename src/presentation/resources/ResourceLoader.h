#pragma once

#include "engine/base/Services.h"
#include "presentation/resources/ResourceLoadRequest.h"

#include <map>
#include <string>
#include <vector>

class ResourceCache;
class ResourceCollection;

// How an owner loads: a plain member of each view, tile or controller. It remembers what was asked for and
// what came, and when it ends, nothing more arrives and everything goes back.
class ResourceLoader {
public:
    ResourceLoader() = default;    // as a member of a component or controller
    ~ResourceLoader() { Reset(false); }
    ResourceLoader(const ResourceLoader&) = delete;
    ResourceLoader& operator=(const ResourceLoader&) = delete;

    using Loaded = ResourceLoadRequest::Loaded;
    using Failed = ResourceLoadRequest::Failed;
    // May deliver before it returns. None if there is no such type of resource.
    ResourceLoadRequestPtr GetResource(std::string_view resourceName, Loaded onLoaded, bool enabled = true,
                                       Failed onFailed = nullptr);

    // Several that are needed together, a name perhaps more than once. Called back once, with all that came;
    // with releaseOnError a missing one calls the whole thing off.
    using AllLoaded = std::function<void(ResourceCollection&)>;
    std::shared_ptr<ResourceCollection> GetResources(std::vector<std::string> resourceNames,
                                                     AllLoaded onLoaded, bool enabled = false,
                                                     bool releaseOnError = true, Failed onFailed = nullptr);

    // Cancels what hasn't come yet.
    void Release(const ResourceLoadRequestPtr& request, bool evict = false);
    void Release(const ResourceHandlePtr& handle, bool evict = false);    // one delivery
    void Cancel(bool evict = false);                                      // all that hasn't come yet
    void ReleaseAll(bool evict = false);                                  // all that has come
    void Reset(bool evict = false);                                       // both

    int HeldCount() const;

private:
    void DropFinishedRequests();

    Injected<ResourceCache> m_resourceCache;
    std::vector<ResourceLoadRequestPtr> m_loadRequests;
    std::vector<std::weak_ptr<ResourceCollection>> m_collections;
    std::map<ResourceHandlePtr, int> m_loadedHandles;    // deliveries of each
};
