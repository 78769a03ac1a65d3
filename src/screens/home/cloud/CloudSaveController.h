#pragma once

#include "engine/base/Services.h"

#include <functional>

class ControllerController;
class EntityControllerFactory;
class GPSAdapter;
class LocalizationManager;
class MessageController;
struct CloudSaveInfo;

// What players see of the copy in the cloud.
class CloudSaveController {
public:
    // When the player comes home: signs them in without a word, then offers the copy if it is further than
    // the camp, or lays the camp in its place.
    void SignInAtHome();

    // The settings' button. Signs in, and tells when that has changed what the settings show, or tells the
    // player why it can't; once that is done, it looks for a newer copy.
    void HandleCloudButton(std::function<void()> onSignedIn);

    void OverwriteFromCloudWithConfirmation(const CloudSaveInfo& saveData);
    void KeepThisCamp();    // in the cloud, too

private:
    void TellThatItCantBeRead(const CloudSaveInfo& copy);
    void TellThatItCantBeKept();

    Injected<ControllerController> m_controllerController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GPSAdapter> m_gpsAdapter;
    Injected<LocalizationManager> m_localizationManager;
    Injected<MessageController> m_messageController;

    bool m_hasToldAtHome = false;    // once a run; whoever asks is always told
};
