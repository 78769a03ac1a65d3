#pragma once

#include "core/TelemetryRecords.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/chests/LootboxOpener.h"
#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/chests/LootboxView.h"

class AdDomainController;
class BoostersDomainController;
class InventoryDomainController;
class TelemetryDispatch;
class ToastController;

// Sells one chest, or gives it away, and has it opened.
class LootboxController : public ViewOwner<LootboxView> {
public:
    // The first callback comes with the chest's id before the screen is left for the scene in which the chest
    // opens, the second one when the player closes the popup instead. Immediate: it is there at once.
    void Initialize(const Lootbox& lootbox, std::function<void(int)> onLootboxOpen = nullptr,
                    Done onClose = nullptr, bool immediate = false);

private:
    using Content = std::optional<LootboxUnboxedContent>;

    void ShowData(LootboxView& view) override;
    void Show(LootboxView& view, Done onActive) override;
    void Hide(LootboxView& view) override;
    void HandleBackClicked() override;
    void HandleAdClicked();
    void OpenAdLootbox();
    void HandleBuyClicked();
    void Open(const Content& content, LootboxOpenedEvent::LootboxAcquisitionType acquisition);

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<LootboxOpener> m_lootboxOpener;
    Injected<LootboxRenderData::Factory> m_renderDataFactory;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;

    const Lootbox* m_lootbox = nullptr;
    std::function<void(int)> m_onLootboxOpen;
    Done m_onClose;
    bool m_isImmediate = false;    // comes without its animation, and goes without it
    ShownTime m_shownTime;

    HAS_FIELDS(LootboxController);
};
