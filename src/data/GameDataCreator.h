#pragma once

#include "data/definitions/CampaignDefinition.h"
#include "engine/base/Services.h"

#include <vector>

class GameDataDomainController;
struct GameVariant;

// Builds the four campaigns, which stand in code, and hands them to the store of the tables.
class GameDataCreator {
public:
    void Initialize();

    std::vector<CampaignDefinition> CreateCampaign() const;

private:
    CampaignDefinition CreateMainDef() const;
    CampaignDefinition CreateDesertDef() const;
    CampaignDefinition CreateRocksDef() const;
    CampaignDefinition CreateCliffsDef() const;

    Injected<GameDataDomainController> m_gameDataDC;
    Injected<GameVariant> m_variant;
};
