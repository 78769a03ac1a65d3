#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chapters/DoubleExpView.h"

class GameConstants;
class InventoryDomainController;
class PrestigeRewardCalculator;
class ToastController;

// Offers the reward of a chapter twice for gems. It pays and takes nothing: that is done with the sale.
class DoubleExpController : public ViewOwner<DoubleExpView> {
public:
    using Claim = std::function<void(bool isDoubled)>;
    void Initialize(Claim onClaimClicked);    // closed without an answer, it calls nobody

private:
    void ShowData(DoubleExpView& view) override;
    void HandleDoubleClicked();
    void Answer(bool isDoubled);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PrestigeRewardCalculator> m_prestigeRewardCalculator;
    Injected<ToastController> m_toastController;
    Claim m_onClaimClicked;

    HAS_FIELDS(DoubleExpController);
};
