/*
 * Draws the campaign map with its chapter markers, and the panel with the camp's value and sale.
 * The map scene is loaded before the screen opens, and a failed load leaves m_map null, which the
 * drawing code accepts. Initialize does the full fill, while SetCampValue can be called again by
 * itself to refresh the amounts. Button presses leave as events, and the view decides nothing
 * about them.
 */
#include "screens/progression/worldMap/WorldMapView.h"

#include "core/IdleNotation.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/Log.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "scene/camera/CameraRig.h"
#include "scene/worldMap/WorldMapBanner.h"
#include "scene/worldMap/WorldMapComponent.h"
#include "screens/progression/worldMap/WorldMapChapterInfoComponent.h"
#include "screens/progression/worldMap/WorldMapRenderData.h"

#include <fmt/core.h>

#include <algorithm>

FIELDS(WorldMapView, HudView, required(m_chapterCompleted), required(m_campInfoWidget),
       required(m_values1TableLabel), required(m_values2TableLabel), required(m_totalValueLabel),
       required(m_resetInactiveLabel), required(m_resetLabel), required(m_resetRewardLabel),
       required(m_resetRewardIcon), required(m_resetRewardQuantityLabel), required(m_resetSlider),
       required(m_resetSliderLabel), required(m_resetButton), required(m_nextAreaPanel),
       required(m_nextAreaUnlockButton))

void WorldMapView::LoadRequiredAssets(Done onLoaded) {
    m_map = nullptr;    // of the last visit
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResource(
        m_campaignDC->CurrentCampaign().Definition().worldMapResourceName,
        [this, onLoaded](ResourceHandle& map) {
            // Stored before onLoaded runs, so that whatever follows it finds the map in place. The
            // error path calls onLoaded too, with m_map still null.
            m_map = map.SceneObject()->Get<WorldMapComponent>();
            onLoaded();
        },
        true, [onLoaded](const ResourceError&) { onLoaded(); });
}

void WorldMapView::WireWidgets() {
    HudView::WireWidgets();
    // Each of the two buttons gets a pair of callbacks: one for the open state, and one with the
    // refusal sound for the locked state.
    ReSetButtonCallback(m_resetButton, Tell(onResetButtonClicked),
                        Tell(AudioEvent::UI_REFUSED, onResetLockedButtonClicked));
    ReSetButtonCallback(m_nextAreaUnlockButton, Tell(onUnlockNextAreaButtonClicked),
                        Tell(AudioEvent::UI_REFUSED, onNextLockedButtonClicked));
}

void WorldMapView::Initialize(const WorldMapRenderData& data) {
    ShowChapters(data);
    SetCampValue(data);
    // After the last area there is no next one to unlock, so the whole panel goes.
    m_nextAreaPanel->SetActive(!data.lastAreaReached);
    m_nextAreaUnlockButton->SetInteractable(data.isNextAreaReady);
    m_nextAreaUnlockButton->SetGlowing(data.isNextAreaReady);
}

void WorldMapView::ShowChapters(const WorldMapRenderData& data) {
    // All markers are hidden first, and those reached are shown again below. This also leaves none
    // visible when the map is missing.
    for (const WorldMapChapterInfoComponent* marker : m_chapterCompleted)
        marker->GetObject().SetActive(false);
    // Null without a map, or when the map gives no banner for this index. The camp widget is then
    // hidden, since it would have nothing to stand at.
    WorldMapBanner* here = m_map ? m_map->Banner(data.currentAreaIndex) : nullptr;
    m_campInfoWidget->GetObject().SetActive(here);
    if (!m_map) return;

    const size_t banners = m_map->Banners().size();
    // Differing lengths are logged but do not stop the drawing, because the limit below keeps the
    // indices inside the shortest list.
    if (banners != m_chapterCompleted.size()) LogError(this, "Arrays must be the same length");
    if (data.areaNames.size() > banners)
        LogError(this, "Not enough map banners. Areas count: {} Banners count: {}", data.areaNames.size(),
                 banners);
    m_map->ShowWayTo(data.currentAreaIndex);
    // One past the last chapter to mark, the current one included. With 8 banners, 8 markers, 10
    // names and current index 2, this is min(8, 8, 10, 3) = 3, so the loop ends with chapter 2.
    const auto reached = std::min({banners, m_chapterCompleted.size(), data.areaNames.size(),
                                   static_cast<size_t>(data.currentAreaIndex) + 1});
    // Markers, banners and names share one index. Markers before FirstChapter stay hidden, and if
    // that is not below the limit the loop does nothing.
    for (size_t i = static_cast<size_t>(m_map->FirstChapter()); i < reached; ++i) {
        m_chapterCompleted[i]->SetData(m_map->Banners()[i]->UIAnchor(), static_cast<int>(i),
                                       data.areaNames[i]);
        m_chapterCompleted[i]->GetObject().SetActive(true);
    }
    if (!here) return;
    here->SetBannerActive(true);
    m_campInfoWidget->SetAnchor(&here->UIAnchor());
    m_map->Rig().MoveFromOffset({-8, 0, 0}, 5, Ease::OutCubic, true);
}

void WorldMapView::SetCampValue(const WorldMapRenderData& data) {
    // Three amounts go into one label, a line each, so their order has to match the captions
    // beside them.
    const auto table = [](const BigAmount& first, const BigAmount& second, const BigAmount& third) {
        return fmt::format("{}\n{}\n{}", first.ToIdleString(), second.ToIdleString(), third.ToIdleString());
    };
    m_values1TableLabel->SetText(table(data.campValue, data.minesValue, data.cashValue));
    m_values2TableLabel->SetText(table(data.oreValue, data.refinedValue, data.itemsValue));
    m_totalValueLabel->SetText(data.totalValue.ToIdleString());
    ShowSale(data);
}

void WorldMapView::ShowSale(const WorldMapRenderData& data) {
    const bool isReached = data.isResetThresholdReached;
    // The sale parts and the progress parts exclude each other: reaching the threshold shows the
    // label and reward, and until then the slider and the inactive label stand there.
    for (Object* part :
         {m_resetLabel, m_resetRewardLabel, m_resetRewardIcon, &m_resetRewardQuantityLabel->GetObject()})
        part->SetActive(isReached);
    m_resetRewardQuantityLabel->SetText(std::to_string(data.reward));
    m_resetInactiveLabel->SetActive(!isReached);
    m_resetSlider->GetObject().SetActive(!isReached);
    m_resetSlider->SetValue(data.resetThresholdRate);
    m_resetSliderLabel->SetText(idleNotation::OutOf(data.totalValue, data.resetThreshold));
    m_resetButton->SetInteractable(isReached);
}
