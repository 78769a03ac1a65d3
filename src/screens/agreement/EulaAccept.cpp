/*
 * Shows the user agreement and reports when it has been confirmed. The view turns button clicks
 * into events and knows nothing of their meaning; the controller listens from ShowData on, opens
 * the privacy page or closes the agreement, and calls back once.
 */
#include "screens/agreement/EulaAccept.h"

#include "core/CoroutineController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/online/WebPages.h"

FIELDS(EulaAcceptView, View, required(m_privacyButton), required(m_confirmButton))
FIELDS(EulaAcceptController, EntityController)

void EulaAcceptView::WireWidgets() {
    View::WireWidgets();
    ReSetButtonCallback(m_privacyButton, Tell(PrivacyClicked));
    ReSetButtonCallback(m_confirmButton, Tell(ConfirmClicked));
}

void EulaAcceptView::SetData(std::string_view text, bool isActive) {
    m_confirmButton->SetText(text);
    m_confirmButton->SetInteractable(isActive);
}

void EulaAcceptView::SetPrivacyPolicyShown(bool isShown) { m_privacyButton->GetObject().SetActive(isShown); }

void EulaAcceptController::Initialize(Done onComplete) {
    m_onComplete = std::move(onComplete);
    Open();
}

void EulaAcceptController::ShowData(EulaAcceptView& view) {
    m_subscriptions.Listen(view.PrivacyClicked, [this] { m_webPages->Open(WebPage::PrivacyPolicy); });
    m_subscriptions.Listen(view.ConfirmClicked, [this] { HandleConfirmClicked(); });
    // Without a privacy page to open, its button is hidden.
    view.SetPrivacyPolicyShown(m_webPages->Has(WebPage::PrivacyPolicy));
    view.SetData("#EULA_ACCEPT_CONTINUE", true);
}

// What follows may take a while, and the button says so first.
void EulaAcceptController::HandleConfirmClicked() {
    // The button is also switched off, so that a second click cannot start the closing again.
    m_view->SetData("#EULA_ACCEPT_LOADING", false);
    // The frame in between lets the new text appear before the callback's work can hold up the
    // screen.
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame([this] {
        // Taken out before Shutdown, so that the call below needs nothing from the controller any
        // more.
        const Done onComplete = std::exchange(m_onComplete, nullptr);
        Shutdown();
        // Null when the developer command below opened it.
        if (onComplete) onComplete();
    }));
}

static const DeveloperCommand kOpenEulaAccept("open EulaAccept", "the user agreement", [](Services& game) {
    game.Get<EntityControllerFactory>().Create<EulaAcceptController>()->Initialize(nullptr);
});
