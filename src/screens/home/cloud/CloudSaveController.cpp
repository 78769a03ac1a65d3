/*
 * Compares the camp with its copy in the cloud and acts on the result: a newer copy leads to a
 * question, an older readable one is replaced, an unreadable one is left alone. Coming home and
 * the settings' button take the same route, but the first speaks up about failures once at most,
 * while the button reports how each try ended. The answers arrive in callbacks that capture this,
 * so the controller has to outlive them.
 */
#include "screens/home/cloud/CloudSaveController.h"

#include "core/LocalizationManager.h"
#include "core/ReadablePath.h"
#include "presentation/ControllerController.h"
#include "presentation/MessageController.h"
#include "screens/home/cloud/CloudSaveFound.h"
#include "services/online/GPSAdapter.h"

#include <utility>

void CloudSaveController::SignInAtHome() {
    m_gpsAdapter->AttemptSilentSignInWithCloudSave([this] {
        m_gpsAdapter->CheckIfNewerProfileExistsInCloud([this](const CloudSaveInfo& copy) {
            // Asked first, because saving would replace a copy that the player may want. An
            // unreadable copy that needs no newer game is passed over in silence.
            if (copy.isNewer)
                OverwriteFromCloudWithConfirmation(copy);
            else if (copy.isReadable)
                m_gpsAdapter->SaveProfileToGPSCloud(
                    [this](bool isDone) {
                        // The flag is set only when a save has failed, so a good one doesn't use
                        // up the single message. The unreadable copy below shares it: after one of
                        // the two messages, neither comes again.
                        if (!isDone && !std::exchange(m_hasToldAtHome, true)) TellThatItCantBeKept();
                    },
                    true);
            else if (copy.needsNewerGame && !std::exchange(m_hasToldAtHome, true))
                TellThatItCantBeRead(copy);
        });
    });
}

void CloudSaveController::HandleCloudButton(std::function<void()> onSignedIn) {
    // Signed out, this call ends with the sign-in; comparing the copies takes another one.
    if (!m_gpsAdapter->IsAuthenticated())
        return m_gpsAdapter->ManualSignIn(std::move(onSignedIn), [this] {
            m_messageController->ShowMessage("#CLOUD_POPUP_TITLE5", "#CLOUD_POPUP_TEXT5");
        });
    m_gpsAdapter->CheckIfNewerProfileExistsInCloud([this](const CloudSaveInfo& copy) {
        if (copy.isNewer)
            OverwriteFromCloudWithConfirmation(copy);
        else if (!copy.isReadable)
            TellThatItCantBeRead(copy);
        else
            m_gpsAdapter->SaveCampToGPSCloud([this](bool isDone) {
                if (!isDone) return TellThatItCantBeKept();
                m_messageController->ShowMessage("#CLOUD_POPUP_TITLE2", "#CLOUD_POPUP_TEXT2");
            });
    });
}

void CloudSaveController::KeepThisCamp() {
    // Saves without comparing, since the player has just chosen this camp over the copy. Success
    // goes unmentioned.
    m_gpsAdapter->SaveCampToGPSCloud([this](bool isDone) {
        if (!isDone) TellThatItCantBeKept();
    });
}

void CloudSaveController::TellThatItCantBeRead(const CloudSaveInfo& copy) {
    m_messageController->ShowMessage("#CLOUD_POPUP_TITLE6",
                                     copy.needsNewerGame ? "#CLOUD_POPUP_TEXT8" : "#CLOUD_POPUP_TEXT6");
}

void CloudSaveController::TellThatItCantBeKept() {
    m_messageController->ShowMessage("#CLOUD_POPUP_TITLE7",
                                     m_localizationManager->LocalizeAndFormat(
                                         "#CLOUD_POPUP_TEXT7", {ReadablePath(m_gpsAdapter->CloudFolder())}));
}

void CloudSaveController::OverwriteFromCloudWithConfirmation(const CloudSaveInfo& saveData) {
    // Coming home and the button can both find the same newer copy.
    if (m_controllerController->GetController<CloudSaveFoundController>()) return;    // it asks already
    m_entityControllerFactory->Create<CloudSaveFoundController>()->Initialize(saveData);
}
