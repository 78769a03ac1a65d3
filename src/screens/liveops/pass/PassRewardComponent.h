#pragma once

#include "engine/scene/Component.h"

class BaseButton;
class Image;
class UILocalizedText;
struct PassRewardRenderData;

// A reward's place on a milestone track: how many points it takes, that it waits for the pass or for a tap,
// or that it was taken.
class PassRewardComponent : public Component {
public:
    void Init(const PassRewardRenderData& data);
    void ShowCurrency(bool isShown);    // or leave the place to another picture

private:
    Image* m_icon = nullptr;
    UILocalizedText* m_amountLabel = nullptr;
    UILocalizedText* m_requiredPointsLabel = nullptr;
    Object* m_lockIcon = nullptr;
    Object* m_claimIcon = nullptr;
    Object* m_checkIcon = nullptr;
    BaseButton* m_button = nullptr;
    bool m_showLockOnlyThenUnavailable = false;    // what is only still to be reached needs none

    HAS_FIELDS(PassRewardComponent);
};
