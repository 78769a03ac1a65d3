/*
 * Declares the popup that lists the upgrades of an event. Data comes in whole through SetData, and
 * clicks go out through onUpgradeClicked; the view itself neither checks nor spends anything.
 */
#pragma once

#include "liveops/events/CustomCampaignController.h"
#include "presentation/PopupView.h"

class CampaignUpgradesVectorComponent;
class UILocalizedText;
struct CampaignUpgradesRenderData;

// All that know-how buys at this event.
class CampaignUpgradesView : public PopupView {
public:
    void SetData(const CampaignUpgradesRenderData& data);

    // Raised for refused clicks too, so a listener must check for itself whether the upgrade can
    // be paid.
    Event<CustomUpgradeType> onUpgradeClicked;

protected:
    void WireWidgets() override;

private:
    struct Row {
        CustomUpgradeType type;
        CampaignUpgradesVectorComponent* vector;
        const char* descriptionKey;
    };
    // The size must match the table in the .cpp file. The rows point to the widgets below and
    // don't own them.
    std::array<Row, 8> Rows() const;

    UILocalizedText* m_valorGenerationRateLabel = nullptr;
    CampaignUpgradesVectorComponent* mineUpgradesVector = nullptr;
    CampaignUpgradesVectorComponent* valorRateVector = nullptr;
    CampaignUpgradesVectorComponent* ore1VPVector = nullptr;
    CampaignUpgradesVectorComponent* ore2VPVector = nullptr;
    CampaignUpgradesVectorComponent* ore3VPVector = nullptr;
    CampaignUpgradesVectorComponent* mineGroup1Vector = nullptr;
    CampaignUpgradesVectorComponent* mineGroup2Vector = nullptr;
    CampaignUpgradesVectorComponent* mineGroup3Vector = nullptr;

    HAS_FIELDS(CampaignUpgradesView);
};
