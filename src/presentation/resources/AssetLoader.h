#pragma once

#include "engine/base/Services.h"
#include "presentation/resources/ResourceHandle.h"
#include "presentation/resources/ResourceName.h"

#include <functional>
#include <future>
#include <optional>
#include <vector>

class AssetFolder;
class NodeFiles;
class Pictures;
class Scene;

// Fetches what lies below the assets. No frame waits for it: sounds are decoded beside the game.
class AssetLoader {
public:
    ~AssetLoader();

    // Calls back in a later frame; with none if there is no such file, or nothing good in it.
    using Done = std::function<void(std::optional<Asset>)>;
    void GetObject(const ResourceName& name, Done onDone);

    // Another one of a scene object whose file has been read: a tree of its own, hidden. None, after an
    // error, if it can't be built.
    Object* MakeInstance(const std::string& fullName);

private:
    struct SoundJob {
        ResourceName name;
        Done onDone;
    };
    std::optional<Asset> Find(const ResourceName& name) const;
    void DecodeSounds();
    std::string FileOf(const ResourceName& name) const;

    Injected<AssetFolder> m_assets;
    Injected<NodeFiles> m_nodeFiles;
    Injected<Pictures> m_pictures;
    Injected<Scene> m_scene;
    std::vector<SoundJob> m_sounds;    // for the next batch
    bool m_isDecoding = false;
};
