/*
 * Writes the skill trees into a save and reads them back. SaveTrees puts the build tree under
 * three keys and the permanent tree under a fourth; LoadTrees hands the same keys to the two
 * controllers. kTreesSection ties both functions to these keys, and they are reached through it
 * alone.
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "data/InventoryDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"
#include "progression/trees/PermanentTreeDomainController.h"

namespace {
void SaveTrees(Services& services, Json& node) {
    const auto& buildTree = services.Get<BuildTreeDomainController>();
    node["skillTree"] = buildTree.GetSkillsJSON();
    node["skillTreeData"] = buildTree.GetSkillsDataJSON();
    node["skillTreeLevels"] = buildTree.GetSkillLevelsJSON();
    node["permanentSkillTree"] = services.Get<PermanentTreeDomainController>().GetSkillsJSON();
}

void LoadTrees(Services& services, const DataRow& node) {
    services.Get<PermanentTreeDomainController>().PopulateJSON(node.Named("Permanent Tree"),
                                                               "permanentSkillTree");
    services.Get<BuildTreeDomainController>().PopulateJSON(node, "skillTree", "skillTreeData",
                                                           "skillTreeLevels");
    // Asked last, once both trees have been given their data.
    if (services.Get<MapModifierController>().IsFeatureLocked(MapFeature::Autosell))
        services.Get<InventoryDomainController>().ResetAutosell();
}

// The keys must match those that SaveTrees writes and LoadTrees names: rename one, and it has to
// change in all three places.
const SaveSection kTreesSection(SaveOrder::Trees,
                                {"skillTree", "skillTreeData", "skillTreeLevels", "permanentSkillTree"},
                                SaveTrees, LoadTrees, SaveSection::Reset<BuildTreeDomainController>,
                                Lives::AsLongAsTheCamp);
}    // namespace
