#include "economy/mines/MineDomainController.h"
#include "liveops/tutorial/MakeTutorialStep.h"

class BuildMineTutorialStep : public TutorialStep {
public:
    using TutorialStep::TutorialStep;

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

// Levels as players count them: from 1.
class UpgradeMineTutorialStep : public TutorialStep {
public:
    explicit UpgradeMineTutorialStep(Services& services)
        : UpgradeMineTutorialStep(services, MineStat::MiningRate, "m_miningRateVector.m_upgradeButton") {}

protected:
    UpgradeMineTutorialStep(Services& services, MineStat stat, std::string buttonName)
        : TutorialStep(services), m_mineStat(stat), m_buttonName(std::move(buttonName)) {}

    void OnInit() override {
        m_mineId = ReadNumber();
        m_target = Definition().value + 1;
        m_actionLink = LinkTo(MapObjectType::Mine, m_mineId, "MineView", {m_buttonName});
        Measure();
        m_subscriptions.Listen(Get<MineDomainController>().onMineUpgraded, [this](int, MineStat) {
            Measure();
            Report();
        });
    }
    bool IsCompleted() const override { return TargetReached(); }

private:
    void Measure() {
        const Mine* mine = Get<MineDomainController>().GetMine(m_mineId);
        m_progress = 1 + (mine ? mine->GetLevel(m_mineStat) : 0);
    }

    MineStat m_mineStat;
    std::string m_buttonName;
    int m_mineId = 0;
};

class UpgradeMineShippingSpeedTutorialStep : public UpgradeMineTutorialStep {
public:
    explicit UpgradeMineShippingSpeedTutorialStep(Services& services)
        : UpgradeMineTutorialStep(services, MineStat::ShippingSpeed,
                                  "m_shippingSpeedVector.m_upgradeButton") {}
};

class UpgradeMineCapacityTutorialStep : public UpgradeMineTutorialStep {
public:
    explicit UpgradeMineCapacityTutorialStep(Services& services)
        : UpgradeMineTutorialStep(services, MineStat::LoadCapacity, "m_loadCapacityVector.m_upgradeButton") {}
};

template std::unique_ptr<TutorialStep> MakeTutorialStep<BuildMineTutorialStep>(Services&);
template std::unique_ptr<TutorialStep> MakeTutorialStep<UpgradeMineTutorialStep>(Services&);
template std::unique_ptr<TutorialStep> MakeTutorialStep<UpgradeMineShippingSpeedTutorialStep>(Services&);
template std::unique_ptr<TutorialStep> MakeTutorialStep<UpgradeMineCapacityTutorialStep>(Services&);
