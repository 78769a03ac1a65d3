/*
 * Turns taps on gem-priced goods into purchases. Packs of currency and of boosters pass a price
 * check, then a question, and are bought only in the callback that the question runs. Upgrades
 * skip the question: they are paid for and raised on the spot. After a currency pack or an upgrade
 * onShopUpdated is raised, so that the shop can be shown anew.
 */
#include "screens/liveops/shop/ShopGemSales.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "liveops/shop/GemUpgradesDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UICurrencyItem.h"
#include "screens/liveops/shop/ShopFullView.h"

void ShopGemSales::Listen(ShopFullView& view, Subscriptions& subscriptions) {
    subscriptions.Listen(view.onCurrencyPackClicked, [this](const CurrencyPack& pack) { SellPack(pack); });
    subscriptions.Listen(view.onBoosterClicked, [this](int packId) { SellBoosters(packId); });
    subscriptions.Listen(view.onGemUpgradeClicked, [this](int index) { SellUpgrade(index); });
}

// Takes no gems, only compares and shows the toast. For packs the balance may change before the
// question is answered, so the purchase itself has to report whether it went through.
bool ShopGemSales::CanPay(int price) const {
    const bool canPay = m_inventoryDC->Has(CurrencyType::Premium, price);
    if (!canPay) m_toastController->ShowMessage("#TOAST_NO_GEMS");
    return canPay;
}

void ShopGemSales::SellPack(const CurrencyPack& pack) {
    if (pack.purchasesLeft <= 0 || !CanPay(pack.price)) return;
    // Captures the services and a copy of the pack, not `this` or the reference: the answer may
    // come after both the shop and its render data have gone.
    const auto buy = [shop = m_shopDC.get(), flight = m_rewardFlight.get(),
                      pack = CurrencyPack(pack)]() mutable {
        const std::optional<Currency> bought = shop->PurchasePack(pack);
        if (bought) flight->Show({*bought});
        // Raised after a failed purchase too, so the tile shows what is true now.
        shop->onShopUpdated.Raise();
        return bought.has_value();
    };
    m_messageController->AskToBuy(
        {{UICurrencyItem::PictureOf(pack.type, !m_tables->IsMain()), pack.count.ToIdleString()}},
        "#SHOP_CONFIRM_PURCHASE", pack.price, buy);
}

void ShopGemSales::SellBoosters(int packId) {
    const int price = ShopDomainController::GetBoosterPackPrice(packId);
    if (!CanPay(price)) return;
    const auto buy = [shop = m_shopDC.get(), flight = m_rewardFlight.get(), packId] {
        const std::vector<Currency> bought = shop->PurchaseBoosterPack(packId);
        if (!bought.empty()) flight->Show(bought);
        return !bought.empty();
    };
    // Each kind is listed with the full pack size: the size counts per kind and isn't shared out
    // among them.
    std::vector<DialogMessage::Good> goods;
    for (const CurrencyType kind : ShopDomainController::boosterPackKinds)
        goods.push_back({UICurrencyItem::PictureOf(kind),
                         std::to_string(ShopDomainController::GetBoosterPackSize(packId))});
    m_messageController->AskToBuy(std::move(goods), "#SHOP_CONFIRM_PURCHASE", price, buy);
}

void ShopGemSales::SellUpgrade(int index) {
    const int price = m_gemUpgradesDC->GetPrice(index);
    // The top level is tested first, so a finished upgrade doesn't complain about missing gems.
    if (m_gemUpgradesDC->IsMaxLevel(index) || !CanPay(price)) return;
    m_inventoryDC->RemoveCurrency(CurrencyType::Premium, price, CurrencySpendReason::Undefined);
    m_gemUpgradesDC->Upgrade(index);
    m_shopDC->onShopUpdated.Raise();
}
