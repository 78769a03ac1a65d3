#pragma once

#include "presentation/resources/ResourceLoader.h"

#include <set>

// Resources that were asked for together. It hands them out by name: of two porters each one once, of a sound
// always the same. The loader through which they came gives them back.
class ResourceCollection : public std::enable_shared_from_this<ResourceCollection> {
public:
    ResourceCollection(ResourceLoader& loader, std::vector<std::string> names,
                       ResourceLoader::AllLoaded onLoaded, ResourceLoader::Failed onFailed,
                       bool releaseOnError);

    ResourceHandlePtr Get(std::string_view resourceName);               // the next that isn't handed out
    ResourceHandlePtr GetFirst(std::string_view resourceName) const;    // handed out or not
    bool Return(const ResourceHandlePtr& handle);                       // may be handed out again
    std::vector<ResourceHandlePtr> Handles() const;                     // as often as they were delivered

    bool IsFinalized() const { return m_finalized; }    // complete, or called off
    bool IsCanceled() const { return m_canceled; }
    // Before it is complete: gives everything back, and nobody is called. False afterwards.
    bool Cancel(bool evict = false);

private:
    friend class ResourceLoader;
    void Load(bool enabled);
    void OnResourceCompleted(const ResourceHandlePtr& handle);    // or none
    void OnResourceError(const ResourceError& error);
    const std::vector<ResourceHandlePtr>* GetList(std::string_view resourceName) const;

    ResourceLoader* m_loader;
    std::vector<std::string> m_resourceNames;
    std::vector<ResourceLoadRequestPtr> m_loadRequests;
    // As the names arrived.
    std::vector<std::pair<std::string, std::vector<ResourceHandlePtr>>> m_resources;
    std::set<ResourceHandlePtr> m_issuedHandles;
    ResourceLoader::AllLoaded m_finalCallback;
    ResourceLoader::Failed m_errorCallback;
    bool m_releaseOnError;
    size_t m_resourceLoadCompleteCount = 0;
    bool m_canceled = false, m_finalized = false;
};
