/*
 * Gives the achievements and the relics a section of the save each, with its own place in the
 * order and its own key.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/RelicDomainController.h"

namespace {
const SaveSection kAchievementsSection =
    SaveSection::Of<AchievementsDomainController>(SaveOrder::Achievements, "achievements");
const SaveSection kRelicsSection = SaveSection::Of<RelicDomainController>(SaveOrder::Relics, "badges");
}    // namespace
