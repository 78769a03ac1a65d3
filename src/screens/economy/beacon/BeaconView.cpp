/*
 * Shows the sets of mines as a list of tiles and passes clicks on as events. SetData stores the
 * data, fills the labels and then the list, whose tiles read from the stored copy; an upgrade
 * click goes out with the id of its set. What a click leads to is up to whoever listens.
 */
#include "screens/economy/beacon/BeaconView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(BeaconView, HudView, required(m_adTokensLabel), required(m_mineSetTemplate),
       required(m_resetButtonContainer), required(m_resetButton), required(m_noAdsContainer),
       required(m_noAdsLabel), required(m_noAdsButton))

void BeaconView::WireWidgets() {
    HudView::WireWidgets();
    for (const auto& [button, event] :
         {std::pair(m_resetButton, &resetClicked), std::pair(m_noAdsButton, &noAdsClicked)})
        ReSetButtonCallback(button, Tell(*event));
}

void BeaconView::SetData(BeaconRenderData data) {
    // The tile callback below reads m_renderData by index whenever it runs, so the new data must
    // be in place before the list is refreshed.
    m_renderData = std::move(data);
    m_adTokensLabel->SetText(m_renderData.adTokens);
    m_noAdsContainer->SetActive(!m_renderData.isDailyGiftTaken);
    m_noAdsLabel->SetText(m_renderData.ownsNoAds ? "#BEACON_NO_ADS_REWARD" : "#BEACON_NO_ADS");
    m_noAdsButton->SetText(m_renderData.ownsNoAds ? "#AD_CLAIM" : "#AD_NO_ADS");
    m_noAdsButton->SetNotification(m_renderData.ownsNoAds);

    const int count = static_cast<int>(m_renderData.sets.size());
    // An unchanged number of sets only needs a refresh; another number, say 4 after 3, needs the
    // list shut down and built anew with that count.
    if (m_mineSetList.Count() == count) {
        m_mineSetList.Reinitialize();
    } else {    // a further set was opened since
        m_mineSetList.Shutdown();
        m_mineSetList.Initialize(m_mineSetTemplate, count, [this](BeaconMineSetTileView& tile, int index) {
            const BeaconMineSetRenderData& set = m_renderData.sets[index];
            tile.SetData(set, Tell(upgradeClicked, set.setId));
        });
    }
    m_resetButtonContainer->SetActive(m_renderData.canTakeBack);
    m_resetButtonContainer->SetPlaceInParent(
        static_cast<int>(m_resetButtonContainer->Parent()->Children().size()));
}

Object& BeaconView::TokenCounter() const { return *m_adTokensLabel->GetObject().Parent(); }
const Object& BeaconView::NoAdsButton() const { return m_noAdsButton->GetObject(); }

void BeaconView::OnRelease() {
    m_mineSetList.Shutdown();
    HudView::OnRelease();
}
