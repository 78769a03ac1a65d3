/*
 * Prices permanent skills in a currency and takes the payment. GetPrice is the one source of the
 * amount, so the check and the payment both include bonuses.
 */
#include "progression/trees/PermanentTreeDomainController.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"

bool PermanentTreeDomainController::PlayerHasRequiredPrice(const SkillNode& node) const {
    const std::optional<Currency> price = GetPrice(node);
    // Without a price a node can't be bought, rather than being free.
    return price && m_inventoryDC->Has(*price);
}

std::optional<Currency> PermanentTreeDomainController::GetPrice(const SkillNode& node) const {
    const Skill* skill = node.AsSkill();
    if (!skill || !skill->price) return std::nullopt;
    const auto& [type, full] = *skill->price;
    return Currency{type, m_statModifierDC->GetPrice(*skill, ModifiableStat::PermanentSkillCost, full)};
}

bool PermanentTreeDomainController::RemoveRequredPrice(const SkillNode& node) {
    if (!PlayerHasRequiredPrice(node)) return false;
    // The check above passes only if there is a price, so it may be dereferenced.
    m_inventoryDC->RemoveCurrency(*GetPrice(node), CurrencySpendReason::Undefined);
    return true;
}

// The campaign is ignored: the same skills serve them all.
std::vector<SkillNode*> PermanentTreeDomainController::GetSkills(CampaignType) const {
    return m_gameDataDC->GetPermanentSkills();
}
