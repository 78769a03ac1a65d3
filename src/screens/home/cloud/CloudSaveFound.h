#pragma once

#include "presentation/HudView.h"
#include "presentation/ViewOwner.h"

class CloudSaveController;
class GPSAdapter;
class ToastController;
class UILocalizedText;
struct CloudSaveInfo;

// Two camps, and only one can stay: this one, or the one that was kept in the cloud.
class CloudSaveFoundView : public HudView {
public:
    int DefaultDepth() const override { return 600; }

    void Initialize(const std::string& date, int chapter, int currentChapter);    // chapters count from 1
    void SetProfileLoaded();    // the choice is made: all that is left is to start again

    Event<> onLoadClicked;

protected:
    void WireWidgets() override;

private:
    Object* m_selectProfileContainer = nullptr;
    Object* m_profileLoadedContainer = nullptr;
    UILocalizedText* m_cloudsaveDateLabel = nullptr;
    UILocalizedText* m_cloudsaveChapterLabel = nullptr;
    UILocalizedText* m_currentChapterLabel = nullptr;
    BaseButton* m_loadButton = nullptr;

    HAS_FIELDS(CloudSaveFoundView);
};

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
    Injected<ToastController> m_toastController;

    std::string m_cloudSaveDate;
    int m_cloudSaveChapter = 0;    // counts from 1
    ScreenLock m_lock;

    HAS_FIELDS(CloudSaveFoundController);
};
