/*
 * Opens the chest popup for a caller that wants a chest's id back. Initialize takes the callback,
 * ShowData connects it with the view, and GetViewRenderData makes the list of tiles.
 */
#pragma once

#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/chests/LootboxShopView.h"

class ToastController;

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
    OnSelected m_onLootboxSelected;
    // Waits for the free chest's return, so that an open popup can offer it then.
    ShownTime m_shownTime;

    HAS_FIELDS(LootboxShopController);
};
