/*
 * Decides which features the player may use. The answer is worked out afresh at each question from
 * the campaign, its chapter, the tutorial, the mines and the date, unless the feature was opened
 * by force. UnlockFeature only records a feature and announces it; its list is not consulted by
 * IsFeatureUnlocked.
 */
#include "liveops/FeatureLockController.h"

#include "core/TimeProvider.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/tutorial/TutorialDomainController.h"

#include <algorithm>

void FeatureLockController::UnlockFeature(LockableFeature feature) {
    if (!Contains(m_unlockedFeatures, feature)) m_unlockedFeatures.push_back(feature);
    // Raised even if the feature was already in the list, so listeners must bear repeats.
    onFeatureUnlocked.Raise(feature);
}

void FeatureLockController::_openFeature(LockableFeature feature) {
    // Entered before the event is raised, so a listener that asks IsFeatureUnlocked already gets
    // true.
    m_openedFeatures.push_back(feature);
    UnlockFeature(feature);
}

bool FeatureLockController::IsFeatureUnlocked(LockableFeature feature) const {
    // An opened feature skips all the rules below, even the default that refuses.
    if (std::ranges::find(m_openedFeatures, feature) != m_openedFeatures.end()) return true;
    using Mode = CampaignDefinition::FeatureMode;
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    const int chapter = campaign.CurrentAreaIndex();
    const bool isMain = m_campaignDC->IsDefaultCampaign();
    const bool hasRunes = campaign.Definition().runesAndAcademyMode != Mode::Disabled;
    const std::vector<int>& mineSets = m_mineDC->UnlockedMineSets();
    const auto hasReachedStep = [this](int step) {
        // A completed tutorial counts as past every step. Otherwise step 9 satisfies 8 but not 10.
        return m_tutorialDC->TutorialCompleted() || m_tutorialDC->CurrentStepIndex() >= step;
    };
    switch (feature) {
        case LockableFeature::HelpPanels:
            // Holds only in the first chapter: the panels lock again at chapter 1.
            return chapter == 0;
        case LockableFeature::DailyOrders:
            return chapter > 0 && isMain;
        case LockableFeature::RuneStonesMain:
            // Runes and the reset belong to campaigns other than the main one, and only where the
            // definition enables runes.
            return hasRunes && chapter >= 1 && !isMain;
        case LockableFeature::Reset:
            return hasRunes && chapter >= 2 && !isMain;
        case LockableFeature::BoostersButton:
            // The main campaign has boosters whatever its mode says.
            return isMain || campaign.Definition().boostersMode != Mode::Disabled;
        case LockableFeature::OffersHomeWidget:
            return hasReachedStep(8);
        case LockableFeature::TournamentAccess:
            return isMain && hasReachedStep(8);
        case LockableFeature::EventAccess:
            return isMain && hasReachedStep(10);
        case LockableFeature::EventParticipation:
            // Comes later than access: at step 11 the event is accessible, but taking part is not
            // yet unlocked.
            return isMain && hasReachedStep(13);
        case LockableFeature::TournamentParticipation:
        case LockableFeature::RuneStonesTribe:
            return chapter > 1;
        case LockableFeature::Market:
            // Needs an unlocked mine set with an id of 2 or more; with no sets at all the market
            // stays shut.
            return isMain &&
                   std::any_of(mineSets.begin(), mineSets.end(), [](int setId) { return setId > 1; });
        case LockableFeature::Season:
        case LockableFeature::Relics:
            return chapter > 3;
        case LockableFeature::SkillTree:
            return chapter > 4;
        case LockableFeature::RuStoreSummerSale2026:
            // Both dates are local, so the sale begins at different moments in different time
            // zones.
            return isMain && m_timeProvider->IsInRangeDateLocalInclusive(
                                 DateTime::FromDate(2026, 4, 10, 0, 0, 0, TimeKind::Local),
                                 DateTime::FromDate(2026, 4, 16, 0, 0, 0, TimeKind::Local));
        default:
            return false;    // these never open
    }
}
