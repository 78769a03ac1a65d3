#pragma once

#include "engine/scene/Component.h"

#include <string_view>

class BaseButton;
class UILocalizedText;
struct CampaignUpgradeVectorRenderData;

// A row of what know-how buys: by how much it is better now, and what the next level takes.
class CampaignUpgradesVectorComponent : public Component {
public:
    // Inverted: what gets cheaper is shown as worth more.
    void Initialize(const CampaignUpgradeVectorRenderData& data, std::string_view descriptionKey,
                    bool isInverted);
    BaseButton& UpgradeButton() const { return *m_upgradeButton; }

private:
    UILocalizedText* m_descriptionLabel = nullptr;
    UILocalizedText* m_multiplierLabel = nullptr;
    BaseButton* m_upgradeButton = nullptr;

    HAS_FIELDS(CampaignUpgradesVectorComponent);
};
