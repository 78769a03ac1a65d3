/*
 * Registers the controller of perks as a save section under "perks".
 */
#include "core/DataRow.h"
#include "core/SaveSection.h"
#include "progression/perks/PerkDomainController.h"

static const SaveSection kPerksSection = SaveSection::Of<PerkDomainController>(SaveOrder::Perks, "perks");
