/*
 * Follows the building of one mine and the levels of its stats. Each step reads its mine id, sets
 * a link and asks the mine controller in OnInit or IsCompleted how things stand, so work done
 * earlier closes it at once; afterwards the controller's events drive it. The shipping and
 * capacity steps differ from the mining one only in the MineStat they pass to the constructor,
 * which has to be set before OnInit uses it.
 */
#include "economy/mines/MineDomainController.h"
#include "liveops/tutorial/TutorialStepFactory.h"

class BuildMineTutorialStep : public TutorialStep {
protected:
    void OnInit() override {
        m_mineId = ReadNumber();
        m_actionLink = LinkTo(MapObjectType::Mine, m_mineId);
        m_subscriptions.Listen(Get<MineDomainController>().onMineBuild, [this](int mineId) {
            if (mineId == m_mineId) Complete();
        });
    }
    bool IsCompleted() const override { return Get<MineDomainController>().IsMineUnlocked(m_mineId); }

private:
    int m_mineId = 0;
};
static const StepKind<BuildMineTutorialStep> kBuildMine(TutorialStepType::BUILD_MINE);

// Levels as players count them: from 1.
class UpgradeMineTutorialStep : public TutorialStep {
public:
    UpgradeMineTutorialStep() : UpgradeMineTutorialStep(MineStat::MiningRate) {}

protected:
    explicit UpgradeMineTutorialStep(MineStat stat) : m_mineStat(stat) {}

    void OnInit() override {
        m_mineId = ReadNumber();
        // The definition counts levels from 0: a value of 4 makes the target 5, reached when
        // GetLevel returns 4 and Measure adds 1. This replaces the target that Initialize set just
        // before.
        m_target = Definition().value + 1;
        m_actionLink = LinkToUpgrade(m_mineId, m_mineStat);
        Measure();
        // An upgrade of another mine or stat gets here too, but Measure reads only the step's own,
        // so it merely reports unchanged progress.
        m_subscriptions.Listen(Get<MineDomainController>().onMineUpgraded, [this](int, MineStat) {
            Measure();
            Report();
        });
    }
    bool IsCompleted() const override { return TargetReached(); }

private:
    void Measure() {
        // A mine that GetMine doesn't find counts as level 1, like one at level 0.
        const Mine* mine = Get<MineDomainController>().GetMine(m_mineId);
        m_progress = 1 + (mine ? mine->GetLevel(m_mineStat) : 0);
    }

    MineStat m_mineStat;
    int m_mineId = 0;
};
static const StepKind<UpgradeMineTutorialStep> kUpgradeMine(TutorialStepType::UPGRADE_MINE);
static const StepKind<UpgradeMineTutorialStep> kUpgradeMineMining(TutorialStepType::UPGRADE_MINE_MINING);

class UpgradeMineShippingSpeedTutorialStep : public UpgradeMineTutorialStep {
public:
    UpgradeMineShippingSpeedTutorialStep() : UpgradeMineTutorialStep(MineStat::ShippingSpeed) {}
};
static const StepKind<UpgradeMineShippingSpeedTutorialStep> kUpgradeMineShippingSpeed(
    TutorialStepType::UPGRADE_MINE_SPEED);

class UpgradeMineCapacityTutorialStep : public UpgradeMineTutorialStep {
public:
    UpgradeMineCapacityTutorialStep() : UpgradeMineTutorialStep(MineStat::LoadCapacity) {}
};
static const StepKind<UpgradeMineCapacityTutorialStep> kUpgradeMineCapacity(
    TutorialStepType::UPGRADE_MINE_CAPACITY);
