/*
 * Pays into the inventory if the player is in the main camp or the currency is permanent, and
 * otherwise into the saved wallet of the main campaign.
 */
#include "economy/camp/MainCampWallet.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/GameState.h"

void MainCampWallet::Add(const Currency& paid) {
    if (m_tables->IsMain() || m_inventoryDC->IsPermanent(paid.type)) return m_inventoryDC->AddCurrency(paid);
    const CampaignType main = m_gameConstants->defaultCampaignType;
    const Json* saved = m_gameState->GetNode(main, {"inventory", "currency"});
    if (!saved) return;    // whoever has left the main camp has left a wallet there
    Json wallet = *saved;
    Json& held = wallet[EnumName(paid.type)];
    // Balances are saved as text. One that can't be parsed counts as 0, so a payment of 50 leaves
    // 50.
    held = (BigAmount::Parse(held.ToText()).value_or(0) + paid.quantity).ToText();
    m_gameState->ReplaceNode(main, std::move(wallet), {"inventory", "currency"});
}
