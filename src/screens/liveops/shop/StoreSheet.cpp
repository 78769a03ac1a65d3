/*
 * Puts a shell price before the player and passes a purchase on to the shop once it is agreed to.
 * Ask decides whether a question is needed at all and opens the sheet; ShowData then fills the
 * dialog for the product that Ask has kept. When the next refill is due the data is shown anew.
 */
#include "screens/liveops/shop/StoreSheet.h"

#include "liveops/shop/ShopDomainController.h"
#include "screens/liveops/shop/StoreTerms.h"

FIELDS(StoreSheet, EntityController)

void StoreSheet::Ask(InAppId product) {
    if (!m_shopDC->IsForSale(product)) return;
    if (m_shopDC->IsStoreFree()) {
        m_shopDC->Buy(product);
        return;
    }
    // Must be set before Open, since ShowData takes the product from here.
    m_product = product;
    Open();
}

void StoreSheet::ShowData(MessageDialogView& view) {
    const bool canPay = m_terms->MissingShells(m_product) == 0;
    DialogMessage message{
        .title = m_terms->NameOf(m_product),
        .textNow = [terms = m_terms.get(), product = m_product] { return terms->TextOf(product); },
        .hasButton2 = canPay,
        .hasCloseButton = canPay,
        .onClose = WhileHere([this] { Shutdown(); })};
    if (canPay)
        message.button = m_messageController->BuyButton(
            [shop = m_shopDC.get(), product = m_product] { return shop->Buy(product); });
    view.SetData(message);
    // With more shells the answer may be another one.
    m_shownTime.EndsAt(m_shopDC->Pouch().NextRefill().time, WhileHere([this] { ShowNewData(*m_view); }));
}

// Every answer sends it away by itself.
void StoreSheet::Hide(MessageDialogView& view) {
    if (!view.IsLeaving()) view.DeactivateAndRelease();
}
