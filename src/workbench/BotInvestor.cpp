/*
 * Collects what is free and turns it, along with gems, cards and tokens, into progress that lasts.
 * Chests are opened before chiefs are promoted and runes are raised, so their content can be used
 * in the same visit. Most steps repeat one small purchase until the controller refuses it, which
 * is also what ends their loops. Between visits the class itself remembers only m_savings, the
 * gems that chests must leave alone.
 */
#include "workbench/BotInvestor.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/perks/PerkDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"

#include <fmt/core.h>

#include <iterator>
#include <optional>

namespace {
constexpr int kFavouriteChest = 1;    // the most cards for a gem
constexpr int kWorthATap = 10;        // valor
}    // namespace

void BotInvestor::Play() {
    const Campaign& campaign = m_campaign->CurrentCampaign();
    if (campaign.IsShopSectionActive(ShopSection::ValorGenerator) &&
        m_valorDrum->ValorGenerated() >= kWorthATap)
        m_valorDrum->ClaimValor();
    if (campaign.IsShopSectionActive(ShopSection::Resources)) CollectPresents();
    if (campaign.IsShopSectionActive(ShopSection::ChestShop)) OpenChests();
    PromoteChiefs();
    CarveRunes();
    FeedBeacon();
    SpendTokens();
}

std::string BotInvestor::Possessions() const {
    return fmt::format("{} chiefs with {} promotions, {} runes with {} levels, {} perks",
                       m_chiefs->Managers().size(), m_chiefs->GetTotalUpgrades(), m_runes->Rooms().size(),
                       m_runes->GetTotalUpgrades(), m_perks->CountTotalPerks());
}

void BotInvestor::CollectPresents() {
    // Ends only because each claim lowers the count of freebies.
    while (m_shop->Freebies().FreebieCount() > 0)
        for (const Currency& present : m_shop->Freebies().ClaimFreebie()) m_inventory->AddCurrency(present);
}

void BotInvestor::OpenChests() {
    if (const auto chest = m_chests->OpenFreeLootbox()) Open(*chest);
    const Lootbox& favourite = *m_chests->GetLootbox(kFavouriteChest);
    // The savings must remain after the purchase: at a price of 80 and savings of 300 it takes 380
    // gems. With 450 one chest is bought, and the 370 left are too few for a second.
    while (m_inventory->Has(CurrencyType::Premium, favourite.price.quantity + m_savings)) {
        const auto chest = m_chests->BuyLootbox(favourite);
        // Without this a refused purchase would be tried forever, as the gems stay the same.
        if (!chest) break;
        Open(*chest);
    }
}

// Free and bought chests both pass through here, so both are counted before their content is
// granted.
void BotInvestor::Open(const LootboxUnboxedContent& chest) {
    m_chests->NotifyChestsOpened(1);
    m_chests->Grant(chest);
}

void BotInvestor::PromoteChiefs() {
    // One promotion a round, then a new search, because the promoted chief's price and cards have
    // changed.
    for (bool isPromoted = true; isPromoted;) {
        const Manager20* cheapest = nullptr;
        BigAmount lowest = BigAmount::Infinity();
        for (const auto& chief : m_chiefs->Managers()) {
            const auto [cards, valor] = m_chiefs->GetUpgradePrice(*chief);
            // Cards only decide whether a chief qualifies; the valor decides which one is
            // cheapest. Of equal prices the first stays.
            if (chief->IsMaxLevel() || m_chiefs->GetDuplicateCount(chief->Id()) < cards || valor >= lowest)
                continue;
            cheapest = chief.get();
            lowest = valor;
        }
        // No candidate or a refusal ends the loop. When the cheapest can't be paid, the dearer
        // ones needn't be tried.
        isPromoted = cheapest && m_chiefs->PromoteManager(cheapest->Id());
    }
}

void BotInvestor::CarveRunes() {
    // Takes the first room of each offer. A refusal has to break, or the same offer would come
    // back without end.
    while (const auto offer = m_runes->GetNextAvailableRooms())
        if (!m_runes->UnlockRoom(offer->unlockableRooms.front()->type)) break;
    for (bool isRaised = true; isRaised;) {
        std::optional<RoomType> cheapest;
        for (const auto& rune : m_runes->Rooms())
            if (!rune->MaxLevel() && (!cheapest || m_runes->GetRoomUpgradePrice(rune->Type()) <
                                                       m_runes->GetRoomUpgradePrice(*cheapest)))
                cheapest = rune->Type();
        // Nothing left to raise and a refused upgrade both end the loop.
        isRaised = cheapest && m_runes->UpgradeRoom(*cheapest);
    }
}

// The latest mines earn the most.
void BotInvestor::FeedBeacon() {
    if (!m_beacon->IsUnlocked() || m_beacon->Sets().Empty()) return;
    // Takes the last key as the latest mine, which needs sets sorted by mine. The check for empty
    // sets above is needed too, as there is nothing before the end of an empty container.
    const int latest = std::prev(m_beacon->Sets().end())->first;
    while (m_beacon->Upgrade(latest, MineStat::MiningRate)) {
    }
}

void BotInvestor::SpendTokens() {
    // One pass, at most one purchase for each node. The price is checked when a node's turn comes,
    // after earlier ones were paid.
    for (SkillNode* node : m_traditions->Skills())
        if (Skill* skill = node->AsSkill(); skill && m_traditions->PlayerHasRequiredPrice(*node))
            m_traditions->PurchaseSkill(*skill);
    while (m_inventory->Has(CurrencyType::PerkToken, 1)) {
        m_inventory->RemoveCurrency(CurrencyType::PerkToken, 1, CurrencySpendReason::Undefined);
        m_perks->AddRandomPerk();
    }
}
