#include "screens/progression/skillTree/PermanentTreeController.h"

#include "data/InventoryDomainController.h"
#include "presentation/ViewProvider.h"

FIELDS(PermanentTreeController, SkillTreeController)

void PermanentTreeController::Initialize() {
    SkillTreeController::Initialize();
    m_viewProvider->GetView(this, &PermanentTreeController::ViewReady);
}

void PermanentTreeController::ViewReady(ViewPtr<PermanentTreePanelView> view) {
    m_view = std::move(view);
    m_subscriptions.Listen(m_view->onBackButtonClicked, [this] { OnBackClicked(); });
    ShowTree(*m_view);
    m_view->SetViewActive(true);
    EntityInitializeFinish();
}

void PermanentTreeController::UpdateAdditionalViewData() {
    m_view->SetSkillTokensLabel(m_inventoryDC->GetCurrencyQuantity(CurrencyType::SkillToken));
}

void PermanentTreeController::Shutdown() {
    m_subscriptions.Clear();
    if (m_view) m_view->DeactivateAndRelease();
    m_view = nullptr;
    SkillTreeController::Shutdown();
}
