#pragma once

#include "core/CampaignType.h"
#include "engine/base/Services.h"
#include "presentation/Activity.h"

#include <functional>

class CampaignLoadController;
class EntityControllerFactory;

// The way from one campaign to another: to an event and back. Nobody sees it, for it gets dark before and
// light again in the other place.
class CampaignLoadActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        CampaignType campaignType = CampaignType::Main;    // the way home
        // Runs there, and leads on by itself. Without it, the way ends in that camp.
        std::function<void()> overrideNextActivityEnterAction{};
    };

    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<CampaignLoadController> m_loadController;

    HAS_FIELDS(CampaignLoadActivity);
};
