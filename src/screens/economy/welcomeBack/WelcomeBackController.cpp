#include "screens/economy/welcomeBack/WelcomeBackController.h"

#include "core/ABTestDomainController.h"
#include "core/CoroutineController.h"
#include "core/GameConstants.h"
#include "core/IdleTimeService.h"
#include "core/TimeMetricsService.h"
#include "core/Version.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "presentation/ViewProvider.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/items/ItemCollectionController.h"
#include "services/AdDomainController.h"
#include "services/AdService.h"

FIELDS(WelcomeBackController, EntityController)

void WelcomeBackController::Initialize() {
    EntityController::Initialize();
    m_subscriptions.Listen(m_adService->onAdStarted, [this] { m_silentSimulation = true; });
    m_subscriptions.Listen(m_adService->onAdFailed, [this] { m_silentSimulation = false; });
}

void WelcomeBackController::EnableController(Done onComplete) {
    if (!std::exchange(m_enabled, true)) {
        m_idleReward.Listen(m_idleRewardDC->onIdleRewardReady, [this] { ShowView(nullptr); });
        if (m_idleRewardDC->IdleRewardReady()) return ShowView(std::move(onComplete));
    }
    if (onComplete) onComplete();
}

void WelcomeBackController::DisableController() {
    m_enabled = false;
    m_idleReward.Clear();
}

bool WelcomeBackController::IdleTimeTooShortToDisplay() const {
    return m_idleRewardDC->TimeToSimulateClamped().TotalSeconds() <
           m_gameConstants->MaxNoScreenIdleTimeSeconds;
}

void WelcomeBackController::ShowView(Done onComplete) {
    const bool isCampEmpty = m_mineDC->UnlockedMinesCount() == 0;
    if (!isCampEmpty && !m_silentSimulation && !IdleTimeTooShortToDisplay()) {
        m_subscriptions.Hold(m_coroutineController->DelayActionTwoFrames(
            [this, onComplete = std::move(onComplete)] { ContinueShowView(onComplete); }));
        return;
    }
    if (!isCampEmpty) {
        m_silentSimulation = false;
        m_idleRewardDC->DoSimulation();
    }
    if (onComplete) onComplete();
}

void WelcomeBackController::ContinueShowView(Done onComplete) {
    if (onComplete) m_viewClosedCallbacks.push_back(std::move(onComplete));
    if (!std::exchange(m_showing, true))
        return m_viewProvider->GetView(this, &WelcomeBackController::ViewReady);
    if (m_welcomeBackView) UpdateView();
}

void WelcomeBackController::ViewReady(ViewPtr<WelcomeBackView> view) {
    m_welcomeBackView = std::move(view);
    const auto close = [this] {
        ReleaseView();
        InvokeOnCloseCallbacks();
    };
    m_viewEvents.Listen(m_welcomeBackView->onBackButtonClicked, close);
    m_viewEvents.Listen(m_welcomeBackView->okButtonClicked, close);
    m_viewEvents.Listen(m_welcomeBackView->watchAdButtonClicked, [this] { HandleWatchAdClicked(); });
    m_welcomeBackView->SetViewActive(true);
    UpdateView();
}

void WelcomeBackController::UpdateView() {
    m_welcomeBackView->SetData(m_renderDataFactory->Create());
    m_welcomeBackView->SetButtonWatchAdVisible(false);
    m_welcomeBackView->SetMiscLabel("");
    m_welcomeBackView->LockButtons();
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame([this] { ReplayTimeAway(); }));
}

void WelcomeBackController::ReplayTimeAway() {
    if (!m_welcomeBackView) return m_idleRewardDC->DoSimulation();
    const double secondsAway = m_idleRewardDC->TimeToSimulateRaw().TotalSeconds();
    const ItemCollection itemsBefore = m_inventoryDC->Items().Clone();
    const BigAmount coinsBefore = m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins);
    const BigAmount valorBefore = m_inventoryDC->GetCurrencyQuantity(CurrencyType::ValorToken);
    m_idleRewardDC->DoSimulation();
    const BigAmount coins = m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins) - coinsBefore;
    const BigAmount valor = m_inventoryDC->GetCurrencyQuantity(CurrencyType::ValorToken) - valorBefore;
    m_idleItems = m_inventoryDC->Items().Subtract(itemsBefore);
    m_idleItems->RemoveNegativeQuantityItems();

    OfferDoubling(secondsAway);
    m_welcomeBackView->UnlockButtons();
    m_welcomeBackView->SetItems(coins, valor, m_itemRenderDataFactory->Create(*m_idleItems));
}

void WelcomeBackController::OfferDoubling(double secondsAway) {
    if (secondsAway <= m_gameConstants->adWelcomeBackMinIdleSeconds || m_idleItems->Count() == 0) return;
    if (m_abTestDC->IsUserInGroupA(ABTestId::NO_WELCOME_BACK_X2)) {
        const bool knowsNoDoubling = m_timeMetrics->FirstVersion() > Version::Parse("0.13.1");
        return m_welcomeBackView->SetMiscLabel(knowsNoDoubling ? "" : "#WELCOME_X2_NOT_AVAILABLE");
    }
    if (m_adDC->NoAdsEnabled()) {
        DoubleItems();
        m_idleItems->Add(ItemCollection(*m_idleItems));
        return m_welcomeBackView->SetMiscLabel("#WELCOME_ALL_ITEMS_DOUBLED");
    }
    const bool isAdAvailable = m_adDC->IsAdAvailable();
    m_welcomeBackView->SetButtonWatchAdVisible(isAdAvailable);
    m_welcomeBackView->SetMiscLabel(isAdAvailable ? "#WELCOME_X2_ALL_ITEMS" : "#WELCOME_X2_NOT_AVAILABLE");
}

void WelcomeBackController::DoubleItems() {
    for (const Item& item : *m_idleItems)
        if (item.quantity > 0) m_inventoryDC->AddItem(item);
}

void WelcomeBackController::HandleWatchAdClicked() {
    m_adDC->ShowAd(
        AdLocationId::DoubleIdle, [this] { HandleAdShown(); },
        [this] {
            if (!m_welcomeBackView) return;
            m_welcomeBackView->SetButtonWatchAdVisible(false);
            m_welcomeBackView->SetMiscLabel("");
        });
}

void WelcomeBackController::HandleAdShown() {
    DoubleItems();
    ReleaseView();
    m_entityControllerFactory->Create<ItemCollectionController>()->Initialize(
        *m_idleItems, "#WELCOME_AD_ITEMS_RECEIVED", [this] { InvokeOnCloseCallbacks(); });
}

void WelcomeBackController::ReleaseView() {
    m_showing = false;
    m_viewEvents.Clear();
    if (m_welcomeBackView) m_welcomeBackView->DeactivateAndRelease();
    m_welcomeBackView = nullptr;
}

void WelcomeBackController::InvokeOnCloseCallbacks() {
    for (const Done& done : std::exchange(m_viewClosedCallbacks, {})) done();
}

void WelcomeBackController::Shutdown() {
    ReleaseView();
    DisableController();
    EntityController::Shutdown();
}

static const DeveloperCommand kOpen("open WelcomeBack", "as after so long a time away",
                                    [](Services& game, TimeSpan away) {
                                        game.Get<IdleTimeService>().OnIdleValueUpdated.Raise(away);
                                    });
