/*
 * Fills one milestone by colouring its plate and handing each half of the data to a
 * PassRewardComponent.
 */
#include "screens/liveops/pass/PassRewardTierComponent.h"

#include "engine/ui/Graphic.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/pass/BattlePassRenderData.h"
#include "screens/liveops/pass/PassRewardComponent.h"

FIELDS(PassRewardTierComponent, Component, required(tierPlate), optional(tierPlateLockedColor),
       optional(tierPlateUnlockedColor), optional(m_numberLabel), required(m_freeReward),
       required(m_passReward))

void PassRewardTierComponent::Init(const PassRewardTierRenderData& data, int number) {
    tierPlate->color = data.tierUnlocked ? tierPlateUnlockedColor : tierPlateLockedColor;
    // The number comes from the caller and is shown as given; nothing here turns a tier counted
    // from 0 into one counted from 1.
    if (m_numberLabel) m_numberLabel->SetText(std::to_string(number));
    m_freeReward->Init(data.freeRewardRenderData);
    m_passReward->Init(data.passRewardRenderData);
}
