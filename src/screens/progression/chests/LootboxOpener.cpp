/*
 * Turns rolled chest contents into the player's property and then into what the opening screen
 * shows. Open sends each content through Take, which grants it and describes it, then saves,
 * reports the number of chests and enters the screen. As the grants and the save come first, the
 * screen has nothing left to do but show. The developer command at the end rolls its own chests
 * and goes the same way.
 */
#include "screens/progression/chests/LootboxOpener.h"

#include "economy/camp/CampaignDomainController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/chests/LootboxOpenActivity.h"
#include "services/saves/ProfileController.h"

void LootboxOpener::Open(const Contents& contents) { Open(contents, m_campaignDC->CurrentCampaignType()); }

void LootboxOpener::Open(const Contents& contents, CampaignType owner) {
    // Nothing to open: no save, no report, and no empty screen.
    if (contents.empty()) return;
    auto data = std::make_shared<LootboxOpenActivity::TransitionData>();
    // The order counts, as each Take grants before the next one looks: a chief who is in two
    // chests can be new in the first, but not in the second.
    for (const LootboxUnboxedContent& content : contents) data->chests.push_back(Take(content, owner));
    m_profileController->Save();
    m_lootboxDC->NotifyChestsOpened(static_cast<int>(contents.size()));
    m_viewTransitionController->EnterActivity<LootboxOpenActivity>(data, TransitionType::NoTransition);
}

// The cards show the chiefs as this chest has left them: the next one may bring more of the same.
OpenedLootbox LootboxOpener::Take(const LootboxUnboxedContent& content, CampaignType owner) {
    const Lootbox* lootbox = m_lootboxDC->GetLootbox(content.lootboxId);
    OpenedLootbox opened{.modelName = lootbox ? lootbox->modelName : "", .valorTokens = content.valorTokens};
    std::shared_ptr<const ManagerInventory> chiefs = m_lootboxDC->ChiefsOf(owner);
    // Asked before Grant, so that the chiefs of this very chest don't count as owned already.
    for (const auto& [id, count] : content.managers) opened.cards.push_back({.isNew = !chiefs->Has(id)});
    m_lootboxDC->Grant(content, owner);
    // Fetched again after Grant, since the cards are to show the state it has led to.
    chiefs = m_lootboxDC->ChiefsOf(owner);
    auto card = opened.cards.begin();
    for (const auto& [id, count] : content.managers)
        if (const Manager20* chief = chiefs->GetManager(id))
            card++->chief = m_manager20RenderDataFactory->CreateWithCounter(*chief, count, *chiefs);
    // Cuts off the cards left over without a chief, as LootboxOpenView::ShowCard reads the chief
    // unchecked.
    opened.cards.erase(card, opened.cards.end());
    return opened;
}

static const DeveloperCommand kOpenLootboxOpen(
    "open LootboxOpen", "so many chests of that kind, from 0 to 3, for nothing",
    [](Services& game, int id, std::optional<int> count) -> std::string {
        auto& chests = game.Get<LootboxDomainController>();
        const Lootbox* lootbox = chests.GetLootbox(id);
        if (!lootbox) return "there is no such chest";
        if (!game.Get<CampaignDomainController>().IsDefaultCampaign())
            return "chests are opened in the main camp";
        LootboxOpener::Contents contents;
        // Without a count it is one chest. A count of 0 leaves the list empty, and Open then
        // returns at once.
        for (int i = 0; i < count.value_or(1); ++i) contents.push_back(chests.GetLootboxContent(*lootbox));
        game.Get<LootboxOpener>().Open(contents);
        return "";
    });
