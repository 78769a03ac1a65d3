/*
 * Draws one tier of the track as a single reward, with a relic's picture in place of the currency
 * where the tier brings one.
 */
#include "screens/liveops/season/SeasonPassRewardComponent.h"

#include "presentation/widgets/BaseTileView.h"
#include "screens/liveops/pass/BattlePassRenderData.h"
#include "screens/liveops/pass/PassRewardComponent.h"

FIELDS(SeasonPassRewardComponent, Component, optional(m_relicView), required(m_passReward))

void SeasonPassRewardComponent::Initialize(const PassRewardTierRenderData& tier,
                                           const std::string& relicImage, ResourceLoader& loader) {
    // The free slot wins: the pass slot is drawn only if the free one has no state.
    const bool isFree = tier.freeRewardRenderData.state != PassRewardState::UNDEFINED;
    m_passReward->Init(isFree ? tier.freeRewardRenderData : tier.passRewardRenderData);
    if (!m_relicView) return;
    m_relicView->GetObject().SetActive(!relicImage.empty());
    // Relic and currency exclude each other, so exactly one of them is switched on.
    m_passReward->ShowCurrency(relicImage.empty());
    const auto relic = std::make_shared<TileRenderData>();
    relic->imageKey = relicImage;
    m_relicView->InitWidgets(relic, loader);
}

void SeasonPassRewardComponent::Shutdown() {
    if (m_relicView) m_relicView->Shutdown();
}
