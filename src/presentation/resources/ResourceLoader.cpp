/*
 * Keeps an owner's books: m_loadRequests holds what is still awaited, m_loadedHandles counts what
 * was delivered. A delivery moves from the first to the second inside the callback that
 * GetResource wraps around the owner's. Release gives a single one back, Reset empties both
 * tables, and HeldCount sums what is still out.
 */
#include "presentation/resources/ResourceLoader.h"

#include "presentation/resources/ResourceCache.h"
#include "presentation/resources/ResourceCollection.h"

ResourceLoadRequestPtr ResourceLoader::GetResource(std::string_view resourceName, Loaded onLoaded,
                                                   bool enabled, Failed onFailed) {
    ResourceLoadRequestPtr request = m_resourceCache->GetResource(
        resourceName,
        [this, onLoaded = std::move(onLoaded)](ResourceHandle& handle) {
            // Counted before the owner hears of it, so that a Release from within onLoaded finds
            // the handle.
            ++m_loadedHandles[handle.shared_from_this()];
            DropFinishedRequests();
            if (onLoaded) onLoaded(handle);    // last: it may end the owner
        },
        std::move(onFailed), enabled);
    // A request that was answered at once is already in the books and needn't be remembered.
    if (request && !request->IsFinalized()) m_loadRequests.push_back(request);
    return request;
}

std::shared_ptr<ResourceCollection> ResourceLoader::GetResources(std::vector<std::string> resourceNames,
                                                                 AllLoaded onLoaded, bool enabled,
                                                                 bool releaseOnError, Failed onFailed) {
    const auto collection = std::make_shared<ResourceCollection>(
        *this, std::move(resourceNames), std::move(onLoaded), std::move(onFailed), releaseOnError);
    std::erase_if(m_collections, [](const auto& known) { return known.expired(); });
    // Entered before Load, and only weakly: the callbacks of pending requests keep it alive while
    // it loads, afterwards somebody else must.
    m_collections.push_back(collection);
    collection->Load(enabled);
    return collection;
}

void ResourceLoader::Release(const ResourceLoadRequestPtr& request, bool evict) {
    if (!request) return;
    // After an error the request is finalized but its handle is none, which the other Release
    // ignores.
    if (request->IsFinalized())
        Release(request->Handle(), evict);
    else
        request->Cancel(evict);
}

void ResourceLoader::Release(const ResourceHandlePtr& handle, bool evict) {
    if (!handle) return;
    const auto known = m_loadedHandles.find(handle);
    if (known == m_loadedHandles.end()) return;    // it has gone back already
    const ResourceHandlePtr kept = handle;         // the argument may be the table's own
    if (--known->second <= 0) m_loadedHandles.erase(known);
    kept->Release(evict);
}

void ResourceLoader::Cancel(bool evict) {
    for (const std::weak_ptr<ResourceCollection>& known : std::exchange(m_collections, {}))
        if (const std::shared_ptr<ResourceCollection> collection = known.lock()) collection->Cancel(evict);
    for (const ResourceLoadRequestPtr& request : std::exchange(m_loadRequests, {})) request->Cancel(evict);
}

void ResourceLoader::ReleaseAll(bool evict) {
    // A handle delivered twice is released twice. The table is emptied beforehand, so a Release
    // that comes in meanwhile can't give one back again.
    for (const auto& [handle, count] : std::exchange(m_loadedHandles, {}))
        for (int i = 0; i < count; ++i) handle->Release(evict);
}

void ResourceLoader::Reset(bool evict) {
    Cancel(evict);
    ReleaseAll(evict);
}

int ResourceLoader::HeldCount() const {
    int held = 0;
    for (const auto& [handle, count] : m_loadedHandles) held += count;
    return held;
}

void ResourceLoader::DropFinishedRequests() {
    std::erase_if(m_loadRequests, [](const ResourceLoadRequestPtr& request) {
        return request->IsFinalized() || request->IsCanceled();
    });
}
