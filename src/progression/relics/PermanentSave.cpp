/*
 * Gives achievements, relics, gem upgrades and perks a save section each, all built by one
 * template that needs only GetJSON and PopulateJSON from a controller.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/GemUpgradesDomainController.h"
#include "progression/relics/PerkDomainController.h"
#include "progression/relics/RelicDomainController.h"

namespace {
// Under one key, which the controller reads and writes itself. Without it everything stays as it is.
template <class Controller>
SaveSection Section(SaveOrder order, std::string_view key) {
    // Both lambdas keep a copy of key, but a string_view doesn't own its text. The text has to
    // live as long as the section, as the literals below do.
    return SaveSection(
        order, {key},
        [key](Services& services, Json& node) { node[key] = services.Get<Controller>().GetJSON(); },
        [key](Services& services, const DataRow& node) {
            if (node.Has(key)) services.Get<Controller>().PopulateJSON(node.GetJson()[key]);
        });
}

const SaveSection kAchievementsSection =
    Section<AchievementsDomainController>(SaveOrder::Achievements, "achievements");
// The key differs from the class name; renamed, it would leave the relics in existing saves
// unread.
const SaveSection kRelicsSection = Section<RelicDomainController>(SaveOrder::Relics, "badges");
const SaveSection kGemUpgradesSection =
    Section<GemUpgradesDomainController>(SaveOrder::GemUpgrades, "gemUpgrades");
const SaveSection kPerksSection = Section<PerkDomainController>(SaveOrder::Perks, "perks");
}    // namespace
