/*
 * Gathers a snapshot of all that the beacon's panel shows, from the beacon, the inventory, the
 * unseen rewards, the ads and the map modifiers. It changes none of them, so the panel can ask for
 * a new one after each change.
 */
#include "screens/economy/beacon/BeaconRenderData.h"

#include "core/IdleNotation.h"
#include "data/InventoryDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "presentation/currency/UnseenRewards.h"
#include "progression/trees/MapModifierController.h"
#include "services/ads/AdDomainController.h"

BeaconRenderData BeaconRenderData::Factory::Create() const {
    BeaconRenderData data;
    for (const auto& [id, set] : m_beaconDC->Sets()) {
        const auto mines = m_beaconDC->GetMineRange(id);
        // A set without mines gets no row; BeaconController dereferences the range unchecked when
        // a row is clicked.
        if (!mines) continue;
        data.sets.push_back({
            .setId = id,
            .mines = std::to_string(mines->first) + "-" + std::to_string(mines->second),
            .mineRate = set.GetStatMultiplier(MineStat::MiningRate),
            .shipSpeed = set.GetStatMultiplier(MineStat::ShippingSpeed),
            .loadCapacity = set.GetStatMultiplier(MineStat::LoadCapacity),
            .isAtTop = set.MaxLevelReached(),
            .upgradePrice = BigAmount(set.UpgradePrice()).ToIdleString(),
            // It would be paid and do nothing as long as no beacon stands.
            .canUpgrade = m_beaconDC->IsUnlocked() && m_beaconDC->UpgradeAvailable(id),
        });
    }
    const BigAmount tokens = m_inventoryDC->GetCurrencyQuantity(CurrencyType::AdToken);
    // With 50 tokens held and 20 unseen, the counter shows 30; with 10 held and 20 unseen, the
    // floor below makes it 0.
    const BigAmount seen = tokens - m_unseenRewards->Unseen(CurrencyType::AdToken);
    data.adTokens = idleNotation::Held(BigAmount::Max(seen, 0));
    data.ownsNoAds = m_adDC->NoAdsEnabled();
    data.isDailyGiftTaken = m_beaconDC->NoAdsClaimed();
    // Needs the unlocked feature and at least something spent.
    data.canTakeBack =
        m_mapModController->IsFeatureUnlocked(MapFeature::BeaconReset) && m_beaconDC->GetTokensSpent() > 0;
    return data;
}
