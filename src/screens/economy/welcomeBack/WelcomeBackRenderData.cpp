#include "screens/economy/welcomeBack/WelcomeBackRenderData.h"

#include "core/NumberFormatUtil.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"

WelcomeBackRenderData WelcomeBackRenderData::Factory::Create() const {
    const auto away = static_cast<float>(m_idleRewardDC->TimeToSimulateClamped().TotalSeconds());
    const TimeSpan longest = m_idleRewardDC->GetMaxSimulationTime();
    const TimeSpan miningLongest =
        TimeSpan::FromSeconds(longest.TotalSeconds() * m_mineDC->MaxIdleTimeMultiplier());
    return {.awayTime = m_numberFormatUtil->GetTimeTruncate(away),
            .maxIdleTime = m_numberFormatUtil->FormatWelcomeBack(longest),
            .miningMaxIdleTime = m_numberFormatUtil->FormatWelcomeBack(miningLongest),
            .idleTimeRate = away / static_cast<float>(longest.TotalSeconds()),
            .miningIdleTimeRate = away / static_cast<float>(miningLongest.TotalSeconds()),
            .showCraftingSlider = m_tables->IsMain()};
}
