#pragma once

#include "engine/audio/SoundClip.h"
#include "engine/scene/ObjRef.h"

#include <memory>
#include <string>

class InternalResourceCache;
class Object;

// What a name stands for: one of these.
struct Asset {
    Object* object = nullptr;    // the root of a view, a map, a thing of the scene
    SoundClipPtr sound{};
    std::string picture{};    // for Image::SetPicture
};

// Something that was loaded, in the hands of one or several owners. Each has got it by a delivery and gives
// it back once for that, which its ResourceLoader sees to.
class ResourceHandle : public std::enable_shared_from_this<ResourceHandle> {
public:
    ResourceHandle(std::string name, const std::shared_ptr<InternalResourceCache>& cache, Asset asset);

    const std::string& Name() const { return m_name; }
    Object* SceneObject() const { return m_object.get(); }    // none for others, and once it was destroyed
    const SoundClipPtr& Sound() const { return m_asset.sound; }
    const std::string& Picture() const { return m_asset.picture; }

    bool CanGoBack() const;    // not once the game has ended
    int ReferenceCount() const { return m_referenceCount; }
    void Acquire() { ++m_referenceCount; }    // by the caches
    // It waits for its next owner, or dies at once (evict).
    void Release(bool evict = false);

private:
    friend class PooledInternalResourcesCache;

    std::string m_name;
    std::weak_ptr<InternalResourceCache> m_cache;    // the game may end before its views do
    Asset m_asset;
    ObjRef<Object> m_object;
    int m_referenceCount = 0;
};

using ResourceHandlePtr = std::shared_ptr<ResourceHandle>;
