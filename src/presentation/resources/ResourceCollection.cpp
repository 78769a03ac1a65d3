/*
 * Loads a list of names through one ResourceLoader and calls back when each name has been
 * answered, by a handle or by an error. Load sends the requests, whose callbacks hold the
 * collection and end in OnResourceCompleted or OnResourceError; a counter of answers decides when
 * it is complete. Cancel ends it early. Both ends set m_finalized, so the final callback can't run
 * after a cancel, and lookups before that log an error.
 */
#include "presentation/resources/ResourceCollection.h"

#include "engine/base/Log.h"
#include "presentation/resources/ResourceName.h"

#include <algorithm>

ResourceCollection::ResourceCollection(ResourceLoader& loader, std::vector<std::string> names,
                                       ResourceLoader::AllLoaded onLoaded, ResourceLoader::Failed onFailed,
                                       bool releaseOnError)
    : m_loader(&loader),
      m_resourceNames(std::move(names)),
      m_finalCallback(std::move(onLoaded)),
      m_errorCallback(std::move(onFailed)),
      m_releaseOnError(releaseOnError) {}

void ResourceCollection::Load(bool enabled) {
    const std::shared_ptr<ResourceCollection> self = shared_from_this();
    // An answer may come inside GetResource. An error that cancels the collection there also ends
    // this loop, so the names after it aren't asked for.
    for (size_t i = 0; i < m_resourceNames.size() && !m_canceled; ++i) {
        // Nobody else may hold the collection while it loads.
        ResourceLoadRequestPtr request = m_loader->GetResource(
            m_resourceNames[i],
            [self](ResourceHandle& handle) { self->OnResourceCompleted(handle.shared_from_this()); }, enabled,
            [self](const ResourceError& error) { self->OnResourceError(error); });
        if (request) m_loadRequests.push_back(std::move(request));
    }
    // Without names no answer will come to trigger the end, so it is set here.
    if (m_resourceNames.empty()) {
        m_finalized = true;
        if (m_finalCallback) m_finalCallback(*this);
    }
}

void ResourceCollection::OnResourceCompleted(const ResourceHandlePtr& handle) {
    if (handle) {
        auto list =
            std::ranges::find(m_resources, handle->Name(), [](const auto& entry) { return entry.first; });
        if (list == m_resources.end()) {
            m_resources.push_back({handle->Name(), {}});
            list = m_resources.end() - 1;
        }
        list->second.push_back(handle);
    }
    // A missing resource counts too: of three names with one failure, and m_releaseOnError off,
    // the third answer still ends the loading, with two handles.
    if (++m_resourceLoadCompleteCount < m_resourceNames.size() || std::exchange(m_finalized, true)) return;
    m_errorCallback = nullptr;
    m_loadRequests.clear();
    if (const auto finalCallback = std::exchange(m_finalCallback, nullptr)) finalCallback(*this);
}

void ResourceCollection::OnResourceError(const ResourceError& error) {
    LogError(this, "Resource Collection error. Resource: {} error type: {} {}", error.resourceName,
             EnumName(error.errorType), error.errorMessage);
    if (!m_canceled && m_errorCallback) m_errorCallback(error);
    if (m_releaseOnError)
        Cancel(false);
    else
        OnResourceCompleted(nullptr);
}

bool ResourceCollection::Cancel(bool evict) {
    // After completion this is false and nothing goes back; a repeated cancel is true again but
    // does nothing more.
    if (m_finalized) return m_canceled;
    m_canceled = m_finalized = true;
    m_finalCallback = nullptr;
    m_errorCallback = nullptr;
    for (const ResourceLoadRequestPtr& request : std::exchange(m_loadRequests, {})) request->Cancel(evict);
    for (const ResourceHandlePtr& handle : Handles()) m_loader->Release(handle, evict);
    m_resources.clear();
    m_issuedHandles.clear();
    return true;
}

const std::vector<ResourceHandlePtr>* ResourceCollection::GetList(std::string_view resourceName) const {
    if (!m_finalized) LogError(this, "Requested {} before collection loading completed", resourceName);
    // The entry is sought by its full name, so a short one is expanded first: "click" is looked up
    // as ".click.click".
    const auto list = std::ranges::find(m_resources, ResourceName::Parse(resourceName).fullName,
                                        [](const auto& entry) { return entry.first; });
    if (list != m_resources.end()) return &list->second;
    LogError(this, "Failed to find resource in collection {}", resourceName);
    return nullptr;
}

ResourceHandlePtr ResourceCollection::Get(std::string_view resourceName) {
    // With A and B in the list, two calls give A, then B, and a third gives none until Return
    // frees one.
    if (const std::vector<ResourceHandlePtr>* list = GetList(resourceName))
        for (const ResourceHandlePtr& handle : *list)
            if (m_issuedHandles.insert(handle).second) return handle;
    return nullptr;
}

ResourceHandlePtr ResourceCollection::GetFirst(std::string_view resourceName) const {
    const std::vector<ResourceHandlePtr>* list = GetList(resourceName);
    // A list is made only when a handle is about to go in, so it has a front.
    return list ? list->front() : nullptr;
}

bool ResourceCollection::Return(const ResourceHandlePtr& handle) { return m_issuedHandles.erase(handle) > 0; }

std::vector<ResourceHandlePtr> ResourceCollection::Handles() const {
    std::vector<ResourceHandlePtr> handles;
    for (const auto& [name, list] : m_resources) handles.insert(handles.end(), list.begin(), list.end());
    return handles;
}
