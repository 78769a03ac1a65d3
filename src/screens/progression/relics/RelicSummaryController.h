/*
 * Declares the owner of the summary popup, which asks the relic domain for the bonuses whenever
 * ShowData runs.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/relics/RelicSummaryView.h"

class RelicDomainController;

// Adds up the relics.
class RelicSummaryController : public ViewOwner<RelicSummaryView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(RelicSummaryView& view) override;

    Injected<RelicDomainController> m_relicDC;

    HAS_FIELDS(RelicSummaryController);
};
