/*
 * Shows a pack twice over: as a few fixed pictures and as a list with a row per currency.
 * Initialize draws both from the same content, after the shared terms, and OnRelease takes the
 * rows down.
 */
#include "screens/liveops/offers/OfferPackView.h"

#include "core/LocalizationManager.h"
#include "economy/camp/CampaignTables.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/offers/OfferDetailedRenderData.h"

FIELDS(OfferGoodView, UICurrencyItem, required(m_nameLabel))
FIELDS(OfferPackView, OfferView, required(m_discountLabel), required(m_pictures), required(m_goodTemplate))
FIELDS(OfferBoostersView, OfferPackView)
FIELDS(OfferRedRockPackView, OfferPackView)

void OfferGoodView::Show(const Currency& good) {
    InitItem(good.type, good.quantity);
    m_nameLabel->SetText(LocalizationManager::GetKey(good.type));
}

void OfferPackView::Initialize(const RenderData& data) {
    ShowTerms(data);
    m_discountLabel->SetKey("#OFFERS_VALUE_DISCOUNT", {data.discount});
    for (size_t i = 0; i < m_pictures.size(); ++i) {
        const bool isUsed = i < data.content.size();
        // With three pictures, a pack of two currencies hides the third; a fourth currency would
        // stand in the list only.
        m_pictures[i]->GetObject().SetActive(isUsed);
        if (isUsed)
            m_pictures[i]->SetPicture(UICurrencyItem::PictureOf(data.content[i].type, !m_tables->IsMain()));
    }
    // Rows of an earlier Initialize go before the new ones are built.
    m_goods.Shutdown();
    m_goods.Initialize(m_goodTemplate, static_cast<int>(data.content.size()),
                       [&data](OfferGoodView& good, int index) { good.Show(data.content[index]); });
}

void OfferPackView::OnRelease() {
    m_goods.Shutdown();
    OfferView::OnRelease();
}
