/*
 * Declares a popup in two halves. The controller's Initialize takes the callback and opens it,
 * ShowData then fills the view and listens to its two events, and the view does no more than pass
 * on the taps of its tiles.
 */
#pragma once

#include "presentation/PopupView.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/chests/LootboxShopComponent.h"

class ToastController;

// The chests for which the hall of chiefs sends.
class LootboxShopView : public PopupView {
public:
    void Initialize(const LootboxShopComponent::Lootboxes& lootboxes);

    // The data belongs to the tile and is lent for the call. A listener that needs it later should
    // keep the index.
    Event<const LootboxRenderData&> onLootboxClicked;
    Event<const LootboxRenderData&> onLootboxInactiveClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    LootboxShopComponent* m_lootboxShopComponent = nullptr;

    HAS_FIELDS(LootboxShopView);
};

// Lets the player choose a chest, and says which one.
class LootboxShopController : public ViewOwner<LootboxShopView> {
public:
    using OnSelected = std::function<void(int lootboxId)>;
    void Initialize(OnSelected onLootboxSelected);

private:
    void ShowData(LootboxShopView& view) override;
    LootboxShopComponent::Lootboxes GetViewRenderData() const;

    Injected<LootboxDomainController> m_lootboxDC;
    Injected<LootboxRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    // May be empty: a choice then only closes the popup.
    OnSelected m_onLootboxSelected;
    // Set only if the free chest is taken when the popup is shown.
    ShownTime m_shownTime;

    HAS_FIELDS(LootboxShopController);
};
