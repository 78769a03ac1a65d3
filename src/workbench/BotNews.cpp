/*
 * Describes the state of the game as short names such as "mine 3" and reports those it has not met
 * before. Each call of Next walks through the current state again, and Note lets a name through
 * only once, by the set of known names. New names gather in m_news until Next hands them over and
 * empties it. Away from the default campaign the names carry its name in front, and NextOfEvent
 * finishes the list.
 */
#include "workbench/BotNews.h"

#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/perks/PerkDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"

#include <fmt/core.h>

#include <utility>

std::string BotNews::Next() {
    const CampaignType campaign = m_campaign->CurrentCampaignType();
    // Empty at home, which also serves as the test for the default campaign below. The prefix
    // keeps mine 3 of an event apart from mine 3 at home.
    const std::string place = m_campaign->IsDefaultCampaign() ? "" : EnumName(campaign) + " ";
    Note(fmt::format("{}chapter {}", place, m_campaign->CurrentCampaign().CurrentAreaIndex()));
    for (const auto& pair : m_mines->MineMap()) Note(fmt::format("{}mine {}", place, pair->mine.Id()));
    LookAt(*m_plans, place + "plan");
    // The name holds no number, so only the first order ever completed in a campaign is news.
    if (m_orders->CompletedOrdersCount(OrderType::Area, 0) > 0) Note(place + "order");
    if (!place.empty()) return NextOfEvent(campaign, place);
    LookAt(*m_traditions, "tradition");
    for (const auto& chief : m_chiefs->Managers()) Note(fmt::format("chief {}", chief->Id()));
    for (const auto& rune : m_runes->Rooms()) Note("rune " + EnumName(rune->Type()));
    for (const RelicDefinition& relic : m_relics->Relics())
        if (m_relics->IsUnlocked(relic.id)) Note(fmt::format("relic {}", relic.id));
    for (const Perk& perk : m_perks->Perks())
        if (perk.Level() > 0) Note(fmt::format("perk {}", perk.Definition().id));
    for (int i = 0; i < m_gemUpgrades->GetUpgradesCount(); ++i)
        if (m_gemUpgrades->GetLevel(i) > 0) Note(fmt::format("gem upgrade {}", i));
    // Returns the text and leaves m_news empty for the next call.
    return std::exchange(m_news, {});
}

// Chiefs of an event go with it; what a player keeps is seen at home.
std::string BotNews::NextOfEvent(CampaignType event, const std::string& place) {
    const int reached =
        m_campaign->GetRewardTable(event)->GetCurrentTier(m_campaign->GetVictoryPoints(event));
    // Goes through all tiers up to the current one, so milestones passed between two calls aren't
    // lost. Tiers count from 0: reaching tier 2 notes milestones 1 to 3.
    for (int tier = 0; tier <= reached; ++tier) Note(fmt::format("{}milestone {}", place, tier + 1));
    return std::exchange(m_news, {});
}

void BotNews::Note(std::string name) {
    // The name has been moved away, so its text is read through the iterator, which points at the
    // entry in the set.
    const auto [known, isNew] = m_known.insert(std::move(name));
    if (isNew) m_news += (m_news.empty() ? "" : ", ") + *known;
}

void BotNews::LookAt(const TreeDomainController& tree, const std::string& name) {
    // Relies on the order of SkillState: Upgradeable and whatever comes after it count as had.
    for (SkillNode* node : tree.Skills())
        if (node->AsSkill() && tree.GetState(*node) >= SkillState::Upgradeable)
            Note(fmt::format("{} {}", name, node->positionId.ToString()));
}
