/*
 * Puts both kinds of chiefs into the save, each in a section with a key of its own. The newer ones
 * are first rebuilt in a separate inventory, which replaces the controller's only if every entry
 * could be read. The older ones are left to their controller, which reads and writes its own data.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/chiefs/ManagerDomainController.h"

namespace {
void SaveManagers(Services& services, Json& node) {
    const auto& managerDC = services.Get<Manager20DomainController>();
    node["managers"] = Json::Object({{"unlocked", managerDC.GetInventory().GetJson()},
                                     {"equipped", JSONUtils::IntArrayToJSONArray(managerDC.EquippedIds())}});
}

void LoadManagers(Services& services, const DataRow& node) {
    if (!node.Has("managers")) return;
    auto& managerDC = services.Get<Manager20DomainController>();
    const Json& saved = node.GetJson()["managers"];
    // Filled apart from the controller, so a failure below leaves its present chiefs in place. The
    // campaign is needed because AddManager looks definitions up by campaign and id.
    auto inventory = services.Make<ManagerInventory>(managerDC.GetInventory().GetCampaignType());
    if (!inventory->PopulateJson(saved["unlocked"])) {
        node.Fail("\"managers\" names a chief who doesn't exist");    // saved anew, his levels would be lost
        return;
    }
    managerDC.ClearAll();
    managerDC.SetInventory(std::move(inventory));
    // The saved ids belong to chiefs of the new inventory, so this has to follow SetInventory.
    for (const int id : JSONUtils::ToIntArray(saved["equipped"])) managerDC.Equip(id);
}

void SaveOldManagers(Services& services, Json& node) {
    node["oldManagers"] = services.Get<ManagerDomainController>().GetJSON();
}

void LoadOldManagers(Services& services, const DataRow& node) {
    if (node.Has("oldManagers"))
        services.Get<ManagerDomainController>().PopulateJSON(node.GetJson()["oldManagers"]);
}

// DeepReset and not Reset: the latter only ends assignments and would carry the managers into the
// next campaign.
const SaveSection kOldChiefsSection(
    SaveOrder::OldChiefs, {"oldManagers"}, SaveOldManagers, LoadOldManagers,
    [](Services& services) { services.Get<ManagerDomainController>().DeepReset(); },
    Lives::AsLongAsTheCampaign);
const SaveSection kChiefsSection(SaveOrder::Chiefs, {"managers"}, SaveManagers, LoadManagers,
                                 SaveSection::Reset<Manager20DomainController>, Lives::AsLongAsTheCampaign);
}    // namespace
