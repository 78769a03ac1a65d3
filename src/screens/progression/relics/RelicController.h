/*
 * Declares the owner of the relic panel: Initialize opens the view, and ShowData fills it with
 * data from the injected factory.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/relics/RelicPanelView.h"

// The screen of the relics.
class RelicController : public ScreenOwner<RelicPanelView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RelicPanelView& view) override;

    Injected<AudioSystem> m_audioSystem;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<RelicRenderData::Factory> m_relicRenderDataFactory;

    HAS_FIELDS(RelicController);
};
