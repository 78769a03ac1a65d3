#pragma once

#include "core/ABTests.h"

// Which variant of the game this player gets. Some tests have long been decided; the others have a group until
// the remote configuration names one.
class ABTestDomainController {
public:
    ABTestGroupId GetTestGroupId(ABTestId test) const;
    bool IsUserInGroup(ABTestId test, ABTestGroupId group) const { return GetTestGroupId(test) == group; }
    bool IsUserInGroupA(ABTestId test) const { return IsUserInGroup(test, ABTestGroupId::VARIANT_A); }
};
