/*
 * Links one boar bank button at a time to the bank. Register makes a widget the current one and
 * subscribes to its taps and to the bank's changes; each change builds new render data for it.
 * Unregister ends this, and a tap opens the bank's screen.
 */
#include "screens/liveops/piggyBank/CommonHomeWidgetsController.h"

#include "liveops/shop/PiggyBankController.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/liveops/piggyBank/PiggyBank.h"
#include "screens/liveops/piggyBank/PiggyBankHomeWidgetView.h"

void CommonHomeWidgetsController::Register(PiggyBankHomeWidgetView& widget) {
    const bool isOpen = m_piggyBankController->Initialized();
    // Switched on before Initialize below, since the widget starts its reminder only while active.
    widget.GetObject().SetActive(isOpen);    // there is none at home
    if (!isOpen) return;
    // Drops the listeners of the widget before, or one change would be handled twice.
    m_subscriptions.Clear();
    m_piggyBankWidget = &widget;
    m_subscriptions.Listen(widget.onClick, [this] { OpenPiggyBank(); });
    // A reset sets the widget up afresh, while an update also plays the animation for an increase.
    m_subscriptions.Listen(m_piggyBankController->onPiggyBankReset, [this] {
        if (m_piggyBankWidget) m_piggyBankWidget->Initialize(m_piggyBankRenderDataFactory->Create());
    });
    m_subscriptions.Listen(m_piggyBankController->onPiggyBankUpdated, [this] {
        if (m_piggyBankWidget) m_piggyBankWidget->UpdateWidget(m_piggyBankRenderDataFactory->Create());
    });
    widget.Initialize(m_piggyBankRenderDataFactory->Create());
}

void CommonHomeWidgetsController::Unregister(PiggyBankHomeWidgetView& widget) {
    // If B was registered after A, a late call for A must not cut B off.
    if (m_piggyBankWidget.get() != &widget) return;
    m_subscriptions.Clear();
    m_piggyBankWidget = {};
}

void CommonHomeWidgetsController::LockWidgets() {
    if (m_piggyBankWidget) m_piggyBankWidget->LockWidget();
}

void CommonHomeWidgetsController::UnlockWidgets() {
    if (m_piggyBankWidget) m_piggyBankWidget->UnlockWidget();
}

void CommonHomeWidgetsController::OpenPiggyBank() {
    m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
    m_entityControllerFactory->Create<PiggyBankViewController>()->Initialize();
}
