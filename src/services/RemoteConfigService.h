#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <functional>

class CoroutineController;
class GameFolders;

// Fetches the operator's values. Here they stand in a file beside the player's settings: remoteConfig.json.
class RemoteConfigService {
public:
    explicit RemoteConfigService(Services& services);

    // Tells the values in a later frame. Without any it stays silent, and the defaults hold.
    void Fetch(std::function<void(Json values)> onFetched);

private:
    Injected<CoroutineController> m_coroutineController;
    Injected<GameFolders> m_folders;
};
