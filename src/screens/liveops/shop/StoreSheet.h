#pragma once

#include "liveops/shop/InAppId.h"
#include "presentation/MessageDialogView.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"

class ShopDomainController;
class StoreTerms;

// Stands before every purchase for shells: asks whether the price is fine, or says how many shells are
// missing and when the next ones come. What it sells is granted once it has gone.
class StoreSheet : public ViewOwner<MessageDialogView> {
public:
    // What can't be bought now isn't asked about. A free store hands over without a question.
    void Ask(InAppId product);

private:
    void ShowData(MessageDialogView& view) override;
    void Hide(MessageDialogView& view) override;

    Injected<ShopDomainController> m_shopDC;
    Injected<MessageController> m_messageController;
    Injected<StoreTerms> m_terms;

    InAppId m_product = InAppId::Undefined;
    ShownTime m_shownTime;

    HAS_FIELDS(StoreSheet);
};
