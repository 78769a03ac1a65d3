/*
 * Keeps the orb's pause in the save, with the Timer writing and reading itself under one key.
 */
#include "core/DataRow.h"
#include "core/GameConstants.h"
#include "core/SaveSection.h"
#include "economy/mines/OreOrbDomainController.h"

namespace {
void SaveOreOrb(Services& services, Json& node) {
    services.Get<OreOrbDomainController>().Pause().Save(node, "oreOrbCooldown");
}

void LoadOreOrb(Services& services, const DataRow& node) {
    // The ordinary cooldown is handed over here, not the boot cooldown that Reset starts.
    services.Get<OreOrbDomainController>().Pause().Load(node.GetJson(), "oreOrbCooldown",
                                                        services.Get<GameConstants>().oreOrbCooldownSeconds);
}

const SaveSection kOreOrbSection(SaveOrder::OreOrb, {"oreOrbCooldown"}, SaveOreOrb, LoadOreOrb,
                                 SaveSection::Reset<OreOrbDomainController>, Lives::AsLongAsTheCamp);
}    // namespace
