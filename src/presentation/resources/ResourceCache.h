#pragma once

#include "presentation/resources/InternalResourceCache.h"

// The front door to everything that is loaded by a name. Owners don't ask here but their own ResourceLoader,
// which gives back what they forget.
class ResourceCache {
public:
    ResourceCache();

    // The first cache of a type stays.
    template <class Cache>
    void RegisterCache(const std::string& resourceType) {
        Register(resourceType, std::shared_ptr(m_services.Make<Cache>()));
    }

    // Delivers once, perhaps before it returns. None, after an error, if no cache is there for the name's
    // type.
    ResourceLoadRequestPtr GetResource(std::string_view resourceName, ResourceLoadRequest::Loaded onLoaded,
                                       ResourceLoadRequest::Failed onFailed = nullptr, bool enabled = true);

    int EvictByName(const std::vector<std::string>& names);
    int EvictAll();
    void LogCacheContent() const;
    int HeldCount() const;    // deliveries not given back: the same after every visit of a screen

private:
    void Register(const std::string& resourceType, std::shared_ptr<InternalResourceCache> cache);
    InternalResourceCache* Find(std::string_view resourceType) const;

    Services& m_services = Services::Current();
    std::vector<std::pair<std::string, std::shared_ptr<InternalResourceCache>>> m_caches;    // as registered
};
