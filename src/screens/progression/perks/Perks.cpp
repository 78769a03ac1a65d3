/*
 * Runs the perk panel: the view lists perks by rarity, and the controller opens crystals. A click
 * on the button reaches HandleOpenClicked, which spends a token, draws a perk, saves, builds the
 * data anew and then lets the view show the drawn tile. The tiles read from m_perks, so
 * SetViewData replaces that before it touches the list.
 */
#include "screens/progression/perks/Perks.h"

#include "data/InventoryDomainController.h"
#include "engine/ui/Rectangle.h"
#include "presentation/ToastController.h"
#include "presentation/animation/Motion.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "services/saves/ProfileController.h"

FIELDS(PerkPanelView, HudView, required(m_subtitle), required(m_perkTokenCountLabel), required(m_openButton),
       required(m_scrollRect), required(m_listItemTemplate), required(m_commonTitle), required(m_rareTitle),
       required(m_epicTitle), required(m_legendaryTitle), required(m_mythicTitle), required(m_divineTitle))
FIELDS(PerkController, EntityController)

void PerkPanelView::WireWidgets() {
    HudView::WireWidgets();
    // The click gets through without a token too, so that the controller can answer with a toast.
    TellAlsoWhenGrey(m_openButton, onOpenButtonClicked);
}

void PerkPanelView::SetViewData(const PerkViewRenderData& data) {
    m_subtitle->SetKey("#PERKS_TOTAL", {data.totalPerks});
    m_perkTokenCountLabel->SetText(data.perkTokenCount.ToText());
    m_openButton->SetInteractable(data.perkTokenCount >= 1);
    m_perks = data.perkRenderData;
    // They are always the same.
    if (m_perkScrollList.IsInitialized()) return m_perkScrollList.Reinitialize();
    // Done once; later calls return above. The callback captures this and not the data, so it
    // finds the new perks in m_perks.
    m_perkScrollList.Initialize(
        m_listItemTemplate, static_cast<int>(m_perks.size()),
        [this](PerkTileView& tile, int index) { tile.InitWidgets(m_perks[index], m_resourceLoader); });
    m_perkScrollList.Group<PerkRarity>({{PerkRarity::Common, m_commonTitle},
                                        {PerkRarity::Rare, m_rareTitle},
                                        {PerkRarity::Epic, m_epicTitle},
                                        {PerkRarity::Legendary, m_legendaryTitle},
                                        {PerkRarity::Mythic, m_mythicTitle},
                                        {PerkRarity::Divine, m_divineTitle}},
                                       [&](int index) { return m_perks[index]->rarityTier; });
}

// Needs a list that SetViewData has built. The index counts through all perks, not those of one
// rarity.
void PerkPanelView::ShowDrawn(int index) {
    constexpr float kWay = 0.3f;
    Object& tile = m_perkScrollList.GetItemForIndex(index)->GetObject();
    m_scrollRect->GlideTo(*tile.Get<Rectangle>(), kWay);
    motion::Punch(tile, kWay);
}

void PerkPanelView::OnRelease() {
    m_perkScrollList.Shutdown();
    HudView::OnRelease();
}

void PerkController::ShowData(PerkPanelView& view) {
    m_subscriptions.Listen(view.onOpenButtonClicked, [this] { HandleOpenClicked(); });
    m_audioSystem->PostEvent(AudioEvent::UI_ROOMS_OPENED);
    view.SetViewData(m_perkViewRenderDataFactory->Create());
}

void PerkController::HandleOpenClicked() {
    // Checked here as well, since the button also reports clicks while it is grey.
    if (!m_inventoryDC->Has(CurrencyType::PerkToken, 1))
        return m_toastController->ShowMessage("#TOAST_NO_PERKCRYSTAL");
    m_inventoryDC->RemoveCurrency(CurrencyType::PerkToken, 1, CurrencySpendReason::Undefined);
    const Perk& drawn = m_perkDC->AddRandomPerk();
    m_audioSystem->PostEvent(AudioEvent::UI_SKILL_UNLOCKED);
    m_profileController->Save();
    m_view->SetViewData(m_perkViewRenderDataFactory->Create());
    // Works because the drawn perk lies in the array of Perks: the fifth element gives 4, the
    // index of its tile.
    m_view->ShowDrawn(static_cast<int>(&drawn - m_perkDC->Perks().data()));
}
