#pragma once

#include "presentation/ViewOwner.h"
#include "screens/home/cloud/CloudSaveFoundView.h"

class CloudSaveController;
class GPSAdapter;
class ScreenLocker;
class ToastController;
struct CloudSaveInfo;

// Asks which camp the player wants to keep. The one from the cloud is played from the next start on: until
// then nothing else can be done any more. Keeping this one lays it in the cloud.
class CloudSaveFoundController : public ViewOwner<CloudSaveFoundView> {
public:
    using EntityController::Initialize;
    void Initialize(const CloudSaveInfo& saveData);

private:
    void ShowData(CloudSaveFoundView& view) override;
    void HandleBackClicked() override;
    void HandleLoadClicked();
    void HandleLoaded(const std::string& problem);

    Injected<CloudSaveController> m_cloudSaveController;
    Injected<GPSAdapter> m_gpsAdapter;
    Injected<ScreenLocker> m_screenLocker;
    Injected<ToastController> m_toastController;

    std::string m_cloudSaveDate;
    int m_cloudSaveChapter = 0;    // counts from 1

    HAS_FIELDS(CloudSaveFoundController);
};
