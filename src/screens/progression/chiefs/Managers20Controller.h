#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chiefs/Managers20FullView.h"
#include "screens/progression/chiefs/Managers20ViewRenderData.h"

class CooldownController;
class CoroutineController;
class LootboxDomainController;

// Runs the hall of chiefs: leads to each of them, and to the chests that hold more of their cards.
class Managers20Controller : public ScreenOwner<Managers20FullView> {
public:
    // How the player left it.
    struct TransitionData : IActivityTransitionData {
        std::optional<int> selectedLootbox{};    // whose popup comes back
        float scrollPosition = 1;                // 1: the top
    };

    void Initialize(EntranceData data);
    EntranceData GetActivityEntranceData() const override;

private:
    void ShowData(Managers20FullView& view) override;
    void Show(Managers20FullView& view, Done onActive) override;
    void UpdateNotifications();
    void ShowLootboxShop();
    void ShowLootbox(int id, bool immediate);
    void ShowManager(int id);

    Injected<CooldownController> m_cooldownController;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<Managers20ViewRenderData::Factory> m_renderDataFactory;
    TransitionData m_entrance;
    std::optional<int> m_openedLootbox;    // on the way to its scene

    HAS_FIELDS(Managers20Controller);
};
