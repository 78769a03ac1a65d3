/*
 * Checks which features a camp opens as the tutorial step, the campaign area and the mine sets
 * move on, and as the clock crosses the dates of a sale. The fixture turns the unlocked features
 * into one string, so a comparison notices a missing feature as well as one that opened too early.
 * State set within a test stays for the expectations after it.
 */
#include "liveops/FeatureLockController.h"

#include "core/TimeProvider.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/tutorial/TutorialDomainController.h"

#include <gtest/gtest.h>

namespace {
class FeatureLocks : public testing::Test {
protected:
    // Names follow the order of the enum entries and end with a space, so the expected strings
    // depend on both.
    std::string Unlocked() {
        std::string names;
        for (const EnumEntry& entry : EnumEntries<LockableFeature>())
            if (locks.IsFeatureUnlocked(static_cast<LockableFeature>(entry.value)))
                names += std::string(entry.name) + " ";
        return names;
    }
    // Must stand before the two references, which are fetched from it in order of declaration.
    Camp camp;
    FeatureLockController& locks = camp.Get<FeatureLockController>();
    Campaign& campaign = camp.Get<CampaignDomainController>().CurrentCampaign();
};
}    // namespace

TEST_F(FeatureLocks, OpenWithTheChapters) {
    EXPECT_EQ(Unlocked(), "DailyOrders BoostersButton ") << "the tutorial has just begun";
    camp.Get<TutorialDomainController>().SetCurrentStep(13);
    const std::string tutorial = "BoostersButton OffersHomeWidget TournamentAccess ";
    campaign.SetArea(0);
    EXPECT_EQ(Unlocked(), "HelpPanels " + tutorial + "EventAccess EventParticipation ");
    // Locks can close again: HelpPanels is open in area 0 and gone in area 1, where DailyOrders
    // returns.
    campaign.SetArea(1);
    EXPECT_EQ(Unlocked(), "DailyOrders " + tutorial + "EventAccess EventParticipation ");
    campaign.SetArea(5);
    EXPECT_EQ(Unlocked(),
              "DailyOrders " + tutorial +
                  "TournamentParticipation EventAccess EventParticipation Season Relics SkillTree "
                  "RuneStonesTribe ");
    camp.Get<MineDomainController>().UnlockMineSet(1);
    EXPECT_FALSE(locks.IsFeatureUnlocked(LockableFeature::Market));
    camp.Get<MineDomainController>().UnlockMineSet(2);
    EXPECT_TRUE(locks.IsFeatureUnlocked(LockableFeature::Market));
}

TEST_F(FeatureLocks, FollowTheCalendar) {
    const auto isSale = [&](int day) {
        // One minute before local midnight, so the 16th is tested at its very end.
        const DateTime noon = DateTime::FromDate(2026, 4, day, 23, 59, 0, TimeKind::Local);
        camp.Get<TimeProvider>().OffsetTime(noon.ToUtc() - camp.Get<TimeProvider>().ClientUTCTime());
        return locks.IsFeatureUnlocked(LockableFeature::RuStoreSummerSale2026);
    };
    EXPECT_FALSE(isSale(9));
    EXPECT_TRUE(isSale(10));
    EXPECT_TRUE(isSale(16));
    EXPECT_FALSE(isSale(17));
}
