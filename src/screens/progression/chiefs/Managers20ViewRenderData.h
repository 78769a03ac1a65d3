#pragma once

#include "screens/progression/chiefs/Manager20RenderData.h"

class CampaignTables;

// Everybody in the hall of chiefs: those who work for the tribe, by what they better, and those whom it
// hasn't met yet, by the chapter that brings them.
struct Managers20ViewRenderData {
    using Chiefs = std::vector<std::shared_ptr<Manager20RenderData>>;
    Chiefs unlockedManagers, lockedManagers;
    bool noDuplicates = false;    // an event that gives all of them at its start: there is nobody to look for

    class Factory;
};

class Managers20ViewRenderData::Factory {
public:
    Managers20ViewRenderData Create() const;

private:
    Chiefs CreateUnlocked() const;
    Chiefs CreateLocked() const;

    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<Manager20DomainController> m_manager20DC;
    Injected<Manager20RenderData::Factory> m_manager20RenderDataFactory;
};
