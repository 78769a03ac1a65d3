#pragma once

#include "progression/chests/LootboxDomainController.h"
#include "screens/progression/chests/OpenedLootbox.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

class ProfileController;
class ViewTransitionController;

// For every screen that sells or pays chests. It has them rolled, and hands them over in the same step in
// which it takes the price or marks the claim:
//
//     if (const auto content = m_lootboxDC->BuyLootbox(chest)) m_lootboxOpener->Open({*content});
//
// What is in them is the player's at once. Then one chest after the other falls from the sky and shows it, on
// a screen of its own. Its end leads back to the screen that is left now, entered as that one's
// GetActivityEntranceData says. Popups have to go first.
class LootboxOpener {
public:
    using Contents = std::vector<LootboxUnboxedContent>;
    void Open(const Contents& contents);
    void Open(const Contents& contents, CampaignType owner);    // events pay chests of the main campaign

private:
    OpenedLootbox Take(const LootboxUnboxedContent& content, CampaignType owner);

    Injected<CampaignDomainController> m_campaignDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<Manager20RenderData::Factory> m_manager20RenderDataFactory;
    Injected<ProfileController> m_profileController;
    Injected<ViewTransitionController> m_viewTransitionController;
};
