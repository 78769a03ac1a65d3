/*
 * Spreads one set of render data over the sections found below the view's object and turns
 * requests to scroll into moves of the list. Sections are wired after the base view and released
 * before it; between the two, SetData may run any number of times, as it leaves the scroll
 * position alone. Readiness and the roulette are each handed to the one section concerned.
 */
#include "screens/liveops/shop/ShopFullView.h"

#include "economy/camp/CampaignDomainController.h"
#include "engine/base/FindBy.h"
#include "engine/ui/ScrollView.h"
#include "screens/liveops/shop/ShopRenderData.h"
#include "screens/liveops/shop/sections/ShopOffersSection.h"
#include "screens/liveops/shop/sections/ShopRouletteSection.h"

FIELDS(ShopFullView, HudView, required(m_scrollRect), required(m_springSale), required(m_offers),
       required(m_roulette))

void ShopFullView::LoadRequiredAssets(Done onLoaded) {
    const CampaignType campaign = m_campaignDC->CurrentCampaignType();
    const char* stall = campaign == CampaignType::Rocks    ? "env.rocksShopScene"
                        : campaign == CampaignType::Cliffs ? "env.cliffsShopScene"
                                                           : "env.shopScene";
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {stall}, [onLoaded = std::move(onLoaded)](ResourceCollection&) { onLoaded(); }, true, false);
}

// Searched for anew on each call, so nothing here has to be kept in step with the scene.
std::vector<ShopSectionView*> ShopFullView::Sections() const {
    return GetObject().AllBelow<ShopSectionView>(true);
}

void ShopFullView::WireWidgets() {
    HudView::WireWidgets();
    for (ShopSectionView* section : Sections()) section->WireWidgets(*this);
    // The share runs from 0 at the bottom to 1 at the top, so a newly wired list starts at its
    // top.
    m_scrollRect->SetScrolledShare({0, 1});
}

void ShopFullView::OnRelease() {
    for (ShopSectionView* section : Sections()) section->Release();
    HudView::OnRelease();
}

void ShopFullView::SetData(const ShopRenderData& data) {
    m_springSale->SetActive(data.springSale);
    for (ShopSectionView* section : Sections()) section->Show(data);
}

void ShopFullView::WhenContentReady(Done onReady) { m_offers->WhenReady(std::move(onReady)); }

void ShopFullView::ShowRoulette(int prizeIndex, Done onStopped) {
    m_roulette->Stop(prizeIndex, std::move(onStopped));
}

void ShopFullView::ScrollToSection(ShopSection section) {
    if (section == ShopSection::Undefined) return;
    const std::vector<ShopSectionView*> sections = Sections();
    const ShopSectionView* target = FindBy(sections, section, &ShopSectionView::Section);
    // A section may be missing or hidden in this shop; the list then stays where it is.
    if (!target || !target->IsActive()) return;
    m_scrollRect->GlideTo(*target->GetObject().Get<Rectangle>(), 1);
}

float ShopFullView::GetScrollPosition() const { return m_scrollRect->ScrolledShare().y; }
void ShopFullView::SetNormalizedPosition(float position) { m_scrollRect->SetScrolledShare({0, position}); }
