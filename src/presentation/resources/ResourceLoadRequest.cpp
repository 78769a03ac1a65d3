/*
 * Carries one answer from a cache to the caller: FinalizeRequest delivers a handle, Error a
 * failure, and after Cancel neither calls anyone.
 */
#include "presentation/resources/ResourceLoadRequest.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"

bool ResourceLoadRequest::Cancel(bool evict) {
    if (m_finalized) return false;
    // A second cancel doesn't change how the first one wanted it given back.
    if (!std::exchange(m_canceled, true)) m_evictOnCancel = evict;
    m_onLoaded = nullptr;
    m_onFailed = nullptr;
    return true;
}

void ResourceLoadRequest::FinalizeRequest(const ResourceHandlePtr& handle) {
    if (std::exchange(m_finalized, true)) return;
    m_handle = handle;
    m_onFailed = nullptr;
    // Goes straight to the handle, since the owner's loader never counted this delivery.
    if (m_canceled) return handle->Release(m_evictOnCancel);
    if (Object* object = handle->SceneObject()) object->SetActive(m_enabled);
    if (const Loaded onLoaded = std::exchange(m_onLoaded, nullptr)) onLoaded(*handle);
}

void ResourceLoadRequest::Error(const ResourceError& error) {
    m_finalized = true;
    m_onLoaded = nullptr;
    if (const Failed onFailed = std::exchange(m_onFailed, nullptr)) return onFailed(error);
    if (!m_canceled) LogError(this, "{} can't be loaded: {}", m_name, error.errorMessage);
}
