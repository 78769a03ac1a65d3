#include "screens/liveops/shop/ShopGemSales.h"

#include "data/InventoryDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/AnimatedCurrencyController.h"
#include "progression/relics/GemUpgradesDomainController.h"
#include "screens/liveops/shop/ShopFullView.h"

void ShopGemSales::Listen(ShopFullView& view, Subscriptions& subscriptions) {
    subscriptions.Listen(view.onCurrencyPackClicked, [this](const CurrencyPack& pack) { SellPack(pack); });
    subscriptions.Listen(view.onBoosterClicked, [this](int packId) { SellBoosters(packId); });
    subscriptions.Listen(view.onGemUpgradeClicked, [this](int index) { SellUpgrade(index); });
}

bool ShopGemSales::CanPay(int price) const {
    const bool canPay = m_inventoryDC->Has(CurrencyType::Premium, price);
    if (!canPay) m_toastController->ShowMessage("#TOAST_NO_GEMS");
    return canPay;
}

void ShopGemSales::SellPack(const CurrencyPack& pack) {
    if (pack.purchasesLeft <= 0 || !CanPay(pack.price)) return;
    const auto buy = [shop = m_shopDC.get(), fly = m_animatedCurrencyController.get(),
                      pack = CurrencyPack(pack)]() mutable {
        if (const std::optional<Currency> bought = shop->PurchasePack(pack)) fly->Show(*bought);
        shop->onShopUpdated.Raise();
    };
    m_messageController->ShowMessage("#SHOP_PURCHASE_CONFIRM", "#SHOP_CONFIRM_PURCHASE",
                                     "#SHOP_PURCHASE_CONFIRM", buy);
}

void ShopGemSales::SellBoosters(int packId) {
    if (!CanPay(ShopDomainController::GetBoosterPackPrice(packId))) return;
    const auto buy = [shop = m_shopDC.get(), fly = m_animatedCurrencyController.get(), packId] {
        if (const std::vector<Currency> bought = shop->PurchaseBoosterPack(packId); !bought.empty())
            fly->Show(bought);
    };
    m_messageController->ShowMessage("#SHOP_PURCHASE_CONFIRM", "#SHOP_BOOSTERS_CONFIRM",
                                     "#SHOP_PURCHASE_CONFIRM", buy);
}

void ShopGemSales::SellUpgrade(int index) {
    const int price = m_gemUpgradesDC->GetPrice(index);
    if (m_gemUpgradesDC->IsMaxLevel(index) || !CanPay(price)) return;
    m_inventoryDC->RemoveCurrency(CurrencyType::Premium, price, CurrencySpendReason::Undefined);
    m_gemUpgradesDC->Upgrade(index);
    m_shopDC->onShopUpdated.Raise();
}
