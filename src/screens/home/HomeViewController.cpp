#include "screens/home/HomeViewController.h"

#include "core/AsyncJobTracker.h"
#include "economy/CampaignDomainController.h"
#include "presentation/ViewProvider.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapSelectionController.h"

#include <algorithm>

FIELDS(HomeViewController, EntityController)

void HomeViewController::Initialize(HomeContext& context, Done onReady) {
    EntityController::Initialize();
    m_homeContext = &context;
    m_onViewReady = AsyncJobTracker(2, std::move(onReady)).Success();
    m_viewProvider->GetView(this, &HomeViewController::HomeViewReady);
    m_viewProvider->GetView(this, &HomeViewController::MineNavigationViewReady);
}

void HomeViewController::HomeViewReady(ViewPtr<HomeView> view) {
    m_homeView = std::move(view);
    m_onViewReady();
}

void HomeViewController::MineNavigationViewReady(ViewPtr<MineNavigationView> view) {
    m_mineNavigationView = std::move(view);
    m_subscriptions.Listen(m_mineNavigationView->onPrevButtonClicked,
                           [this] { m_homeContext->SelectionController->SelectPrevMine(); });
    m_subscriptions.Listen(m_mineNavigationView->onNextButtonClicked,
                           [this] { m_homeContext->SelectionController->SelectNextMine(); });
    m_onViewReady();
}

void HomeViewController::ShowHomeView(Done onComplete) {
    const std::vector<CurrencyType>& shown = m_campaignDC->CurrentCampaign().Definition().homeCurrencies;
    for (const CurrencyType currency : HudView::SupportedCurrencies())
        m_homeView->CurrencyEnabled(currency, std::ranges::count(shown, currency) > 0);
    m_homeView->ShowHomeView(std::move(onComplete));
}

void HomeViewController::ShowMineNavigation() { m_mineNavigationView->SetViewActive(true); }
void HomeViewController::HideMineNavigation() { m_mineNavigationView->SetViewActiveImmediate(false); }

void HomeViewController::Shutdown() {
    EntityController::Shutdown();
    m_homeView = nullptr;
    m_mineNavigationView = nullptr;
}
