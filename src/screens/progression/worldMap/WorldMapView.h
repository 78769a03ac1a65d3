#pragma once

#include "presentation/HudView.h"

#include <vector>

class CampaignDomainController;
class Slider;
class WorldMapChapterInfoComponent;
class WorldMapComponent;
struct WorldMapRenderData;

// The campaign as a way through the land, and below it what the camp is worth.
class WorldMapView : public HudView {
public:
    void LoadRequiredAssets(Done onLoaded) override;
    void Initialize(const WorldMapRenderData& data);
    void SetCampValue(const WorldMapRenderData& data);    // and what it would bring

    Event<> onResetButtonClicked, onResetLockedButtonClicked;
    Event<> onUnlockNextAreaButtonClicked, onNextLockedButtonClicked;

protected:
    void WireWidgets() override;

private:
    void ShowChapters(const WorldMapRenderData& data);
    void ShowSale(const WorldMapRenderData& data);

    Injected<CampaignDomainController> m_campaignDC;
    WorldMapComponent* m_map = nullptr;    // none: its scene is missing

    std::vector<WorldMapChapterInfoComponent*> m_chapterCompleted;    // one for each banner
    WorldMapChapterInfoComponent* m_campInfoWidget = nullptr;
    UILocalizedText* m_values1TableLabel = nullptr;    // a line for each value
    UILocalizedText* m_values2TableLabel = nullptr;
    UILocalizedText* m_totalValueLabel = nullptr;

    Object* m_resetInactiveLabel = nullptr;
    Object* m_resetLabel = nullptr;
    Object* m_resetRewardLabel = nullptr;
    Object* m_resetRewardIcon = nullptr;
    UILocalizedText* m_resetRewardQuantityLabel = nullptr;
    Slider* m_resetSlider = nullptr;
    UILocalizedText* m_resetSliderLabel = nullptr;
    BaseButton* m_resetButton = nullptr;
    Object* m_nextAreaPanel = nullptr;
    BaseButton* m_nextAreaUnlockButton = nullptr;

    HAS_FIELDS(WorldMapView);
};
