/*
 * Declares the popup's view, which hands the chests to its component and sends their taps out
 * again.
 */
#pragma once

#include "presentation/PopupView.h"
#include "screens/progression/chests/LootboxShopComponent.h"

// The chests for which the hall of chiefs sends.
class LootboxShopView : public PopupView {
public:
    void Initialize(const LootboxShopComponent::Lootboxes& lootboxes);

    // The data is lent for the length of the call.
    Event<const LootboxRenderData&> onLootboxClicked;
    Event<const LootboxRenderData&> onLootboxInactiveClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    LootboxShopComponent* m_lootboxShopComponent = nullptr;

    HAS_FIELDS(LootboxShopView);
};
