#include "screens/home/cloud/CloudSaveController.h"

#include "presentation/ControllerController.h"
#include "presentation/MessageController.h"
#include "screens/home/cloud/CloudSaveFoundController.h"
#include "services/GPSAdapter.h"

void CloudSaveController::SignInAtHome() {
    m_gpsAdapter->AttemptSilentSignInWithCloudSave([this] {
        m_gpsAdapter->CheckIfNewerProfileExistsInCloud([this](const CloudSaveInfo& copy) {
            if (copy.isNewer)
                OverwriteFromCloudWithConfirmation(copy);
            else if (copy.isReadable)
                m_gpsAdapter->SaveProfileToGPSCloud();
        });
    });
}

void CloudSaveController::HandleCloudButton(std::function<void()> onSignedIn) {
    if (!m_gpsAdapter->IsAuthenticated())
        return m_gpsAdapter->ManualSignIn(std::move(onSignedIn), [this] {
            m_messageController->ShowMessage("#CLOUD_POPUP_TITLE5", "#CLOUD_POPUP_TEXT5");
        });
    m_gpsAdapter->CheckIfNewerProfileExistsInCloud([this](const CloudSaveInfo& copy) {
        if (copy.isNewer)
            OverwriteFromCloudWithConfirmation(copy);
        else if (!copy.isReadable)
            m_messageController->ShowMessage("#CLOUD_POPUP_TITLE6", "#CLOUD_POPUP_TEXT6");
        else
            m_messageController->ShowMessage("#CLOUD_POPUP_TITLE2", "#CLOUD_POPUP_TEXT2");
    });
}

void CloudSaveController::OverwriteFromCloudWithConfirmation(const CloudSaveInfo& saveData) {
    if (m_controllerController->GetController<CloudSaveFoundController>()) return;    // it asks already
    m_entityControllerFactory->Create<CloudSaveFoundController>()->Initialize(saveData);
}
