#include "core/ABTestDomainController.h"

ABTestGroupId ABTestDomainController::GetTestGroupId(ABTestId test) const {
    using enum ABTestId;
    switch (test) {
        case NO_FIRST_CHAPTER:
        case TRIBE_MENU:    // both decided
        case NO_GENERATOR:
        case NO_WELCOME_BACK_X2: return ABTestGroupId::VARIANT_A;
        case NO_TOURNAMENT:
        case NO_COMBINED_CRAFT_BOOST: return ABTestGroupId::CONTROL_GROUP;
        default: return ABTestGroupId::NONE;
    }
}
