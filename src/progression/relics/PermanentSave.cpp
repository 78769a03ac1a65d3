#include "core/DataRow.h"
#include "progression/ProgressionSaves.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/GemUpgradesDomainController.h"
#include "progression/relics/PerkDomainController.h"
#include "progression/relics/RelicDomainController.h"

namespace {
// A section under one key, which its controller reads and writes itself. Without it everything stays as it
// is.
template <class Controller>
void Load(Services& services, const DataRow& node, std::string_view key) {
    if (node.Has(key)) services.Get<Controller>().PopulateJSON(node.GetJson()[key]);
}
}    // namespace

void SaveAchievements(Services& services, Json& node) {
    node["achievements"] = services.Get<AchievementsDomainController>().GetJSON();
}
void LoadAchievements(Services& services, const DataRow& node) {
    Load<AchievementsDomainController>(services, node, "achievements");
}

void SaveRelics(Services& services, Json& node) {
    node["badges"] = services.Get<RelicDomainController>().GetJSON();
}
void LoadRelics(Services& services, const DataRow& node) {
    Load<RelicDomainController>(services, node, "badges");
}

void SaveGemUpgrades(Services& services, Json& node) {
    node["gemUpgrades"] = services.Get<GemUpgradesDomainController>().GetJSON();
}
void LoadGemUpgrades(Services& services, const DataRow& node) {
    Load<GemUpgradesDomainController>(services, node, "gemUpgrades");
}

void SavePerks(Services& services, Json& node) {
    node["perks"] = services.Get<PerkDomainController>().GetJSON();
}
void LoadPerks(Services& services, const DataRow& node) {
    Load<PerkDomainController>(services, node, "perks");
}
