#pragma once

#include "economy/camp/CampaignDefinition.h"
#include "engine/base/Services.h"
#include "presentation/Activity.h"

#include <optional>

class EntityControllerFactory;
class ShopController;

// The shop, as a screen.
class ShopActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        ShopSection section = ShopSection::Undefined;    // to begin with
        // A chest was opened from here: the way back leads to its popup, before the list as it stood.
        std::optional<int> selectedLootboxIndex;
        float scrollPosition = 1;    // 1 is the top
    };

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;
    EntranceData GetActivityEntranceData() const override;

private:
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<ShopController> m_shopController;

    HAS_FIELDS(ShopActivity);
};
