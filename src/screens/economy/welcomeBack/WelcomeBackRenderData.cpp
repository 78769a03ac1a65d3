/*
 * Turns the time that waits to be simulated into the texts and bar shares of the popup. Crafting
 * is measured against the common limit, mining against that limit times the mines' own multiplier.
 */
#include "screens/economy/welcomeBack/WelcomeBackRenderData.h"

#include "core/NumberFormatUtil.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"

WelcomeBackRenderData WelcomeBackRenderData::Factory::Create() const {
    const TimeSpan away = m_idleRewardDC->TimeToSimulateClamped();
    const TimeSpan longest = m_idleRewardDC->GetMaxSimulationTime();
    // With 2 hours away, a limit of 4 and a multiplier of 2, mining goes on for up to 8 hours, and
    // the bars stand at 0.5 and 0.25.
    const TimeSpan miningLongest =
        TimeSpan::FromSeconds(longest.TotalSeconds() * m_mineDC->MaxIdleTimeMultiplier());
    // From an hour on it is written as the longest times beside it. Of less, seconds count as well.
    const std::string awayTime =
        away.TotalHours() < 1 ? m_numberFormatUtil->GetTimeTruncate(static_cast<float>(away.TotalSeconds()))
                              : m_numberFormatUtil->FormatWelcomeBack(away);
    // The crafting bar is shown in the main campaign only.
    return {.awayTime = awayTime,
            .maxIdleTime = m_numberFormatUtil->FormatWelcomeBack(longest),
            .miningMaxIdleTime = m_numberFormatUtil->FormatWelcomeBack(miningLongest),
            .idleTimeRate = static_cast<float>(away.TotalSeconds() / longest.TotalSeconds()),
            .miningIdleTimeRate = static_cast<float>(away.TotalSeconds() / miningLongest.TotalSeconds()),
            .showCraftingSlider = m_tables->IsMain()};
}
