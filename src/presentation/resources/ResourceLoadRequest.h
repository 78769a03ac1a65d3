#pragma once

#include "engine/base/Enum.h"
#include "presentation/resources/ResourceHandle.h"

#include <functional>
#include <string>
#include <utility>

ENUM(ResourceErrorType, InternalCacheNotFound, InvalidResourceName, LoadingError, InternalError, FactoryError)

struct ResourceError {
    std::string resourceName;
    ResourceErrorType errorType = ResourceErrorType::LoadingError;
    std::string errorMessage;
};

// One wish for something named, until it is there. Calls back once at most, perhaps before the call that
// asked has returned.
class ResourceLoadRequest {
public:
    using Loaded = std::function<void(ResourceHandle&)>;
    using Failed = std::function<void(const ResourceError&)>;

    ResourceLoadRequest(std::string name, Loaded onLoaded, Failed onFailed, bool enabled)
        : m_name(std::move(name)),
          m_onLoaded(std::move(onLoaded)),
          m_onFailed(std::move(onFailed)),
          m_enabled(enabled) {}

    const std::string& Name() const { return m_name; }
    const ResourceHandlePtr& Handle() const { return m_handle; }    // none until it was delivered
    bool IsFinalized() const { return m_finalized; }
    bool IsCanceled() const { return m_canceled; }

    // Nobody is called any more; what comes nevertheless goes back at once. False if it has come already.
    bool Cancel(bool evict = false);

    // By the caches.
    void FinalizeRequest(const ResourceHandlePtr& handle);
    void Error(const ResourceError& error);

private:
    std::string m_name;
    Loaded m_onLoaded;
    Failed m_onFailed;
    ResourceHandlePtr m_handle;
    bool m_enabled;    // scene objects arrive switched on, or off
    bool m_canceled = false, m_evictOnCancel = false, m_finalized = false;
};

using ResourceLoadRequestPtr = std::shared_ptr<ResourceLoadRequest>;
