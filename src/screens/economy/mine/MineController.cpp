#include "screens/economy/mine/MineController.h"

#include "data/InventoryDomainController.h"
#include "economy/MineDomainController.h"
#include "economy/StatModifierDomainController.h"
#include "presentation/ViewProvider.h"

FIELDS(MineController, EntityController)

namespace {
constexpr MineStat kStats[] = {MineStat::MiningRate, MineStat::ShippingSpeed, MineStat::LoadCapacity};
}

void MineController::Initialize(int mineId, Done onShutdown) {
    const bool isOpen = std::exchange(m_mine, m_mineDC->GetMine(mineId)) != nullptr;
    if (isOpen) {
        if (m_mineView) SetViewData();
        return;
    }
    EntityController::Initialize();
    m_onShutdown = std::move(onShutdown);
    m_viewProvider->GetView(this, &MineController::ViewReady);
}

void MineController::ViewReady(ViewPtr<MineView> view) {
    m_mineView = std::move(view);
    m_subscriptions.Listen(m_mineView->onBackButtonClicked, [this] { Shutdown(); });
    m_subscriptions.Listen(m_mineView->onUpgradeClicked, [this](MineStat stat) { Upgrade(stat); });
    m_subscriptions.Listen(m_statModDC->OnStatModifiersUpdated, [this] { SetViewData(); });
    m_subscriptions.Listen(m_mineDC->onShipUnloaded, [this](int, const ItemCollection&) {
        m_mineView->SetMiningData(m_renderDataFactory->CreateItems(*m_mine));
    });
    SetViewData();
    m_mineView->SetViewActive(true);
}

void MineController::SetViewData() {
    m_mineView->SetName(m_mine->Id());
    m_mineView->SetMiningData(m_renderDataFactory->CreateItems(*m_mine));
    for (const MineStat stat : kStats)
        m_mineView->SetUpgradeData(stat, m_renderDataFactory->Create(*m_mine, stat));
}

void MineController::Upgrade(MineStat stat) {
    if (!m_mineDC->Upgrade(*m_mine, stat)) return;
    m_mineView->SetMiningData(m_renderDataFactory->CreateItems(*m_mine));
    m_mineView->SetUpgradeData(stat, m_renderDataFactory->Create(*m_mine, stat));
}

void MineController::Shutdown() {
    m_subscriptions.Clear();
    if (m_mineView) m_mineView->DeactivateAndRelease();
    m_mineView = nullptr;
    m_mine = nullptr;
    EntityController::Shutdown();
    if (m_onShutdown) m_onShutdown();
}
