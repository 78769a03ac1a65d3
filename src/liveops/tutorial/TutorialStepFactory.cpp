/*
 * Turns a step type into a new step by using the type's number as an index into a table of makers.
 * The step classes are only declared here, which is enough to name them as template arguments, so
 * their definitions aren't needed. A null entry stands for a type that has no step.
 */
#include "liveops/tutorial/TutorialStepFactory.h"

#include <iterator>

// Each stands with its class in liveops/tutorial.
template <class Kind>
std::unique_ptr<TutorialStep> MakeTutorialStep(Services& services);

class BuildMineTutorialStep;
class CompleteOrderTutorialStep;
class CraftItemTutorialStep;
class DialogTutorialStep;
class HaveCampValueTutorialStep;
class HaveCurrencyTutorialStep;
class HaveItemTutorialStep;
class SellItemTutorialStep;
class StartProductionTutorialStep;
class UnlockAreaTutorialStep;
class UnlockRoomTutorialStep;
class UnlockSkillTutorialStep;
class UpgradeMineCapacityTutorialStep;
class UpgradeMineShippingSpeedTutorialStep;
class UpgradeMineTutorialStep;

namespace {
using Maker = std::unique_ptr<TutorialStep> (*)(Services&);

// In the order of TutorialStepType.
constexpr Maker kMakers[] = {
    nullptr,
    MakeTutorialStep<HaveCurrencyTutorialStep>,
    MakeTutorialStep<HaveItemTutorialStep>,
    MakeTutorialStep<BuildMineTutorialStep>,
    MakeTutorialStep<UnlockSkillTutorialStep>,
    MakeTutorialStep<SellItemTutorialStep>,
    MakeTutorialStep<UpgradeMineTutorialStep>,
    MakeTutorialStep<UpgradeMineTutorialStep>,
    MakeTutorialStep<UpgradeMineCapacityTutorialStep>,
    MakeTutorialStep<UpgradeMineShippingSpeedTutorialStep>,
    nullptr,    // CURRENCY_RECEIVED
    nullptr,    // RESOURCES_UPDATED
    MakeTutorialStep<StartProductionTutorialStep>,
    MakeTutorialStep<UnlockAreaTutorialStep>,
    MakeTutorialStep<HaveCampValueTutorialStep>,
    MakeTutorialStep<UnlockRoomTutorialStep>,
    MakeTutorialStep<CraftItemTutorialStep>,
    MakeTutorialStep<CompleteOrderTutorialStep>,
    MakeTutorialStep<DialogTutorialStep>,
};
// A new TutorialStepType without an entry stops the build. Only the number of entries is compared,
// not their order: two swapped ones would compile and create the wrong steps.
static_assert(std::size(kMakers) == EnumCount<TutorialStepType>());
}    // namespace

// The type must be one of the enum's values, as it is used as an index unchecked. Callers have to
// expect null: the controller passes over such a main step and ignores such a condition.
std::unique_ptr<TutorialStep> TutorialStepFactory::Create(TutorialStepType type) const {
    const Maker make = kMakers[static_cast<size_t>(type)];
    return make ? make(m_services) : nullptr;
}
