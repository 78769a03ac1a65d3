#pragma once

#include "presentation/widgets/BaseTileView.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

class Shape;
class Slider;
class StarsWidget;
class UILocalizedText;

// A chief's card, or only his face at his work. Each place shows of him what its part has room for.
class Manager20TileView : public Tile<Manager20RenderData, SelectableTileView> {
public:
    // Where a chief may stand: him, or what the place shows without one.
    void ShowOrClear(const std::shared_ptr<Manager20RenderData>& chief, Object& placeholder,
                     ResourceLoader& loader);
    void ShowValorCost(bool isPayable);    // of the next level

protected:
    void Show(const Manager20RenderData& data) override;
    void OnSwitchOn() override;

private:
    void ShowWhoHeIs(const Manager20RenderData& data);
    void ShowStat(const Manager20RenderData& data);
    void ShowBar(const Manager20RenderData& data);
    void UpdateHighlight();

    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_nicknameLabel = nullptr;
    UILocalizedText* m_attributesLabel = nullptr;
    StarsWidget* m_starsWidget = nullptr;
    UILocalizedText* m_levelLabel = nullptr;
    bool m_showLevelCap = false;
    Object* m_rarityPlate = nullptr;    // gold over copper

    Image* m_statImage = nullptr;
    UILocalizedText* m_description1Label = nullptr;
    UILocalizedText* m_description2Label = nullptr;
    UILocalizedText* m_statValueLabel = nullptr;
    UILocalizedText* m_statValueNextLabel = nullptr;
    UILocalizedText* m_statDeltaLabel = nullptr;
    Object* m_multiplierPlate = nullptr;    // goes with its label
    UILocalizedText* m_multiplierLabel = nullptr;
    UILocalizedText* m_multiplierDeltaLabel = nullptr;

    Object* m_barContainer = nullptr;    // cards towards the next star
    Slider* m_bar = nullptr;
    Shape* m_barFill = nullptr;
    UILocalizedText* m_barLabel = nullptr;
    Object* m_barHighlight = nullptr;                          // he can be promoted
    bool m_useLevelUpgradeableNotificationForStars = false;    // also by cards alone
    Object* m_valorCost = nullptr;                             // the label with its sign
    UILocalizedText* m_valorCostLabel = nullptr;
    Object* m_cardsCost = nullptr;    // likewise
    UILocalizedText* m_cardsCostLabel = nullptr;

    Color m_lockedColor;
    Object* m_unlockChapterContainer = nullptr;
    UILocalizedText* m_unlockChapterLabel = nullptr;

    HAS_FIELDS(Manager20TileView);
};
